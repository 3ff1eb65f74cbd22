/*
 * Looks for ways to get rich by trading in circles. Purchases and Conversions turn the tables into
 * exchanges between assets, each with a rate, and Check passes them to FindProfit, which returns
 * one profitable cycle in the order it is travelled, or null. Check reports that cycle, removes
 * one of its exchanges and searches again until none is left.
 */
using static Banners.Content.Asset;

namespace Banners.Content;

/// <summary>
/// No cycle of buying, selling, breaking down and compounding yields a profit. Every fixed-rate exchange is an edge of a graph, and a profitable cycle is one
/// whose rates multiply to more than 1.
/// </summary>
sealed class ProfitRule : IContentRule
{
    /// <summary>Breaking down and compounding again ends at exactly 1, give or take rounding.</summary>
    const double Tolerance = 1 + 1e-9;

    /// <param name="Rate">How many of <paramref name="To"/> one <paramref name="From"/> gives.</param>
    sealed record Exchange(Asset From, Asset To, double Rate, SourceLocation Location);

    public void Check(ContentCheck content)
    {
        // Free goods give an infinite rate and worthless ones a rate of 0, whose logarithm is
        // minus infinity. Both would spoil the search, and so would NaN, which fails the first
        // comparison.
        List<Exchange> exchanges = [.. Purchases(content).Concat(Conversions(content)).Where(e => e.Rate > 0 && double.IsFinite(e.Rate))];
        while (FindProfit(exchanges) is { } round)
        {
            // The report starts at a currency if the cycle has one; FindIndex gives -1 otherwise,
            // and Max turns that into 0. With start 1, the cycle A > B > C > A reads B > C > A >
            // B.
            int start = Math.Max(0, round.FindIndex(e => e.From.Type is E_g_reward_type.resource));
            var way = round.Skip(start).Concat(round.Take(start)).Select(e => e.To).Prepend(round[start].From);
            content.ReportError(round[start].Location,
                $"{string.Join(" > ", way)} returns {round.Aggregate(1.0, (gain, e) => gain * e.Rate):0.##} times what it costs");
            // Without this the same cycle would be found forever. Each round shortens the list, so
            // the loop ends.
            exchanges.Remove(round[start]);
        }
    }

    static IEnumerable<Exchange> Purchases(ContentCheck content)
    {
        // The cast matters: 1 piece for 4 coins must give 0.25, where whole-number division would
        // give 0.
        foreach (var (g, location) in content.Rows<g_shop>())
            yield return new(Currency(g.res_type), new(g.reward_type, g.template_id), (double)g.num / g.need_res, location);
        // The price is rounded after the discount: 5 pieces at 99 with a discount of 0.5 cost 50,
        // not 49.5, which makes the rate 0.1. A price that rounds to 0 gives infinity, which Check
        // drops.
        foreach (var (g, location) in content.Rows<g_mall>())
            yield return new(Currency(g.need_res_type), new(g.reward_type, g.template_id), g.num / Math.Round(g.need_res_value * g.discount), location);
        foreach (var (g, location) in content.Rows<g_climb_shop>())
            yield return new(Currency(g.need_res_type), new(g.reward_type, g.reward_id), (double)g.reward_num / g.need_res_num, location);
        foreach (var (g, location) in content.Rows<g_rewards_groupedRandom_items>())
            yield return new(Currency(g.need_res_type), new(g.reward_type, g.reward_id), (double)g.reward_num / g.need_res_value, location);

        // Each hero that recruiting can bring counts as bought for the full price of one
        // recruitment, whatever his chance, so even the luckiest result must not pay.
        var settings = content.Rows<g_global_var>().ToDictionary(s => (E_g_global_var)s.Row.id);
        var (price, priceAt) = settings[E_g_global_var.recruit_outdoor_buy_need_recruit_coin];
        int system = settings[E_g_global_var.rewards_system_id_recruit_hero].Row.val_int;
        var groups = content.Rows<g_rewards_groupedRandom>().Where(g => g.Row.system_id == system).Select(g => g.Row.group_id).ToHashSet();
        foreach (var (hero, _) in content.Rows<g_rewards_groupedRandom_items>().Where(i => groups.Contains(i.Row.group_id)))
            yield return new(Currency((long)E_g_res_type.recruit_coin), new(hero.reward_type, hero.reward_id), 1.0 / price.val_int, priceAt);
    }

    /// <summary>Selling, breaking down, compounding and opening chests whose contents are known.</summary>
    static IEnumerable<Exchange> Conversions(ContentCheck content)
    {
        // Equipment pieces are left out because their return comes from g_hero_equip below.
        foreach (var (item, location) in content.Rows<g_item>().Where(i => i.Row.can_sell != 0 && i.Row.type != (byte)E_g_item_type.hero_equip_piece))
        {
            var paidIn = item.type == (byte)E_g_item_type.hero_piece ? E_g_res_type.recruit_coin : E_g_res_type.money;
            yield return new(Item(item.id), Currency((long)paidIn), item.sell_res_value, location);
        }
        var aptitudes = content.Rows<g_hero_aptitude>().ToDictionary(a => a.Row.id, a => a.Row);
        foreach (var (hero, location) in content.Rows<g_hero>())
        {
            if (!aptitudes.TryGetValue(hero.aptitude_id, out var aptitude)) continue;
            // The two rates are inverse: 40 pieces for a hero and 1/40 hero for a piece multiply
            // to 1. A count of 0 gives 0 and infinity, and Check drops both.
            yield return new(new(E_g_reward_type.hero, hero.id), Item(hero.id), aptitude.hero_piece_cnt, location);
            yield return new(Item(hero.id), new(E_g_reward_type.hero, hero.id), 1.0 / aptitude.hero_piece_cnt, location);
        }
        foreach (var (equip, location) in content.Rows<g_hero_equip>())
        {
            yield return new(new(E_g_reward_type.hero_equip, equip.id), Item(equip.piece_item_id), equip.piece_item_cnt, location);
            yield return new(Item(equip.piece_item_id), new(E_g_reward_type.hero_equip, equip.id), 1.0 / equip.piece_item_cnt, location);
            yield return new(Item(equip.piece_item_id), Currency(equip.piece_disintegrate_res_type), equip.piece_disintegrate_res_value, location);
        }
        foreach (var (treasure, location) in content.Rows<g_hero_magic_weapon>())
            yield return new(new(E_g_reward_type.hero_magic_weapon, treasure.id), Item(treasure.disintegrate_itembox_id), 1, location);
        // Each row of a weapon is one of the pieces it takes, so with 4 rows a piece is worth a
        // quarter of the weapon.
        foreach (var set in content.Rows<g_hero_magic_weapon_piece>().GroupBy(p => p.Row.weapon_id))
            foreach (var (piece, location) in set)
                yield return new(Item(piece.piece_item_id), new(E_g_reward_type.hero_magic_weapon, set.Key), 1.0 / set.Count(), location);
        var rewards = content.Rows<g_rewards>().ToLookup(r => r.Row.id, r => r.Row);
        // Boxes of other types are skipped. For these two, each reward becomes an exchange of its
        // own with its full amount.
        foreach (var (box, location) in content.Rows<g_itembox>().Where(b => (E_g_itembox_type)b.Row.type is E_g_itembox_type.fix or E_g_itembox_type.choice))
            foreach (var reward in rewards[box.value0])
                yield return new(Item(box.item_id), new(reward.reward_type, reward.reward_id), reward.reward_num, location);
    }

    /// <summary>Bellman-Ford over products: amounts that still grow after one pass per node are fed by a cycle.</summary>
    static List<Exchange>? FindProfit(List<Exchange> exchanges)
    {
        // All assets start at 0, the logarithm of 1, as if one of each were at hand. So a cycle is
        // found wherever it lies, without choosing a starting asset.
        var amounts = exchanges.SelectMany(e => (Asset[])[e.From, e.To]).Distinct().ToDictionary(asset => asset, _ => 0.0);
        Dictionary<Asset, Exchange> cameBy = [];
        Asset? grown = null;
        for (int pass = 0; pass <= amounts.Count; pass++)
        {
            grown = null;
            foreach (var e in exchanges)
            {
                // Logarithms, because a cycle would let the products overflow.
                double reached = amounts[e.From] + Math.Log(e.Rate);
                // Rounding in a loop that breaks even could look like growth in every pass, so a
                // gain within the tolerance is ignored.
                if (reached <= amounts[e.To] + Math.Log(Tolerance)) continue;
                amounts[e.To] = reached;
                cameBy[e.To] = e;
                grown = e.To;
            }
            // A pass without growth means that the amounts have settled, so there is no profitable
            // cycle.
            if (grown is null) return null;
        }

        // The asset that grew last may only be fed by the cycle and lie outside it. Going back as
        // many steps as there are assets surely ends inside.
        var inCycle = grown!.Value;
        for (int i = 0; i < amounts.Count; i++) inCycle = cameBy[inCycle].From;
        // Following cameBy runs against the direction of trade, so each earlier exchange goes in
        // front until the round closes.
        List<Exchange> round = [cameBy[inCycle]];
        while (round[0].From != inCycle) round.Insert(0, cameBy[round[0].From]);
        return round;
    }
}
