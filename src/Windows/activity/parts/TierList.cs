namespace Banners;

/// <summary>A list of goals: claimable ones first, claimed ones last, otherwise in the given order. Its child row in the template is copied for each.</summary>
public sealed class TierList : UiComponent
{
    readonly List<TierRow> rows_ = [];
    TierRow? template_;
    bool isSorted_;

    public IReadOnlyList<TierRow> Rows => rows_;

    public void Show<TRow, T>(IEnumerable<T> tiers, Action<TRow, T> init) where TRow : TierRow
    {
        if (template_ == null) template_ = Object.GetAllInChildren<TierRow>(hidden: true).Single();
        foreach (var row in rows_) row.Object.Destroy();
        rows_.Clear();
        foreach (var tier in tiers)
        {
            var row = (TRow)template_.Copy(template_.Object.Parent, isActive: true);
            row.Object.Name = $"Tier{rows_.Count + 1}";
            rows_.Add(row);
            init(row, tier);
        }
        Sort();
        Object.Get<ScrollView>()!.Content!.AnchoredPosition = default;
    }

    public void MarkUnsorted() => isSorted_ = false;

    protected override void LateUpdate()
    {
        if (!isSorted_) Sort();
    }

    void Sort()
    {
        isSorted_ = true;
        foreach (var (place, row) in rows_.OrderBy(row => row.State).Index()) row.Object.SiblingIndex = place;
    }
}
