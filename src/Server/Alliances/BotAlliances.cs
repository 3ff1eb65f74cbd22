using static Banners.cs_to_join;

namespace Banners.Server;

/// <summary>Bots founding and running alliances, and applying to those of human players.</summary>
static class BotAlliances
{
    /// <summary>Without the founder. The bots who are left over apply to the alliances of human players.</summary>
    const int FirstMembers = 5;

    const int MaxBotsForPerson = 7;

    /// <summary>Their texts are "bot_alliance_name_N", "bot_alliance_declaration_N" and "bot_alliance_notice_N", from 1.</summary>
    static readonly (cs_to_join Way, byte PlayerLevel, byte BuildingLevel)[] founded_ =
        [(cannot_join, 0, 7), (need_request, 25, 5), (can_join, 20, 4), (need_request, 0, 3), (can_join, 0, 3), (can_join, 0, 2)];

    /// <summary>
    /// The last bot does this for all, because by then every bot has had its first visit. If its files are lost, it is created again and gets the task again.
    /// </summary>
    [BotsOnce]
    static void Found(Player last)
    {
        var server = last.Server;
        if (last != server.Bots.All[^1] || Membership.PeekAll(server).Any(a => a.BotNumber != 0)) return;
        var free = FreeBots(server).Reverse().ToList();
        int count = Math.Min(founded_.Length, free.Count);
        for (int i = 0; i < count; i++)
        {
            // Round-robin, so that each alliance has strong and weak members.
            var bots = free.Where((_, index) => index % (count + 1) == i).Take(1 + FirstMembers).ToList();
            Found(bots, i + 1);
        }
    }

    static void Found(List<Player> bots, int number)
    {
        var (joinMode, playerLevel, buildingLevel) = founded_[number - 1];
        var founder = bots[0];
        var server = bots[0].Server;
        var alliance = Membership.Found(founder, FreeName(server, Text("name", number)));
        alliance.BotNumber = number;
        alliance.State.info.join_state = joinMode;
        alliance.State.info.need_player_level = playerLevel;
        alliance.State.info.desc_ts = server.Now;
        alliance.State.buildings.ForEach(b => b.level = buildingLevel);
        AllianceBuildings.ApplyHall(server, alliance);
        alliance.AddFunds(1000 * buildingLevel);
        foreach (var bot in bots.Skip(1))
        {
            Membership.Join(bot, alliance, bot == bots[1] ? E_g_alliance_rank.vice_president : E_g_alliance_rank.member);
            alliance.AddLog(bot, E_g_alliance_log_type.join);
        }
        SetTexts(alliance);
        SpoilsAuction.Offer(founder, alliance, server.Tables.g_alliance_boss_type_k.GetAt(0).Value);
    }

    static string Text(string what, int number) => Localization.findLocText($"bot_alliance_{what}_{number}");

    /// <summary>A human player in an older save may have taken the name.</summary>
    static string FreeName(GameServer server, string name) => Membership.Names(server).ByName.ContainsKey(name) ? FreeName(server, name + "·") : name;

    static void SetTexts(AllianceData alliance)
    {
        alliance.State.info.declaration = Text("declaration", alliance.BotNumber);
        alliance.State.info.announcement = Text("notice", alliance.BotNumber);
    }

    /// <summary>Like the bots' own names, their alliances' texts follow the server's language.</summary>
    public static void Translate(GameServer server, AllianceData alliance)
    {
        var info = alliance.State.info;
        if (alliance.BotNumber == 0 || !IsLedByBot(alliance) || info.name.TrimEnd('·') == Text("name", alliance.BotNumber)) return;
        var names = Membership.Names(server).ByName;
        names.Remove(info.name);
        info.name = FreeName(server, Text("name", alliance.BotNumber));
        names[info.name] = alliance.Id;
        SetTexts(alliance);
    }

    static cs_alliance_mb President(AllianceData alliance) => alliance.State.members.MinBy(m => m.rank)!;

    static bool IsLedByBot(AllianceData alliance) => Bots.IsBot(President(alliance).player_id.id);

    /// <summary>Those who could join an alliance and have none, the weakest first.</summary>
    static IEnumerable<Player> FreeBots(GameServer server)
    {
        byte level = server.Tables.g_function_unlock_k.RowOrEmpty((byte)E_g_function.alliance).unlock_player_level;
        var alliances = Membership.PeekAll(server).ToList();
        return server.Bots.All.Where(b => b.Peek.State.player_info.level >= level && !alliances.Exists(a => a.Has(b.Id)));
    }

    /// <summary>The bots among the members; those who appear online first, otherwise in random order.</summary>
    public static List<Player> BotMembers(this AllianceData alliance, GameServer server) =>
    [
        .. alliance.State.members.Select(m => m.player_id.id).Where(Bots.IsBot).Select(server.Player)
            .OrderByDescending(b => b.AppearsOnline).ThenBy(_ => server.Random.Next()),
    ];

    [BotsEvery(0.2)]
    static void AcceptApplication(Player bot)
    {
        var asked = Membership.PeekAll(bot.Server).FirstOrDefault(a => a.State.requests.Count > 0 && IsLedByBot(a) && !a.IsFull());
        if (asked is not null)
            bot.Server.Player(President(asked).player_id.id).Request(cs_request_type.alliance_request_all, new cs_bool { b = true });
    }

    /// <summary>The first few come at once, later ones now and then.</summary>
    [BotsEvery(0.3, Needs = E_g_function.alliance)]
    static void ApplyToPerson(Player _, Player person)
    {
        var server = person.Server;
        if (Membership.Of(person) is not { State: var state } alliance || IsLedByBot(alliance) || state.info.join_state is cannot_join) return;
        int bots = alliance.BotMembers(server).Count + state.requests.Count;
        if (bots >= MaxBotsForPerson || alliance.IsFull() || bots > 2 && server.Random.Next(10) > 0) return;

        var applicants = FreeBots(server).Where(b => !state.requests.Exists(r => r.player_id.id == b.Id) && IsWelcome(b)).ToList();
        var applicant = applicants.Count > 0 ? applicants[server.Random.Next(applicants.Count)] : ReleaseBot(server, IsWelcome);
        applicant?.Request(cs_request_type.alliance_join, new cs_uint32 { value = alliance.Id });

        bool IsWelcome(Player bot) => bot.Peek.State.player_info.level >= state.info.need_player_level;
    }

    /// <summary>If no bot is free, a plain member leaves a bot-only alliance that can spare him.</summary>
    static Player? ReleaseBot(GameServer server, Func<Player, bool> isWelcome)
    {
        var defector = Membership.PeekAll(server).Select(a => a.State.members)
            .Where(members => members.Count > FirstMembers && members.TrueForAll(m => Bots.IsBot(m.player_id.id)))
            .SelectMany(members => members).Where(m => m.rank == (byte)E_g_alliance_rank.member)
            .Select(m => server.Player(m.player_id.id)).FirstOrDefault(isWelcome);
        defector?.Request(cs_request_type.alliance_leave);
        return defector;
    }

    /// <summary>A president raises the cheapest building, keeping a reserve of a few days' upkeep.</summary>
    [BotsDaily(20, Needs = E_g_function.alliance)]
    static void Build(Player bot)
    {
        if (Membership.Of(bot) is not { } alliance || President(alliance).player_id.id != bot.Id) return;
        long spare = alliance.State.info.funds - 3 * alliance.Upkeep(bot.Server);
        var building = alliance.ModelFor(bot).buildings.Values.Where(b => b.CanUpgrade is client_error.none && b.curLvl!.need_funds <= spare)
            .MinBy(b => b.curLvl!.need_funds);
        if (building is not null) bot.Request(cs_request_type.alliance_building_upgrade, new cs_uint8 { value = (byte)building.type });
    }
}
