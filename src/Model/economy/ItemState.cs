namespace Banners;

/// <summary>An item and how many of it the player has; there is one for every item of the game.</summary>
public sealed partial class ItemState(PlayerState? ps, ushort itemId) : IComItemInfo, ISocialShareData
{
    public Action<ItemState> eventUpdate = delegate { };

    public ushort id => itemId;
    public uint count { get; set; }
    public bool IsHave => count != 0;
    public g_item item { get; } = GameMgr.inst.g_item_k[itemId];
    public E_g_item_type type => (E_g_item_type)item.type;

    /// <summary>The item's backpack page; some items have none.</summary>
    public g_backpack_page? PageStat => field ??= GameMgr.inst.g_backpack_page_types_k.Values.FirstOrDefault(t => t.type == item.type) is { } page
        ? GameMgr.inst.g_backpack_page_k.GetValueOrDefault(page.id) : null;

    public void update(cs_item s, bool triggerEvt)
    {
        count = s.count;
        if (triggerEvt) eventUpdate(this);
    }

    public object? GetCommonInfo(CommonInfoType type) => type switch
    {
        CommonInfoType.rarity => item.rarity,
        CommonInfoType.id or CommonInfoType.guid => id,
        CommonInfoType.name => StringUtil.ToLocal(item.name),
        CommonInfoType.nameKey => item.name,
        _ => 0,
    };

    public IRecord GetLinkRecord() => new cs_uint16 { value = id };
}
