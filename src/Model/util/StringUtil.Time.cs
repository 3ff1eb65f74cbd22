namespace Banners;

/// <summary>Formatting of durations given in seconds.</summary>
public static partial class StringUtil
{
    const uint Minute = 60, Hour = 3600, Day = 86400;

    /// <summary>How long ago something was, in its largest unit.</summary>
    public static string TimePassedStr(uint dur)
    {
        if (dur < Minute) return ToLocal("Time_just");
        string amount = dur >= Day ? dur / Day + ToLocal("Time_day") : dur >= Hour ? dur / Hour + ToLocal("Time_hour") : dur / Minute + ToLocal("Time_minute");
        return amount + ToLocal("Time_before");
    }

    /// <summary>A countdown such as 1:05:09, with the days in front.</summary>
    public static string TimeDurationStr(uint dur)
    {
        string days = dur >= Day ? dur / Day + ToLocal("Time_day") : "";
        if (dur >= Day && dur % Day == 0) return days;
        return days + (dur >= Hour ? $"{dur / Hour % 24}:" : "") + MinutesAndSeconds(dur);
    }

    /// <summary>A countdown whose hours go on counting beyond a day.</summary>
    public static string TimeDurHourStr(uint dur) => (dur >= Hour ? $"{dur / Hour}:" : "") + MinutesAndSeconds(dur);

    /// <summary>The two largest units, and never less than a minute.</summary>
    public static string TimeDurDayStr(uint dur)
    {
        if (dur >= Day) return dur / Day + ToLocal("Time_day") + dur / Hour % 24 + ToLocal("Time_hour");
        string minutes = ToLocal("Time_minute");
        return dur >= Hour ? dur / Hour + ToLocal("Time_hour") + dur / Minute % 60 + minutes : Math.Max(dur / Minute, 1) + minutes;
    }

    static string MinutesAndSeconds(uint dur) => $"{dur / Minute % 60:00}:{dur % 60:00}";
}
