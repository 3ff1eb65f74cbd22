/*
 * Carries the state of activities and their rewards as plain public fields. The larger classes are
 * containers: a login, payment, consumption or lucky round record holds a list of reward entries,
 * and many entries refer to shared types such as cs_rewards and cs_timer. No list or nested object
 * is initialized here, so code that builds one by hand has to assign it before use. Ids and
 * counters differ in width from class to class, so a value copied between them may need a cast.
 */
namespace Banners;

public partial class cs_accumulate_pay_activity_reward
{
    public uint id;
    public bool is_get;
}

public partial class cs_accumulate_pay_activity_reward_list
{
    /// <summary>
    /// Has the same element type as the list in cs_activity_accumulate_pay_state, so a field added
    /// to the entry shows up in both.
    /// </summary>
    public List<cs_accumulate_pay_activity_reward> reward_list;
}

public partial class cs_activity
{
    public ushort type;
    public cs_timer start_timer;
    public cs_timer end_timer;
}

public partial class cs_activity_accumulate_login
{
    public byte times;
    public List<cs_activity_accumulate_login_reward> rewards;
    public cs_timer daily_timer;
    public uint ts;
}

public partial class cs_activity_accumulate_login_reward
{
    public byte id;
    public uint ts;
    public bool is_get;
    public cs_rewards reward;
    public byte need_times;
}

public partial class cs_activity_accumulate_pay
{
    public uint ts;
    public uint pay_number;
}

public partial class cs_activity_accumulate_pay_state
{
    public List<cs_accumulate_pay_activity_reward> reward_list;
    public cs_activity_accumulate_pay activity;
}

public partial class cs_activity_card_set_box
{
    public byte type;
    public cs_activity_card_set_draw draw;
    public cs_activity_card_set_got got;
}

public partial class cs_activity_card_set_draw
{
    public uint times;
    public uint ts;
}

public partial class cs_activity_card_set_got
{
    /// <summary>
    /// Bare ushort values, unlike the lists of reward objects elsewhere, so an entry has no flag or
    /// timestamp of its own.
    /// </summary>
    public List<ushort> rewards;
    public uint ts;
}

public partial class cs_activity_card_set_request
{
    public byte type;
}

public partial class cs_activity_consume
{
    public uint acc_consume;
    public uint ts;
    public List<cs_activity_consume_reward> rewards;
}

public partial class cs_activity_consumeDaily
{
    public cs_activity_consumeDaily_acc acc_info;
    public List<cs_activity_consumeDaily_reward> got_rewards;
}

public partial class cs_activity_consumeDaily_acc
{
    public uint acc_consume;
    public cs_timer timer;
}

public partial class cs_activity_consumeDaily_reward
{
    /// <summary>
    /// A ushort here but a uint in cs_activity_consume_reward. Copying from there needs a cast, and
    /// in an unchecked one 65537 would turn into 1.
    /// </summary>
    public ushort id;
    public cs_timer timer;
}

public partial class cs_activity_consume_reward
{
    public uint id;
    public uint ts;
}

public partial class cs_activity_continuous_login
{
    public byte times;
    public List<cs_activity_continuous_login_reward> rewards;
    public cs_timer daily_timer;
    public uint ts;
}

public partial class cs_activity_continuous_login_reward
{
    /// <summary>
    /// The five fields are those of cs_activity_accumulate_login_reward, but the type is distinct,
    /// so a list of one cannot be passed as a list of the other.
    /// </summary>
    public byte id;
    public uint ts;
    public bool is_get;
    public cs_rewards reward;
    public byte need_times;
}

public partial class cs_activity_exchange
{
    public ushort self_rank;
    public uint self_currency;
}

public partial class cs_activity_exchange_player
{
    public uint exchange_number;
    public ushort rank;
}

public partial class cs_activity_exchange_rank
{
    public ushort activity_id;
    public cs_player_id player_id;
    public uint exchange_number;
    public ushort rank;
}

public partial class cs_activity_levelup
{
    /// <summary>
    /// The entries have no is_get flag; being in this list is what marks a reward as got.
    /// </summary>
    public List<cs_activity_levelup_reward> got_rewards;
}

public partial class cs_activity_levelup_reward
{
    public byte reward_id;
    public uint ts;
}

public partial class cs_activity_login
{
    public byte times;
    public List<cs_activity_login_reward> rewards;
    public cs_timer daily_timer;
    public cs_timer open_timer;
    public cs_timer end_timer;
    public bool today_is_get;
    /// <summary>
    /// A byte, spelled this way here and in cs_activity_login_reward, whereas activity_id in
    /// cs_activity_exchange_rank is a ushort. A search for one spelling misses the other.
    /// </summary>
    public byte activite_id;
    public bool is_time_limit;
    public uint ts;
    public byte type;
    /// <summary>
    /// This and the five strings after it carry a limit of 32. start_time and end_time are text,
    /// separate from the cs_timer fields above, so changing one does not change the other.
    /// </summary>
    [Max(32)] public string name;
    [Max(32)] public string icon;
    [Max(32)] public string title;
    [Max(32)] public string desc;
    [Max(32)] public string start_time;
    [Max(32)] public string end_time;
}

public partial class cs_activity_login_reward
{
    public byte id;
    public byte activite_id;
    public bool is_get;
    public cs_rewards reward;
    public byte need_times;
    public uint ts;
    public byte type;
}

public partial class cs_activity_loop_accumulate_pay
{
    public uint ts;
    public uint pay_number;
    public ushort number;
    public uint residue_number;
    public cs_timer end_timer;
}

public partial class cs_activity_luckyDraw_rwd
{
    public uint id;
    public string icon;
    /// <summary>
    /// The prize is one type and one count here, not a cs_rewards as in
    /// cs_activity_once_pay_reward, so code that reads one form does not take the other.
    /// </summary>
    public byte res_type;
    public uint res_cnt;
}

public partial class cs_activity_luckyDraw_state
{
    public byte times;
    public uint ts;
    public List<cs_activity_luckyDraw_rwd> rwds;
}

public partial class cs_activity_lucky_round
{
    /// <summary>
    /// Both numbers are ushort here and byte in cs_activity_lucky_round_update, so an update can be
    /// assigned without a cast but carries no more than 255.
    /// </summary>
    public ushort get_number;
    public ushort luck_number;
    public uint create_ts;
    public uint get_ts;
    public cs_timer next_update_timer;
    public List<cs_activity_lucky_round_reward> reward_list;
    public List<cs_activity_lucky_round_lucky_rank> rank_list;
}

public partial class cs_activity_lucky_round_lucky_rank
{
    /// <summary>
    /// The player is given by name alone, without a cs_player_id, so two players of equal name
    /// cannot be told apart from this entry.
    /// </summary>
    public string player_name;
    public uint reward_id;
    public uint reward_num;
    public byte reward_type;
}

public partial class cs_activity_lucky_round_result
{
    public uint id;
    public cs_rewards reward;
}

public partial class cs_activity_lucky_round_reward
{
    public uint id;
    public bool is_get;
    public cs_rewards reward;
    public bool is_best;
}

public partial class cs_activity_lucky_round_reward_list
{
    public List<cs_activity_lucky_round_reward> reward_list;
}

public partial class cs_activity_lucky_round_update
{
    public byte luck_number;
    public byte get_number;
    public uint get_ts;
}

public partial class cs_activity_once_pay
{
    public uint activity_open_time;
    public uint create_ts;
    public List<cs_activity_once_pay_reward> rewards;
}

public partial class cs_activity_once_pay_reward
{
    public byte index;
    public uint create_ts;
    public cs_rewards reward;
    public bool is_buy;
    public byte reward_type;
}

public partial class cs_activity_rank
{
    public cs_player_id player_id;
    public byte level;
    public uint power;
    public uint exp;
    public ushort rank;
}

public partial class cs_activity_rank_state
{
    /// <summary>
    /// Not a cs_timer but a whole cs_activity, so the end of the period is found at
    /// timer.end_timer.
    /// </summary>
    public cs_activity timer;
    public byte state;
}

public partial class cs_exchange_rank_info
{
    public cs_activity_exchange_player myInfo;
    /// <summary>
    /// The entries lie one level further down, at playerL.ranks, so both the wrapper and its list
    /// have to be there before they are read.
    /// </summary>
    public cs_exchange_rank_list playerL;
}

public partial class cs_exchange_rank_list
{
    public List<cs_activity_exchange_rank> ranks;
}

public partial class cs_exchange_resp
{
    public cs_rewards rewards;
    public cs_channel_type need_channel;
    public byte need_player_level;
}

public partial class cs_loop_accumulate_activity_reward
{
    public uint ts;
    public uint id;
    public bool is_get;
}

public partial class cs_loop_accumulate_activity_reward_list
{
    public List<cs_loop_accumulate_activity_reward> reward_list;
}
