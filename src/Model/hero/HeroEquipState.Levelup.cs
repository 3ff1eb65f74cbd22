/*
 * Checks and requests level-ups. Two tables work together: the condition row, keyed by piece and
 * level, holds what the step out of that level asks for, and the levelup row, shared by type and
 * rarity, holds the bonus at a level. canLevelup reads both before levelup sends its request for
 * one level.
 */
namespace Banners;

/// <summary>Raising the level of a worn piece, for money.</summary>
public sealed partial class HeroEquipState
{
    public enum E_CanLevelUp { OK, NotEquiped, NotEnoughPlayerLevel, NotEnoughMoney, InvalidLevel }

    /// <summary>The requirements for levelling up from this level.</summary>
    public g_hero_equip_levelup_condition? levelupConditionStat(byte lv) =>
        GameMgr.inst.g_hero_equip_levelup_condition_k.GetValueOrDefault(GameMgr.combineIndex(id, lv));

    public g_hero_equip_levelup_condition? heroEquipLevelupConditionStat => levelupConditionStat(level);

    public g_hero_equip_levelup? getLevelupStat(byte level)
    {
        // Matched by type and rarity rather than by id, hence the scan. Null tells canLevelup that
        // the level doesn't exist.
        foreach (var row in GameMgr.inst.g_hero_equip_levelup_k.Values)
            if (row.level == level && row.type == heroEquipStat.type && row.rarity == heroEquipStat.rarity) return row;
        return null;
    }

    public g_hero_equip_levelup? levelupStat => getLevelupStat(level);

    public E_CanLevelUp canLevelup(byte count)
    {
        if (!isOnHero) return E_CanLevelUp.NotEquiped;
        if (getLevelupStat((byte)(level + count)) is null) return E_CanLevelUp.InvalidLevel;
        uint money = 0;
        // From level 3 with a count of 2, rows 3 and 4 are paid, and row 5 of the bonus table must
        // exist.
        for (int lv = level; lv < level + count; lv++)
        {
            if (levelupConditionStat((byte)lv) is not { } need) return E_CanLevelUp.InvalidLevel;
            if (ps_!.playerInfo.level < need.need_player_level) return E_CanLevelUp.NotEnoughPlayerLevel;
            money += need.need_money;
        }
        return ps_!.isEnoughResource(E_g_res_type.money, money) ? E_CanLevelUp.OK : E_CanLevelUp.NotEnoughMoney;
    }

    /// <summary>Answers with the levels gained, or none.</summary>
    public void levelup(Action<cs_hero_equip_levelup_resp?> cb) =>
        GameMgr.inst.netRequestIf(canLevelup(1) is E_CanLevelUp.OK, cs_request_type.hero_equip_levelup,
            new cs_hero_equip_levelup { guid = guid, count = 1 }, cb);

    /// <summary>The recommended level for the player's level.</summary>
    public byte curMaxLevel()
    {
        // A row counts from one player level below its requirement: one that asks for 21 counts at
        // 20. The result is 0 if none qualifies.
        byte max = 0;
        foreach (var row in GameMgr.inst.g_hero_equip_levelup_condition_k.Values)
            if (row.equip_id == id && row.level >= max && ps_!.playerInfo.level >= row.need_player_level - 1) max = row.level;
        return max;
    }
}
