/*
 * Compares three sets of assets: what is given as a reward, what something consumes, and what can
 * be had without paying. References are first gathered from table columns and settings; those into
 * items and currencies become prices, and those into reward lists show which lists are reachable.
 * FreeAssets starts from gifts outside paid sources and extends them by rules, treasure fragments
 * and compounding. Check then requires given items and currencies to be consumed, and prices and
 * collectibles to be free.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using static Banners.Content.Asset;

namespace Banners.Content;

/// <summary>
/// The economy has no dead ends: every item and currency given as a reward can be spent, and everything that a price requires or a collection lists can be
/// obtained without paying.
/// </summary>
public sealed partial class EconomyRule : IContentRule
{
    /// <summary>Treasures up to this rarity can be raided for without owning a fragment.</summary>
    const int CommonTreasure = 3;

    /// <summary>Paid by server rules instead of a reward row: for selling, recycling, the camp war and the alliance.</summary>
    static readonly E_g_res_type[] earnedByRules_ =
        [E_g_res_type.recruit_coin, E_g_res_type.piece_coin, E_g_res_type.jueZhan_coin, E_g_res_type.alliance_coin, E_g_res_type.alliance_funds];

    /// <summary>A number in a table or a setting.</summary>
    /// <param name="Name">TABLE.COLUMN, or the setting's name.</param>
    /// <param name="Target">The table that it points into.</param>
    sealed record Reference(string Name, string Target, long Id, SourceLocation Location);

    /// <summary>Prices that no window asks for, and columns that name what is received rather than what is spent.</summary>
    [GeneratedRegex(@"^hero_skill_levelup_need_item_id$|^g_pay_|(rwd|disintegrate)_|^g_luckyDraw_prize\.")]
    private static partial Regex NoPrice();

    /// <summary>
    /// Matched anywhere in a reference's name or a table's name, in any case: "g_item_vip" counts
    /// as paid because of "vip". Renaming a table, column or setting can thus change what passes
    /// for free.
    /// </summary>
    [GeneratedRegex("pay|vip|fund|limit_time_box", RegexOptions.IgnoreCase)]
    private static partial Regex ForPayers();

    public void Check(ContentCheck content)
    {
        List<Reference> references = [.. TableReferences(content), .. SettingReferences(content)];
        var gifts = Rewards(content).ToList();
        var prices = Prices(content, references).ToList();

        // Alliance funds are added by hand, so they count as spendable even if no reference names
        // them as a price.
        var spendable = prices.Select(p => p.Thing).Append(Currency((long)E_g_res_type.alliance_funds)).ToHashSet();
        foreach (var (asset, row) in gifts.Where(g => g.Thing.Type is E_g_reward_type.item or E_g_reward_type.resource))
            content.Require(spendable.Contains(asset), row.Location, $"{asset} is given as a reward, but nothing consumes it");

        var free = FreeAssets(content, gifts, references);
        var vipCards = content.Rows<g_item_vip>().Select(card => Item(card.Row.item_id));
        // VIP cards are exempt. ExceptBy also keeps only the first entry for each asset, so an
        // unobtainable asset is reported once, at its first price, or at its collection row if it
        // has no price.
        foreach (var (asset, location) in prices.Concat(Collections(content)).ExceptBy(vipCards, need => need.Thing))
            content.Require(free.Contains(asset), location, $"{asset} can't be obtained without paying");
    }

    static HashSet<Asset> FreeAssets(ContentCheck content, List<(Asset Thing, SourceRow Row)> gifts, List<Reference> references)
    {
        // A reward list is free if a reference whose name doesn't suggest payment points to it, or
        // if an item box holds it in value0.
        var lists = references.Where(r => r.Target == nameof(g_rewards) && !ForPayers().IsMatch(r.Name)).Select(r => r.Id)
            .Concat(content.Rows<g_itembox>().Select(box => (long)box.Row.value0)).ToHashSet();
        // The source row decides: a reward needs a free list, a mall good needs no VIP level, and
        // other rows are judged by their table's name.
        var free = gifts.Where(g => g.Row.Row switch
        {
            g_rewards reward => lists.Contains(reward.id),
            g_mall good => good.need_vip_level == 0,
            var row => !ForPayers().IsMatch(row.GetType().Name),
        }).Select(g => g.Thing).ToHashSet();
        free.UnionWith(earnedByRules_.Select(type => new Asset(E_g_reward_type.resource, (long)type)));
        free.UnionWith(content.Rows<g_pvp_level>().Select(rank => new Asset(E_g_reward_type.title, rank.Row.reward_title_id)));

        var pieces = content.Rows<g_hero_magic_weapon_piece>().ToLookup(p => p.Row.weapon_id, p => Item(p.Row.piece_item_id));
        foreach (var (treasure, _) in content.Rows<g_hero_magic_weapon>())
        {
            Asset whole = new(E_g_reward_type.hero_magic_weapon, treasure.id);
            // A treasure with fragments becomes free, together with all of them, if its rarity is
            // at most 3 or one fragment is already free. At rarity 4 with no free fragment nothing
            // is added. A treasure without fragments is free only if it was a gift.
            if (pieces[treasure.id].Any(piece => treasure.rarity <= CommonTreasure || free.Contains(piece))) free.UnionWith([whole, .. pieces[treasure.id]]);
            // Follows the step above, because only a treasure that can be obtained can be broken
            // up for its box.
            if (free.Contains(whole)) free.Add(Item(treasure.disintegrate_itembox_id));
        }
        // A hero has no piece column: the item with the hero's own id is its piece.
        foreach (var (hero, _) in content.Rows<g_hero>()) Compound(hero.id, new(E_g_reward_type.hero, hero.id));
        foreach (var (equip, _) in content.Rows<g_hero_equip>()) Compound(equip.piece_item_id, new(E_g_reward_type.hero_equip, equip.id));
        foreach (var (mount, _) in content.Rows<g_mount>()) Compound(mount.piece_item_id, new(E_g_reward_type.mount, mount.id));
        return free;

        void Compound(long piece, Asset whole)
        {
            if (free.Contains(Item(piece))) free.Add(whole);
        }
    }

    /// <summary>Items and currencies that something consumes. Using, opening and compounding count.</summary>
    static IEnumerable<(Asset Thing, SourceLocation Place)> Prices(ContentCheck content, List<Reference> references)
    {
        foreach (var price in references.Where(r => !NoPrice().IsMatch(r.Name)))
            if (price.Target == nameof(g_item)) yield return (Item(price.Id), price.Location);
            else if (price.Target == nameof(g_res_type)) yield return (Currency(price.Id), price.Location);
        // Hero pieces are consumed by compounding, which no price column shows. Being listed here,
        // they must also be obtainable for free.
        foreach (var (soul, location) in content.Rows<g_item>().Where(i => i.Row.type == (byte)E_g_item_type.hero_piece))
            yield return (Item(soul.id), location);
    }

    /// <summary>Collectibles that windows list as not yet obtained.</summary>
    static IEnumerable<(Asset Thing, SourceLocation Place)> Collections(ContentCheck content) =>
    [
        .. content.Rows<g_hero>().Where(h => h.Row.isNPC == 0).Select(h => (new Asset(E_g_reward_type.hero, h.Row.id), h.Place)),
        .. content.Rows<g_hero_magic_weapon>().Select(t => (new Asset(E_g_reward_type.hero_magic_weapon, t.Row.id), t.Place)),
        .. content.Rows<g_title>().Select(t => (new Asset(E_g_reward_type.title, t.Row.id), t.Place)),
    ];

    static IEnumerable<(Asset Thing, SourceRow Row)> Rewards(ContentCheck content) =>
        from gift in RewardRule.All(content)
        select (new Asset(gift.Type, gift.Id), gift.Row);

    static IEnumerable<Reference> TableReferences(ContentCheck content) =>
        from table in content.Sources.Tables
        from column in content.Sources.Format(table).Columns
        let target = column.FieldType == typeof(string) ? null : References.Table(table, column.Name)
        where target is nameof(g_item) or nameof(g_res_type) or nameof(g_rewards) && target != table
        from row in content.Sources.Rows(table)
        let id = Convert.ToInt64(column.GetValue(row.Row), CultureInfo.InvariantCulture)
        where id != 0
        select new Reference($"{table}.{column.Name}", target, id, row.Location);

    static IEnumerable<Reference> SettingReferences(ContentCheck content) =>
        from setting in content.Rows<g_global_var>()
        let name = ((E_g_global_var)setting.Row.id).ToString()
        let target = Regex.IsMatch(name, @"item\d?_id$") ? nameof(g_item) : Regex.IsMatch(name, @"(rewards?|rwd)(_id(_\d)?)?$") ? nameof(g_rewards) : null
        where target is not null && setting.Row.val_int != 0
        select new Reference(name, target, setting.Row.val_int, setting.Place);
}
