/*
 * Decides whether an item can be opened, combined or spent, and sends the matching server request.
 * Each action has a check that works on local counts and static tables, and the request depends on
 * that check passing. Nothing here lowers count after a request; the new number arrives through
 * update in the other half of the class. The static members at the end look at the whole inventory
 * of the current player, not at one item.
 */
namespace Banners;

/// <summary>Using and combining items. The server does the work and pushes the result.</summary>
public sealed partial class ItemState
{
    /// <summary>
    /// The limit for a single request, whatever the player holds.
    /// </summary>
    const uint MaxBoxesAtOnce = 99;

    public enum E_CanCompoundHero { OK, typeError, notCompound, NotEnoughCount, FullHero, serverOK, serverError }
    public enum E_CanOpenBox { OK, NotItembox, InvalidCnt }
    public enum E_CanCompoundHeroEquip { OK, NotCompoundHeroEquip, NotEnoughItemCnt, FullHeroEquip }
    public enum E_CanMountCompound { OK, NotEnoughPiece, Had }
    public enum E_CanAddVipExp { NotEnoughItem, TypeError, OK }
    public enum E_CanPiecesCompound { OK, NotEnoughPiece }

    /// <summary>
    /// Checks that need only the id, type and count, such as can_compound and canOpenBox, don't
    /// touch it and so also work on a display-only item.
    /// </summary>
    PlayerState Owner => ps ?? throw new InvalidOperationException("A display-only item can't be used.");

    /// <summary>A hero fragment has the hero's id.</summary>
    public ushort compoundHeroId => type is E_g_item_type.hero_piece ? id : (ushort)0;

    /// <summary>
    /// The number comes from the hero's aptitude row, reached through the hero row, so heroes with
    /// the same aptitude need equally many fragments. Any other kind of item gives 0.
    /// </summary>
    public byte compoundNeedCnt =>
        compoundHeroId == 0 ? (byte)0 : GameMgr.inst.g_hero_aptitude_k[GameMgr.inst.g_hero_k[compoundHeroId].aptitude_id].hero_piece_cnt;

    /// <summary>
    /// A need of 0 has to be caught before the counts are compared, because no count is below 0 and
    /// the hero would pass as ready to combine.
    /// </summary>
    public E_CanCompoundHero can_compound =>
        type is not E_g_item_type.hero_piece ? E_CanCompoundHero.typeError
        : compoundNeedCnt == 0 ? E_CanCompoundHero.notCompound
        : count < compoundNeedCnt ? E_CanCompoundHero.NotEnoughCount
        : E_CanCompoundHero.OK;

    public void compound_hero(Action<E_CanCompoundHero> cb)
    {
        // The pattern matches only when the check failed and binds the reason, so the caller gets
        // that reason at once and no request is sent.
        if (can_compound is not E_CanCompoundHero.OK and var reason) cb(reason);
        else GameMgr.inst.netRequest(cs_request_type.hero_compound, new cs_uint16 { value = id },
            (bool ok) => cb(ok ? E_CanCompoundHero.serverOK : E_CanCompoundHero.serverError));
    }

    public g_itembox? itemboxStat => type is E_g_item_type.itembox ? GameMgr.inst.g_itembox_k.GetValueOrDefault(id) : null;

    public uint OpenBoxCntMax(byte index) => count; // Nothing calls it.

    /// <summary>
    /// The parameter hides the property, hence this.count for the number held. With 120 held, 99 is
    /// OK, while 0 and 100 are both InvalidCnt. The index is not checked here.
    /// </summary>
    public E_CanOpenBox canOpenBox(byte index, uint count) =>
        type is not E_g_item_type.itembox ? E_CanOpenBox.NotItembox
        : count is 0 or > MaxBoxesAtOnce || count > this.count ? E_CanOpenBox.InvalidCnt
        : E_CanOpenBox.OK;

    /// <summary>The index picks the reward of a chest that offers a choice.</summary>
    public void openBox(Action<bool, cs_rewards_sweep?> cb, byte index, uint count) =>
        GameMgr.inst.netRequestIf<cs_rewards_sweep>(canOpenBox(index, count) is E_CanOpenBox.OK, cs_request_type.itembox_open,
            new cs_itembox { itemid = id, index = index, count = count }, (error, rewards) => cb(error is cs_error.ok, rewards));

    /// <summary>The equipment that is made of this item.</summary>
    public g_hero_equip? compoundHeroEquipStat => field ??= GameMgr.inst.g_hero_equip_k.Values.FirstOrDefault(e => e.piece_item_id == id);

    /// <summary>
    /// Narrower than compoundHeroEquipStat, which matches by id alone and ignores the item's type.
    /// </summary>
    public g_hero_equip? HeroEquipStat => type is E_g_item_type.hero_equip_piece ? compoundHeroEquipStat : null;

    public E_CanCompoundHeroEquip canCompoundHeroEquip =>
        compoundHeroEquipStat is not { } equip ? E_CanCompoundHeroEquip.NotCompoundHeroEquip
        : Owner.isEnoughItem(id, equip.piece_item_cnt) ? E_CanCompoundHeroEquip.OK
        : E_CanCompoundHeroEquip.NotEnoughItemCnt;

    public void compoundHeroEquip(Action<cs_rewards?> cb) =>
        GameMgr.inst.netRequestIf(canCompoundHeroEquip is E_CanCompoundHeroEquip.OK, cs_request_type.hero_equip_compound, new cs_uint16 { value = id }, cb);

    public E_CanMountCompound canMountCompound
    {
        get
        {
            // If several mounts name this item as their piece, the last one in the table counts.
            var mount = GameMgr.inst.g_mount_k.Values.LastOrDefault(m => m.piece_item_id == id);
            // An item that is no mount's piece gets the same answer as too few pieces. Owner is
            // read only after this test.
            if (mount is null || count < mount.piece_item_cnt) return E_CanMountCompound.NotEnoughPiece;
            return Owner.mountStates[mount.id].had ? E_CanMountCompound.Had : E_CanMountCompound.OK;
        }
    }

    public void mountCompound(Action<cs_rewards?> cb) =>
        GameMgr.inst.netRequestIf(canMountCompound is E_CanMountCompound.OK, cs_request_type.mount_compound, new cs_uint16 { value = id }, cb);

    /// <summary>How many of the held VIP cards it takes to reach the highest level; any more would be used up for nothing.</summary>
    public uint UsefulVipCards
    {
        get
        {
            // The item needs a row in g_item_vip_k, since it is read before anything is tested.
            uint top = GameMgr.inst.g_vip_k[(byte)Owner.maxVIPLevel].exp, worth = GameMgr.inst.g_item_vip_k[id].vip_exp;
            // Subtracting 1 before the division and adding 1 after it rounds up: with 300
            // experience missing and 250 per card, 299 / 250 + 1 gives 2. The comparison comes
            // first because at or above the top the unsigned subtraction would not give a usable
            // number.
            return top <= Owner.vip_exp ? 0 : Math.Min(count, (top - Owner.vip_exp - 1) / worth + 1);
        }
    }

    /// <summary>Unlike in the other result enums, success is the last member.</summary>
    public E_CanAddVipExp CanAddVipExp(uint count) =>
        this.count < count ? E_CanAddVipExp.NotEnoughItem
        : GameMgr.inst.g_item_vip_k.ContainsKey(id) ? E_CanAddVipExp.OK
        : E_CanAddVipExp.TypeError;

    public void AddVipExp(uint count, Action<bool> cb) =>
        GameMgr.inst.netRequestIf(CanAddVipExp(count) is E_CanAddVipExp.OK, cs_request_type.item_add_vip_exp, new cs_item { id = id, count = count }, cb);

    /// <summary>Whether there are enough fragments for a treasure, an unowned mount or equipment.</summary>
    public static E_CanPiecesCompound canPiecesCompound
    {
        get
        {
            var ps = GameMgr.inst.playerState;
            // One possible combination is enough, so the search stops at the first hit. A mount
            // that is already owned doesn't count, however many pieces are held.
            bool canAny = GameMgr.inst.g_hero_magic_weapon_k.Keys.Any(w => ps.canCompoundMagicWeapon(w, 1) is PlayerState.E_CanCompoundMagicWeapon.OK)
                || GameMgr.inst.g_mount_k.Values.Any(m => HasPieces(m.piece_item_id, m.piece_item_cnt) && !ps.mountStates[m.id].had)
                || GameMgr.inst.g_hero_equip_k.Values.Any(e => HasPieces(e.piece_item_id, e.piece_item_cnt));
            return canAny ? E_CanPiecesCompound.OK : E_CanPiecesCompound.NotEnoughPiece;

            // A row with piece id 0 or a need of 0 is skipped, so it can't make the answer OK by
            // itself.
            bool HasPieces(ushort piece, uint cnt) => piece != 0 && cnt != 0 && ps.isEnoughItem(piece, cnt);
        }
    }

    /// <summary>
    /// The request carries no data and so names no item; the check only makes sure that at least
    /// one combination is possible.
    /// </summary>
    public static void itemPiecesCompound(Action<cs_rewards?> cb) =>
        GameMgr.inst.netRequestIf(canPiecesCompound is E_CanPiecesCompound.OK, cs_request_type.ghost_compound, null, cb);
}
