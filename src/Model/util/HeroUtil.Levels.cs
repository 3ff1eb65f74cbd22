namespace Banners;

/// <summary>Level caps of heroes and treasures, and their value as training material.</summary>
public static partial class HeroUtil
{
    public static byte GetMaxHeroLevel() => (byte)(GameMgr.inst.g_hero_level_k.Count - 1);

    /// <summary>The highest level that the hero can reach at the player's level.</summary>
    public static byte GetCanLevelUpMaxLevel(HeroState h)
    {
        byte max = GetMaxHeroLevel();
        for (byte level = h.level; level < max; level++)
            if (GameMgr.inst.g_hero_level_k[level].need_player_level > h.Player.playerInfo.level) return level;
        return max;
    }

    public static byte GetMaxHeroTreasureLevel(ushort id)
    {
        byte level = 0;
        while (TreasureLevel(id, (byte)(level + 1)) is not null) level++;
        return level;
    }

    /// <summary>The highest level that the treasure can reach at the player's level.</summary>
    public static byte GetCanLevelUpMaxHeroTreasureLevel(HeroMagicWeaponState state)
    {
        for (byte level = state.level; TreasureLevel(state.id, level) is { } row; level++)
            if (row.need_player_level > state.Player.playerInfo.level) return level;
        return GetMaxHeroTreasureLevel(state.id);
    }

    static g_hero_magic_weapon_levelup_condition? TreasureLevel(ushort id, byte level) =>
        GameMgr.inst.g_hero_magic_weapon_levelup_condition_k.GetValueOrDefault(GameMgr.combineIndex(id, level));

    public static float RarityConsumeCoef(byte rarity) => rarity switch
    {
        2 => TableUtil.GetGlobalVarFloat(E_g_global_var.rarity2_consume_coef),
        3 => TableUtil.GetGlobalVarFloat(E_g_global_var.rarity3_consume_coef),
        4 => TableUtil.GetGlobalVarFloat(E_g_global_var.rarity4_consume_coef),
        5 => TableUtil.GetGlobalVarFloat(E_g_global_var.rarity5_consume_coef),
        _ => 0,
    };

    public static uint RarityConsumeValue(byte rarity, uint value) => ToUInt(value * RarityConsumeCoef(rarity));

    /// <summary>The diamond cost of keeping a dismantled hero's fragments.</summary>
    public static uint GetRetainPieceNeedDiamond() => 100;

    /// <summary>A hero's fragment item has the hero's id.</summary>
    public static ushort HeroId2PieceId(ushort id) => id;

    /// <summary>Nothing calls it.</summary>
    public static List<g_hero_relation> GetRelationHerosByMagic(ushort treasureId) =>
        CollectionUtil.FindAllValues(GameMgr.inst.g_hero_relation_k, r => r.type == (byte)E_g_hero_relation_type.hero_magic_weapon
            && (r.need_value0 == treasureId || r.need_value1 == treasureId || r.need_value2 == treasureId || r.need_value3 == treasureId));

    /// <summary>
    /// The experience missing for a level; <paramref name="need"/> gives the experience that each level requires. A bar that was filled at an earlier cap
    /// still takes one point, because only a gain raises the level.
    /// </summary>
    public static uint ExpToReach(byte level, uint exp, byte target, Func<byte, uint> need)
    {
        if (level >= target) return 0;
        uint sum = 0;
        for (; level < target; level++) sum += need(level);
        return sum > exp ? sum - exp : 1;
    }

    /// <summary>Level and experience after a gain. At the highest level, what exceeds a full bar is lost.</summary>
    public static (byte Level, uint Exp) AfterGaining(byte level, uint exp, uint gain, byte highest, Func<byte, uint> need)
    {
        ulong rest = (ulong)exp + gain;
        for (; level < highest && rest >= need(level); level++) rest -= need(level);
        return (level, (uint)Math.Min(rest, need(level)));
    }

    /// <summary>Takes the offered items in order until their experience reaches the needed amount, including the one that reaches it.</summary>
    public static List<T> TakeUntilFull<T>(IEnumerable<T> offered, Func<T, uint> expOf, uint need, out uint gain)
    {
        List<T> taken = [];
        gain = 0;
        foreach (var item in offered.Take(HeroState.stageAddExpUseHeroCntMax))
        {
            if (gain >= need) break;
            taken.Add(item);
            gain += expOf(item);
        }
        return taken;
    }
}
