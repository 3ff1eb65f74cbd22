/*
 * Compiles the game content from its sources into binary tables, a text file, a revision file and
 * encrypted scripts. Run serializes the tables in memory, stops if errors were collected, then
 * passes each result to Write and finally deletes files in the resources folder that this run did
 * not produce. Write records each path in outputs_, which the deletion relies on, so it has to
 * come last.
 */
using Banners.FPLua;

namespace Banners.Content;

/// <summary>Compiles tables, texts and scripts. Files whose content stays the same are left alone.</summary>
public sealed class ContentBuild(ContentFolders folders)
{
    /// <summary>
    /// Write adds unchanged files too; otherwise DeleteStaleFiles would delete them.
    /// </summary>
    readonly HashSet<string> outputs_ = [];

    public TableSources Tables { get; } = new(folders.Sources);

    /// <summary>Files written by this run.</summary>
    public int Written { get; private set; }

    /// <summary>Writes nothing when the sources have errors.</summary>
    public IReadOnlyList<string> Run()
    {
        // ToDictionary serializes the tables here and now, so errors found along the way are known
        // before the first file is written.
        var tables = Tables.Tables.ToDictionary(t => t, Bytes);
        if (Tables.Errors.Count > 0) return Tables.Errors;

        foreach (var (table, bytes) in tables) Write(Path.Combine(folders.Resources, "tables", table + "_table.bytes"), bytes);
        Write(Path.Combine(folders.Assets, "LocalText", "loc_text.bytes"), Serialize(nameof(loc_text), Tables.Texts.BuiltIn));
        Write(Path.Combine(folders.Assets, ContentFolders.RevisionFile), File.ReadAllBytes(folders.RevisionSource));

        string scripts = Path.Combine(folders.Sources, "scripts");
        if (Directory.Exists(scripts))
            foreach (string file in Directory.EnumerateFiles(scripts, "*.lua", SearchOption.AllDirectories))
                Write(Path.Combine(folders.Resources, "script", Path.GetRelativePath(scripts, file)), Encrypt(File.ReadAllBytes(file)));
        DeleteStaleFiles();
        return [];
    }

    /// <summary>A table as the client reads it.</summary>
    public byte[] Bytes(string table) => Serialize(table, Tables.Rows(table));

    static byte[] Serialize(string table, IReadOnlyList<SourceRow> rows)
    {
        // The row count goes first, then the rows in source order, without separators.
        var bytes = new List<byte>();
        var writer = new RecordWriter(bytes);
        ProtocolWriter.writeDynSize(writer, (uint)rows.Count);
        foreach (var row in rows) row.Row.serialize(writer);
        return [.. bytes];
    }

    static byte[] Encrypt(byte[] script)
    {
        // The array is changed in place, and the same array is returned.
        new LuaRootTools().EncyptBytes(script);
        return script;
    }

    void Write(string path, byte[] bytes)
    {
        outputs_.Add(path);
        if (File.Exists(path) && File.ReadAllBytes(path).AsSpan().SequenceEqual(bytes)) return;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // The bytes go to a neighbouring file first, so an interrupted write cannot leave half a
        // file under the final name.
        File.WriteAllBytes(path + ".new", bytes);
        FileUtil.Replace(path + ".new", path);
        Written++;
    }

    void DeleteStaleFiles()
    {
        foreach (string file in Directory.EnumerateFiles(folders.Resources, "*", SearchOption.AllDirectories).Where(f => !outputs_.Contains(f)))
            File.Delete(file);
    }
}
