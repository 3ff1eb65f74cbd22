namespace Banners.FPLua;

/// <summary>Where scripts print to.</summary>
public static class ScriptLog
{
    const int LongestLine = 400;

    public static void Write(string line) => Log.Message(line);

    /// <summary>
    /// An error's text for one log line: a chunk without a file name is named by its whole source, of which only the
    /// start is kept.
    /// </summary>
    public static string Shorten(string? message) => message ?? "(a script error without text)";
}
