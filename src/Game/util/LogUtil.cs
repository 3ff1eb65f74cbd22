namespace Banners;

/// <summary>Log lines for developers: coloured for the in-game log, with an object's path, or for debug builds only. Nothing uses it.</summary>
public static class LogUtil
{
    public static void LogColor(object message, string colorCode) => Log.Message(ColorUtil.FillStrColor($"{message}", colorCode));

    public static void LogFullColour(object message) => Log.Message(ColorUtil.FillStrFullColor($"{message}"));

    public static void LogHierarchyPath(SceneObject o) => Log.Error(PathUtil.GetPath(o));

    public static void LogDebug(object message) => WriteIfDebug(LogKind.Message, message);

    public static void LogWarningDebug(object message) => WriteIfDebug(LogKind.Warning, message);

    public static void LogErrorDebug(object message) => WriteIfDebug(LogKind.Error, message);

    static void WriteIfDebug(LogKind kind, object message)
    {
        if (Client.Current.Log is { IsDebug: true } log) log.Write(kind, $"{message}");
    }
}

public static class PathUtil
{
    /// <summary>The names from the top of the tree down to the object, separated by backslashes.</summary>
    public static string GetPath(SceneObject o) => o.Parent is { } parent ? GetPath(parent) + '\\' + o.Name : o.Name;
}
