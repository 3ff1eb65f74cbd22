using static Banners.E_g_global_var;

namespace Banners.Server;

/// <summary>The standing in real-time duels: an Elo score, the resulting military rank, and its rewards.</summary>
static class DuelScores
{
    /// <summary>Bots begin spread over the ranks by their level, as if they had played for a while.</summary>
    const int BotPointsPerLevel = 22, BotLevelAtInitialScore = 18;

    [On(PlayerEvent.Login)]
    static void Enter(Player player)
    {
        if (player.State.pvp.level != 0) return;
        int lead = player.IsBot ? BotPointsPerLevel * (player.State.player_info.level - BotLevelAtInitialScore) + player.Server.Random.Next(-40, 40) : 0;
        SetScore(player, player.Setting(pvp_initial_score) + lead);
    }

    /// <summary>Returns the points that pass from the loser to the winner.</summary>
    public static int Settle(Player winner, Player loser)
    {
        long high = winner.State.pvp.score, low = loser.State.pvp.score;
        double expected = 1 / (1 + Math.Pow(10, (low - high) / 400.0));
        int points = Math.Max((int)Math.Round(winner.Setting(pvp_calcScore_K) * (1 - expected)), 1);
        SetScore(winner, high + points);
        SetScore(loser, low - points);
        GrantTitle(winner);
        return points;
    }

    static void SetScore(Player player, long score)
    {
        var standing = player.State.pvp;
        standing.score = (uint)Math.Max(score, 0);
        standing.level = player.Server.Tables.g_pvp_level_k.Values.LastOrDefault(row => row.need_score <= standing.score)?.level ?? 0;
    }

    /// <summary>A title that was won stays, also when the rank falls. The lowest rank only shows the badge of the title above it.</summary>
    static void GrantTitle(Player player)
    {
        var row = player.Server.Tables.g_pvp_level_k[player.State.pvp.level];
        if (row.need_score == 0) return;
        if (player.State.titles.Find(t => t.id == row.reward_title_id) is { } held) held.index = Math.Max(held.index, row.reward_title_index);
        else player.Grant(new() { title = new() { id = row.reward_title_id, index = row.reward_title_index } });
    }

    [HandlesRequest(cs_request_type.pvp_daily_rewards)]
    static cs_rewards DailyReward(Player player)
    {
        Refusal.Unless(player.Model().FuncIsOpen(E_g_function.pvp) && player.TakenToday.pvp_reward == 0);
        player.TakenToday.pvp_reward++;
        return player.Grant(RwdUtil.RwdId2CSRwds(player.Server.Tables.g_pvp_level_k[player.State.pvp.level].daily_rewards_id));
    }

    [HandlesRequest(cs_request_type.pvp_rank)]
    static cs_pvp_rank Ranking(Player player, cs_uint8 page)
    {
        int size = player.Setting(pvp_page_num), level = player.Setting(pvp_open_level);
        var ranked = player.Server.Players.Select(p => p.Peek.State).Where(s => s.player_info.level >= level && s.pvp.level != 0)
            .OrderByDescending(s => s.pvp.score).ThenBy(s => s.player_id)
            .Select((s, i) => new cs_pvp_rank_player { player = s.player_info, info = s.pvp, rank = (uint)i + 1 }).ToList();
        return new()
        {
            players = [.. ranked.Skip(Math.Max(page.value - 1, 0) * size).Take(size)], rank = ranked.Find(r => r.player.id == player.Id)?.rank ?? 0,
        };
    }
}
