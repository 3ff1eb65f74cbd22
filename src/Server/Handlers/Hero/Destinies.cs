/*
 * Rerolls the unlocked destinies of a hero and sets the locks that protect single ones from a
 * reroll. Roll checks the wish list against the free slots, takes payment, drops the unlocked
 * destinies and has Make build a new one per free slot. Make draws from the server's tables and
 * reads the hero's current destinyList, so the old entries must be gone before it runs. Lock
 * writes the is_lock flag that Roll later reads.
 */
namespace Banners.Server;

/// <summary>Rolls a hero's destinies: for each unlocked slot a grade, a unique property and a value.</summary>
static class Destinies
{
    [HandlesRequest(cs_request_type.hero_comprehend, MayRefuse = "the server checks the places and the pools")]
    static void Roll(Player player, cs_hero_comprehend order)
    {
        var hero = player.Hero(order.guid);
        var named = order.choose_prop_list;
        var places = order.choose_prop_position;
        Refusal.Unless(hero.CanComprehend(named, true) is HeroState.E_CanComprehend.OK);
        var destinies = hero.destinyList;
        // Slots are counted from 0 and those with a locked destiny drop out: a destiny_count of 4
        // with position 1 locked leaves 0, 2 and 3.
        var free = Enumerable.Range(0, hero.levelStat!.destiny_count).Select(p => (byte)p)
            .Except(destinies.Where(d => d.is_lock).Select(d => d.position)).ToList();
        // The two lists run in parallel: places[i] is the slot that shall get the property
        // named[i].
        Refusal.Unless(free.Count > 0 && places.Count == named.Count && places.Distinct().Count() == places.Count && places.TrueForAll(free.Contains));

        uint items = Math.Min(hero.ComprehendItemCount(named.Count), player.CountOf(HeroState.DestinyItemId)), diamonds = hero.ComprehendDiamonds(named.Count);
        player.PayItem(HeroState.DestinyItemId, items);
        player.PayWithFallback(E_g_res_type.diamond, diamonds);
        player.Track(TrackedAction.DestinyRoll);

        destinies.RemoveAll(d => !d.is_lock);
        // Descending order on a bool puts the chosen slots first. With 0, 2 and 3 free and
        // property 7 wanted in slot 3, the order is 3, 0, 2; the last two pass 0, which tells Make
        // to pick at random.
        foreach (byte place in free.OrderByDescending(places.Contains).ToList())
            destinies.Add(Make(player, hero, place, places.IndexOf(place) is >= 0 and var at ? named[at] : (byte)0, named));
        destinies.Sort((a, b) => a.position.CompareTo(b.position));
    }

    /// <summary>Properties chosen for other slots are excluded from the random pick.</summary>
    static cs_hero_destiny Make(Player player, HeroState hero, byte place, byte named, List<byte> reserved)
    {
        var tables = player.Server.Tables;
        var random = player.Server.Random;
        var grade = Draws.PickWeighted([.. tables.g_hero_destiny_pool_type_k.Values], g => g.prob, random);
        Refusal.If(grade is null);
        var pool = tables.g_hero_destiny_condition_k.Values.FirstOrDefault(c =>
            c.stage == hero.stage && c.rarity == hero.rarity && c.pool_type == grade.pool_type);
        Refusal.If(pool is null);
        var choices = tables.g_hero_destiny_pool_k.Values.Where(p => p.group == pool.pool_group
            && (named != 0 ? p.prop == named : !reserved.Contains(p.prop) && !hero.destinyList.Exists(d => d.prop == p.prop))).ToList();
        Refusal.If(choices.Count == 0);
        var choice = choices[random.Next(choices.Count)];
        // The upper bound of NextInt64 is exclusive, so the 1 makes upper_limit itself reachable:
        // limits 10 and 20 yield 10 to 20. The cast to long keeps the addition from overflowing.
        return new()
        {
            position = place, prop = choice.prop, group = (byte)choice.group, value = (uint)random.NextInt64(choice.lower_limit, (long)choice.upper_limit + 1),
        };
    }

    [HandlesRequest(cs_request_type.hero_destiny_lock, MayRefuse = "the server checks the slot")]
    static void Lock(Player player, cs_hero_destiny_lock order)
    {
        var destiny = player.Hero(order.hero_guid).destinyList.Find(d => d.prop == order.property);
        Refusal.If(destiny is null);
        destiny.is_lock = order.is_lock == 1;
    }
}
