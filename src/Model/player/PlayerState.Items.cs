/*
 * Applies item pushes to the backpack and passes those for the temporary one to tempState. Entries
 * must already exist in itemStates: updateItem changes them but adds none.
 */
namespace Banners;

/// <summary>The backpack.</summary>
public sealed partial class PlayerState
{
    public Action<ItemState> eventAddItem = delegate { };
    public Action<ItemState> eventRemoveItem = delegate { };
    public Action eventUpdatePieceTypeItem = delegate { };

    public OrderedDictionary<ushort, ItemState> itemStates { get; } = [];

    /// <summary>The temporary backpack, for rewards that did not fit.</summary>
    public TempState tempState { get; }

    public void tempAdd(cs_temp_item s) => tempState.add(s);
    public void tempDelete(cs_temp_item s) => tempState.delete(s);
    public void tempDeleteAll() => tempState.deleteAll();
    public void tempUpdateTimer(cs_timer s) => tempState.updateTimer(s);

    public void updateItem(cs_item s)
    {
        if (!itemStates.TryGetValue(s.id, out var item))
        {
            Log.Warning($"Item {s.id} is not in the table.");
            return;
        }
        // Read before the update, which overwrites it; comparing before and after tells gaining an
        // item from losing it.
        bool wasHeld = item.IsHave;
        item.update(s, true);
        if (!wasHeld) eventAddItem(item);
        else if (!item.IsHave) eventRemoveItem(item);
        // Also fires when just the amount of a hero fragment changes.
        if (item.type is E_g_item_type.hero_piece) eventUpdatePieceTypeItem();
    }
}
