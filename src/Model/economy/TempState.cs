/*
 * Stores the backpack's rewards and the one timer they share, and announces changes to listeners.
 * The other half of the class reads both to decide what can be claimed.
 */
namespace Banners;

/// <summary>The temporary backpack: rewards that did not fit into the inventory, kept for a limited time.</summary>
public sealed partial class TempState
{
    readonly PlayerState ps_;

    public Action<TempItemState> eventAdd = delegate { };
    public Action<TempItemState?> eventDelete = delegate { };
    public Action? OnTempBackpackShow;

    public TempState(PlayerState ps, cs_temp s)
    {
        ps_ = ps;
        foreach (var item in s.items) add(item);
        timer = new ServerTimer(ps, s.timer);
    }

    public List<TempItemState> temps { get; } = [];
    public ServerTimer timer { get; private set; }

    public void add(cs_temp_item item)
    {
        var added = new TempItemState(ps_, item);
        temps.Add(added);
        eventAdd(added);
    }

    /// <summary>
    /// The event is raised even when no reward has that guid, and its argument is then null.
    /// </summary>
    public void delete(cs_temp_item item)
    {
        var removed = temps.Find(t => t.guid == item.guid);
        if (removed is not null) temps.Remove(removed);
        eventDelete(removed);
    }

    /// <summary>
    /// Raises no event, unlike delete.
    /// </summary>
    public void deleteAll() => temps.Clear();

    /// <summary>
    /// Replaces the timer object, so read it through the property and do not hold on to it.
    /// </summary>
    public void updateTimer(cs_timer timer)
    {
        this.timer = new ServerTimer(ps_, timer);
        OnTempBackpackShow?.Invoke();
    }
}
