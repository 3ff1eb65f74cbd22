/*
 * Adds a tag and a frame number to each line and passes it to the client's log. DebugMgr looks the
 * Debugger up on each call, so initialize has to run before lines are to appear.
 */
namespace Banners;

/// <summary>Logs tagged lines with the frame number.</summary>
public sealed class Debugger
{
    /// <summary>
    /// Frames count from this object's creation: created at frame 500, a line logged at frame 620
    /// shows 120.
    /// </summary>
    readonly long firstFrame_ = Client.Current.Clock.Frame;

    uint frameCounter_ => (uint)(Client.Current.Clock.Frame - firstFrame_);

    public void Log(object? message, string? logTag) => Banners.Log.Message(line(message, logTag));
    public void LogWarning(object? message, string? logTag) { if (Client.Current.Log.IsDebug) Banners.Log.Warning(line(message, logTag)); }
    public void LogError(object? message, string? logTag) => Banners.Log.Error(line(message, logTag));

    string line(object? message, string? logTag) => $"{logTag}: {message} | Frame number:{frameCounter_}";
}

/// <summary>Static access to the client's <see cref="Debugger"/>; lines logged before it exists are dropped.</summary>
public static class DebugMgr
{
    static Debugger? inst_ => Client.Current.Find<Debugger>();

    public static void initialize()
    {
        // An existing Debugger is kept, since replacing it would restart the frame count.
        if (inst_ is null) Client.Current.Set(new Debugger());
    }

    public static void Log(object? message, string? logTag) => inst_?.Log(message, logTag);
    public static void LogWarning(object? message, string? logTag) => inst_?.LogWarning(message, logTag);
    public static void LogError(object? message, string? logTag) => inst_?.LogError(message, logTag);
}
