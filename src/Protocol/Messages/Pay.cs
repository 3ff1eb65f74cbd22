/*
 * Carries payment data. A request and its finished result both hold a cs_pay_type and a byte id,
 * so the two can be matched, and the finished one adds rewards. Timed boxes, micropayments and
 * opened boxes keep their own purchase state and timers.
 */
namespace Banners;

public partial class cs_limit_time_box
{
    public byte box_id;
    public cs_timer timer;
    public bool is_buy;
}

public partial class cs_limit_time_box_list
{
    public List<cs_limit_time_box> box_list;
}

public partial class cs_micropayment_buy_result
{
    public cs_rewards reward;
    public cs_micropayments index;
}

public partial class cs_micropayments
{
    public byte type;
    public byte buy_time;
    public cs_timer ts_timer;
}

public partial class cs_micropayments_list
{
    public List<cs_micropayments> times_list;
}

public partial class cs_open_pay_box_msg
{
    public string playerName;
    public ushort itemId;
    public byte reward_type;
}

public partial class cs_open_pay_box_msg_list
{
    public List<cs_open_pay_box_msg> msgL;
}

public partial class cs_open_pay_box_result_value
{
    public cs_rewards reward;
    /// <summary>
    /// Comes with the reward, so the opening count and timer can be refreshed from the same object.
    /// </summary>
    public cs_open_pay_box_times times;
}

public partial class cs_open_pay_box_times
{
    public ushort times;
    public cs_timer ts_timer;
}

public partial class cs_pay
{
    public byte pay_id;
    public bool is_pay;
}

public partial class cs_pay_check
{
    public ulong guid;
    public string result;
}

public partial class cs_pay_finished
{
    public cs_pay_type type;
    public byte id;
    public cs_rewards rewards;
}

public partial class cs_pay_request
{
    public cs_pay_type type;
    public byte id;
}

public partial class cs_pay_rwd_request
{
    public cs_pay_rwd_type type;
}

public partial class cs_pay_rwd_update
{
    public cs_pay_rwd_type type;
    public cs_pay_rwd_status status;
}

/// <summary>
/// none is 0, so a status that is never set does not read as collectable.
/// </summary>
public enum cs_pay_rwd_status : ushort
{
    none = 0,
    can_get = 1,
    got = 2,
}

public enum cs_pay_rwd_type : ushort
{
    first = 0,
    second = 1,
}

/// <summary>
/// card is 0, so a request whose type is never set reads as a card payment.
/// </summary>
public enum cs_pay_type : ushort
{
    card = 0,
    diamond = 1,
}
