/*
 * Describes timed boxes, payment rewards, pay cards and real-diamond purchases as plain rows, with
 * int enums for the box and micropayment codes. The two classes g_pay_card and g_pay_diamond_real
 * carry a text item_id, a currency symbol and a pay channel beside their byte key.
 */
namespace Banners;

public partial class g_limit_time_box
{
    [TableKey] public byte id;
    public string code_name;
    public string windowName;
    public byte stage;
    public ushort index;
    public uint continue_ts;
    public uint price;
    /// <summary>
    /// Both prices are uint, so in unchecked code price minus discount_price wraps when the
    /// discount price is larger: 5 minus 6 gives 4294967295.
    /// </summary>
    public uint discount_price;
    public byte res_type;
    public string desc;
    public uint limit_time_box_reward_id;
}

public partial class g_micropayments_reward
{
    [TableKey] public byte id;
    /// <summary>
    /// Forms the key with id, so the same id can recur under different types.
    /// </summary>
    [TableKey] public byte type;
    public uint reward_id;
    public ushort system_id;
    public byte resources_type;
    public ushort sum;
    public byte times;
    public ushort value_loc;
    public string icon;
    public string title;
}

public partial class g_micropayments_type
{
    [TableKey] public byte id;
    public string code_name;
}

public partial class g_open_pay_box
{
    [TableKey] public byte id;
    public ushort system_id;
    public byte resources_type;
    public ushort sum;
}

public partial class g_pay_card
{
    [TableKey] public byte id;
    public string name;
    public string icon;
    public string desc;
    /// <summary>
    /// Text, unlike the ushort g_item.id, so the two cannot be compared directly.
    /// </summary>
    public string item_id;
    public string currency_symbol;
    public uint currency;
    public uint rwd_diamond_real;
    public uint vip_exp;
    public uint daily_reward_id;
    public ushort days;
    public string pay_channel;
}

public partial class g_pay_diamond_real
{
    [TableKey] public byte id;
    public string name;
    public string icon;
    public string desc;
    public string desc_normal;
    public string note;
    public string note_nornal;
    public string item_id;
    public string currency_symbol;
    public uint currency;
    public uint diamond_real;
    /// <summary>
    /// Read as a pair with extra_res_value, just as rwd_res_type goes with rwd_res_value; an amount
    /// means nothing without its type.
    /// </summary>
    public byte extra_res_type;
    public uint extra_res_value;
    public byte rwd_res_type;
    public uint rwd_res_value;
    public uint vip_exp;
    public string pay_channel;
}

public enum E_g_limit_time_box : int
{
    medicbox = 1,
    firstpay = 2,
}

public enum E_g_micropayments_type : int
{
    micropayments1 = 1,
    micropayments2 = 2,
    micropayments3 = 3,
}
