namespace Banners.Tools;

/// <summary>One build step of ./dev content; discovered through this interface.</summary>
interface IContentStep
{
    string Name { get; }

    /// <summary>Steps that others need come first.</summary>
    int Order => 100;

    /// <summary>Rebuilds what has changed and returns a summary; errors are an <see cref="InvalidDataException"/>, one per line.</summary>
    string Run(ContentFolders folders);
}

sealed class TableStep : IContentStep
{
    public string Name => "tables, texts and scripts";
    public int Order => 0;

    public string Run(ContentFolders folders)
    {
        var build = CompiledContent.Compile(folders, isForced: true)!;
        var errors = build.Tables.Errors;
        if (errors.Count > 0) throw new InvalidDataException(string.Join('\n', errors));
        return $"{build.Tables.Tables.Sum(t => build.Tables.Rows(t).Count)} rows, {build.Written} files changed";
    }
}
