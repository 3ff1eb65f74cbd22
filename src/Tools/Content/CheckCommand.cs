namespace Banners.Tools;

/// <summary>A rule that the content must keep.</summary>
public interface IContentCheck
{
    /// <summary>What breaks the rule, each with its file and line.</summary>
    IEnumerable<string> Run(ContentFolders folders);
}

sealed class CheckCommand : ICommand
{
    public string Name => "check";
    public string Help => "looks for faults in the content, without compiling it";

    public int Run(string[] args)
    {
        var problems = ContentChecks.Run(new ContentFolders());
        foreach (string problem in problems) Console.WriteLine(problem);
        Console.WriteLine(problems.Count == 0 ? "The content is sound." : $"{problems.Count} faults.");
        return problems.Count == 0 ? 0 : 1;
    }
}

public static class ContentChecks
{
    public static List<string> Run(ContentFolders folders) =>
        [.. typeof(ContentChecks).Assembly.GetTypes()
            .Where(t => t is { IsAbstract: false, IsInterface: false } && typeof(IContentCheck).IsAssignableFrom(t))
            .OrderBy(t => t.Name, StringComparer.Ordinal)
            .SelectMany(t => ((IContentCheck)Activator.CreateInstance(t)!).Run(folders))];
}
