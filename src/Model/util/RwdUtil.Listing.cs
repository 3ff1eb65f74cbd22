/*
 * Turns a reward set into display entries in a fixed order: player equipment, items, heroes, hero
 * equipment, magic weapons, resources, mounts. Items are stacked by AddItems, heroes and magic
 * weapons by AddCounted, and the rest get one entry each. Player experience, energy and titles are
 * not listed.
 */
namespace Banners;

/// <summary>Flattens a reward set into a list for display.</summary>
public static partial class RwdUtil
{
    /// <summary>With isOverlap, identical items and experience heroes are stacked instead of listed individually.</summary>
    public static List<ListingRwd> FlatRwds2ListingRwd(cs_rewards rwds, bool isConvertMoneyToItem, bool isOverlap)
    {
        List<ListingRwd> list = [.. rwds.equipments.Select(e => new ListingRwd(e))];
        AddItems(list, rwds.items, isOverlap);
        AddCounted(list, rwds.heros, (h, isCounted) => new ListingRwd(h, !isCounted), h => isOverlap && IsConsumable(h));
        list.AddRange(rwds.hero_equips.Select(e => new ListingRwd(e)));
        // Experience weapons are stacked whatever isOverlap says; the others are listed one by
        // one.
        AddCounted(list, rwds.hero_magic_weapons, (w, _) => new ListingRwd(w), IsExperience);
        list.AddRange(rwds.resources.Where(r => isConvertMoneyToItem || r.type != (byte)E_g_res_type.money).Select(r => new ListingRwd(r)));
        list.AddRange(rwds.mounts.Select(m => new ListingRwd(m)));
        return list;
    }

    public static List<ListingRwd> ToListingRwd(cs_rewards rwds, bool isConvertMoneyToItem, bool isOverlap) =>
        FlatRwds2ListingRwd(rwds, isConvertMoneyToItem, isOverlap);

    static void AddItems(List<ListingRwd> list, List<cs_item> items, bool isOverlap)
    {
        // Maps an item id to its entry. With isOverlap, a repeated id raises the count of the
        // entry already in the list, which keeps the place of its first occurrence; without it,
        // the map is filled but not consulted.
        Dictionary<ushort, ListingRwd> listed = [];
        foreach (var item in items)
            if (isOverlap && listed.TryGetValue(item.id, out var same)) same.RwdCount += item.count;
            else list.Add(listed[item.id] = new ListingRwd(item));
    }

    /// <summary>Adds the individual entries first, then the stacked ones.</summary>
    static void AddCounted<T>(List<ListingRwd> list, List<T> items, Func<T, bool, ListingRwd> make, Predicate<T> isCounted)
    {
        // Keeps the order of first occurrence for the stacked entries. For a stacked A, a single B
        // and another A, the list receives B and then A with a count of 2.
        OrderedDictionary<ushort, ListingRwd> counted = [];
        foreach (var item in items)
        {
            bool counts = isCounted(item);
            // An entry is made even for a repeat, since the key is its TemplateId; the surplus
            // entry is then dropped and the held one counted up.
            var entry = make(item, counts);
            if (!counts) list.Add(entry);
            else if (counted.TryAdd(entry.TemplateId, entry)) entry.RwdCount = 1;
            else counted[entry.TemplateId].RwdCount++;
        }
        list.AddRange(counted.Values);
    }

    /// <summary>
    /// A hero without a table row is not consumable, so it is listed individually.
    /// </summary>
    static bool IsConsumable(cs_hero hero) =>
        CollectionUtil.GetValue(GameMgr.inst.g_hero_k, hero.id) is { } row && row.type != (byte)E_g_hero_type.normal;

    static bool IsExperience(cs_hero_magic_weapon weapon) =>
        CollectionUtil.GetValue(GameMgr.inst.g_hero_magic_weapon_k, weapon.id)?.type == (byte)E_g_hero_magic_weapon_type.exp;

    /// <summary>Whether both sets list the same rewards, ignoring the amounts. Nothing calls it.</summary>
    public static bool IsSameOf(cs_rewards left, cs_rewards right) => Sorted(left).SequenceEqual(Sorted(right));

    /// <summary>
    /// Sorting by type and then id makes the comparison independent of the order in which each set
    /// holds its rewards.
    /// </summary>
    static IEnumerable<ListingRwd> Sorted(cs_rewards rwds) =>
        FlatRwds2ListingRwd(rwds, true, true).OrderBy(r => r.RwdType).ThenBy(r => r.TemplateId);
}
