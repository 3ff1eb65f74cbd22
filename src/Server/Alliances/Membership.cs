namespace Banners.Server;

/// <summary>Who belongs to which alliance, and how players come and go.</summary>
static class Membership
{
    sealed class AllianceOfPlayer
    {
        public uint Id;
    }

    public static AllianceNames Names(GameServer server) => server.Store.Get<AllianceNames>("alliances");

    /// <summary>Refuses the request when there is no such alliance.</summary>
    public static AllianceData Alliance(GameServer server, uint id)
    {
        Refusal.Unless(server.Store.Exists(File(id)), cs_error.alliance_cannot_join);
        return server.Store.Get<AllianceData>(File(id));
    }

    static string File(uint id) => $"alliances/{id}";

    /// <summary>The player's own; null for none.</summary>
    public static AllianceData? Of(Player player) => player.Data.Feature<AllianceOfPlayer>().Id is not 0 and var id ? Alliance(player.Server, id) : null;

    /// <summary>Refuses the request of a player without one.</summary>
    public static AllianceData Own(Player player)
    {
        var alliance = Of(player);
        Refusal.If(alliance is null, cs_error.alliance_not_in);
        return alliance;
    }

    public static cs_alliance_mb Member(this AllianceData alliance, Player player) => alliance.State.members.Find(m => m.player_id.id == player.Id)!;

    public static AllianceData Found(Player founder, string name)
    {
        var names = Names(founder.Server);
        Refusal.Unless(names.ByName.TryAdd(name, names.LastId + 1), cs_error.alliance_name_duplicate);
        var alliance = founder.Server.Store.Get<AllianceData>(File(++names.LastId));
        alliance.State.info.guid = names.LastId;
        alliance.State.info.name = name;
        return alliance;
    }

    public static void Join(Player player, AllianceData alliance, E_g_alliance_rank rank)
    {
        var info = alliance.State.info;
        Refusal.If(alliance.State.members.Count >= info.member_max, cs_error.alliance_member_limit);
        player.Data.Feature<AllianceOfPlayer>().Id = info.guid;
        alliance.State.members.Add(new() { rank = (byte)rank });
        Show(player, alliance.State.members[^1]);
    }

    /// <summary>The next in rank and time takes a president's place; without members the name is free again.</summary>
    public static void Leave(Player player, AllianceData alliance)
    {
        var members = alliance.State.members;
        var left = alliance.Member(player);
        members.Remove(left);
        player.Data.Feature<AllianceOfPlayer>().Id = 0;
        if (members.Count == 0) Names(player.Server).ByName.Remove(alliance.State.info.name);
        else if (left.rank == (byte)E_g_alliance_rank.president) members.MinBy(m => m.rank)!.rank = (byte)E_g_alliance_rank.president;
    }

    public static void Note(this AllianceData alliance, GameServer server, E_g_alliance_log_type type, string who, string whom = "")
    {
        var logs = alliance.State.logs;
        logs.Add(new() { type = (byte)type, str1 = who, str2 = whom, ts = server.Now });
        int most = server.Tables.g_global_var_k.GetValueOrDefault((ushort)E_g_global_var.alliance_log_max_count)?.val_int ?? 50;
        if (logs.Count > most) logs.RemoveRange(0, logs.Count - most);
    }

    static void Show(Player player, cs_alliance_mb member) =>
        (member.player_id, member.is_online, member.offline_ts) = (StateChanges.Copy(player.State.player_info), player.AppearsOnline, player.Data.LastLogout);

    [At(Moment.Minute)]
    [At(Moment.Logout)]
    static void Refresh(Player player)
    {
        if (Of(player) is { } alliance) Show(player, alliance.Member(player));
    }

    /// <summary>The login record does not hold the alliance.</summary>
    [At(Moment.LoggedIn)]
    static void Tell(Player player)
    {
        if (Of(player) is not { } alliance) return;
        Show(player, alliance.Member(player));
        player.Push(cs_s_push_type.alliance_init, alliance.State);
    }
}
