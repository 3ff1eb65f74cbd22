namespace Banners.FPLua;

/// <summary>Where scripts print to.</summary>
public static class ScriptLog
{
    const int MaxStartLength = 80, MaxEndLength = 300;

    public static void Write(string line) => Log.Message(line);

    /// <summary>
    /// An error's text as one line. A chunk that came from no file is named by its whole source, of which only the start
    /// is kept.
    /// </summary>
    public static string Shorten(string? message)
    {
        if (message is null) return "(a script error without text)";
        string line = message.ReplaceLineEndings(" ");
        return line.Length <= MaxStartLength + MaxEndLength ? line : $"{line[..MaxStartLength]} … {line[^MaxEndLength..]}";
    }
}
