/*
 * Carries the state of a seven-day event, with its days, activities and timers.
 */
namespace Banners;

public partial class cs_sevenDay
{
    public byte day;
    public byte discount_buy_times;
}

public partial class cs_sevenDay_activities
{
    public List<cs_sevenDay> sevenDays;
    public List<cs_sevenDay_activity> activities;
    public List<cs_sevenDay_activity_value> activities_value;
    public cs_timer start_timer;
    public cs_timer end_timer;
    public byte cur_day;
    public cs_timer day_timer;
}

public partial class cs_sevenDay_activity
{
    public byte type;
    public byte index;
}

public partial class cs_sevenDay_activity_value
{
    /// <summary>
    /// Stands before type, the reverse of cs_sevenDay_activity. Both are bytes, so swapping them
    /// would be read without an error but match the wrong activity.
    /// </summary>
    public byte index;
    public byte type;
    public uint value;
}
