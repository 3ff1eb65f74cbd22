/*
 * Carries out the officers' requests on their alliance. Each handler fetches the alliance through
 * Membership, which either demands a right of the player's rank or just his membership, then
 * refuses what is not allowed and writes to the alliance's state. Answer serves all replies to
 * applications, SetRank both rank changes, and ChangePresident both ways in which the presidency
 * passes on. Whether an action is allowed against a particular member is asked of the client's
 * model through Target.
 */
using static Banners.E_g_alliance_rank;

namespace Banners.Server;

/// <summary>What officers do: answer applications, promote and expel members, change the notice and the settings.</summary>
static class AllianceManagement
{
    /// <summary>
    /// The number is the application's guid, not the applicant's player id. Alliances.Join counts
    /// these guids up within the alliance, so it picks out at most one application.
    /// </summary>
    [HandlesRequest(cs_request_type.alliance_accept, MayRefuse = "the alliance may be full, or another officer has answered")]
    static void Accept(Player player, cs_uint32 request) => Answer(player, r => r.guid == request.value, true);

    [HandlesRequest(cs_request_type.alliance_decline, MayRefuse = "another officer may have answered")]
    static void Decline(Player player, cs_uint32 request) => Answer(player, r => r.guid == request.value, false);

    [HandlesRequest(cs_request_type.alliance_request_all, MayRefuse = "there may be no request, or no room")]
    static void AnswerAll(Player player, cs_bool accepts) => Answer(player, _ => true, accepts.b);

    /// <summary>Applications for which there is no room stay in the list.</summary>
    static void Answer(Player player, Predicate<cs_alliance_req> isMeant, bool accepts)
    {
        var alliance = Membership.RequireRight(player, rank => rank.add_member);
        // FindAll builds a list of its own, so the loop below can remove applications from the
        // alliance's list while it runs.
        var requests = alliance.State.requests.FindAll(isMeant);
        Refusal.If(requests.Count == 0, cs_error.alliance_req_invalid);
        // Concerns acceptance alone: a full alliance can still decline.
        Refusal.If(accepts && alliance.IsFull(), cs_error.alliance_member_limit);
        // TakeWhile is lazy, so IsFull is asked again before each application, after the previous
        // applicant has joined. With two free places and five open applications from players
        // without an alliance, two join, the third ends the loop, and three stay in the list.
        foreach (var request in requests.TakeWhile(_ => !accepts || !alliance.IsFull()))
        {
            alliance.State.requests.Remove(request);
            var applicant = player.Server.Player(request.player_id.id);
            // He has found an alliance since he applied. His application is already removed, so it
            // vanishes without mail or log entry and takes up no place.
            if (Membership.Of(applicant) is { }) continue;
            AllianceMail.Send(applicant, E_g_mail_type.alliance, accepts ? "alliance_join" : "alliance_decline", argument: alliance.State.info.name);
            if (!accepts) continue;
            Membership.Join(applicant, alliance, member);
            alliance.AddLog(player, E_g_alliance_log_type.consent_join, applicant.State.player_info.name);
        }
    }

    /// <summary>The member with this id, if the client's model allows the player to do that to him.</summary>
    static cs_alliance_mb Target(Player player, AllianceData alliance, cs_uint32 id, Func<AllianceMember, bool> isAllowed)
    {
        // The model only decides whether the action is allowed. What is returned is the entry from
        // the alliance's own state, so SetRank can write the new rank straight to it.
        var target = alliance.Member(id.value);
        Refusal.Unless(isAllowed(alliance.ModelFor(player).findMember(id.value)!), cs_error.alliance_rank_low);
        return target;
    }

    /// <summary>
    /// The new rank is fixed, not one step above the old one: a promotion makes vice_president, a
    /// demotion makes member.
    /// </summary>
    [HandlesRequest(cs_request_type.alliance_upgrade)]
    static void Promote(Player player, cs_uint32 id) => SetRank(player, id, m => m.canUpgrade, vice_president, E_g_alliance_log_type.upgrade);

    [HandlesRequest(cs_request_type.alliance_downgrade)]
    static void Demote(Player player, cs_uint32 id) => SetRank(player, id, m => m.canDowngrade, member, E_g_alliance_log_type.downgrade);

    static void SetRank(Player player, cs_uint32 id, Func<AllianceMember, bool> isAllowed, E_g_alliance_rank rank, E_g_alliance_log_type entry)
    {
        // Two checks follow each other: the player's own rank must carry the right, then Target
        // asks isAllowed about the member he named.
        var alliance = Membership.RequireRight(player, own => own.set_rank);
        var target = Target(player, alliance, id, isAllowed);
        target.rank = (byte)rank;
        alliance.AddLog(player, entry, target.player_id.name);
    }

    [HandlesRequest(cs_request_type.alliance_kick)]
    static void Expel(Player player, cs_uint32 id)
    {
        var alliance = Membership.RequireRight(player, rank => rank.kick_member);
        // Target runs while the arguments are evaluated, so a refusal comes before anything is
        // logged. It also has to come before Leave, since it looks him up among the members.
        alliance.AddLog(player, E_g_alliance_log_type.kick, Target(player, alliance, id, m => m.canKick).player_id.name);
        var expelled = player.Server.Player(id.value);
        Membership.Leave(expelled, alliance);
        AllianceMail.Send(expelled, E_g_mail_type.alliance, "alliance_kick", argument: alliance.State.info.name);
    }

    [HandlesRequest(cs_request_type.alliance_transfer, MayRefuse = "the client lets the president name himself")]
    static void HandOver(Player player, cs_uint32 id)
    {
        var alliance = Membership.Require(player);
        Refusal.Unless(alliance.Member(player).rank == (byte)president, cs_error.alliance_not_chief);
        // Without this check the ranks would end as they began, but the log would show a transfer
        // from the president to himself.
        Refusal.If(id.value == player.Id, cs_error.player_id_invalid);
        ChangePresident(player.Server, alliance, alliance.Member(id.value));
    }

    [HandlesRequest(cs_request_type.alliance_replace_leader, MayRefuse = "the window checks, not the model")]
    static void TakeOver(Player player)
    {
        var alliance = Membership.Require(player);
        Refusal.Unless(alliance.Member(player).rank == (byte)vice_president, cs_error.alliance_rank_not_enough);
        // The model built on the next line judges from the members' entries whether the leader has
        // been away long enough, so they are refreshed first.
        Membership.RefreshMembers(player.Server, alliance);
        Refusal.Unless(alliance.ModelFor(player).IsCanReplaceLeader, cs_error.alliance_leader_offline_not_enough);
        ChangePresident(player.Server, alliance, alliance.Member(player));
    }

    /// <summary>
    /// Keeps the alliance at one president by changing both ranks together. The former president
    /// drops to member, not to vice_president. Callers check beforehand that the change is allowed,
    /// and First throws if no member holds the president's rank.
    /// </summary>
    static void ChangePresident(GameServer server, AllianceData alliance, cs_alliance_mb successor)
    {
        var former = alliance.State.members.First(m => m.rank == (byte)president);
        former.rank = (byte)member;
        successor.rank = (byte)president;
        alliance.AddLog(server, E_g_alliance_log_type.transfer, former.player_id.name, successor.player_id.name);
    }

    [HandlesRequest(cs_request_type.alliance_chg_desc)]
    static void SetNotice(Player player, cs_string_512 notice)
    {
        var info = Membership.RequireRight(player, rank => rank.set_notice).State.info;
        // CheckedText may refuse, and it runs before the assignment, so a notice that is too long
        // leaves both the old text and its time as they were.
        info.announcement = CheckedText(player, notice.s, E_g_global_var.alliance_set_notice_content_num_limit);
        info.desc_ts = player.Server.Now;
    }

    [HandlesRequest(cs_request_type.alliance_can_join, MayRefuse = "the window checks the values, not the model")]
    static void SetJoinConditions(Player player, cs_alliance_join_change change)
    {
        var info = Membership.RequireRight(player, rank => rank.set_state).State.info;
        // An enum value from a request can be any number, hence IsDefined. The level may be at
        // most the number of rows in the level table: with 60 rows, 60 passes and 61 is refused.
        Refusal.Unless(Enum.IsDefined(change.join_state) && change.need_player_level <= player.Server.Tables.g_player_level_k.Count);
        info.join_state = change.join_state;
        info.need_player_level = change.need_player_level;
        info.declaration = CheckedText(player, change.declaration, E_g_global_var.alliance_set_manifesto_content_num_limit);
    }

    /// <summary>Without markup; refused when it is longer than the setting allows.</summary>
    public static string CheckedText(Player player, string text, E_g_global_var limit)
    {
        // The length is measured with the markup still in the text, so tags use up part of the
        // limit although they are removed afterwards. A text of exactly the limit passes.
        Refusal.If(StringUtil.GetCharLength(text) > player.Setting(limit, int.MaxValue), cs_error.alliance_declaration_error);
        return HyperTextUtil.WithoutTags(text);
    }

    [HandlesRequest(cs_request_type.alliance_chg_flag_icon)]
    static void SetFlag(Player player, cs_uint8 id)
    {
        var alliance = Membership.RequireRight(player, rank => rank.set_flag);
        // An unknown flag is refused before anything is paid. The price is then charged to the
        // officer himself, not to the alliance's funds.
        Refusal.Unless(player.Server.Tables.g_alliance_flag_k.TryGetValue(id.value, out var flag));
        player.Pay((E_g_res_type)flag.res_type, flag.res_num);
        alliance.State.info.flag.id = flag.id;
    }
}
