/*
 * Init fills the grid and list_cell with the cards and the two empty end cells, then centres the
 * default one. While the row moves, LateUpdate has ScaleCells measure how far each cell is from
 * the centre; that distance sets its size and is kept in the cell. When a drag ends, the cell with
 * the smallest stored distance is taken, moved to an allowed one if needed, and glide_ scrolls to
 * it. Cell indexes count the leading empty cell, so callbacks get the index less 1.
 */
namespace Banners;

/// <summary>
/// A carousel of cards that snaps to the centre one, which is enlarged and selected. Cells are numbered from 1; an empty cell at each end lets the outer
/// cards reach the centre.
/// Nothing uses it.
/// </summary>
public sealed class UIRollView : UiComponent, IDragBegin, IDragEnd
{
    /// <summary>Locked cards can't be chosen.</summary>
    public bool disableLock;
    public float centerMoveTime = 0.3f, centerCellScale = 1.2f;
    public GridLayout m_Grid = null!;
    public SceneObject cell = null!;

    readonly List<UIRollView_Cell> list_cell = [];
    /// <summary>
    /// Null means that no card is locked.
    /// </summary>
    Func<SceneObject, bool>? GetCellIsLock;
    Action<int> ChooseCell = static _ => { };
    Action? OnBeginDrag, OnDragEnd;
    Tween? glide_;

    public int curCellIndex { get; private set; }

    ScrollView Scroll => Object.Get<ScrollView>()!;
    /// <summary>
    /// Distance between the centres of neighbouring cells.
    /// </summary>
    float Pitch => m_Grid.CellSize.X + m_Grid.Spacing.X;

    public void Init<T>(int cellCount, out List<T> cells, Action<SceneObject, int>? eventCellInit, Func<SceneObject, bool>? eventGetIsLock,
        Action<int> eventChooseCell, Action? eventOnBeginDrag = null, Action? eventOnDragEnd = null, byte defaultCellIndex = 1) where T : class
    {
        GetCellIsLock = eventGetIsLock;
        ChooseCell = eventChooseCell;
        OnBeginDrag = eventOnBeginDrag;
        OnDragEnd = eventOnDragEnd;
        m_Grid.Object.DestroyChildren();
        list_cell.Clear();
        for (int i = 0; i <= cellCount + 1; i++)
        {
            bool isEmpty = i == 0 || i == cellCount + 1;
            var made = isEmpty ? new SceneObject("Empty", m_Grid.Object) : cell.Copy(m_Grid.Object, isActive: true);
            if (!isEmpty) eventCellInit?.Invoke(made, i - 1);
            var part = made.GetOrAdd<UIRollView_Cell>();
            part.index = i;
            list_cell.Add(part);
        }
        // Cells without a T are left out, so cells[0] normally belongs to the cell with index 1.
        cells = [.. list_cell.Select(c => c.Object.Get<T>()).OfType<T>()];
        SetCurCellIndex(defaultCellIndex);
        // The callbacks run here as after a drag, so the caller gets its first selection without
        // any input.
        ChooseCell(defaultCellIndex - 1);
        OnDragEnd?.Invoke();
    }

    public void SetCurCellIndex(int index)
    {
        // A glide still running would go on writing PositionX and pull the row away from the new
        // cell.
        glide_?.Stop();
        curCellIndex = index;
        Scroll.PositionX = GetScrollRectValue(index);
        ScaleCells();
    }

    /// <summary>The scroll position that centres a cell.</summary>
    float GetScrollRectValue(int cellIndex)
    {
        // Content width beyond the viewport. With cells of 100, spacing 20, 7 cells and a viewport
        // of 300 it is 7 * 120 - 20 - 300 = 520. Cell 3 then gives (360 + 50 - 150) / 520 = 0.5.
        // When everything fits there is nothing to scroll, and 0 also avoids dividing by zero.
        float hidden = list_cell.Count * Pitch - m_Grid.Spacing.X - Scroll.Rect.Width;
        return hidden <= 0 ? 0 : Math.Clamp((cellIndex * Pitch + m_Grid.CellSize.X / 2 - Scroll.Rect.Width / 2) / hidden, 0, 1);
    }

    void ScaleCells()
    {
        // Chosen so that the scale is exactly 1 at half a pitch from the centre. With a pitch of
        // 120 and a centre scale of 1.2, a cell 60 away has scale 1 and its neighbour at 120 has
        // 0.8.
        float step = (centerCellScale - 1) / (Pitch / 2);
        foreach (var c in list_cell)
        {
            var middle = c.Rect.AreaIn(Scroll.Rect).Center;
            c.Show(Math.Abs(middle.X - Scroll.Rect.Area.Center.X), centerCellScale, step);
        }
    }

    UIRollView_Cell GetCurCenterCell() => GetUnLockCell(list_cell.MinBy(c => c.distance)!);

    /// <summary>The nearest one to the left that may be chosen, or else the first.</summary>
    UIRollView_Cell GetUnLockCell(UIRollView_Cell wanted)
    {
        // The clamp keeps the two empty end cells from being chosen.
        if (!disableLock) return list_cell[Math.Clamp(wanted.index, 1, list_cell.Count - 2)];
        // Index 1 is not tested: it is the fallback even when it is locked.
        for (int i = Math.Min(wanted.index, list_cell.Count - 2); i > 1; i--)
            if (GetCellIsLock?.Invoke(list_cell[i].Object) != true) return list_cell[i];
        return list_cell[1];
    }

    void IDragBegin.OnDragBegin(PointerEvent e)
    {
        glide_?.Stop();
        OnBeginDrag?.Invoke();
    }

    void IDragEnd.OnDragEnd(PointerEvent e)
    {
        // Fewer than three cells means that there is no card between the empty ends.
        if (list_cell.Count < 3) return;
        Scroll.StopMotion();
        var chosen = GetCurCenterCell();
        // A shorter way takes less time: at a pitch of 120, a cell 30 away takes half of
        // centerMoveTime. The cap matters when a lock sends the row to a card further off.
        double time = Math.Min(centerMoveTime, centerMoveTime / (Pitch / 2) * chosen.distance);
        glide_ = World.Tweens.Make(this, static v => v.Scroll.PositionX, static (v, x) => v.Scroll.PositionX = x, GetScrollRectValue(chosen.index), time)
            .OnDone(() =>
            {
                // Also stop the bounce-back of a row released beyond its end.
                Scroll.StopMotion();
                OnDragEnd?.Invoke();
            });
        // The choice is reported when the glide starts; OnDragEnd follows only when it is done.
        curCellIndex = chosen.index;
        ChooseCell(chosen.index - 1);
    }

    protected override void LateUpdate() => ScaleCells();

    protected override void Enabled()
    {
        if (list_cell.Count > 0) SetCurCellIndex(curCellIndex);
    }
}

/// <summary>A carousel card: smaller and fainter the further it is from the centre.</summary>
public sealed class UIRollView_Cell : UiComponent
{
    public int index { get; internal set; }
    public float distance { get; private set; }

    internal void Show(float d, float centerScale, float step)
    {
        distance = d;
        // Also used as opacity, where values above 1 are cut off, so cards within half a pitch of
        // the centre are fully opaque.
        float s = Math.Max(0, centerScale - d * step);
        Object.LocalScale = new(s, s, 1);
        Object.GetOrAdd<OpacityGroup>().Alpha = Math.Min(1, s);
    }
}
