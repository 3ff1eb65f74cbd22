using Banners.FPLua;

namespace Banners.Content;

/// <summary>Errors in the sources, each with its file, line and column. ./dev prints them without a stack trace.</summary>
public sealed class ContentException(IEnumerable<string> errors) : Exception("The content has errors:\n" + string.Join('\n', errors));

/// <summary>
/// The compiled content for tests, the local server and tools. It is brought up to date first, which takes a moment
/// after a change and nothing otherwise.
/// </summary>
public static class CompiledContent
{
    /// <summary>The resource folder with "tables" and "script".</summary>
    public static string Resources() => EnsureCompiled().Resources;

    /// <summary>A new set of all tables.</summary>
    public static StaticTables Tables()
    {
        var tables = new FolderTables(Resources());
        tables.readTables();
        return tables;
    }

    /// <summary>The battle scripts.</summary>
    public static ScriptSource Scripts() => LuaFile.InFolder(Resources(), new LuaRootTools());

    public static ContentFolders EnsureCompiled()
    {
        if (ContentFolders.Published(AppContext.BaseDirectory) is var published && Directory.Exists(published.Resources)) return published;
        var folders = new ContentFolders();
        if (Compile(folders, isForced: false) is { Tables.Errors: { Count: > 0 } errors })
            throw new ContentException(errors);
        return folders;
    }

    /// <summary>Compiles the sources and writes the stamp, so that the next start need not. Null if nothing has changed and it is not forced.</summary>
    public static ContentBuild? Compile(ContentFolders folders, bool isForced)
    {
        Directory.CreateDirectory(folders.Compiled);
        string stamp = Path.Combine(folders.Compiled, "stamp");
        using var turn = AcquireLock(Path.Combine(folders.Compiled, "lock"));
        var newest = SourceStamp(folders);
        if (!isForced && File.Exists(stamp) && File.ReadAllText(stamp) == newest) return null;
        var build = new ContentBuild(folders);
        if (build.Run().Count == 0) File.WriteAllText(stamp, newest);
        return build;
    }

    /// <summary>A file lock: several test programs start at once, and only one of them compiles.</summary>
    static FileStream AcquireLock(string path)
    {
        while (true)
            try
            {
                return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException)
            {
                Thread.Sleep(20);
            }
    }

    /// <summary>A stamp that changes whenever a source is changed, added or deleted, or the compiler itself changes.</summary>
    static string SourceStamp(ContentFolders folders)
    {
        var files = new[] { "tables", "texts", "scripts" }.Select(f => new DirectoryInfo(Path.Combine(folders.Sources, f))).Where(f => f.Exists)
            .SelectMany(f => f.EnumerateFileSystemInfos("*", SearchOption.AllDirectories)).Append(new FileInfo(folders.RevisionSource)).ToList();
        long newest = files.Max(f => f.LastWriteTimeUtc.Ticks);
        return $"{files.Count} {newest} {typeof(ContentBuild).Module.ModuleVersionId} {typeof(Records).Module.ModuleVersionId}";
    }
}
