namespace Banners.Server;

/// <summary>Alliance membership: lookup, joining and leaving.</summary>
static class Membership
{
    sealed class AllianceOfPlayer
    {
        public uint Id;
    }

    const string Folder = "alliances/";

    public static AllianceNames Names(GameServer server) => server.Store.Get<AllianceNames>("alliances");

    /// <summary>Refuses the request when there is no such alliance.</summary>
    public static AllianceData Alliance(GameServer server, uint id)
    {
        Refusal.Unless(server.Store.Exists(DocumentName(id)), cs_error.alliance_cannot_join);
        return server.Store.Get<AllianceData>(DocumentName(id));
    }

    /// <summary>Every alliance that has members, for reading only.</summary>
    public static IEnumerable<AllianceData> PeekAll(GameServer server) =>
        server.Store.Peek<AllianceNames>("alliances").ByName.Values.Select(id => server.Store.Peek<AllianceData>(DocumentName(id)));

    static string DocumentName(uint id) => $"{Folder}{id}";

    /// <summary>
    /// Rebuilds the index from the alliances' own files, so that losing it loses nothing. A dissolved alliance leaves its file, and its number is never reused.
    /// </summary>
    internal static void Rebuild(GameServer server)
    {
        if (server.Store.NumbersFor("alliances", Folder) is not { } ids) return;
        var names = Names(server);
        names.LastId = ids.Append(names.LastId).Max();
        server.Store.ReportLost(Folder, names.ByName.Values.Except(ids));
        names.ByName.Clear();
        foreach (uint id in ids)
            if (server.Store.Peek<AllianceData>(DocumentName(id)).State is { members.Count: > 0, info.name: var name }) names.ByName.TryAdd(name, id);
    }

    /// <summary>The player's own; null for none, or if its file is lost.</summary>
    public static AllianceData? Of(Player player) =>
        player.Data.Feature<AllianceOfPlayer>().Id is not 0 and var id && player.Server.Store.Exists(DocumentName(id))
            && Alliance(player.Server, id) is var alliance && alliance.Has(player.Id) ? alliance : null;

    /// <summary>The player's alliance, caught up to the current time. Refuses the request if he has none.</summary>
    public static AllianceData Require(Player player)
    {
        var alliance = Of(player);
        Refusal.If(alliance is null, cs_error.alliance_not_in);
        AllianceClock.CatchUp(player, alliance);
        return alliance;
    }

    /// <summary>The same, but also refuses a member whose rank lacks the right.</summary>
    public static AllianceData RequireRight(Player player, Func<g_alliance_rank, byte> right)
    {
        var alliance = Require(player);
        Refusal.If(right(player.Server.Tables.g_alliance_rank_k.RowOrEmpty(alliance.Member(player).rank)) == 0, cs_error.alliance_rank_low);
        return alliance;
    }

    public static bool Has(this AllianceData alliance, uint player) => alliance.State.members.Exists(m => m.player_id.id == player);

    public static cs_alliance_mb Member(this AllianceData alliance, Player player) => alliance.Member(player.Id);

    /// <summary>Refuses the request when that player is not a member.</summary>
    public static cs_alliance_mb Member(this AllianceData alliance, uint player) =>
        alliance.State.members.Find(m => m.player_id.id == player) ?? throw new Refusal(cs_error.player_id_invalid);

    /// <summary>The client's model of the player together with this alliance, for its checks and prices.</summary>
    public static PlayerState Model(this Player player, AllianceData alliance)
    {
        var model = player.Model();
        model.allianceInit(alliance.State);
        return model;
    }

    /// <summary>The client's model of the alliance as this member sees it.</summary>
    public static AllianceState ModelFor(this AllianceData alliance, Player player) => player.Model(alliance).allianceState!;

    public static AllianceData Found(Player founder, string name)
    {
        var server = founder.Server;
        var names = Names(server);
        Refusal.Unless(names.ByName.TryAdd(name, names.LastId + 1), cs_error.alliance_name_duplicate);
        var alliance = server.Store.Get<AllianceData>(DocumentName(++names.LastId));
        alliance.State = new()
        {
            info = new() { guid = names.LastId, name = name, task_round = 1, timer = founder.RestOfDay() },
            buildings = [.. server.Tables.g_alliance_building_type_k.Keys.Select(id => new cs_alliance_building { building_id = id, level = 1 })],
            tasks = [.. server.Tables.g_alliance_task_type_k.Keys.Select(id => new cs_alliance_task { task_id = id })],
        };
        alliance.State.info.flag.id = (byte)founder.Setting(E_g_global_var.alliance_default_flag_id, 1);
        AllianceBuildings.ApplyHall(server, alliance);
        // Starting funds of a few days' upkeep, or the funds would be negative the next day.
        alliance.AddFunds(alliance.Upkeep(server) * founder.Setting(E_g_global_var.alliance_maintain_need_days));
        Join(founder, alliance, E_g_alliance_rank.president);
        return alliance;
    }

    public static bool IsFull(this AllianceData alliance) => alliance.State.members.Count >= alliance.State.info.member_max;

    /// <summary>His applications to other alliances are withdrawn.</summary>
    public static void Join(Player player, AllianceData alliance, E_g_alliance_rank rank)
    {
        Refusal.If(alliance.IsFull(), cs_error.alliance_member_limit);
        player.Data.Feature<AllianceOfPlayer>().Id = alliance.Id;
        alliance.State.members.Add(new() { rank = (byte)rank, offline_ts = player.Server.Now });
        Show(player, alliance.State.members[^1]);
        MemberDay.Begin(player, alliance.State.members[^1]);
        foreach (var asked in PeekAll(player.Server).Where(a => a.State.requests.Exists(r => r.player_id.id == player.Id)))
            Alliance(player.Server, asked.Id).State.requests.RemoveAll(r => r.player_id.id == player.Id);
        AllianceShop.RenewIfDue(player, alliance);
        Chat.SendHistory(player);
    }

    /// <summary>The member next in rank and seniority succeeds a president; if the last member leaves, the alliance is dissolved.</summary>
    public static void Leave(Player player, AllianceData alliance)
    {
        var members = alliance.State.members;
        var left = alliance.Member(player);
        BossTeams.Remove(player, alliance);
        alliance.State.wishing_list.RemoveAll(w => w.player_id.id == player.Id);
        members.Remove(left);
        player.Data.Feature<AllianceOfPlayer>().Id = 0;
        EnsureLeader(player.Server, alliance);
    }

    static void EnsureLeader(GameServer server, AllianceData alliance)
    {
        const byte President = (byte)E_g_alliance_rank.president;
        var members = alliance.State.members;
        if (members.Count == 0) Dissolve(server, alliance);
        else if (!members.Exists(m => m.rank == President)) members.MinBy(m => m.rank)!.rank = President;
    }

    [OnLostPlayers]
    static void RemoveLost(GameServer server, Predicate<uint> isLost)
    {
        foreach (uint id in PeekAll(server).Where(HasLostPlayer).Select(a => a.Id).ToList())
        {
            var alliance = Alliance(server, id);
            foreach (var team in alliance.Teams.FindAll(t => t.members.Exists(m => isLost(m.player_id))))
            {
                team.members.RemoveAll(m => isLost(m.player_id));
                BossTeams.Dissolve(server, alliance, team);
            }
            alliance.State.wishing_list.RemoveAll(w => isLost(w.player_id.id));
            alliance.State.requests.RemoveAll(r => isLost(r.player_id.id));
            alliance.State.members.RemoveAll(m => isLost(m.player_id.id));
            SpoilsAuction.Reopen(alliance.Spoils, isLost);
            EnsureLeader(server, alliance);
        }

        bool HasLostPlayer(AllianceData alliance) => alliance.State.members.Exists(m => isLost(m.player_id.id))
            || alliance.State.requests.Exists(r => isLost(r.player_id.id)) || alliance.Spoils.Exists(lot => isLost(lot.Bidder));
    }

    /// <summary>Frees the name and pays out what its lots still hold.</summary>
    static void Dissolve(GameServer server, AllianceData alliance)
    {
        Names(server).ByName.Remove(alliance.State.info.name);
        SpoilsAuction.Close(server, alliance, _ => true);
    }

    public static void AddFunds(this AllianceData alliance, long amount)
    {
        var info = alliance.State.info;
        info.funds = (int)Math.Clamp(info.funds + amount, int.MinValue, int.MaxValue);
        info.status = info.funds < 0 ? cs_alliance_status.arrears : cs_alliance_status.health;
    }

    /// <summary>Adds a line to the alliance's log. <see cref="AllianceLog"/> says which arguments each type takes.</summary>
    public static void AddLog(this AllianceData alliance, GameServer server, E_g_alliance_log_type type, string first = "", string second = "")
    {
        var logs = alliance.State.logs;
        // The client ignores str6; the number in it tells new entries from known ones.
        logs.Add(new() { type = (byte)type, str1 = first, str2 = second, str6 = $"{++alliance.LastGuid}", ts = server.Now });
        int max = server.Tables.g_global_var_k.GetValueOrDefault((ushort)E_g_global_var.alliance_log_max_count)?.val_int ?? 50;
        if (logs.Count > max) logs.RemoveRange(0, logs.Count - max);
    }

    /// <summary>A line of the log whose first argument is the name of who did it.</summary>
    public static void AddLog(this AllianceData alliance, Player actor, E_g_alliance_log_type type, object? second = null) =>
        alliance.AddLog(actor.Server, type, actor.State.player_info.name, second?.ToString() ?? "");

    /// <summary>Updates names, levels and online flags. The flags come from the live sessions, so a crash leaves no stale ones.</summary>
    public static void RefreshMembers(GameServer server, AllianceData alliance)
    {
        foreach (var member in alliance.State.members.Where(m => server.Exists(m.player_id.id)))
        {
            string formerName = member.player_id.name;
            Show(server.Player(member.player_id.id), member);
            if (Bots.IsBot(member.player_id.id) && member.player_id.name != formerName) RenameInLog(alliance, formerName, member.player_id.name);
        }
        BotAlliances.Translate(server, alliance);
    }

    /// <summary>A bot's name follows the server's language.</summary>
    static void RenameInLog(AllianceData alliance, string former, string name)
    {
        foreach (var entry in alliance.State.logs)
        {
            if (entry.str1 == former) entry.str1 = name;
            if (entry.str2 == former) entry.str2 = name;
        }
    }

    static void Show(Player player, cs_alliance_mb member)
    {
        if (player.IsBot && !player.AppearsOnline) member.offline_ts = player.Server.Bots.OfflineSince(player);
        else if (member.is_online && !player.AppearsOnline) member.offline_ts = player.Server.Now;
        member.player_id = StateChanges.Copy(player.Peek.State.player_info);
        member.is_online = player.AppearsOnline;
    }

    [On(PlayerEvent.Login)]
    [On(PlayerEvent.Minute)]
    [On(PlayerEvent.Logout)]
    public static void Refresh(Player player)
    {
        if (Of(player) is { } alliance) RefreshMembers(player.Server, alliance);
    }

    /// <summary>The login record does not include the alliance, so its saved state is pushed; later changes are pushed as usual.</summary>
    [On(PlayerEvent.LoggedIn)]
    static void PushState(Player player)
    {
        if (Of(player) is not { } alliance) return;
        player.Push(cs_s_push_type.alliance_init, alliance.State);
        RefreshMembers(player.Server, alliance);
    }
}
