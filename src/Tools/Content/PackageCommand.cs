using System.Text.Json.Nodes;
using System.Xml.Linq;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>The last step of "dotnet publish src/App": copies everything that the program needs to run outside the checkout.</summary>
sealed class PackageCommand : ICommand
{
    /// <summary>Sources that are compiled into the resources; the program reads all others as they are.</summary>
    static readonly string[] compiled_ = ["tables", "texts", "scripts"];

    public string Name => "package";
    public string Help => "FOLDER: copies the compiled content, the fonts and the credits beside a published program";

    public int Run(string[] args)
    {
        if (args is not [var folder])
        {
            Console.Error.WriteLine("Which folder? ./dev package FOLDER");
            return 2;
        }
        Arguments.MakeFolder(folder);
        if (new ContentCommand().Run([]) is not 0 and var failure) return failure;
        var from = new ContentFolders();
        var to = ContentFolders.Published(folder);
        // A player may keep his save in the same folder.
        foreach (string old in new[] { to.Resources, to.Assets, to.Sources }.Where(Directory.Exists)) Directory.Delete(old, true);
        Copy(from.Resources, to.Resources);
        Copy(from.Assets, to.Assets);
        Copy(from.Sources, to.Sources, skipped: [.. compiled_, DeveloperScene.Folder]);
        // All art is drawn. The program only has to find out that there were icons to draw with, or it would draw everything anew.
        File.WriteAllText(Path.Combine(to.Assets, ArtPackages.IconsFile), """{"icons":{}}""");
        Fonts.ExportStandard(to.Assets);
        File.Copy(Path.Combine(from.Project, "CREDITS.md"), Path.Combine(folder, "CREDITS.md"), true);
        WriteLicences(from.Project, Directory.CreateDirectory(Path.Combine(folder, "licences")).FullName);
        return 0;
    }

    static void Copy(string from, string to, params string[] skipped)
    {
        Directory.CreateDirectory(to);
        foreach (var entry in new DirectoryInfo(from).EnumerateFileSystemInfos().Where(e => !skipped.Contains(e.Name)))
        {
            if (entry is FileInfo file) file.CopyTo(Path.Combine(to, file.Name));
            else Copy(entry.FullName, Path.Combine(to, entry.Name));
        }
    }

    /// <summary>A list of the program's packages with authors and licence, and the licence files that packages and fonts bring.</summary>
    static void WriteLicences(string project, string to)
    {
        var restored = JsonNode.Parse(File.ReadAllText(Path.Combine(project, "artifacts", "obj", "App", "project.assets.json")))!;
        List<string> lines = [];
        foreach (var (name, library) in restored["libraries"]!.AsObject().Where(l => (string?)l.Value!["type"] == "package"))
        {
            string package = restored["packageFolders"]!.AsObject().Select(f => Path.Combine(f.Key, (string)library!["path"]!)).First(Directory.Exists);
            var facts = XDocument.Load(Directory.GetFiles(package, "*.nuspec")[0]).Descendants().ToLookup(e => e.Name.LocalName, e => e.Value);
            lines.Add($"{name}, by {facts["authors"].First()}: {facts["license"].Concat(facts["licenseUrl"]).FirstOrDefault()}");
            foreach (string file in Directory.GetFiles(package, "LICENSE*").Concat(Directory.GetFiles(package, "THIRD-PARTY*")))
                File.Copy(file, Path.Combine(to, $"{name.Split('/')[0]}-{Path.GetFileName(file)}"), true);
        }
        File.WriteAllLines(Path.Combine(to, "packages.txt"), lines);
        CopyIfThere(Path.Combine(project, "artifacts", "npm", "node_modules", "@fontsource", "ma-shan-zheng", "LICENSE"), "MaShanZheng.txt");
        CopyIfThere("/usr/share/doc/fonts-lxgw-wenkai/copyright", "LXGWWenKai.txt");

        void CopyIfThere(string file, string name)
        {
            if (File.Exists(file)) File.Copy(file, Path.Combine(to, name), true);
        }
    }
}
