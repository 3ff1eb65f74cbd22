using static Banners.cs_alliance_boss_team_member_battle_status;
using Status = Banners.cs_alliance_boss_team_status;

namespace Banners.Server;

/// <summary>
/// A boss team from its countdown to its result. Each member fights alone and the stars add up. A member's is_read is set
/// once he has begun his battle, and can_reward if that attempt was within his rewarded ones.
/// </summary>
static class BossBattles
{
    /// <summary>Skill cutscenes pause the battle's clock, so a battle may take longer than its duration.</summary>
    const int DurationAllowance = 2;

    static int StartSeconds(GameServer server) => server.Tables.g_global_var_k[(ushort)E_g_global_var.alliance_boss_start_timeout_second].val_int;

    static g_battle BattleOf(GameServer server, cs_alliance_boss_team team) =>
        server.Tables.g_battle_k[server.Tables.g_alliance_boss_type_k[team.boss_type].battle_id];

    /// <summary>Schedules a catch-up for the exact moment. A restart drops it; then the alliance's clock catches up within a minute.</summary>
    public static void CatchUpAfter(GameServer server, uint alliance, int seconds) =>
        server.After(seconds + 0.1, () => CatchUp(server, Membership.Alliance(server, alliance)));

    /// <summary>His team is setting out, or waits for him to begin his battle.</summary>
    public static bool IsAwaited(Player player) =>
        player.Peek.State.alliance_boss_team is { status: Status.ready or Status.battle } team
        && team.members.Exists(m => m.player_id == player.Id && m.is_read == 0 && AllianceBossTeam.inBattle(m));

    public static void CatchUp(GameServer server, AllianceData alliance)
    {
        foreach (var team in alliance.Teams.ToList())
        {
            long passed = (long)server.Now - team.timer.ts;
            bool isOver = passed >= team.timer.dur;
            if (team.status is Status.wait && isOver) BossTeams.Dissolve(server, alliance, team);
            else if (team.status is Status.ready && isOver) Begin(server, alliance, team);
            else if (team.status is Status.battle && passed >= StartSeconds(server))
                foreach (var late in team.members.FindAll(m => AllianceBossTeam.inBattle(m) && (isOver || m.is_read == 0)))
                    Forfeit(server.Player(late.player_id), alliance, team, timeout);
        }
    }

    static void Begin(GameServer server, AllianceData alliance, cs_alliance_boss_team team)
    {
        var battle = BattleOf(server, team);
        int seconds = StartSeconds(server) + DurationAllowance * server.Tables.g_battle_type_k[(byte)E_g_battle_type.alliance_boss].duration;
        team.status = Status.battle;
        team.timer = new() { ts = server.Now, dur = (uint)seconds };
        var boss = BattleSetup.NpcSide(battle.hero_legions_id, battle.boss_name, battle.faction_icon);
        foreach (var member in team.members.Where(AllianceBossTeam.inBattle))
            if (server.Player(member.player_id) is { IsBot: false, IsOnline: false }) member.battle_status = offline;
            else server.Player(member.player_id).PushLast(cs_s_push_type.alliance_boss_remote_info_update, boss);
        Update(server, alliance, team);
        CatchUpAfter(server, alliance.Id, StartSeconds(server));
        CatchUpAfter(server, alliance.Id, seconds);
    }

    /// <summary>The player's entry in a team whose battle is running and to which he still has to report.</summary>
    static (cs_alliance_boss_team Team, cs_alliance_boss_team_member Member) RequireFighter(Player player, AllianceData alliance)
    {
        Refusal.If(player.State.alliance_boss_team.team_id == 0, cs_error.alliance_boss_team_not_exist);
        var team = alliance.TeamOf(player);
        var member = team?.members.First(m => m.player_id == player.Id);
        Refusal.Unless(team?.status is Status.battle && AllianceBossTeam.inBattle(member!), cs_error.battle_timeout);
        return (team, member!);
    }

    [HandlesRequest(cs_request_type.alliance_boss_battle_start)]
    static cs_battle_field_info Start(Player player, cs_ba lineUp)
    {
        var alliance = Membership.Require(player);
        var (team, member) = RequireFighter(player, alliance);
        var limits = player.Model(alliance).allianceBossState;
        Refusal.Unless(member.is_read == 0 && limits.isbattle);
        member.is_read = 1;
        member.can_reward = limits.isReward;
        var setup = BattleUnderWay.Attack(player, BattleOf(player.Server, team), E_g_battle_type.alliance_boss, lineUp);
        player.State.bas.Put(lineUp, b => b.type == lineUp.type);
        player.Today.alliance_boss_times++;
        BossTeams.Publish(player.Server, team);
        return BattleUnderWay.Begin(player, setup, team.team_id);
    }

    /// <summary>The result of a player who was expelled during his battle counts for nobody.</summary>
    [HandlesRequest(cs_request_type.alliance_boss_battle_result)]
    static void Report(Player player, cs_battle_result reported)
    {
        var battle = BattleUnderWay.Verify(player, reported, E_g_battle_type.alliance_boss);
        if (player.State.alliance_boss_team.team_id != 0) Score(player, battle.Subject, battle.Result);
    }

    /// <summary>Counts a result that the server has computed itself.</summary>
    public static void Score(Player player, uint teamId, cs_battle_result result)
    {
        var alliance = Membership.Require(player);
        var (team, member) = RequireFighter(player, alliance);
        Refusal.Unless(team.team_id == teamId && member.is_read != 0, cs_error.battle_timeout);
        bool isWon = result.type is cs_battle_result_type.off_win;
        member.star = isWon ? Math.Clamp(result.star, (byte)1, (byte)AllianceBossTeam.StarsPerMember) : (byte)0;
        member.battle_status = isWon ? normal : failed;
        MemberDay.Count(player, E_g_alliance_salary_type.boss);
        Update(player.Server, alliance, team);
    }

    /// <summary>The team no longer waits for this member. Stars that he has won already stay.</summary>
    public static void Forfeit(Player player, AllianceData alliance, cs_alliance_boss_team team, cs_alliance_boss_team_member_battle_status reason)
    {
        if (team.members.Find(m => m.player_id == player.Id && AllianceBossTeam.inBattle(m)) is not { } member) return;
        member.battle_status = reason;
        Update(player.Server, alliance, team);
    }

    /// <summary>A disconnected member can't be ready, nor begin his battle. One that he has begun goes on.</summary>
    [On(PlayerEvent.Login)]
    [On(PlayerEvent.Logout)]
    static void Disconnect(Player player)
    {
        if (player.IsBot || Membership.Of(player) is null) return;
        var alliance = Membership.Require(player);
        if (alliance.TeamOf(player) is not { } team) return;
        if (team.status is Status.wait) BossTeams.SetNotReady(player);
        else if (team.members.Exists(m => m.player_id == player.Id && m.is_read == 0)) Forfeit(player, alliance, team, offline);
    }

    [On(PlayerEvent.Login)]
    static void ForfeitUnreported(Player player)
    {
        if (Membership.Of(player)?.TeamOf(player) is not { status: Status.battle, team_id: var id }) return;
        player.Server.After(BattleUnderWay.SecondsToReport, () =>
        {
            if (Membership.Of(player) is { } alliance && alliance.TeamOf(player) is { } team && team.team_id == id) Forfeit(player, alliance, team, offline);
        });
    }

    static void Update(GameServer server, AllianceData alliance, cs_alliance_boss_team team)
    {
        if (team.status is Status.battle && !team.members.Exists(AllianceBossTeam.inBattle)) Finish(server, alliance, team);
        BossTeams.Publish(server, team);
    }

    static void Finish(GameServer server, AllianceData alliance, cs_alliance_boss_team team)
    {
        var boss = server.Tables.g_alliance_boss_type_k[team.boss_type];
        team.status = Status.final;
        alliance.Teams.Remove(team);
        if (team.members.Sum(m => m.star) < boss.win_need_star) return;

        team.rewards = RwdUtil.RwdId2CSRwds(boss.mail_rewards_id);
        foreach (var member in team.members.Where(m => m.is_read != 0))
        {
            var player = server.Player(member.player_id);
            player.Track(TrackedAction.AllianceBossWin);
            if (member.can_reward)
                AllianceMail.Send(player, (E_g_mail_type)boss.mail_id, "alliance_boss",
                    RwdUtil.RwdId2CSRwds(boss.mail_rewards_id), boss.boss_name, isKey: true);
        }
        alliance.AddLog(server, E_g_alliance_log_type.boss);
        if (team.members.Find(m => m.can_reward) is { } finder) SpoilsAuction.Offer(server.Player(finder.player_id), alliance, boss);
    }
}
