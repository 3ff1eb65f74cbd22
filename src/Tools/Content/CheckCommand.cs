namespace Banners.Tools;

sealed class CheckCommand : ICommand
{
    public string Name => "check";
    public string Help => "holds the content against its rules";

    public int Run(string[] args)
    {
        var complaints = new ContentCheck(new ContentFolders()).Run(ContentCheck.Rules);
        foreach (string complaint in complaints) Console.WriteLine(complaint);
        Console.WriteLine(complaints.Count == 0 ? $"All {ContentCheck.Rules.Count()} rules hold." : $"{complaints.Count} faults.");
        return complaints.Count == 0 ? 0 : 1;
    }
}
