/*
 * Answers the requests of players who look for an alliance, found one, join or leave, and builds
 * the ranking. List, Search and the ranking pages all read from All, which refreshes each
 * alliance's members and sorts by total power. Found and Join first make sure that the player has
 * no alliance yet, then leave the change of membership to Membership. Where approval is needed,
 * Join files an application that AllianceManagement answers later.
 */
namespace Banners.Server;

/// <summary>Finding, founding, joining and leaving alliances.</summary>
static class Alliances
{
    /// <summary>
    /// MaxListed caps the answers to List and Search; MaxRequests caps the applications waiting at
    /// one alliance.
    /// </summary>
    const int MaxListed = 50, MaxRequests = 50;

    [HandlesRequest(cs_request_type.alliance_list)]
    static cs_alliance_list List(Player player) => Summaries(player.Server, _ => true);

    [HandlesRequest(cs_request_type.alliance_name_search)]
    static cs_alliance_list Search(Player player, cs_string text) =>
        Summaries(player.Server, name => name.Contains(text.s.Trim(), StringComparison.OrdinalIgnoreCase));

    /// <summary>
    /// The names are filtered after sorting and before the cap, so a search returns the strongest
    /// 50 that match, not the matches among the strongest 50.
    /// </summary>
    static cs_alliance_list Summaries(GameServer server, Predicate<string> isWanted) => new()
    {
        alliances = [.. All(server).Where(a => isWanted(a.info.name)).Take(MaxListed).Select(a => new cs_alliance_brief
        {
            guid = a.info.guid, name = a.info.name, level = a.info.level, member_num = (byte)a.members.Count,
            member_max = a.info.member_max, members = a.members,
            join_state = a.info.join_state, need_player_level = a.info.need_player_level, declaration = a.info.declaration, power = Power(a),
            active = (uint)Math.Min(a.members.Sum(m => (long)m.active), uint.MaxValue),
        })],
    };

    /// <summary>The strongest first, with their members as they are now.</summary>
    public static IEnumerable<cs_alliance> All(GameServer server)
    {
        var alliances = Membership.Names(server).ByName.Values.Select(id => Membership.Alliance(server, id)).ToList();
        // Comes before the sort because Power adds up the figures held in the members' entries.
        // The guid then settles ties, so alliances of equal power keep the same order from one
        // page request to the next.
        alliances.ForEach(a => Membership.RefreshMembers(server, a));
        return alliances.Select(a => a.State).OrderByDescending(Power).ThenBy(a => a.info.guid);
    }

    /// <summary>
    /// Added up as long and capped, so a huge total stays at the largest uint instead of wrapping
    /// round to a small one.
    /// </summary>
    static uint Power(cs_alliance alliance) => (uint)Math.Min(alliance.members.Sum(m => (long)m.player_id.power), uint.MaxValue);

    [HandlesRequest(cs_request_type.alliance_create, MayRefuse = "the name may be taken")]
    static void Found(Player player, cs_alliance_create order)
    {
        Refusal.If(player.State.player_info.name == "");
        Refusal.If(Membership.Of(player) is { }, cs_error.alliance_already_join);
        Refusal.If(order.name.Trim() == "" || !Roles.IsValidName(order.name)
            || StringUtil.GetCharLength(order.name) > player.Setting(E_g_global_var.alliance_create_name_limit), cs_error.name_illegal);
        // The declaration is checked before the payment, so a text that is too long costs nothing.
        string declaration = AllianceManagement.CheckedText(player, order.declaration, E_g_global_var.alliance_set_manifesto_content_num_limit);
        Refusal.Unless(player.Model().can_create_alliance is PlayerState.CanCreateAlliance.none);
        player.PayWithFallback((E_g_res_type)player.Setting(E_g_global_var.alliance_creat_need_resType),
            player.Setting(E_g_global_var.alliance_creat_need_resValue));
        Membership.Found(player, order.name.Trim()).State.info.declaration = declaration;
    }

    /// <summary>Joins directly, or applies if the alliance requires approval.</summary>
    [HandlesRequest(cs_request_type.alliance_join, MayRefuse = "the alliance may be full or gone")]
    static void Join(Player player, cs_uint32 id)
    {
        Refusal.If(Membership.Of(player) is { }, cs_error.alliance_already_join);
        var alliance = Membership.Alliance(player.Server, id.value);
        var info = alliance.State.info;
        var requests = alliance.State.requests;
        // An alliance without members can't be joined, which also covers one that is gone.
        Refusal.Unless(player.Model().can_join_alliance && player.State.player_info.name != "" && alliance.State.members.Count > 0,
            cs_error.alliance_cannot_join);
        Refusal.If(info.join_state is cs_to_join.cannot_join || player.State.player_info.level < info.need_player_level, cs_error.alliance_cannot_join);
        // With cannot_join refused above, can_join lets the player in at once, and any other state
        // leads to an application.
        if (info.join_state is cs_to_join.can_join)
        {
            AllianceClock.CatchUp(player, alliance);
            Membership.Join(player, alliance, E_g_alliance_rank.member);
            alliance.AddLog(player, E_g_alliance_log_type.join);
            return;
        }
        // One open application per player and alliance. He may still apply to several alliances;
        // Answer drops those left over once he has joined one.
        Refusal.If(requests.Exists(r => r.player_id.id == player.Id), cs_error.alliance_already_req);
        Refusal.If(requests.Count >= MaxRequests, cs_error.alliance_request_limit);
        // The guid is raised before use, so each application gets a new number. Accept and Decline
        // find it by that number.
        requests.Add(new() { guid = ++alliance.LastGuid, player_id = StateChanges.Copy(player.State.player_info), ts = player.Server.Now });
    }

    [HandlesRequest(cs_request_type.alliance_leave)]
    static void Leave(Player player)
    {
        // Fetched before leaving, because afterwards the player has no alliance through which the
        // log could be reached.
        var alliance = Membership.Require(player);
        Membership.Leave(player, alliance);
        alliance.AddLog(player, E_g_alliance_log_type.leave);
    }

    [HandlesRequest(cs_request_type.show_alliance_rank)]
    static cs_rank_alliance_list Ranking(Player player, cs_uint32 own) => Page(player, 1);

    [HandlesRequest(cs_request_type.show_alliance_rank_pape)]
    static cs_rank_alliance_list RankingPage(Player player, cs_uint32_double page) => Page(player, page.value2);

    static cs_rank_alliance_list Page(Player player, uint page)
    {
        int size = player.Setting(E_g_global_var.rank_page_num, 10);
        // Ranks are given over the whole sorted list, starting at 1, before a page is cut out. The
        // player's own alliance therefore shows its true rank even if it lies on another page.
        var rows = All(player.Server).Select((a, i) => new cs_rank_alliance
        {
            alliance_guid = (byte)a.info.guid, name = a.info.name, level = a.info.level, power = Power(a), rank = (ushort)Math.Min(i + 1, ushort.MaxValue),
        }).ToList();
        // Pages count from 1, and 0 is read as 1. With 10 rows a page, page 3 skips 20 and shows
        // ranks 21 to 30. The page number is capped at the number of rows before the cast to int,
        // so a huge one gives an empty list. The own row is found by name, the key under which
        // alliances are registered.
        return new()
        {
            rank_list = [.. rows.Skip((int)Math.Min(Math.Max(page, 1u) - 1, (uint)rows.Count) * size).Take(size)],
            myalliance_list = Membership.Of(player) is { } own ? rows.Find(r => r.name == own.State.info.name)! : new(),
        };
    }
}
