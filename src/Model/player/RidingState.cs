/*
 * Joins the server's riding record with the level table to give the hero bonuses and to decide
 * whether training is possible. A training goes through canLevelup before levelup sends the
 * request, which changes nothing here itself. New values arrive only through update, which also
 * refreshes the heroes.
 */
namespace Banners;

/// <summary>The player's riding skill, which strengthens every hero.</summary>
public sealed class RidingState(cs_riding s, PlayerState ps)
{
    /// <summary>The experience multiplier of a critical training.</summary>
    public const uint CriticalFactor = 10;

    public enum E_CanLevelup { OK, NotEnoughRes, NotEnoughItem, AlreadyMax, NotEnoughPlayerLevel, NotEnoughTimes }

    public byte level => s.level;
    public uint exp => s.exp;
    public g_riding_levelup levelupStat => GameMgr.inst.g_riding_levelup_k.RowOrEmpty(level);

    /// <summary>Null at the highest level.</summary>
    public g_riding_levelup? NextStat => GameMgr.inst.g_riding_levelup_k.GetValueOrDefault((byte)(level + 1));

    public byte levelupTimesMaxDaily => (byte)TableUtil.GetGlobalVarInt(E_g_global_var.riding_times_max_daily);

    public Dictionary<E_g_battle_prop, float> Property => PropertyOf(levelupStat);

    /// <summary>
    /// Static and given a row, so that the bonuses of other levels, such as NextStat, can be worked
    /// out as well as the current ones.
    /// </summary>
    public static Dictionary<E_g_battle_prop, float> PropertyOf(g_riding_levelup row) => new()
    {
        [E_g_battle_prop.hp_max] = row.hp_value,
        [E_g_battle_prop.atk] = row.atk_value,
        [E_g_battle_prop.dfn] = row.dfn_value,
        [E_g_battle_prop.s_dfn] = row.s_dfn_value,
    };

    /// <summary>
    /// The record is replaced before the recalculation, because Property reads the level from it.
    /// </summary>
    public void update(cs_riding record)
    {
        s = record;
        ps.UpdateAllHeroPropertyPower();
    }

    /// <summary>
    /// The first failing check decides the result, so the price is looked at last. Only training
    /// with money has a daily limit.
    /// </summary>
    public E_CanLevelup canLevelup(E_g_riding_levelup_consume_type consumeType, bool useDiamondReal)
    {
        if (NextStat is null) return E_CanLevelup.AlreadyMax;
        if (consumeType is E_g_riding_levelup_consume_type.money && ps.ridingLevelupTimes >= levelupTimesMaxDaily) return E_CanLevelup.NotEnoughTimes;
        // The player's level matters only once the experience is full. If a row needs player level
        // 30 and 100 experience, a level 29 player may train at 99 but is refused at 100.
        if (ps.playerInfo.level < levelupStat.need_player_level && exp >= levelupStat.need_exp) return E_CanLevelup.NotEnoughPlayerLevel;
        return consumeType switch
        {
            E_g_riding_levelup_consume_type.item => HasItem ? E_CanLevelup.OK : E_CanLevelup.NotEnoughItem,
            E_g_riding_levelup_consume_type.diamond => CanPay(E_g_res_type.diamond, consumeType, useDiamondReal),
            E_g_riding_levelup_consume_type.money => CanPay(E_g_res_type.money, consumeType, false),
            _ => E_CanLevelup.OK,
        };
    }

    /// <summary>
    /// One piece of any listed item is enough.
    /// </summary>
    bool HasItem => GameMgr.inst.g_riding_levelup_consume_item_k.Keys.Any(id => ps.isEnoughItem(id, 1));

    E_CanLevelup CanPay(E_g_res_type res, E_g_riding_levelup_consume_type consumeType, bool useDiamondReal)
    {
        uint price = GameMgr.inst.g_riding_levelup_consume_type_k[(byte)consumeType].need_value;
        return ps.isEnoughResource(res, price, useDiamondReal) ? E_CanLevelup.OK : E_CanLevelup.NotEnoughRes;
    }

    /// <summary>Calls back with whether the training was critical, or with null if it is refused.</summary>
    public void levelup(E_g_riding_levelup_consume_type consumeType, Action<cs_riding_levelup_resp?> cb) =>
        GameMgr.inst.netRequestIf(canLevelup(consumeType, true) is E_CanLevelup.OK,
            cs_request_type.riding_levelup, new cs_riding_levelup { consume_type = (byte)consumeType }, cb);
}
