/*
 * Builds the groups from which random rewards are picked, for draws and for two stores. DrawGroups
 * sorts heroes, equipment, treasures and materials into pools and prices them by rarity through
 * Entry. StoreGoodsGroups fills its own groups through Good, with prices derived from the sell
 * values of items and equipment. Both yield rows of the same table, so their group numbers must
 * not overlap.
 */
namespace Banners.Content;

/// <summary>
/// Gacha pools: 11 to 15 heroes by rarity (11 the training cards), 21 to 25 the same for the better draws, 802 equipment, 803 treasures, 804 materials. The
/// price applies when a shop draws its goods from the pool.
/// </summary>
sealed class DrawGroups : Curve<g_rewards_groupedRandom_items>
{
    /// <summary>
    /// Indexes count from 1 within each group. They follow the order of the source rows, so
    /// inserting a hero shifts those behind it.
    /// </summary>
    protected override IEnumerable<g_rewards_groupedRandom_items> Rows(TableSources sources, IReadOnlyList<g_rewards_groupedRandom_items> written)
    {
        var heroes = sources.Rows<g_hero>().Where(h => h.isNPC == 0).ToList();
        // Both passes pick the same heroes; the group number alone differs, such as 14 and 24 for
        // rarity 4.
        foreach (int first in (int[])[10, 20])
            for (int rarity = 1; rarity <= 5; rarity++)
            {
                ushort index = 0;
                // Rarity 1 stands for the experience cards with an initial rarity below 4, so a
                // normal hero of rarity 1 is in no pool.
                foreach (var hero in heroes.Where(h => rarity == 1
                    ? h.type == (byte)E_g_hero_type.exp && h.init_rarity < 4
                    : h.type == (byte)E_g_hero_type.normal && h.init_rarity == rarity))
                    yield return Entry(first + rarity, ++index, E_g_reward_type.hero, hero.id, rarity);
            }
        ushort piece = 0;
        foreach (var equip in sources.Rows<g_hero_equip>().Where(e => e.rarity < 5))
            yield return Entry(802, ++piece, E_g_reward_type.hero_equip, equip.id, equip.rarity);
        ushort treasure = 0;
        foreach (var weapon in sources.Rows<g_hero_magic_weapon>().Where(w => w.rarity < 5))
            yield return Entry(803, ++treasure, E_g_reward_type.hero_magic_weapon, weapon.id, weapon.rarity);
        ushort material = 0;
        // Three of each item, priced as rarity 2: 3000 money.
        foreach (uint item in (uint[])[301, 402, 411, 412]) yield return Entry(804, ++material, E_g_reward_type.item, item, 2, 3);
    }

    static g_rewards_groupedRandom_items Entry(int group, ushort index, E_g_reward_type type, uint id, int rarity, uint number = 1) => new()
    {
        group_id = (ushort)group, index = index, reward_type = (byte)type, reward_id = id, reward_num = number,
        need_res_type = (byte)(rarity < 4 ? E_g_res_type.money : E_g_res_type.diamond_real),
        need_res_value = rarity switch { < 2 => 500, 2 => 3000, 3 => 10000, 4 => 200, _ => 800 },
    };
}

/// <summary>
/// The goods of the recruit store (521 to 523 souls by rarity, 524 whole heroes) and the mystic store's equipment fragments (512). Each costs a multiple of
/// what it sells for.
/// </summary>
sealed class StoreGoodsGroups : Curve<g_rewards_groupedRandom_items>
{
    /// <summary>
    /// Fragments and souls are sold in bundles of five. The markups are multiples of the sell value
    /// and keep buying dearer than selling.
    /// </summary>
    const uint Bundle = 5, SoulMarkup = 2, ShardMarkup = 4;

    protected override IEnumerable<g_rewards_groupedRandom_items> Rows(TableSources sources, IReadOnlyList<g_rewards_groupedRandom_items> written)
    {
        var items = sources.Rows<g_item>().ToDictionary(i => i.id);
        var aptitudes = sources.Rows<g_hero_aptitude>().ToDictionary(a => a.id);
        foreach (var hero in sources.Rows<g_hero>().Where(h => h is { isNPC: 0, type: (byte)E_g_hero_type.normal }))
        {
            // The soul item has the hero's own id, and a hero without one would throw here. At
            // rarity 3 a soul sells for 45 and costs 90, so a bundle costs 450 and the whole hero,
            // worth 20 souls, 1800.
            uint soul = items[hero.id].sell_res_value * SoulMarkup;
            // Rarities 3 to 5 map to groups 521 to 523. Rarity 3 also passes the next condition
            // and is sold whole as well.
            if (hero.init_rarity >= 3)
                yield return Good(518 + hero.init_rarity, E_g_reward_type.item, hero.id, Bundle, E_g_res_type.recruit_coin, soul * Bundle);
            if (hero.init_rarity <= 3)
                yield return Good(524, E_g_reward_type.hero, hero.id, 1, E_g_res_type.recruit_coin, soul * aptitudes[hero.aptitude_id].hero_piece_cnt);
        }
        foreach (var equip in sources.Rows<g_hero_equip>().Where(e => e.rarity >= 2))
            yield return Good(512, E_g_reward_type.item, equip.piece_item_id, Bundle, E_g_res_type.piece_coin,
                equip.piece_disintegrate_res_value * ShardMarkup * Bundle);
    }

    /// <summary>
    /// The goods' own id serves as the index, which is unique within a group without counting.
    /// </summary>
    static g_rewards_groupedRandom_items Good(int group, E_g_reward_type type, ushort id, uint number, E_g_res_type currency, uint price) => new()
    {
        group_id = (ushort)group, index = id, reward_type = (byte)type, reward_id = id, reward_num = number,
        need_res_type = (byte)currency, need_res_value = price,
    };
}
