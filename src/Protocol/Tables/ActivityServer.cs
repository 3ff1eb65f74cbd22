namespace Banners;

// Tables that only the server reads; clients don't expect them.

/// <summary>An activity runs every week for a number of days, from the given weekday (Monday is 1).</summary>
public partial class g_activity_calendar
{
    public byte type;
    public byte first_day;
    public byte days;

    /// <summary>For the hero activity only: the factor of its odds.</summary>
    public byte multiple;
}

public partial class g_activity_login_reward
{
    public byte id;
    public byte type;
    public byte need_times;
    public uint rewards_id;
}

public partial class g_luckyDraw_prize
{
    public uint id;
    public string icon;
    public byte res_type;
    public uint res_cnt;
    public float prob;
}
