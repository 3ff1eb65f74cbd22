namespace Banners.Tools;

/// <summary>Rows that follow a rule instead of being written one by one.</summary>
interface ICurve
{
    string Table { get; }

    IEnumerable<IRecord> Rows(TableSources sources);
}

abstract class Curve<TRow> : ICurve where TRow : IRecord
{
    public string Table => typeof(TRow).Name;

    IEnumerable<IRecord> ICurve.Rows(TableSources sources) => Rows(sources).Cast<IRecord>();

    /// <summary>May read other tables, but not its own.</summary>
    protected abstract IEnumerable<TRow> Rows(TableSources sources);
}
