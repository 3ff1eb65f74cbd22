using System.Text;

namespace Banners.FPLua;

/// <summary>The plain bytes of the script with that name below the folder "script", such as "legion/legion_melee.lua"; null when there is none.</summary>
public delegate byte[]? ScriptSource(string name);

/// <summary>Finds and decodes a machine's script files.</summary>
public sealed class LuaFile(ScriptSource source)
{
    const string Extension = ".lua";
    static readonly string Root = Path.GetFullPath("/script");

    /// <summary>Reads the scripts of a resource folder, which are stored scrambled.</summary>
    public static ScriptSource InFolder(string resources, LuaRootTools tools) => name =>
    {
        string path = Path.Combine(resources, "script", name);
        if (!File.Exists(path)) return null;
        byte[] bytes = File.ReadAllBytes(path);
        tools.DecodeBytes(bytes);
        return bytes;
    };

    /// <summary>Turns a module name into a path: dots become folder separators.</summary>
    public static string GetFilePath(string fn) => fn.EndsWith(Extension, StringComparison.Ordinal) ? fn : fn.Replace('.', '/') + Extension;

    public bool LoadFileToString(string filename, out string str)
    {
        string path = GetFilePath(filename);
        byte[]? bytes = Read(path);
        str = bytes is null ? "" : Decode(bytes);
        if (bytes is null) Log.Error("Failed to load file " + path);
        return bytes is not null;
    }

    public bool Readable(string filename) => Read(GetFilePath(filename)) is not null; // Nothing calls it.

    /// <summary>A file that can't be read counts as missing: the battle goes on without it.</summary>
    byte[]? Read(string path)
    {
        try
        {
            return Resolve(path) is { } inside ? source(inside) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public static string Decode(ReadOnlySpan<byte> bytes) =>
        Encoding.UTF8.GetString(bytes.StartsWith(Encoding.UTF8.Preamble) ? bytes[Encoding.UTF8.Preamble.Length..] : bytes);

    /// <summary>Guards against path traversal: names come from servers and scripts, and any outside the script folder count as missing.</summary>
    static string? Resolve(string path)
    {
        if (path.Contains('\0')) return null;
        string relative = Path.GetRelativePath(Root, Path.GetFullPath(path, Root));
        return relative.StartsWith("..", StringComparison.Ordinal) || Path.IsPathRooted(relative) ? null : relative.Replace('\\', '/');
    }
}
