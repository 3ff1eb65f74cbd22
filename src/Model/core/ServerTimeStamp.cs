/*
 * Converts a server time to a date once, at construction, but measures the elapsed time anew at
 * each read.
 */
namespace Banners;

/// <summary>A server timestamp and its formatting.</summary>
public sealed class ServerTimeStamp(PlayerState ps, uint ts)
{
    public uint startTs => ts;

    public DateTime tsTime { get; } = ps.tsToDateTime(ts);

    /// <summary>
    /// A ts still ahead of the clock gives 0; so does a ts of 0, because ts is also the upper
    /// limit.
    /// </summary>
    public int passed => Math.Clamp((int)(ps.curServerTS - ts), 0, Math.Max((int)ts, 0));
    public string passedStr => StringUtil.TimePassedStr((uint)passed);

    public string tsStr => tsTime.ToString("yyyy-M-d"); // Nothing reads it.
    public string tsTimeStr => tsTime.ToString("HH:mm:ss");
    public string tsTimeStr2 => tsTime.ToString("yyyy-MM-dd  HH:mm:ss");
}
