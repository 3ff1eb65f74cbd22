namespace Banners;

/// <summary>The server clock, synchronized at login and advanced by the device's own clock, also while the computer sleeps; dates are local.</summary>
public sealed partial class PlayerState
{
    public const uint dayS = 86400;

    readonly Clock clock_ = Client.Current.Clock;
    [Transient("time of the login")]
    readonly uint serverTS_;
    [Transient("time of the login")]
    readonly long loginTimestamp_;

    public uint curServerTS => serverTS_ + (uint)clock_.Provider.GetElapsedTime(loginTimestamp_).TotalSeconds;
    public DateTime curDateTime => tsToDateTime(curServerTS);

    /// <summary>Monday is 1, Sunday 7.</summary>
    public byte curDayOfWeek => curDateTime.DayOfWeek is DayOfWeek.Sunday ? (byte)7 : (byte)curDateTime.DayOfWeek;
    public byte curHour => (byte)curDateTime.Hour;
    // Nothing reads the next two.
    public byte curMinute => (byte)curDateTime.Minute;
    public byte curSecond => (byte)curDateTime.Second;

    /// <summary>When the current local day began.</summary>
    public uint zeroTS => DayStart(curServerTS);

    public uint DayStart(uint ts) => dateTimeToTs(tsToDateTime(ts).Date);

    public uint changeCityMapDailyTimes => (uint)TableUtil.GetGlobalVarInt(E_g_global_var.change_city_map_daily_times);
    public uint changeMapIntervalTS => dayS / Math.Max(changeCityMapDailyTimes, 1);
    public bool isDaytime => (curServerTS - zeroTS) / changeMapIntervalTS % 2 == 0;

    TimeZoneInfo Zone => clock_.Provider.LocalTimeZone;

    public DateTime tsToDateTime(uint ts) => TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(ts), Zone).DateTime;

    public uint dateTimeToTs(DateTime local) => (uint)new DateTimeOffset(local, Zone.GetUtcOffset(local)).ToUnixTimeSeconds();

    /// <summary>How many local midnights have passed since then.</summary>
    public int DaysSince(uint ts) => (curDateTime.Date - tsToDateTime(ts).Date).Days;

    /// <summary>Whether the time of day lies in a range such as 12:00-14:00|20:00-22:30, ends included.</summary>
    public bool IsOpenTime(string TimeStr)
    {
        var now = curDateTime.TimeOfDay;
        foreach (string range in TimeStr.Split('|'))
            if (range.Split('-') is [var start, var end] && TimeOfDay(start) <= now && now <= TimeOfDay(end)) return true;
        return false;
    }

    /// <summary>Hours, minutes and seconds of a text such as 9, 9:30 or 9:30:15.</summary>
    public static List<int> timeString_to_int(string strl)
    {
        string[] parts = strl.Split(':');
        if (parts.Length > 3) return [0, 0, 0];
        return [.. Enumerable.Range(0, 3).Select(i => i < parts.Length && int.TryParse(parts[i], out int n) ? n : 0)];
    }

    public static TimeSpan TimeOfDay(string text) => timeString_to_int(text) is [var h, var m, var s] ? new TimeSpan(h, m, s) : default;
}
