/*
 * Prices, checks and sends a destiny roll, locks destinies, and grades the results. CanComprehend
 * validates the chosen properties, then asks ComprehendDiamonds what the held items don't cover;
 * that in turn takes the price from ComprehendItemCount. The requests change nothing here:
 * destinyList reads the hero's record, so an outcome shows once that is updated.
 */
namespace Banners;

/// <summary>Destinies: random bonuses. Locking some, or choosing the type of others, costs extra items.</summary>
public sealed partial class HeroState
{
    public enum E_CanComprehend { OK, NotEnoughItemOrResource, ChoosePropInLockList, PropOverflowLimit, Error }

    public List<cs_hero_destiny> destinyList => cs_hero_.destiny_list;

    public static ushort DestinyItemId => (ushort)TableUtil.GetGlobalVarInt(E_g_global_var.hero_destiny_use_item_id);

    /// <summary>The item cost of a roll with the current locks.</summary>
    public uint ComprehendItemCount(int chosen)
    {
        var consume = GameMgr.inst.g_hero_destiny_consume_k;
        // Rows are keyed by how many are locked or chosen and hold the extra for that number, not
        // per destiny. Two locks and one choice cost row 2's lock_need_count, row 1's
        // choose_need_count and the base count.
        uint locked = consume.GetValueOrDefault((byte)destinyList.Count(d => d.is_lock))?.lock_need_count ?? 0;
        uint named = consume.GetValueOrDefault((byte)chosen)?.choose_need_count ?? 0;
        bool isAnyLocked = destinyList.Exists(d => d.is_lock);
        return (isAnyLocked ? locked : 0) + (chosen > 0 ? named : 0) + (uint)TableUtil.GetGlobalVarInt(E_g_global_var.hero_destiny_use_item_count);
    }

    /// <summary>The diamond cost that replaces missing items.</summary>
    public uint ComprehendDiamonds(int chosen)
    {
        uint need = ComprehendItemCount(chosen), held = ps_!.itemStates.GetValueOrDefault(DestinyItemId)?.count ?? 0;
        // The test also keeps the unsigned subtraction from wrapping. Needing 5 with 3 held
        // charges diamonds for 2.
        return held >= need ? 0 : (need - held) * (uint)TableUtil.GetGlobalVarInt(E_g_global_var.hero_destiny_use_item_need_diamond_num);
    }

    public E_CanComprehend CanComprehend(List<byte> choosePropList, bool useDiamondReal)
    {
        if (stage < DestinyUnlockStage) return E_CanComprehend.Error;
        foreach (byte prop in choosePropList)
        {
            // A chosen property must be known and named just once.
            if (!GameMgr.inst.g_battle_prop_k.ContainsKey(prop) || choosePropList.Count(p => p == prop) > 1) return E_CanComprehend.Error;
            if (destinyList.Exists(d => d.is_lock && d.prop == prop)) return E_CanComprehend.ChoosePropInLockList;
        }
        // Without a level row the limit is 0, so just an empty choice passes.
        if (choosePropList.Count > (levelStat?.destiny_count ?? 0)) return E_CanComprehend.PropOverflowLimit;
        uint diamonds = ComprehendDiamonds(choosePropList.Count);
        // Zero means that the items suffice, and the diamond balance isn't asked.
        return diamonds == 0 || ps_!.isEnoughResource(E_g_res_type.diamond, diamonds, useDiamondReal)
            ? E_CanComprehend.OK
            : E_CanComprehend.NotEnoughItemOrResource;
    }

    public void Comprehend(Action<bool> cb, List<byte> choosePropList, List<byte> choosePropPosition) =>
        GameMgr.inst.netRequestIf(CanComprehend(choosePropList, true) is E_CanComprehend.OK, cs_request_type.hero_comprehend,
            new cs_hero_comprehend { guid = hero_guid, choose_prop_list = choosePropList, choose_prop_position = choosePropPosition }, cb);

    public void LockDestiny(Action<bool> cb, byte propId, bool isLock) =>
        GameMgr.inst.netRequest(cs_request_type.hero_destiny_lock,
            new cs_hero_destiny_lock { hero_guid = hero_guid, property = propId, is_lock = (byte)(isLock ? 1 : 0) }, cb);

    public static int DestinyUnlockStage => TableUtil.GetGlobalVarInt(E_g_global_var.hero_destiny_unlock_stage_level);

    /// <summary>How good a destiny is for a hero of his stage and rarity; null for one that he has outgrown.</summary>
    public E_g_hero_destiny_pool_type? DestinyGrade(cs_hero_destiny destiny)
    {
        // Grades are tied to pool groups, so the rows for this hero are picked first and matched
        // by group below.
        var grades = GameMgr.inst.g_hero_destiny_condition_k.Values.Where(c => c.stage == stage && c.rarity == rarity).ToList();
        foreach (var pool in GameMgr.inst.g_hero_destiny_pool_k.Values)
        {
            // Both limits are inclusive. A fitting pool whose group isn't among the hero's grades
            // doesn't end the search; the first one that is decides the grade.
            if (pool.prop != destiny.prop || destiny.value < pool.lower_limit || destiny.value > pool.upper_limit) continue;
            foreach (var grade in grades)
                if (grade.pool_group == pool.group) return (E_g_hero_destiny_pool_type)grade.pool_type;
        }
        return null;
    }
}
