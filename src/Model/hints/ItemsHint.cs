/*
 * Keeps a node for each item, grouped by item type, and shows the groups in two places. The type
 * nodes are children of the root, which checks them, and also of the backpack pages, which only
 * read their state. The constructor first creates the types, attaches each to its page and then
 * sorts the player's items into them. ItemHint finally decides, by the kind of item, whether it
 * can be used.
 */
namespace Banners;

/// <summary>Items that can be used now, by type and by backpack page.</summary>
public sealed class ItemsHint : HintSystem, IAutoCheckHintSystem
{
    public readonly BackpackHint BackpackHint = new();
    public readonly Dictionary<byte, ItemTypeHint> TypeHints = [];

    public ItemsHint()
    {
        AddChildSystems(BackpackHint);
        foreach (byte type in GameMgr.inst.g_item_type_k.Keys)
        {
            var hint = TypeHints[type] = new(type);
            BackpackHint.AddTypeHint(type, hint);
            AddChildSystems(hint);
        }
        // Covers the items present now; one whose type has no node is skipped.
        foreach (var item in GameMgr.inst.playerState.itemStates.Values) TypeHints.GetValueOrDefault(item.item.type)?.AddItem(item);
    }

    public ItemHint? Of(ItemState item) => TypeHints.GetValueOrDefault(item.item.type)?.ItemHints.GetValueOrDefault(item.id);
}

public sealed class BackpackHint : HintSystem
{
    public readonly Dictionary<byte, ItemTagHint> TagHints = [];

    public BackpackHint()
    {
        SetFunction(E_g_function.back_pack, checkLock: true);
        foreach (byte page in GameMgr.inst.g_backpack_page_k.Keys) AddChildSystems(TagHints[page] = new());
    }

    public void AddTypeHint(byte type, ItemTypeHint hint)
    {
        // Uses the first row for the type. A type without a row is on no page but still lights the
        // root; a row's id must be a key of TagHints, or the lookup throws.
        if (GameMgr.inst.g_backpack_page_types_k.Values.FirstOrDefault(row => row.type == type) is { } page) TagHints[page.id].AddHint(type, hint);
    }
}

/// <summary>A page of the backpack. It only reads its types, which the root checks after it, so it lags one pass behind.</summary>
public sealed class ItemTagHint : HintSystem
{
    public readonly Dictionary<byte, ItemTypeHint> TypeHints = [];

    /// <summary>
    /// Forced checking must stay on here: a type that lights in one pass reaches its page in the
    /// next, when no reply or push may have come.
    /// </summary>
    public ItemTagHint() => SetCheckChildren(false);

    public void AddHint(byte type, ItemTypeHint hint) => AddChildSystems(TypeHints[type] = hint);
}

public sealed class ItemTypeHint : HintSystem
{
    public readonly Dictionary<ushort, ItemHint> ItemHints = [];

    public ItemTypeHint(byte typeId)
    {
        // Also spares the item nodes below, which are reached only through this one.
        SetForceCheck(false);
        if (typeId == (byte)E_g_item_type.hero_piece) SetFunction(E_g_function.card_pack, checkLock: true);
    }

    public void AddItem(ItemState item) => AddChildSystems(ItemHints[item.id] = new(item));
}

public sealed class ItemHint(ItemState item) : HintSystem
{
    /// <summary>
    /// An item the player doesn't have is dark whatever its type, as are types not listed. VIP
    /// experience stops lighting at the maximum level.
    /// </summary>
    protected override bool Check() => item.IsHave && item.type switch
    {
        E_g_item_type.hero_piece => item.can_compound is ItemState.E_CanCompoundHero.OK,
        E_g_item_type.itembox => item.canOpenBox(1, 1) is ItemState.E_CanOpenBox.OK,
        E_g_item_type.hero_equip_piece => item.canCompoundHeroEquip is ItemState.E_CanCompoundHeroEquip.OK,
        E_g_item_type.vip_exp => GameMgr.inst.playerState is { } player && player.playerInfo.vip < player.maxVIPLevel,
        _ => false,
    };
}
