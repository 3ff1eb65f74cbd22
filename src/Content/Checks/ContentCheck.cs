using System.Globalization;

namespace Banners.Content;

/// <summary>A validation rule for the whole content. Rules are discovered through this interface.</summary>
public interface IContentRule
{
    void Check(ContentCheck content);
}

/// <summary>Validates the content against all rules and collects the errors, each with its file and line.</summary>
public sealed class ContentCheck
{
    readonly List<string> errors_ = [];

    public ContentCheck(ContentFolders folders)
    {
        Folders = folders;
        Sources = new TableSources(folders.Sources);
        foreach (string table in Sources.Tables) Sources.Rows(table);
    }

    public ContentFolders Folders { get; }
    public TableSources Sources { get; }

    public static IEnumerable<IContentRule> Rules => typeof(IContentRule).Assembly.GetTypes()
        .Where(t => t is { IsAbstract: false, IsInterface: false } && typeof(IContentRule).IsAssignableFrom(t))
        .OrderBy(t => t.Name, StringComparer.Ordinal)
        .Select(t => (IContentRule)Activator.CreateInstance(t)!);

    /// <summary>Unreadable rows are reported first, because they would cause many follow-up errors.</summary>
    public IReadOnlyList<string> Run(params IEnumerable<IContentRule> rules)
    {
        if (Sources.Errors.Count > 0) return Sources.Errors;
        errors_.Clear();
        foreach (var rule in rules) rule.Check(this);
        return [.. errors_.Distinct()];
    }

    public IEnumerable<(TRow Row, SourceLocation Place)> Rows<TRow>() where TRow : IRecord =>
        Sources.Rows(typeof(TRow).Name).Select(r => ((TRow)r.Row, r.Location));

    /// <summary>The ids by which other tables refer to this table's rows.</summary>
    public IEnumerable<long> Ids(string table)
    {
        var id = Sources.Format(table).Columns[0];
        return Sources.Rows(table).Select(r => Convert.ToInt64(id.GetValue(r.Row), CultureInfo.InvariantCulture));
    }

    public void ReportError(SourceLocation location, string what) => errors_.Add($"{location}: {what}");

    /// <param name="what">The message, including its file and line.</param>
    public void ReportError(string what) => errors_.Add(what);

    /// <summary>For errors that belong to no particular row.</summary>
    public void ReportError(string table, string what) => errors_.Add($"content/tables/{table}: {what}");

    public void Require(bool holds, SourceLocation location, string what)
    {
        if (!holds) ReportError(location, what);
    }

    public void Require(bool holds, string table, string what)
    {
        if (!holds) ReportError(table, what);
    }
}
