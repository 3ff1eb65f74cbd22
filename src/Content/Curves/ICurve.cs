namespace Banners.Tools;

/// <summary>Rows that follow a rule instead of being written one by one.</summary>
interface ICurve
{
    string Table { get; }

    IEnumerable<IRecord> Rows(TableSources sources, IReadOnlyList<SourceRow> written);
}

abstract class Curve<TRow> : ICurve where TRow : IRecord
{
    public string Table => typeof(TRow).Name;

    IEnumerable<IRecord> ICurve.Rows(TableSources sources, IReadOnlyList<SourceRow> written) =>
        Rows(sources, [.. written.Select(r => (TRow)r.Row)]).Cast<IRecord>();

    /// <summary>May read other tables; of its own there is only what is written in files.</summary>
    protected abstract IEnumerable<TRow> Rows(TableSources sources, IReadOnlyList<TRow> written);

    /// <summary>The integer that a smooth curve gives, rounded so that players see tidy numbers.</summary>
    protected static uint Tidy(double value)
    {
        double unit = value < 100 ? 1 : value < 1000 ? 5 : Math.Pow(10, Math.Floor(Math.Log10(value)) - 1) / 2;
        return (uint)(Math.Round(value / unit) * unit);
    }
}

/// <summary>Fills columns that a row leaves out but that follow from its others, or from other tables.</summary>
interface ICompletion
{
    string Table { get; }

    void Complete(TableSources sources, IRecord row);
}

abstract class Completion<TRow> : ICompletion where TRow : IRecord
{
    public string Table => typeof(TRow).Name;

    void ICompletion.Complete(TableSources sources, IRecord row) => Complete(sources, (TRow)row);

    protected abstract void Complete(TableSources sources, TRow row);
}
