/*
 * Draws a random reward entry in two stages. From picks one of a system's groups, by guarantee if
 * one is due and otherwise by weight, and FromGroup then picks evenly among that group's entries.
 * The miss counts are kept in the player's data, so each draw depends on the ones before it.
 */
namespace Banners.Server;

/// <summary>Weighted random draws: first a group of the system, then an entry of that group.</summary>
static class Draws
{
    /// <summary>Pity counters: the number of draws that missed each group, by system and group.</summary>
    sealed class MissedDraws
    {
        public Dictionary<uint, int> Times = [];
    }

    public static g_rewards_groupedRandom_items From(Player player, int system)
    {
        var tables = player.Server.Tables;
        var groups = tables.g_rewards_groupedRandom_k.Values.Where(g => g.system_id == system).ToList();
        var missed = player.Data.Feature<MissedDraws>().Times;
        // With a guarantee_num of 10, nine misses force the tenth draw, as 9 + 1 >= 10. If several
        // groups are due, the first wins and the others stay due.
        var drawn = groups.Find(g => g.guarantee_num > 0 && missed.GetValueOrDefault(Key(g)) + 1 >= g.guarantee_num)
            ?? PickWeighted(groups, g => g.prob, player.Server.Random);
        Refusal.If(drawn is null);
        foreach (var group in groups)
            if (group == drawn) missed.Remove(Key(group));
            else if (group.guarantee_num > 0) missed[Key(group)] = missed.GetValueOrDefault(Key(group)) + 1;
        return FromGroup(player, drawn.group_id);
    }

    public static g_rewards_groupedRandom_items FromGroup(Player player, ushort group)
    {
        var items = player.Server.Tables.g_rewards_groupedRandom_items_k.Values.Where(i => i.group_id == group).ToList();
        Refusal.If(items.Count == 0);
        return items[player.Server.Random.Next(items.Count)];
    }

    /// <summary>Weighted random choice; null if there are no choices.</summary>
    public static T? PickWeighted<T>(List<T> choices, Func<T, float> chance, Random random) where T : class
    {
        double left = random.NextDouble() * choices.Sum(chance);
        // Weights 1 and 3 with a roll of 0.5 start at 2, which falls to 1, then to -2, so the
        // second wins. The last choice steps in when rounding or zero weights leave nothing below
        // zero.
        return choices.Find(c => (left -= chance(c)) < 0) ?? choices.LastOrDefault();
    }

    static uint Key(g_rewards_groupedRandom group) => (uint)group.system_id << 16 | group.group_id;

    public static cs_rewards Reward(g_rewards_groupedRandom_items entry) =>
        RwdUtil.CleanupEmpty(RwdUtil.AddReward(new(), entry.reward_type, entry.reward_id, entry.reward_num, entry.reward_set_lock));
}
