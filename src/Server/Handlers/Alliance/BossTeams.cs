using static Banners.cs_alliance_boss_team_status;

namespace Banners.Server;

/// <summary>
/// Boss teams before their battle starts. The alliance holds each team, and each member has a copy in his own record, which is what is pushed. A finished team
/// exists only in the copies, so one member's confirmation doesn't change the result for the others.
/// </summary>
static class BossTeams
{
    /// <summary>A team that has not started by then is dissolved.</summary>
    public const int WaitSeconds = 20 * 60;

    const int CountdownSeconds = 4;

    /// <summary>Long enough to log in again after a lost link.</summary>
    const int MaxAbsenceSeconds = 60;

    /// <summary>The unfinished team that the player belongs to.</summary>
    public static cs_alliance_boss_team? TeamOf(this AllianceData alliance, Player player) =>
        alliance.Teams.Find(t => t.team_id == player.Peek.State.alliance_boss_team.team_id && t.members.Exists(m => m.player_id == player.Id));

    /// <summary>Call it after every change of a team. A member who has walked out of its battle gets no more copies.</summary>
    public static void Publish(GameServer server, cs_alliance_boss_team team)
    {
        foreach (var player in team.members.Select(m => server.Player(m.player_id)))
            if (player.State.alliance_boss_team is var held && held.team_id == team.team_id && held.alliance_id == team.alliance_id)
                player.State.alliance_boss_team = StateChanges.Copy(team);
    }

    public static bool IsUnlocked(GameServer server, AllianceData alliance, byte bossType) =>
        server.Tables.g_alliance_building_level_k.Values.Any(row =>
            row.building == (byte)E_g_alliance_building_type.shilianta && row.change_value0 == bossType
            && row.level <= alliance.Building(server, E_g_alliance_building_type.shilianta).level);

    [HandlesRequest(cs_request_type.alliance_boss_team_list)]
    static cs_alliance_boss_team_list List(Player player, cs_uint8 type) =>
        new() { l = Membership.Require(player).Teams.FindAll(t => t.boss_type == type.value && t.status is wait) };

    [HandlesRequest(cs_request_type.alliance_boss_team_create, MayRefuse = "the window checks the trial tower, not the model")]
    static void Create(Player player, cs_uint8 type)
    {
        var alliance = Membership.Require(player);
        Refusal.Unless(IsUnlocked(player.Server, alliance, type.value));
        // The model is asked first, as it stands before the change, but the more exact refusals of Add go before its own. A refusal undoes the change.
        var reason = player.Model(alliance).allianceBossState.canTeamCreate(type.value);
        var team = new cs_alliance_boss_team
        {
            alliance_id = alliance.Id, team_id = ++alliance.LastGuid, boss_type = type.value, timer = player.TimerFor(WaitSeconds),
        };
        alliance.Teams.Add(team);
        Add(player, team);
        Refusal.Unless(reason is AllianceBossState.E_CanTeamCreate.OK);
    }

    [HandlesRequest(cs_request_type.alliance_boss_team_join, MayRefuse = "the team may be full or gone")]
    static void Join(Player player, cs_uint32 id)
    {
        var alliance = Membership.Require(player);
        var team = RequireWaiting(alliance.Teams.Find(t => t.team_id == id.value));
        // As in Create.
        var reason = player.Model(alliance).allianceBossState.canTeamJoin(id.value);
        Add(player, team);
        Refusal.Unless(reason is AllianceBossState.E_CanTeamJoin.OK);
    }

    static void Add(Player player, cs_alliance_boss_team team)
    {
        var info = player.State.player_info;
        Refusal.If(player.State.alliance_boss_team.team_id != 0, cs_error.alliance_boss_team_already_in);
        Refusal.If(team.members.Count >= AllianceBossTeam.MaxMembers, cs_error.alliance_boss_team_already_max);
        Refusal.If(info.level < player.Server.Tables.g_alliance_boss_type_k.RowOrEmpty(team.boss_type).need_player_level,
            cs_error.alliance_boss_not_enough_player_level);
        team.members.Add(new() { player_id = player.Id, player = StateChanges.Copy(info) });
        player.State.alliance_boss_team = StateChanges.Copy(team);
        Publish(player.Server, team);
    }

    static cs_alliance_boss_team RequireWaiting(cs_alliance_boss_team? team)
    {
        Refusal.If(team is null, cs_error.alliance_boss_team_not_exist);
        Refusal.Unless(team.status is wait, cs_error.alliance_boss_team_is_ready);
        return team;
    }

    static cs_alliance_boss_team RequireLedTeam(Player captain, AllianceData alliance)
    {
        var team = RequireWaiting(alliance.TeamOf(captain));
        Refusal.Unless(team.members[0].player_id == captain.Id);
        return team;
    }

    [HandlesRequest(cs_request_type.alliance_boss_team_escape, MayRefuse = "the model sends it without a team too")]
    static void Escape(Player player)
    {
        Refusal.If(player.State.alliance_boss_team.team_id == 0, cs_error.alliance_boss_team_not_exist);
        Remove(player, Membership.Require(player));
    }

    /// <summary>A waiting team is dissolved if its captain leaves. Once it has started, a member who leaves only forfeits his own battle.</summary>
    public static void Remove(Player player, AllianceData alliance)
    {
        var team = alliance.TeamOf(player);
        player.State.alliance_boss_team = new();
        if (team is null) return;
        if (team.status is not wait) BossBattles.Forfeit(player, alliance, team, cs_alliance_boss_team_member_battle_status.offline);
        else if (team.members[0].player_id == player.Id) Dissolve(player.Server, alliance, team);
        else
        {
            team.members.RemoveAll(m => m.player_id == player.Id);
            Publish(player.Server, team);
        }
    }

    public static void Dissolve(GameServer server, AllianceData alliance, cs_alliance_boss_team team)
    {
        alliance.Teams.Remove(team);
        foreach (var member in team.members) server.Player(member.player_id).State.alliance_boss_team = new();
    }

    [HandlesRequest(cs_request_type.alliance_boss_team_kick, MayRefuse = "the team may have set out")]
    static void Kick(Player player, cs_alliance_boss_team_kick order)
    {
        var alliance = Membership.Require(player);
        Refusal.Unless(RequireLedTeam(player, alliance).members.Exists(m => m.player_id == order.player_id), cs_error.player_id_invalid);
        Remove(player.Server.Player(order.player_id), alliance);
    }

    [HandlesRequest(cs_request_type.alliance_boss_team_convene, MayRefuse = "the team may have set out, or its captain be muted")]
    static void Invite(Player player)
    {
        var team = RequireLedTeam(player, Membership.Require(player));
        Refusal.If(team.members.Count >= AllianceBossTeam.MaxMembers, cs_error.alliance_boss_team_already_max);
        AllianceChat.Invite(player, cs_chat_link_type.union_boss, new cs_uint32_double { value1 = team.team_id, value2 = team.boss_type });
    }

    [HandlesRequest(cs_request_type.alliance_boss_team_ready, MayRefuse = "the team may have set out")]
    static void SetReady(Player player, cs_uint8 isReady)
    {
        var team = RequireWaiting(Membership.Require(player).TeamOf(player));
        team.members.First(m => m.player_id == player.Id).is_ready = Math.Min(isReady.value, (byte)1);
        Publish(player.Server, team);
    }

    /// <summary>For a member who leaves the town, for a duel say: his team must not set out without him.</summary>
    public static void SetNotReady(Player player)
    {
        if (Membership.Of(player)?.TeamOf(player) is not { status: wait } team) return;
        team.members.First(m => m.player_id == player.Id).is_ready = 0;
        Publish(player.Server, team);
    }

    /// <summary>While he waits for others he may reach a level or change his line-up, and with it his power.</summary>
    [On(PlayerEvent.Minute)]
    static void RefreshMember(Player player)
    {
        if (Membership.Of(player)?.TeamOf(player) is not { status: wait } team) return;
        team.members.First(m => m.player_id == player.Id).player = StateChanges.Copy(player.State.player_info);
        Publish(player.Server, team);
    }

    /// <summary>A member who stays away leaves his waiting team, which could not set out with him. A captain dissolves it.</summary>
    [On(PlayerEvent.Logout)]
    static void LeaveIfAbsent(Player player)
    {
        if (Membership.Of(player)?.TeamOf(player) is not { status: wait, team_id: var id }) return;
        player.Server.After(MaxAbsenceSeconds, () =>
        {
            if (!player.IsOnline && Membership.Of(player) is { } alliance && alliance.TeamOf(player) is { status: wait } team && team.team_id == id)
                Remove(player, alliance);
        });
    }

    [HandlesRequest(cs_request_type.alliance_boss_team_start, MayRefuse = "the team may have set out, or a member is no longer ready")]
    static void Start(Player player)
    {
        var server = player.Server;
        var alliance = Membership.Require(player);
        var team = RequireLedTeam(player, alliance);
        var reason = player.Model(alliance).allianceBossState.canTeamBattleStart();
        Refusal.If(reason is AllianceBossState.E_CanTeamBattleStart.NotFull, cs_error.alliance_boss_team_not_player_sum);
        Refusal.If(reason is AllianceBossState.E_CanTeamBattleStart.NotReady, cs_error.alliance_boss_team_no_ready);
        Refusal.Unless(reason is AllianceBossState.E_CanTeamBattleStart.OK);
        team.status = ready;
        team.timer = player.TimerFor(CountdownSeconds);
        Publish(server, team);
        BossBattles.CatchUpAfter(server, alliance.Id, CountdownSeconds);
    }
}
