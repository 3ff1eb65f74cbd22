using static Banners.E_g_global_var;

namespace Banners.Server;

/// <summary>
/// The world boss's schedule, the bots' attacks and the rewards at the end of a round. Nothing runs on a timer: the round is caught up on access, so a server
/// that starts in the middle of one finds the bosses already damaged.
/// </summary>
static class WorldBossRounds
{
    const string Document = "world-boss";
    const uint Hour = 3600, SecondsPerBotAttack = 30;

    /// <summary>A bot destroys three legions for every two of its levels, and up to this many more.</summary>
    const int BotLuck = 20;

    public static WorldBossRound Current(GameServer server)
    {
        var round = server.Store.Get<WorldBossRound>(Document);
        if (round.Start != 0) CatchUp(server, round);
        uint latest = Starts(server, -1).First();
        if (latest == round.Start) return round;

        round.Start = round.BotsAt = latest;
        round.End = latest + (uint)Setting(server, world_boss_battle_continue_time);
        round.IsSettled = false;
        round.Scores = [];
        round.Lucky = [];
        round.Bosses = [.. server.Tables.g_world_boss_k.Values.OrderBy(row => row.index)
            .Select((row, i) => new cs_worldBoss { id = row.id, max_score = row.max_score, surplus_score = row.max_score, is_lock = i > 0 })];
        CatchUp(server, round);
        return round;
    }

    [OnLostPlayers]
    static void RemoveLost(GameServer server, Predicate<uint> isLost)
    {
        var round = server.Store.Get<WorldBossRound>(Document);
        round.Scores.RemoveAll(isLost);
        round.Lucky.RemoveAll(isLost);
    }

    /// <summary>Runs to the planned end while the round is open, else to the next start.</summary>
    public static cs_worldBoss_timer Phase(GameServer server, WorldBossRound round) => new()
    {
        activity_is_open = true,
        isOpen = round.IsOpen(server.Now),
        timer = round.IsOpen(server.Now)
            ? new() { ts = round.Start, dur = round.End - round.Start }
            : new() { ts = round.End, dur = Starts(server, 1).First(start => start > server.Now) - round.End },
    };

    /// <summary>The starts of rounds from this hour on, forwards or backwards: each hour from the day's first to its last.</summary>
    static IEnumerable<uint> Starts(GameServer server, int direction)
    {
        var clock = server.Client.Clock.Now;
        long fullHour = server.Now - (clock.Minute * 60 + clock.Second);
        return from hours in Enumerable.Range(0, 25).Select(n => n * direction)
               let hour = clock.AddHours(hours).Hour
               where hour >= Setting(server, world_boss_open_time1) && hour <= Setting(server, world_boss_open_time2)
               select (uint)(fullHour + hours * Hour);
    }

    static void CatchUp(GameServer server, WorldBossRound round)
    {
        if (round.IsSettled) return;
        if (round.BotsAt + SecondsPerBotAttack <= server.Now) LetBotsAttack(server, round);
        if (!round.IsOpen(server.Now)) Settle(server, round);
    }

    /// <summary>Their scores are estimated: an hour of real battles would hold up a login for seconds.</summary>
    static void LetBotsAttack(GameServer server, WorldBossRound round)
    {
        var tables = server.Tables;
        byte needLevel = tables.g_function_unlock_k[(byte)E_g_function.worldBoss].unlock_player_level;
        var bots = server.Bots.All.Select(bot => bot.Peek.State.player_info).Where(bot => bot.level >= needLevel).ToList();
        var random = new Random((int)round.BotsAt);
        while (bots.Count > 0 && round.BotsAt + SecondsPerBotAttack is var time && time <= server.Now && round.IsOpen(time) && round.Current() is { } boss)
        {
            var bot = bots[random.Next(bots.Count)];
            uint perLegion = tables.g_battle_k[tables.g_world_boss_k[boss.id].battle_id].data_collect_value0;
            round.Hit(bot, boss.id, (uint)(bot.level * 3 / 2 + random.Next(BotLuck + 1)) * perLegion, time);
            round.BotsAt = time;
        }
    }

    static void Settle(GameServer server, WorldBossRound round)
    {
        round.IsSettled = true;
        var ranking = round.Ranking();
        foreach (var (index, player) in ranking.Select(server.Player).Index().Where(ranked => !ranked.Item.IsBot))
        {
            int rank = index + 1;
            player.Track(TrackedAction.WorldBossRank, rank);
            if (server.Tables.WorldBossRankRewards.Find(band => band.min_rank <= rank && rank <= band.max_rank) is { } band)
                Mailbox.Send(player, E_g_mail_type.worldBoss, "mail_worldBoss_rank_title", "mail_worldBoss_rank_content",
                    RwdUtil.RwdId2CSRwds(band.rwd_id), new cs_mail_value { value = $"{rank}" });
        }

        if (round.Current() is null && ranking.Count > 0) DrawLuckyPlayers(server, round);
    }

    static void DrawLuckyPlayers(GameServer server, WorldBossRound round)
    {
        var random = new Random((int)round.End);
        round.Lucky = [.. round.Ranking().OrderBy(_ => random.Next()).Take(Setting(server, world_boss_lucky_player_num))];
        var winners = round.Lucky.ConvertAll(server.Player);
        foreach (var person in winners.Where(player => !player.IsBot))
            Mailbox.Send(person, E_g_mail_type.worldBoss, "mail_worldBoss_lucky_title", "mail_worldBoss_lucky_content",
                RwdUtil.RwdId2CSRwds((uint)Setting(server, world_boss_lucky_reward_id)));

        // Only the participants get the news.
        var news = new cs_world_msg
        {
            content = "ui_worldMsg_worldBoss_lucky",
            need_parse = true,
            values = winners.ConvertAll(player => new cs_world_msg_value { value = player.Peek.State.player_info.name }),
        };
        foreach (var person in server.Online.Where(player => round.Scores.ContainsKey(player.Id))) person.Push(cs_s_push_type.new_world_msg, news);
    }

    static int Setting(GameServer server, E_g_global_var id) => server.Tables.g_global_var_k[(ushort)id].val_int;
}
