/*
 * Compares the former price of each special offer with what the same thing costs among the mall's
 * ordinary goods. Check indexes those goods by thing and currency, then Offers streams the offers
 * from three tables in one common shape, so that a single comparison serves them all.
 */
using static Banners.Content.Asset;

namespace Banners.Content;

/// <summary>The former price of a special offer is what the mall asks for the same amount.</summary>
public sealed class OfferRule : IContentRule
{
    sealed record Offer(Asset Thing, uint Count, Asset Currency, uint FormerPrice, SourceLocation Location);

    public void Check(ContentCheck content)
    {
        // A lookup gives an empty group for an unknown key, so an offer without an ordinary
        // counterpart in the same currency passes unchecked.
        var goods = content.Rows<g_mall>().Where(g => !IsOffer(g.Row))
            .ToLookup(g => (new Asset(g.Row.reward_type, g.Row.template_id), Currency(g.Row.need_res_type)), g => g.Row);
        foreach (var offer in Offers(content))
            foreach (var good in goods[(offer.Thing, offer.Currency)])
            {
                // Ten for 50 makes 25 cost 50 × 25 / 10 = 125. Multiplying first, in double, keeps
                // whole prices exact, so == can be used; a price with a fraction never equals the
                // whole former price and is reported.
                double price = (double)good.need_res_value * offer.Count / good.num;
                content.Require(offer.FormerPrice == price, offer.Location,
                    $"{offer.Count} × {offer.Thing} cost {price:0.##} {offer.Currency} in the mall, not {offer.FormerPrice}");
            }
    }

    static bool IsOffer(g_mall good) => good.mall_type == (byte)E_g_mall_type.discount;

    static IEnumerable<Offer> Offers(ContentCheck content)
    {
        foreach (var (day, location) in content.Rows<g_sevenDay>())
            yield return new(new(day.reward_type, day.reward_id), day.reward_num, Currency(day.need_res_type), day.original_price, location);
        foreach (var (good, location) in content.Rows<g_mall>().Where(g => IsOffer(g.Row)))
            yield return new(new(good.reward_type, good.template_id), good.num, Currency(good.need_res_type), good.need_res_value, location);

        // One setting names the currency for all packs of g_climb_recommend_equip.
        int currency = content.Rows<g_global_var>().First(s => s.Row.id == (ushort)E_g_global_var.climb_recommend_equip_res_type).Row.val_int;
        var rewards = content.Rows<g_rewards>().ToLookup(r => r.Row.id);
        // Only a pack with exactly one reward has a price that can be compared, so empty and mixed
        // packs are skipped. An error points to the reward's row.
        foreach (var (row, _) in content.Rows<g_climb_recommend_equip>())
            foreach (var (pack, price) in ((uint, ushort)[])
                [
                    (row.hero_level_rewards, row.original_price_0), (row.hero_stage_rewards, row.original_price_1),
                    (row.equip_rarity_rewards, row.original_price_2), (row.equip_inlay_rewards, row.original_price_3),
                    (row.magic_weapon_rarity_rewards, row.original_price_4), (row.magic_weapon_levelup_rewards, row.original_price_5),
                ])
                if (rewards[pack].ToList() is [var (reward, location)])
                    yield return new(new(reward.reward_type, reward.reward_id), reward.reward_num, Currency(currency), price, location);
    }
}
