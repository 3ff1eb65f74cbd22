namespace Banners;

/// <summary>An item and how many of it the player has; there is one for every item of the game.</summary>
public sealed partial class ItemState(PlayerState ps, ushort itemId)
{
    readonly PlayerState ps_ = ps;

    public Action<ItemState> eventUpdate = delegate { };

    public ushort id => itemId;
    public uint count { get; set; }
    public bool IsHave => count != 0;
    public g_item item { get; } = GameMgr.inst.g_item_k[itemId];
    public E_g_item_type type => (E_g_item_type)item.type;

    public void update(cs_item s, bool triggerEvt)
    {
        count = s.count;
        if (triggerEvt) eventUpdate(this);
    }
}
