/*
 * Raises treasures by consuming others. Feed turns them into experience and levels for money,
 * while BreakThrough spends copies, money and sometimes an item for one stage. Both let the
 * treasure's own check decide first and remove the consumed ones through Consume, which also
 * refuses duplicates.
 */
namespace Banners.Server;

/// <summary>Levels and stages of treasures.</summary>
static class MagicWeapons
{
    /// <summary>It costs what the window shows: the experience in money, more for a rare treasure.</summary>
    [HandlesRequest(cs_request_type.hero_magic_weapon_levelup)]
    static void Feed(Player player, cs_hero_magic_weapon_levelup order)
    {
        var treasure = player.Treasure(order.guid);
        Refusal.Unless(treasure.canLevelup(order.guid_l) is HeroMagicWeaponState.E_CanLevelup.OK);
        var fodder = player.Model().heroMagicWeaponStates;
        // Taken from the table row of each consumed treasure, so the levels it had gained do not
        // count here.
        uint gain = order.guid_l.Aggregate(0u, (sum, guid) => sum + fodder[guid].stat.afford_exp);
        player.Pay(E_g_res_type.money, treasure.LevelupPrice(gain));
        Consume(player, order.guid_l);

        var record = treasure.GetRawData();
        (record.level, record.exp) = treasure.AfterGaining(gain);
    }

    /// <summary>
    /// The callers count by list entry but RemoveAll works by guid, so a list such as 7, 7 would
    /// give double experience for one treasure. Hence the refusal.
    /// </summary>
    static void Consume(Player player, List<ulong> treasures)
    {
        Refusal.Unless(treasures.Distinct().Count() == treasures.Count);
        player.State.hero_magic_weapon_l.RemoveAll(w => treasures.Contains(w.guid));
    }

    /// <summary>Consumes only copies of the same treasure.</summary>
    [HandlesRequest(cs_request_type.hero_magic_weapon_upgrade)]
    static void BreakThrough(Player player, cs_hero_magic_weapon_upgrade order)
    {
        var treasure = player.Treasure(order.guid);
        Refusal.Unless(treasure.canUpgrade(order.guid_l) is HeroMagicWeaponState.E_CanUpgrade.OK);
        var copies = player.Model().heroMagicWeaponStates;
        Refusal.Unless(order.guid_l.TrueForAll(guid => copies[guid].id == treasure.id));
        var need = treasure.upgradeStat!;
        // An item id of 0 means that this stage costs no item.
        if (need.need_item_id != 0) player.PayItem(need.need_item_id, need.need_item_cnt);
        player.Pay(E_g_res_type.money, need.need_money);
        Consume(player, order.guid_l);
        treasure.GetRawData().stage++;
    }
}
