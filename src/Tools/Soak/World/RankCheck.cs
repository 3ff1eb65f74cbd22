/*
 * Requests four leaderboards and the town's players, then compares the bots' summed power with
 * that of day 1, which the instance keeps between calls.
 */
using Banners.Server;

namespace Banners.Tools;

/// <summary>The leaderboards that follow from the bots' growth have full pages, and players walk in the town.</summary>
sealed class RankCheck : IWorldCheck
{
    long firstPower_;

    public string? Check(Player person, int day)
    {
        foreach (var type in (E_g_ranks_type[])[E_g_ranks_type.level, E_g_ranks_type.power, E_g_ranks_type.star, E_g_ranks_type.handbook])
            if (!person.Request<cs_rank_list>(cs_request_type.show_rank_request, new cs_rank_req { type = (byte)type, page = 1 }).exists_next)
                return $"the rank '{type}' has only one page";
        if (person.Request<cs_room_players>(cs_request_type.room_players).players.Count(p => Bots.IsBot(p.du_id)) != 6) return "the town needs six bots";

        // Summed as long, since the total of all bots may exceed 32 bits. Day 1 sets the base, and
        // from day 4 on the total must be above it.
        long power = person.Server.Bots.All.Sum(b => (long)b.Peek.State.player_info.power);
        if (day == 1) firstPower_ = power;
        return day > 3 && power <= firstPower_ ? "the bots have not grown" : null;
    }
}
