/*
 * Makes sure that the icon file and the brush font lie in the assets folder, and fetches with npm
 * only those that are missing. Fetch installs their packages under artifacts/npm, then copies one
 * file out of each, unpacking a WOFF font on the way. A failed download is printed and swallowed,
 * so callers go on without the files and the next run tries again.
 */
using System.Diagnostics;

namespace Banners.Tools;

/// <summary>
/// Downloads the icons and the brush font for the art. Without them characters in seals and the standard font are the fallback, so the game also works offline.
/// CREDITS.md names their authors.
/// </summary>
static class ArtPackages
{
    public const string IconsFile = "art/icons.json";

    const string Icons = "@iconify-json/game-icons", Brush = "@fontsource/ma-shan-zheng";

    static readonly (string Package, string Version, string File, string To)[] wanted_ =
    [
        (Icons, "1.2.4", "icons.json", IconsFile),
        (Brush, "5.3.1", "files/ma-shan-zheng-chinese-simplified-400-normal.woff", "fonts/brush.ttf"),
    ];

    public static void Fetch(ContentFolders folders)
    {
        // Existence is the only test: a changed version in the table takes effect once the old
        // file is deleted.
        var missing = wanted_.Where(w => !File.Exists(Path.Combine(folders.Assets, w.To))).ToList();
        if (missing.Count == 0) return;
        Console.WriteLine("Fetching icons and the brush font (once)…");
        string place = Directory.CreateDirectory(Path.Combine(folders.Project, "artifacts", "npm")).FullName;
        try
        {
            Run(place,
                ["install", "--prefix", place, "--no-audit", "--no-fund", "--ignore-scripts", "--silent", .. missing.Select(w => $"{w.Package}@{w.Version}")]);
            foreach (var w in missing)
            {
                byte[] file = File.ReadAllBytes(Path.Combine(place, "node_modules", w.Package, w.File));
                string to = Path.Combine(folders.Assets, w.To);
                Directory.CreateDirectory(Path.GetDirectoryName(to)!);
                // Written under another name and then moved, because a half-written file under the
                // final name would count as present in every later run.
                File.WriteAllBytes(to + ".new", w.File.EndsWith(".woff", StringComparison.Ordinal) ? WoffFont.Unpack(file) : file);
                File.Move(to + ".new", to, true);
            }
        }
        catch (Exception e) when (e is IOException or InvalidDataException or InvalidOperationException or System.ComponentModel.Win32Exception)
        {
            Console.WriteLine($"  The download failed ({e.Message}); using fallbacks.");
        }
    }

    static void Run(string place, string[] arguments)
    {
        var start = new ProcessStartInfo(OperatingSystem.IsWindows() ? "npm.cmd" : "npm", arguments) { WorkingDirectory = place, RedirectStandardError = true };
        using var npm = Process.Start(start)!;
        // Read to the end before waiting; otherwise npm could block on a full pipe while this
        // process waits for its exit.
        string problem = npm.StandardError.ReadToEnd().Trim();
        npm.WaitForExit();
        // Fetch catches this type, and prints the first line of npm's error output as the reason.
        if (npm.ExitCode != 0) throw new InvalidOperationException(problem.Split('\n')[0]);
    }
}
