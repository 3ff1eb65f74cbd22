/*
 * Checks how ResourceMgr replaces its resource folder from a zip package, and how Md5Calculator
 * sums up a folder. The package test serves a spoiled package, compares digests to see that the
 * folder in use is untouched, then serves the good one to the same client to show that a failed
 * update blocks no later one. The other two tests build temporary folders themselves, without a
 * simulation, and delete them at the end.
 */
using System.IO.Compression;

namespace Banners.Server;

public sealed class ResourceUpdateTests
{
    static byte[] Zip(params (string Name, string Text)[] entries)
    {
        var memory = new MemoryStream();
        // The archive writes its directory of entries when it is disposed, so this block has to
        // end before the bytes are taken.
        using (var zip = new ZipArchive(memory, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (name, text) in entries)
            {
                // An archive being created allows one open entry at a time, so each stream is
                // closed before the next entry.
                using var stream = zip.CreateEntry(name).Open();
                stream.Write(System.Text.Encoding.UTF8.GetBytes(text));
            }
        return memory.ToArray();
    }

    /// <summary>
    /// Each function gets the good package and returns the one to serve; only the halved and the
    /// damaged one are made from it, the rest are built afresh. FirstData reads just the low bytes
    /// of the name and extra field lengths, so it holds for lengths below 256: a 24-byte name
    /// without an extra field puts the data at 54.
    /// </summary>
    public static TheoryData<string, Func<byte[], byte[]>> BadPackages => new()
    {
        { "a way out of the folder", _ => Zip(("resources/tables/a.bytes", "new"), ("resources/../../evil.txt", "evil")) },
        { "an absolute way", _ => Zip((Path.Combine(Path.GetTempPath(), "evil.txt"), "evil")) },
        { "a file beside the resources", _ => Zip(("evil.txt", "evil")) },
        { "an entry for a folder", _ => Zip(("resources/tables/", "")) },
        { "other contents than promised", _ => Zip(("resources/tables/a.bytes", "fake")) },
        { "half a package", package => package[..(package.Length / 2)] },
        { "no package", _ => "Not found"u8.ToArray() },
        { "nothing", _ => [] },
        { "a damaged byte", package => [.. package[..FirstData(package)], (byte)~package[FirstData(package)], .. package[(FirstData(package) + 1)..]] },
    };

    /// <summary>Offset of the first zip entry's data, after its header and name.</summary>
    static int FirstData(byte[] package) => 30 + package[26] + package[28];

    [Theory]
    [MemberData(nameof(BadPackages))]
    public void A_bad_package_leaves_the_old_resources_in_use(string what, Func<byte[], byte[]> spoil)
    {
        using var simulation = new Simulation(1, SampleTables.Folder);
        simulation.Join("lin").Do(() =>
        {
            string data = ClientSettings.Current.DataFolder, old = ResourceMgr.Inst.ResourceDirectory;
            // Marks the folder in use, so that the digest taken next belongs to these files alone.
            File.WriteAllText(Path.Combine(old, "old"), "still good");
            string before = Digest();
            string newer = Directory.CreateDirectory(Path.Combine(data, "package", "tables")).Parent!.FullName;
            File.WriteAllText(Path.Combine(newer, "tables", "a.bytes"), "new");
            File.WriteAllText(Path.Combine(newer, "tables", "b.bytes"), new('b', 30_000));
            simulation.Resources.Load(newer);
            var good = simulation.Resources.Package;
            // Only the package is exchanged after Load; the good one is kept for the second half
            // of the test.
            simulation.Resources.Package = spoil(good);
            // The check still finds something newer, but installing it must report failure.
            Assert.Equal((ResourceCheckResult.NeedUpdate, false), Update());
            Assert.Equal(before, Digest());
            Assert.True(Directory.GetFiles(Path.GetDirectoryName(data)!, "evil.txt", SearchOption.AllDirectories).Length == 0, what);

            simulation.Resources.Package = good;
            Assert.Equal((ResourceCheckResult.NeedUpdate, true), Update());
            Assert.Equal(simulation.Resources.Digest, Digest());
            // The digests now agree, so a third check finds nothing to do.
            Assert.Equal((ResourceCheckResult.NoNeed, false), Update());
        });

        static string Digest() => new Md5Calculator(ResourceMgr.Inst.ResourceDirectory).SyncCalc();

        (ResourceCheckResult?, bool?) Update()
        {
            ResourceCheckResult? check = null;
            bool? isUpdated = null;
            // The result comes through a callback, so the simulation runs until it is there.
            ResourceMgr.Inst.CheckUpdate(r => check = r);
            Assert.True(simulation.Run(() => check is { }));
            if (check is ResourceCheckResult.NeedUpdate) ResourceMgr.Inst.UpdateResource(r => isUpdated = r);
            // True at once when no update was needed; otherwise it waits for the second callback.
            Assert.True(simulation.Run(() => check is not ResourceCheckResult.NeedUpdate || isUpdated is { }));
            // A finished update, failed or not, must bring State back to None. Without an update
            // the comparison is None with None and passes.
            Assert.Equal(ResourceUpdateState.None, isUpdated is { } ? ResourceMgr.Inst.State : ResourceUpdateState.None);
            return (check, isUpdated ?? false);
        }
    }

    /// <summary>The process died between the two renames that install new resources.</summary>
    [Fact]
    public void An_interrupted_swap_is_repaired()
    {
        string data = Directory.CreateTempSubdirectory().FullName;
        // Only resources.old exists, as after the first rename and before the second.
        Directory.CreateDirectory(Path.Combine(data, "resources.old"));
        File.WriteAllText(Path.Combine(data, "resources.old", "a"), "old");
        var client = new Client();
        using var _ = client.Enter();
        // The settings name the data folder, so they are set before ResourceMgr is used.
        client.Set(new ClientSettings { DataFolder = data });
        Assert.Equal("old", File.ReadAllText(Path.Combine(ResourceMgr.Inst.ResourceDirectory, "a")));
        Directory.Delete(data, true);
    }

    /// <summary>File names and locations don't affect the digest, nor do version files and version control folders.</summary>
    [Fact]
    public void The_digest_depends_only_on_the_contents()
    {
        // The root's own name contains svn: a filter that looked at the full path would skip
        // everything, and the last assertion would fail.
        var root = Directory.CreateTempSubdirectory("my-svn-folder");
        // The digest of an empty folder, which must stay the same after the two ignored files are
        // written below.
        Assert.Equal("d41d8cd98f00b204e9800998ecf8427e", Of());
        Write("version.xml", "1");
        Write(".svn/entries", "x");
        Assert.Equal("d41d8cd98f00b204e9800998ecf8427e", Of());
        Write("a", "one");
        Write("b/c", "two");
        string digest = Of();
        // Changes name, folder and order at once: sorted by path, the contents were one, two and
        // are now two, one.
        File.Move(Path.Combine(root.FullName, "a"), Path.Combine(root.FullName, "b", "z"));
        Assert.Equal(digest, Of());
        // Same length as before, so a digest made from sizes would not notice.
        Write("b/c", "too");
        Assert.NotEqual(digest, Of());
        root.Delete(true);

        string Of() => new Md5Calculator(root.FullName).SyncCalc();

        void Write(string name, string text)
        {
            string path = Path.Combine(root.FullName, name);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, text);
        }
    }
}
