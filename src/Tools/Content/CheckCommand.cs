/*
 * Runs the rules of ContentCheck together with four that are added here, prints each fault, and
 * returns 1 if there was any, so that a calling script can stop.
 */
namespace Banners.Tools;

sealed class CheckCommand : ICommand
{
    public string Name => "check";
    public string Help => "validates the content: tables, texts, scripts, templates and art";

    public int Run(string[] args)
    {
        IContentRule[] rules = [.. ContentCheck.Rules, new ArtRule(), new TemplateRule(), new WindowCallRule(), new ComposedTextRule()];
        var errors = new ContentCheck(new ContentFolders()).Run(rules);
        foreach (string failure in errors) Console.WriteLine(failure);
        Console.WriteLine(errors.Count == 0 ? $"All {rules.Length} rules hold." : $"{errors.Count} faults.");
        return errors.Count == 0 ? 0 : 1;
    }
}
