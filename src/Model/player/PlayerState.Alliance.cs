/*
 * Centres on allianceState: allianceInit sets it, allianceDestroy clears it, and the checks read
 * it to learn whether the player is a member. Founding and joining are checked on the client first
 * and sent to the server only if nothing speaks against them. Their replies just report a result;
 * the membership itself changes when allianceInit is called. Boss messages are forwarded to
 * allianceBossState.
 */
namespace Banners;

/// <summary>The player's alliance, and how he founds, finds and joins one.</summary>
public sealed partial class PlayerState
{
    /// <summary>
    /// The value none means that nothing prevents founding an alliance, so it is the one that lets
    /// the request go out.
    /// </summary>
    public enum CanCreateAlliance { alreadyJoinAlliance, allianceNotUnlock, notEnoughResource, none, nameConntEmpty, nameError, serverOK, serverError }

    public enum CanJoinAlliance
    {
        notEnoughLevel, allianceCannotJoin, serverOK, allianceRequestLimit, allianceAlreadyReq, alliance_already_req, alliance_cannot_join, serverError,
    }

    public Action<AllianceState> eventAllianceInit = delegate { };
    public Action eventAllianceDestroy = delegate { };

    /// <summary>Set when the player leaves voluntarily, to choose the right message.</summary>
    [Transient("set by the client")]
    public bool isHisLeave;

    /// <summary>Null while the player belongs to no alliance.</summary>
    public AllianceState? allianceState { get; private set; }
    public AllianceMemberData allianceMemberData { get; }
    public AllianceBossState allianceBossState { get; }
    public AllianceBossAuctionState allianceBossAuctionState { get; }

    [Transient("comes with the reply to a wish; there is no push for it")]
    public ServerTimer wishingTimer { get; }

    /// <summary>The player is in an alliance whose funds are not negative. Most alliance features require this.</summary>
    public bool isAllianceSolvent => allianceState is { notEnoughFunds: false };

    public void allianceInit(cs_alliance s)
    {
        // Cleared on entry, so that an earlier voluntary departure does not decide the message
        // shown when this membership ends.
        isHisLeave = false;
        // Each call builds a new object, so code that kept the previous AllianceState must take
        // the new one from the event.
        allianceState = new AllianceState(this, s);
        eventAllianceInit(allianceState);
    }

    public void allianceDestroy(cs_timer s)
    {
        // Needs the old alliance's member data, so it has to run before the state is cleared.
        // Without an alliance this step is skipped, but the channel is still left and the event
        // still raised.
        allianceState?.mine.DismissTaskTalkNpc();
        allianceState = null;
        SocialState.LeaveUnionChannel();
        eventAllianceDestroy();
    }

    public void allianceBossTeamUpdate(cs_alliance_boss_team s) => allianceBossState.updateTeam(s);

    public void allianceBossUpdateRemoteInfo(cs_battle_player_info s) => allianceBossState.updateRemoteInfo(s);

    public void allianceBossUpdateTeamLeave() => allianceBossState.updateTeamLeave();

    /// <summary>
    /// The callback gets a null list when the reply brought none, which is different from an empty
    /// list.
    /// </summary>
    public void queryAllianceList(Action<cs_error, AllianceList?> cb) =>
        mgr_.netRequest<cs_alliance_list>(cs_request_type.alliance_list, null, (error, list) => cb(error, ToList(list)));

    /// <summary>
    /// A null or empty name fails the condition given to netRequestIf. The request object is built
    /// before that condition is applied, hence the fallback for null.
    /// </summary>
    public void searchAllianceByName(Action<bool, AllianceList?> cb, string? str) =>
        mgr_.netRequestIf<cs_alliance_list>(!string.IsNullOrEmpty(str), cs_request_type.alliance_name_search, new cs_string { s = str ?? "" },
            (error, list) => cb(error is cs_error.ok, ToList(list)));

    static AllianceList? ToList(cs_alliance_list? list) => list is null ? null : new AllianceList(list);

    public CanCreateAlliance can_create_alliance
    {
        get
        {
            // The first obstacle found is the one reported: membership, then the locked feature,
            // then the price.
            if (allianceState is not null) return CanCreateAlliance.alreadyJoinAlliance;
            if (!FuncIsOpen(E_g_function.alliance)) return CanCreateAlliance.allianceNotUnlock;
            // Both the currency and the amount come from global variables, so neither is fixed in
            // code.
            var type = (E_g_res_type)TableUtil.GetGlobalVarInt(E_g_global_var.alliance_creat_need_resType);
            uint price = (uint)TableUtil.GetGlobalVarInt(E_g_global_var.alliance_creat_need_resValue);
            return isEnoughResource(type, price, true) ? CanCreateAlliance.none : CanCreateAlliance.notEnoughResource;
        }
    }

    /// <summary>Client-side refusals go to cb and the server's response goes to error; exactly one is called.</summary>
    public void createAlliance(string name, string declaration, Action<CanCreateAlliance> cb, Action<cs_error> error)
    {
        // Names are checked before everything else, and a player without a name gets the same
        // answer as an empty alliance name. The limit is inclusive: with a limit of 8, a name of
        // length 8 passes and one of 9 gives nameError.
        var reason =
            string.IsNullOrEmpty(playerInfo.name) || string.IsNullOrEmpty(name) ? CanCreateAlliance.nameConntEmpty
            : StringUtil.GetCharLength(name) > TableUtil.GetGlobalVarInt(E_g_global_var.alliance_create_name_limit) ? CanCreateAlliance.nameError
            : can_create_alliance;
        if (reason is CanCreateAlliance.none)
            mgr_.netRequest(cs_request_type.alliance_create, new cs_alliance_create { name = name, declaration = declaration }, error);
        else cb(reason);
    }

    /// <summary>
    /// Leaves out the player's own name, which joinAlliance checks in addition.
    /// </summary>
    public bool can_join_alliance => allianceState is null && FuncIsOpen(E_g_function.alliance);

    /// <summary>
    /// A refusal on the client gives allianceCannotJoin, the same value as the server's
    /// alliance_cannot_join, so cb cannot tell the two apart.
    /// </summary>
    public void joinAlliance(uint id, Action<CanJoinAlliance> cb)
    {
        if (can_join_alliance && !string.IsNullOrEmpty(playerInfo.name))
            mgr_.netRequest(cs_request_type.alliance_join, new cs_uint32 { value = id }, (cs_error error) => cb(JoinResult(error)));
        else cb(CanJoinAlliance.allianceCannotJoin);
    }

    /// <summary>
    /// Errors without a case of their own become serverError.
    /// </summary>
    static CanJoinAlliance JoinResult(cs_error error) => error switch
    {
        cs_error.ok => CanJoinAlliance.serverOK,
        cs_error.alliance_request_limit => CanJoinAlliance.allianceRequestLimit,
        cs_error.alliance_already_req => CanJoinAlliance.allianceAlreadyReq,
        cs_error.alliance_cannot_join => CanJoinAlliance.allianceCannotJoin,
        _ => CanJoinAlliance.serverError,
    };
}
