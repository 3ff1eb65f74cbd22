namespace Banners;

/// <summary>
/// A row with a button in a list that other players shorten. When the next item has just moved into the row, a click on it was still meant for the one before.
/// </summary>
public abstract class MovingRow : UiComponent
{
    /// <summary>Seconds in which the player notices that the row shows another item.</summary>
    const double NoticeTime = 1;

    ulong? item_;
    double movedAt_ = double.NegativeInfinity;

    /// <summary>To be called whenever the row is filled, with null if it is empty.</summary>
    protected void SetItem(ulong? id)
    {
        if (item_ is not null && id is not null && id != item_) movedAt_ = World.Pointers.Now;
        item_ = id;
    }

    /// <summary>Does what a click on the row's button asks for, unless the click came too late for the item that it was meant for.</summary>
    /// <param name="goneKey">The text that tells that this item is gone.</param>
    protected void Act(string goneKey, Action act)
    {
        if (World.Pointers.Now - movedAt_ < NoticeTime)
        {
            UIDlgMgr.showMessage(goneKey);
            return;
        }
        Remove(act);
    }

    /// <summary>The player removes the item himself, so he knows that the others move up.</summary>
    protected void Remove(Action act)
    {
        if (Object.Parent is { } list)
            foreach (var row in list.GetAllInChildren<MovingRow>()) row.item_ = null;
        act();
    }

    /// <summary>A list that is shown anew has no former items.</summary>
    protected override void Disabled() => item_ = null;
}
