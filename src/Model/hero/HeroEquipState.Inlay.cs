/*
 * Holds the gem kinds, the inlay table lookups, and the tests and requests for adding gems.
 * CanInlayLimit covers what depends on the piece and the player's level; canInaly and
 * canGhostInaly add the gem tests, and inlay and ghostInlay pass the verdict to netRequestIf. The
 * record isn't changed here: a new value and level arrive through update.
 */
namespace Banners;

/// <summary>Socketing gems into worn equipment: each adds to the inlay value, which raises the inlay level.</summary>
public sealed partial class HeroEquipState
{
    public enum E_CanInlay { OK, InvalidItemId, NotEnoughPlayerLevel, NotEquiped, NotEnoughItem, AlreadyMaxInalyLevel, CanNotInlay }

    /// <summary>A kind of gem. Two are equal when they are the same item.</summary>
    public sealed record InlayGam(ushort ItemId, uint Value, int Index)
    {
        /// <summary>
        /// Ignores Value and Index, so Contains in canInaly recognises a gem by its item alone.
        /// GetHashCode must stay in step with this.
        /// </summary>
        public bool Equals(InlayGam? other) => other?.ItemId == ItemId;
        public override int GetHashCode() => ItemId;
    }

    /// <summary>
    /// Built anew from the global variables at each read. Gems sorts by Index, highest first, so
    /// Index must rise with the gem's value.
    /// </summary>
    public static List<InlayGam> InlayItems =>
    [
        Gem(E_g_global_var.hero_equip_inlay_item0_id, E_g_global_var.hero_equip_inlay_item0_afford, 1),
        Gem(E_g_global_var.hero_equip_inlay_item1_id, E_g_global_var.hero_equip_inlay_item1_afford, 2),
        Gem(E_g_global_var.hero_equip_inlay_item2_id, E_g_global_var.hero_equip_inlay_item2_afford, 3),
        Gem(E_g_global_var.hero_equip_inlay_item3_id, E_g_global_var.hero_equip_inlay_item3_afford, 4),
    ];

    static InlayGam Gem(E_g_global_var item, E_g_global_var value, int index) =>
        new((ushort)TableUtil.GetGlobalVarInt(item), (uint)TableUtil.GetGlobalVarInt(value), index);

    public g_hero_equip_inlay? getInlayStat(byte stage) => GameMgr.inst.g_hero_equip_inlay_k.GetValueOrDefault(GameMgr.combineIndex(id, stage));
    public g_hero_equip_inlay? inlayStat => getInlayStat(inlayLevel);
    public g_hero_equip_inlay_condition? inlayConditionStat => GameMgr.inst.g_hero_equip_inlay_condition_k.GetValueOrDefault(inlayLevel);

    /// <summary>The inlay value needed to advance from a level; rarer pieces need more.</summary>
    public uint InlayNeed(byte lv) =>
        GameMgr.inst.g_hero_equip_inlay_condition_k.TryGetValue(lv, out var row) ? HeroUtil.RarityConsumeValue(heroEquipStat.rarity, row.need_value) : 0;

    /// <summary>
    /// DefaultIfEmpty makes this 0 for a piece with no inlay rows, where Max would throw.
    /// </summary>
    public byte curMaxInlayLevel() => GameMgr.inst.g_hero_equip_inlay_k.Values.Where(i => i.equip_id == id).Select(i => i.level).DefaultIfEmpty().Max();

    /// <summary>
    /// A piece that isn't worn is turned away before InlayLimit is read. InlayLimit also needs a
    /// row for the next level: at level 3 it looks for row 4, while the requirements come from row
    /// 3.
    /// </summary>
    public E_CanInlay CanInlayLimit() => isOnHero ? InlayLimit : E_CanInlay.NotEquiped;

    /// <summary>What keeps the inlay level from rising, whether the piece is worn or not.</summary>
    public E_CanInlay InlayLimit =>
        inlayStat is null ? E_CanInlay.CanNotInlay
        : getInlayStat((byte)(inlayLevel + 1)) is null || inlayConditionStat is not { } need ? E_CanInlay.AlreadyMaxInalyLevel
        : ps_!.playerInfo.level < need.need_player_level ? E_CanInlay.NotEnoughPlayerLevel
        : E_CanInlay.OK;

    /// <summary>
    /// A failed limit is passed on as the reason. Holding one gem of the kind is enough here.
    /// </summary>
    public E_CanInlay canInaly(InlayGam gam) =>
        CanInlayLimit() is not E_CanInlay.OK and var reason ? reason
        : !InlayItems.Contains(gam) ? E_CanInlay.InvalidItemId
        : !ps_!.isEnoughItem(gam.ItemId, 1) ? E_CanInlay.NotEnoughItem
        : E_CanInlay.OK;

    public void inlay(InlayGam gam, uint count, Action<bool> cb) =>
        GameMgr.inst.netRequestIf(canInaly(gam) is E_CanInlay.OK, cs_request_type.hero_equip_inlay,
            new cs_hero_equip_inlay { guid = guid, item_id = gam.ItemId, count = count }, ok =>
        {
            // update drops the preview when new data arrives; after a failure it is dropped here,
            // before cb, so the callback reads the stored value.
            if (!ok) inlayPreview_ = null;
            cb(ok);
        });

    public E_CanInlay canGhostInaly() =>
        CanInlayLimit() is not E_CanInlay.OK and var reason ? reason
        : InlayItems.Exists(g => ps_!.isEnoughItem(g.ItemId, 1)) ? E_CanInlay.OK
        : E_CanInlay.NotEnoughItem;

    /// <summary>Lets the server choose the gems for that many inlay levels.</summary>
    public void ghostInlay(ulong inlayLevel, Action<bool> cb) =>
        GameMgr.inst.netRequestIf(canGhostInaly() is E_CanInlay.OK, cs_request_type.hero_equip_ghost_inlay,
            new cs_ulong_double { value1 = guid, value2 = inlayLevel }, cb);
}
