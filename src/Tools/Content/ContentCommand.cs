using System.Diagnostics;

namespace Banners.Tools;

sealed class ContentCommand : ICommand
{
    public string Name => "content";
    public string Help => "compiles content/ into artifacts/content";

    public int Run(string[] args)
    {
        var watch = Stopwatch.StartNew();
        var build = new ContentBuild(new ContentFolders());
        var errors = build.Run();
        foreach (string error in errors) Console.WriteLine(error);
        if (errors.Count > 0) return 1;
        int rows = build.Tables.Tables.Sum(t => build.Tables.Rows(t).Count);
        Console.WriteLine($"{build.Tables.Tables.Count} tables with {rows} rows: {build.Written} files changed, {watch.Elapsed.TotalSeconds:0.0} s");
        return 0;
    }
}
