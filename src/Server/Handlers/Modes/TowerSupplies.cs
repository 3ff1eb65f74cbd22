/*
 * Keeps at most one discounted offer per player, in climb_recommend_equip. Offer, called by the
 * tower, picks the pack by testing the offensive line-up with Fulfilled and starts the offer's
 * timer. The offer ends when Buy sells it, when Expire finds its time over at login or on the
 * minute, or when the tower withdraws it. An ended offer is a blank object, so readers test
 * is_valid.
 */
namespace Banners.Server;

/// <summary>The tower's war supplies: a discounted pack of what the player's line-up lacks most for the floors he has reached.</summary>
static class TowerSupplies
{
    /// <summary>The tables have one row per this many floors.</summary>
    const int FloorsPerRow = 10;

    public static void Offer(Player player, byte floor)
    {
        var tables = player.Server.Tables;
        // Floors 1 to 10 give row 1 and floor 11 gives row 2: (10 - 1) / 10 + 1 = 1, (11 - 1) / 10
        // + 1 = 2.
        byte id = (byte)((floor - 1) / FloorsPerRow + 1);
        // A running offer is never replaced. One whose time is over may be, even before Expire has
        // cleared it.
        if (player.State.climb_recommend_equip is { is_valid: true } running && !player.IsOver(running.timer)) return;
        if (player.Today.climb_recommend_times >= player.Setting(E_g_global_var.climb_recommend_times)) return;
        // Floors without a row bring no offer. The conditions are indexed directly further down,
        // so each row here needs one there with the same id.
        if (!tables.TowerSupplies.TryGetValue(id, out var row)) return;

        (uint Rewards, ushort Price, ushort Discounted)[] packs =
        [
            (row.hero_level_rewards, row.original_price_0, row.discount_price_0),
            (row.hero_stage_rewards, row.original_price_1, row.discount_price_1),
            (row.equip_rarity_rewards, row.original_price_2, row.discount_price_2),
            (row.equip_inlay_rewards, row.original_price_3, row.discount_price_3),
            (row.magic_weapon_rarity_rewards, row.original_price_4, row.discount_price_4),
            (row.magic_weapon_levelup_rewards, row.original_price_5, row.discount_price_5),
        ];
        // The first unmet condition wins, so the order of the packs is also their priority, and
        // both arrays must keep the same order. For true, true, false, true, false, true the index
        // is 2, the pack for equipment rarity. If nothing is lacking, IndexOf gives -1 and a
        // random pack is taken.
        int lacking = Array.IndexOf(Fulfilled(player, tables.TowerSupplyConditions[id]), false);
        var pack = packs[lacking >= 0 ? lacking : player.Server.Random.Next(packs.Length)];
        // The number is the day's count after this offer, so the first is 1. Buy compares it with
        // the number in the request, so an order for an earlier offer of the day does not buy this
        // one.
        player.State.climb_recommend_equip = new()
        {
            id = id,
            is_valid = true,
            number = ++player.Today.climb_recommend_times,
            reward = RwdUtil.RwdId2CSRwds(pack.Rewards),
            price = pack.Price,
            discount_price = pack.Discounted,
            res_type = (byte)player.Setting(E_g_global_var.climb_recommend_equip_res_type),
            timer = player.TimerFor(player.Setting(E_g_global_var.climb_recommend_time)),
        };
    }

    /// <summary>Whether the line-up has what each pack would bring, in the order of the packs.</summary>
    static bool[] Fulfilled(Player player, g_climb_recommend_condition need)
    {
        var state = player.State;
        var tables = player.Server.Tables;
        // Without an offensive line-up there are no heroes: the first three tests pass on empty
        // lists and the fourth fails, so the inlay pack is offered.
        var placed = state.bas.Find(b => b.type is cs_ba_type.offensive)?.heros ?? [];
        var heroes = state.heros.FindAll(h => placed.Contains(h.guid));
        // Equipment and treasures count only while a placed hero wears them, matched by guid.
        var equipment = state.hero_equip_l.FindAll(e => heroes.Exists(h => h.equip_l.Exists(worn => worn.guid == e.guid)));
        var treasures = state.hero_magic_weapon_l.FindAll(t => heroes.Exists(h => h.weapon_l.Exists(worn => worn.guid == t.guid)));
        // Level and stage must hold for all heroes. Rarity of equipment needs as many good pieces
        // as there are heroes, whoever wears them: with five heroes, five pieces on one of them
        // are enough. The last three tests are met by a single item.
        return
        [
            heroes.TrueForAll(h => h.level >= need.hero_level),
            heroes.TrueForAll(h => h.stage >= need.hero_stage),
            equipment.Count(e => tables.g_hero_equip_k[e.id].rarity >= need.equip_rarity) >= heroes.Count,
            equipment.Exists(e => e.inlay_level >= need.eqiup_inlay),
            treasures.Exists(t => tables.g_hero_magic_weapon_k[t.id].rarity >= need.magic_weapon_rarity),
            treasures.Exists(t => t.level >= need.magic_weapon_levelup),
        ];
    }

    public static void Withdraw(Player player) => player.State.climb_recommend_equip = new();

    [On(PlayerEvent.Login)]
    [On(PlayerEvent.Minute)]
    static void Expire(Player player)
    {
        if (player.State.climb_recommend_equip is { is_valid: true } offer && player.IsOver(offer.timer)) Withdraw(player);
    }

    [HandlesRequest(cs_request_type.buy_climb_recommend_equip)]
    static cs_rewards Buy(Player player, cs_uint8 number)
    {
        var offer = player.Model().climbRecommendEquip;
        // A missing or superseded offer gets its own error, apart from the reasons that the offer
        // itself gives below.
        Refusal.If(offer is null || offer.number != number.value, cs_error.climb_recommend_equip_already_end);
        Refusal.Unless(offer.refusal is cs_error.ok, offer.refusal);
        player.Pay(offer.resType, offer.discountPrice);
        // Clearing the offer with the purchase limits it to one sale.
        Withdraw(player);
        return player.Grant(offer.reward);
    }
}
