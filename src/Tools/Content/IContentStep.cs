namespace Banners.Tools;

/// <summary>One kind of content that ./dev content makes; found by this interface.</summary>
interface IContentStep
{
    string Name { get; }

    /// <summary>Steps that others need come first.</summary>
    int Order => 100;

    /// <summary>Makes what has changed and says how much that was; faults are an <see cref="InvalidDataException"/>, one a line.</summary>
    string Run(ContentFolders folders);
}

sealed class TableStep : IContentStep
{
    public string Name => "tables, texts and scripts";
    public int Order => 0;

    public string Run(ContentFolders folders)
    {
        var build = new ContentBuild(folders);
        var errors = build.Run();
        if (errors.Count > 0) throw new InvalidDataException(string.Join('\n', errors));
        return $"{build.Tables.Tables.Sum(t => build.Tables.Rows(t).Count)} rows, {build.Written} files changed";
    }
}
