namespace Banners.Engine;

/// <summary>Guards against path traversal in names that come from tables, servers and templates.</summary>
public static class SafePath
{
    /// <summary>Relative, with '/' between plain names: no "..", no drive, no hidden or control characters.</summary>
    public static bool IsSafe(string path)
    {
        if (path.Length is 0 or > 400) return false;
        foreach (var part in path.AsSpan().Split('/'))
        {
            var name = path.AsSpan(part);
            if (name.IsEmpty || name[0] == '.' || name.ContainsAny('\\', ':')) return false;
            foreach (char c in name)
                if (char.IsControl(c)) return false;
        }
        return true;
    }

    /// <summary>The path within the folder; unsafe ones are refused.</summary>
    public static string Combine(string folder, string path) =>
        IsSafe(path) ? Path.Combine(folder, path) : throw new ArgumentException($"'{path}' is not a path inside a folder.");
}
