namespace Banners;

/// <summary>A view of one entry in a list of unequal heights.</summary>
public abstract class DBCSRSCV : UiComponent
{
    /// <summary>Views with the same identifier share a template and a pool.</summary>
    public string Identifier = "";

    public int index { get; internal set; }
    public Vector2 size => Rect.Size;
}

public interface IDBCSRSHandler
{
    /// <summary>A view filled for an entry; the list's own GetCellView gives the empty one.</summary>
    DBCSRSCV GetCellView(int index);
}

/// <summary>
/// A virtualized list with variable row heights, such as a chat. Each entry is measured once when added; a limited number of views is recycled while
/// scrolling.
/// </summary>
public sealed class DBCSRS : UiComponent
{
    public Margins Padding;
    public float Spacing;

    /// <summary>How many views exist at once. More are made where these would not fill the list, as in a tall window.</summary>
    public int MaxShowCount = 12;

    /// <summary>Where a new entry is laid out to be measured.</summary>
    public SceneObject TempContainer = null!;

    readonly List<DBCSRSCV> _recycledCellViews = [], _activeCellViews = [];
    readonly List<float> _sizes = [];
    IDBCSRSHandler _handler = null!;
    SceneObject? _recycledCellContainer;
    int _startIndex;

    Rect Container => Object.Get<ScrollView>()!.Content!;

    public int Count => _sizes.Count;

    protected override void Created() => Object.Get<ScrollView>()!.Scroll.Add(_ => ProcessSwap());

    public void Initialize(IDBCSRSHandler handler)
    {
        _handler = handler;
        SetHeight();
    }

    /// <summary>Adds the entry of this index, which must be the next one.</summary>
    public void AddCell(int index)
    {
        var view = _handler.GetCellView(index);
        view.Object.SetParent(TempContainer, keepWorld: false);
        view.Rect.LayoutNow();
        _sizes.Add(view.size.Y);
        if (index < MaxShowCount) Place(view, index);
        else RecycleCell(view);
        SetHeight();
    }

    /// <summary>The other views keep their content, and the visible entries stay in place.</summary>
    public void DelCell(int index)
    {
        float gap = _sizes[index] + Spacing;
        _sizes.RemoveAt(index);
        if (_activeCellViews.Find(v => v.index == index) is { } gone)
        {
            _activeCellViews.Remove(gone);
            RecycleCell(gone);
        }
        foreach (var later in _activeCellViews.Where(v => v.index > index))
        {
            later.index--;
            later.Rect.AnchoredPosition += new Vector2(0, gap);
        }
        SetHeight();
        if (index <= _startIndex && Container.Pivot.Y == 1)
            Container.AnchoredPosition = Container.AnchoredPosition with { Y = Math.Max(0, Container.AnchoredPosition.Y - gap) };
        Show(CalcStartIndex());
    }

    public void ResetToDefault()
    {
        RecycleAll();
        _sizes.Clear();
        _startIndex = 0;
        SetHeight();
    }

    /// <summary>An idle view of the template, or a new one.</summary>
    public DBCSRSCV GetCellView(DBCSRSCV template)
    {
        if (_recycledCellViews.Find(v => v.Identifier == template.Identifier) is { } idle)
        {
            _recycledCellViews.Remove(idle);
            return idle;
        }
        var made = template.Copy(TempContainer, isActive: true);
        made.Rect.AnchorMin = made.Rect.AnchorMax = made.Rect.Pivot = new(0, 1);
        return made;
    }

    /// <summary>Recycles the views to match the scroll position.</summary>
    public void ProcessSwap()
    {
        if (_activeCellViews.Count == 0 || Count <= MaxShowCount) return;
        int start = CalcStartIndex();
        if (start != _startIndex || CalcEndIndex(start) != start + _activeCellViews.Count) Show(start);
    }

    int CalcEndIndex(int start)
    {
        int end = start + 1;
        // The first view may be almost out of sight, so it doesn't count.
        for (float covered = 0; end < Count && covered < Rect.Height; end++) covered += _sizes[end] + Spacing;
        return Math.Min(Math.Max(end, start + MaxShowCount), Count);
    }

    void Show(int start)
    {
        _startIndex = start;
        int end = CalcEndIndex(start);
        foreach (var gone in _activeCellViews.Where(v => v.index < start || v.index >= end).ToList())
        {
            _activeCellViews.Remove(gone);
            RecycleCell(gone);
        }
        for (int i = start; i < end; i++)
            if (!_activeCellViews.Exists(v => v.index == i)) Place(_handler.GetCellView(i), i);
    }

    void Place(DBCSRSCV view, int index)
    {
        view.Object.SetParent(Container.Object, keepWorld: false);
        view.Rect.AnchoredPosition = new(Padding.Left, -Padding.Top - _sizes.Take(index).Sum(s => s + Spacing));
        view.index = index;
        _activeCellViews.Add(view);
    }

    void RecycleCell(DBCSRSCV view)
    {
        if (_recycledCellContainer == null) _recycledCellContainer = new("RecycledCellsContainer", Object, isActive: false);
        view.Object.SetParent(_recycledCellContainer, keepWorld: false);
        _recycledCellViews.Add(view);
    }

    void RecycleAll()
    {
        foreach (var view in _activeCellViews) RecycleCell(view);
        _activeCellViews.Clear();
    }

    void SetHeight() => Container.Height = Padding.Top + Padding.Bottom + _sizes.Sum() + Spacing * Math.Max(0, Count - 1);

    int CalcStartIndex()
    {
        float hidden = Container.Pivot.Y switch { 1 => Container.AnchoredPosition.Y, 0 => Container.Height - Math.Abs(Container.AnchoredPosition.Y), _ => 0 };
        hidden -= Padding.Top;
        int i = 0;
        while (i < Count && hidden >= _sizes[i]) hidden -= _sizes[i++] + Spacing;
        return Math.Clamp(i, 0, Math.Max(0, Count - MaxShowCount));
    }
}
