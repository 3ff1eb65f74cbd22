using Status = Banners.cs_alliance_boss_team_status;

namespace Banners.Server;

/// <summary>Bots in boss teams. They look at the teams every few seconds and take the next step, so a restart loses no plan.</summary>
static class BotBossTeams
{
    /// <summary>A team of bots alone waits this long for a human player before it sets out without one.</summary>
    const int MaxWaitSeconds = BossTeams.WaitSeconds * 3 / 4;

    const int JoinsPerStep = 2;

    /// <summary>Bots keep a seat for another person for this long after the first one has come into the team.</summary>
    const int SecondsForPeople = 60;

    /// <summary>When the first person was seen in each team. After a restart the time begins anew.</summary>
    sealed class FirstPeople : Dictionary<(uint Alliance, uint Team), uint>;

    /// <summary>The human player finds a team against the strongest boss that he may fight.</summary>
    [BotsEvery(0.5, Needs = E_g_function.alliance)]
    static void OpenForPerson(Player _, Player person)
    {
        if (Membership.Of(person) is not { Teams.Count: 0, State.info.funds: >= 0 } alliance) return;
        if (person.Today.alliance_boss_times >= person.Setting(E_g_global_var.alliance_boss_max_challenge)) return;
        Open(person.Server, alliance, person.State.player_info.level, person.Setting(E_g_global_var.alliance_boss_max_reward));
    }

    /// <summary>Alliances without a human player fight too; their unsold lots stock the world auction.</summary>
    [BotsEvery(30, Needs = E_g_function.alliance)]
    static void OpenAmongBots(Player bot)
    {
        if (Membership.Of(bot) is not { Teams.Count: 0, State.info.funds: >= 0 } alliance) return;
        Open(bot.Server, alliance, alliance.State.members.Min(m => m.player_id.level), fewerFightsThan: 1);
    }

    static void Open(GameServer server, AllianceData alliance, byte playerLevel, int fewerFightsThan)
    {
        var boss = server.Tables.g_alliance_boss_type_k.Values
            .LastOrDefault(b => b.need_player_level <= playerLevel && BossTeams.IsUnlocked(server, alliance, b.id));
        if (boss is null || Available(server, alliance, boss.id, fewerFightsThan).FirstOrDefault() is not { } captain) return;
        captain.Request(cs_request_type.alliance_boss_team_create, new cs_uint8 { value = boss.id });
        captain.Request(cs_request_type.alliance_boss_team_convene);
    }

    /// <summary>Bots who may join a team against this boss. They confirm their last result first.</summary>
    static IEnumerable<Player> Available(GameServer server, AllianceData alliance, byte bossType, int fewerFightsThan)
    {
        byte level = server.Tables.g_alliance_boss_type_k[bossType].need_player_level;
        foreach (var bot in alliance.BotMembers(server))
        {
            if (bot.State.alliance_boss_team.status is Status.final) bot.Request(cs_request_type.alliance_boss_team_escape);
            if (CanJoin(bot, level, fewerFightsThan)) yield return bot;
        }
    }

    /// <summary>Whoever still looks at his last result is free, too.</summary>
    static bool CanJoin(Player player, byte level, int fewerFightsThan) => player.State.alliance_boss_team is { team_id: 0 } or { status: Status.final }
        && player.State.player_info.level >= level && player.Today.alliance_boss_times < fewerFightsThan;

    /// <summary>Otherwise bots would take all seats before a friend could join.</summary>
    static bool KeepsSeat(GameServer server, AllianceData alliance, cs_alliance_boss_team team)
    {
        if (!HasPerson(team) || team.members.Count >= AllianceBossTeam.MaxMembers) return false;
        var firstPeople = server.Memory<FirstPeople>();
        firstPeople.TryAdd((alliance.Id, team.team_id), server.Now);
        if (server.Now - firstPeople[(alliance.Id, team.team_id)] >= SecondsForPeople) return false;
        byte level = server.Tables.g_alliance_boss_type_k[team.boss_type].need_player_level;
        return server.Online.Any(p => alliance.Has(p.Id) && CanJoin(p, level, p.Setting(E_g_global_var.alliance_boss_max_challenge)));
    }

    /// <summary>Each step is its own transaction, so a refusal in one team doesn't stop the others.</summary>
    [BotsEvery(0.05)]
    static void UpdateTeams(Player bot)
    {
        var server = bot.Server;
        foreach (var team in Membership.PeekAll(server).SelectMany(a => a.Teams).Where(t => HasPerson(t) || IsWaitOver(server, t)))
        {
            uint allianceId = team.alliance_id;
            uint teamId = team.team_id;
            server.After(0, () => Step(server, Membership.Alliance(server, allianceId), teamId));
        }
    }

    static bool HasPerson(cs_alliance_boss_team team) => team.members.Exists(m => !Bots.IsBot(m.player_id));

    static bool IsWaitOver(GameServer server, cs_alliance_boss_team team) => team.status is not Status.wait || server.Now - team.timer.ts >= MaxWaitSeconds;

    static void Step(GameServer server, AllianceData alliance, uint teamId)
    {
        BossBattles.CatchUp(server, alliance);
        var team = alliance.Teams.Find(t => t.team_id == teamId);
        if (team?.status is Status.wait && alliance.State.info.funds >= 0) Prepare(server, alliance, team);
        else if (team?.status is Status.battle && team.members.Find(m => Bots.IsBot(m.player_id) && m.is_read == 0) is { } next)
            Fight(server.Player(next.player_id), teamId);
    }

    /// <summary>Those who joined at the last step get ready, others join, and a bot captain starts when nothing more changes.</summary>
    static void Prepare(GameServer server, AllianceData alliance, cs_alliance_boss_team team)
    {
        var captain = server.Player(team.members[0].player_id);
        var unready = team.members.Skip(1).Where(m => m.is_ready == 0).Select(m => server.Player(m.player_id)).ToList();
        foreach (var bot in unready.Where(p => p.IsBot)) bot.Request(cs_request_type.alliance_boss_team_ready, new cs_uint8 { value = 1 });

        // Without a human player, bots use one attempt only and keep the others for his teams.
        int attempts = HasPerson(team) ? captain.Setting(E_g_global_var.alliance_boss_max_challenge) : 1;
        bool keepsSeat = KeepsSeat(server, alliance, team);
        int room = Math.Min(AllianceBossTeam.MaxMembers - team.members.Count - (keepsSeat ? 1 : 0), JoinsPerStep);
        var joiners = Available(server, alliance, team.boss_type, attempts).Take(room).ToList();
        foreach (var bot in joiners) bot.Request(cs_request_type.alliance_boss_team_join, new cs_uint32 { value = team.team_id });
        if (unready.Count > 0 || joiners.Count > 0) return;

        if (!captain.IsBot && room > 0 && alliance.Teams.Find(t => t.status is Status.wait && !HasPerson(t)) is { } idle)
            server.Player(idle.members[0].player_id).Request(cs_request_type.alliance_boss_team_escape);
        else if (captain.IsBot && !keepsSeat && (HasPerson(team) || team.members.Count > 2)) captain.Request(cs_request_type.alliance_boss_team_start);
    }

    /// <summary>The server's one run of the battle is the result: there is no report to check.</summary>
    static void Fight(Player bot, uint teamId)
    {
        bot.Request(cs_request_type.alliance_boss_battle_start, StateChanges.Copy(bot.State.bas.First(b => b.type is cs_ba_type.offensive)));
        var setup = BattleUnderWay.End(bot, E_g_battle_type.alliance_boss).Setup;
        bot.Server.Fight(setup, result => BossBattles.Score(bot, teamId, result ?? new() { type = cs_battle_result_type.def_win }));
    }
}
