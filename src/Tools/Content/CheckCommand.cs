namespace Banners.Tools;

sealed class CheckCommand : ICommand
{
    public string Name => "check";
    public string Help => "validates the content: tables, texts, scripts, templates and art";

    public int Run(string[] args)
    {
        IContentRule[] rules = [.. ContentCheck.Rules, new ArtRule(), new TemplateRule()];
        var complaints = new ContentCheck(new ContentFolders()).Run(rules);
        foreach (string complaint in complaints) Console.WriteLine(complaint);
        Console.WriteLine(complaints.Count == 0 ? $"All {rules.Length} rules hold." : $"{complaints.Count} faults.");
        return complaints.Count == 0 ? 0 : 1;
    }
}
