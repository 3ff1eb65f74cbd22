namespace Banners.Content;

/// <summary>One line of a source file, for messages.</summary>
public readonly record struct SourceLocation(string File, int Line)
{
    public override string ToString() => Line == 0 ? File : $"{File}:{Line}";
}

/// <summary>Tab-separated lines. Empty lines and lines that begin with # are skipped.</summary>
static class TsvFile
{
    public static IEnumerable<(SourceLocation Place, string[] Cells)> Read(string path, string name)
    {
        int line = 0;
        foreach (string text in File.ReadLines(path))
        {
            line++;
            if (text.Length > 0 && text[0] != '#') yield return (new SourceLocation(name, line), text.Split('\t'));
        }
    }
}
