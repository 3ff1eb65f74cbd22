/*
 * Holds the player's boss team and the boss's side of the battle, and guards what he may ask of
 * the server. Pushed records come in through updateTeam, updateRemoteInfo and updateTeamLeave,
 * which store the state first and then raise their event. The can methods test that local state in
 * a fixed order and return the first reason that applies. Most actions hand this result to Send,
 * while teamList and battleStart branch themselves because their answers carry data. No action
 * changes the team here; that waits for the next pushed record.
 */
using static Banners.cs_request_type;

namespace Banners;

/// <summary>
/// The player's boss team and what he can do in it. Each action has a callback for the reason of a refusal and one for the
/// server's answer, and calls exactly one of them. The names of the reasons are parts of text keys.
/// </summary>
public sealed class AllianceBossState(PlayerState ps, cs_alliance_boss_team s)
{
    public enum E_CanTeamList { OK, AlreadyInTeam, NotEnoughTimes, NotEnoughPlayerLevel, NotEnoughFunds }
    /// <summary>
    /// The first five names must keep the order of E_CanTeamList, because canTeamCreate casts one
    /// to the other by number: NotEnoughTimes is 2 in both. A reason that exists only here belongs
    /// at the end.
    /// </summary>
    public enum E_CanTeamCreate { OK, AlreadyInTeam, NotEnoughTimes, NotEnoughPlayerLevel, NotEnoughFunds, NotEnoughReward }
    public enum E_CanTeamJoin { OK, AlreadyInTeam, NotEnoughTimes, NotEnoughFunds }
    public enum E_CanTeamEscape { OK, NotInTeam, WasFinal }
    public enum E_CanTeamKick { OK, NotCaptain, NotExist, NotInTeam }
    public enum E_CanTeamConvene { OK, NotCaptain, AlreadyMax, NotInTeam }
    public enum E_CanTeamBattleStart { OK, NotCaptain, NotFull, NotInTeam, NotReady, NotEnoughFunds }
    public enum E_CanBattleStart { OK, InvalidBattleArray, NotInTeam, NoRemotePlayerInfo }
    /// <summary>
    /// Here ok is 2, while OK is 0 in the other enums. Send is therefore told which value passes
    /// and does not assume zero.
    /// </summary>
    public enum E_CanReady { noTeam, stateError, ok }

    /// <summary>
    /// The events carry no argument, so listeners read the new state from this object. The empty
    /// delegates let them be raised without a null check.
    /// </summary>
    public Action eventUpdateTeam = delegate { };
    public Action eventUpdateRemoteInfo = delegate { };
    public Action eventUpdateTeamLeave = delegate { };

    /// <summary>
    /// A team id of 0 in the login record means that the player has no team. Later on,
    /// updateTeamLeave is what sets this back to null.
    /// </summary>
    public AllianceBossTeam? team { get; private set; } = s.team_id == 0 ? null : new(ps, s);
    public bool inTeam => team is not null;

    /// <summary>The boss's side as it was last pushed; it outlasts the team.</summary>
    [Transient("pushed when the battle begins")]
    public cs_battle_player_info? remotePlayerInfo { get; private set; }

    /// <summary>
    /// The member count is tested because captainPlayerId is 0 for an empty team, and that 0 must
    /// not be compared with a player's id.
    /// </summary>
    public bool isCaptain => team is { members.Count: > 0 } && team.captainPlayerId == ps.playerId;

    /// <summary>The captain has no ready mark: he starts the battle instead.</summary>
    public bool isAllReady => team is null || team.members.Skip(1).All(m => m.is_ready != 0);

    /// <summary>The battle has begun, and the player has not yet set out with his line-up.</summary>
    public bool isAwaited => remotePlayerInfo is not null && team is { status: cs_alliance_boss_team_status.battle }
        && team.members.Find(m => m.player_id == ps.playerId) is { is_read: 0 } own && AllianceBossTeam.inBattle(own);

    public uint maxTimesDaily => (uint)TableUtil.GetGlobalVarInt(E_g_global_var.alliance_boss_max_challenge);
    public uint maxReward => (uint)TableUtil.GetGlobalVarInt(E_g_global_var.alliance_boss_max_reward);
    public uint currentTimesDaily => ps.AllianceDailyBossTimes;
    /// <summary>
    /// A maximum of 0 means no limit. With a maximum of 3, a count of 2 still passes and a count of
    /// 3 does not.
    /// </summary>
    public bool isbattle => maxTimesDaily == 0 || currentTimesDaily < maxTimesDaily;
    public bool isReward => maxReward == 0 || currentTimesDaily < maxReward;
    public byte startBattleNeedMemberCnt => (byte)TableUtil.GetGlobalVarInt(E_g_global_var.alliance_boss_start_need_member_cnt);

    /// <summary>
    /// A known team is updated in place, so whoever holds the AllianceBossTeam object sees the new
    /// members and status. A new object is made only when there was no team.
    /// </summary>
    public void updateTeam(cs_alliance_boss_team record)
    {
        if (team is null) team = new(ps, record);
        else team.update(record);
        eventUpdateTeam();
    }

    public void updateRemoteInfo(cs_battle_player_info info)
    {
        remotePlayerInfo = info;
        eventUpdateRemoteInfo();
    }

    /// <summary>
    /// The team is cleared before the event, so listeners already find inTeam false. The boss's
    /// side is left as it is.
    /// </summary>
    public void updateTeamLeave()
    {
        team = null;
        eventUpdateTeamLeave();
    }

    /// <summary>
    /// The order decides which reason the player sees when several apply. A type without a row in
    /// the boss table is reported as NotEnoughPlayerLevel, and its required level is read only once
    /// the row is found.
    /// </summary>
    public E_CanTeamList canTeamList(byte type) =>
        inTeam ? E_CanTeamList.AlreadyInTeam
        : !isbattle ? E_CanTeamList.NotEnoughTimes
        : !GameMgr.inst.g_alliance_boss_type_k.TryGetValue(type, out var boss) || !ps.isEnoughPlayerLevel(boss.need_player_level)
            ? E_CanTeamList.NotEnoughPlayerLevel
        : !ps.isAllianceSolvent ? E_CanTeamList.NotEnoughFunds
        : E_CanTeamList.OK;

    /// <summary>The reasons of <see cref="canTeamList"/> have the same values here.</summary>
    public E_CanTeamCreate canTeamCreate(byte type) =>
        canTeamList(type) is not E_CanTeamList.OK and var reason ? (E_CanTeamCreate)reason
        : maxReward <= currentTimesDaily ? E_CanTeamCreate.NotEnoughReward
        : E_CanTeamCreate.OK;

    /// <summary>
    /// Looks only at the player's own state, so the result is the same for every teamId.
    /// </summary>
    public E_CanTeamJoin canTeamJoin(uint teamId) =>
        inTeam ? E_CanTeamJoin.AlreadyInTeam
        : !isbattle ? E_CanTeamJoin.NotEnoughTimes
        : !ps.isAllianceSolvent ? E_CanTeamJoin.NotEnoughFunds
        : E_CanTeamJoin.OK;

    public E_CanTeamEscape canTeamEscape() => E_CanTeamEscape.OK; // Nothing calls it.

    /// <summary>
    /// The null test comes first because isCaptain is false without a team as well, and the player
    /// would get the wrong reason.
    /// </summary>
    public E_CanTeamKick canTeamKick(uint targetPlayerId) =>
        team is null ? E_CanTeamKick.NotInTeam
        : !isCaptain ? E_CanTeamKick.NotCaptain
        : !team.Exist(targetPlayerId) ? E_CanTeamKick.NotExist
        : E_CanTeamKick.OK;

    public E_CanTeamConvene canTeamConvene() =>
        team is null ? E_CanTeamConvene.NotInTeam
        : !isCaptain ? E_CanTeamConvene.NotCaptain
        : team.members.Count == AllianceBossTeam.MaxMembers ? E_CanTeamConvene.AlreadyMax
        : E_CanTeamConvene.OK;

    /// <summary>
    /// The head count comes before the ready marks: isAllReady skips the captain, so it is true for
    /// a captain on his own. With 3 members needed, a team of 2 gets NotFull even if both are
    /// ready.
    /// </summary>
    public E_CanTeamBattleStart canTeamBattleStart() =>
        team is null ? E_CanTeamBattleStart.NotInTeam
        : !isCaptain ? E_CanTeamBattleStart.NotCaptain
        : team.members.Count < startBattleNeedMemberCnt ? E_CanTeamBattleStart.NotFull
        : !isAllReady ? E_CanTeamBattleStart.NotReady
        : !ps.isAllianceSolvent ? E_CanTeamBattleStart.NotEnoughFunds
        : E_CanTeamBattleStart.OK;

    /// <summary>
    /// The team is tested apart from the boss's side, since that information can remain from a team
    /// the player has left.
    /// </summary>
    public E_CanBattleStart canBattleStart(cs_ba ba) =>
        team is null ? E_CanBattleStart.NotInTeam
        : remotePlayerInfo is null ? E_CanBattleStart.NoRemotePlayerInfo
        : !ps.ValidBA(ba) ? E_CanBattleStart.InvalidBattleArray
        : E_CanBattleStart.OK;

    public E_CanReady canReady() =>
        team is null ? E_CanReady.noTeam : team.status is cs_alliance_boss_team_status.battle ? E_CanReady.stateError : E_CanReady.ok;

    /// <summary>
    /// Does by hand what Send does for the others, because Send passes on only an error code and
    /// here the list must reach the caller. A null list counts as failure and goes to cr with the
    /// error.
    /// </summary>
    public void teamList(byte type, Action<E_CanTeamList> ctl, Action<cs_error> cr, Action<cs_alliance_boss_team_list> cb)
    {
        if (canTeamList(type) is not E_CanTeamList.OK and var reason) ctl(reason);
        else GameMgr.inst.netRequest<cs_alliance_boss_team_list>(alliance_boss_team_list, new cs_uint8 { value = type }, (error, list) =>
        {
            if (list is null) cr(error);
            else cb(list);
        });
    }

    public void teamCreate(byte type, Action<E_CanTeamCreate> ct, Action<cs_error> cb) =>
        Send(canTeamCreate(type), E_CanTeamCreate.OK, ct, alliance_boss_team_create, new cs_uint8 { value = type }, cb);

    public void teamJoin(uint teamId, Action<E_CanTeamJoin> r, Action<cs_error> cb) =>
        Send(canTeamJoin(teamId), E_CanTeamJoin.OK, r, alliance_boss_team_join, new cs_uint32 { value = teamId }, cb);

    /// <summary>Leaves the team, or confirms its result.</summary>
    public void teamEscape(Action<bool> cb) => GameMgr.inst.netRequest(alliance_boss_team_escape, null, cb);

    public void teamKick(uint targetPlayerId, Action<E_CanTeamKick> r, Action<cs_error> cb) =>
        Send(canTeamKick(targetPlayerId), E_CanTeamKick.OK, r, alliance_boss_team_kick, new cs_alliance_boss_team_kick { player_id = targetPlayerId }, cb);

    /// <summary>Calls for members in the alliance's chat.</summary>
    public void teamConvene(Action<E_CanTeamConvene> r, Action<cs_error> cb) =>
        Send(canTeamConvene(), E_CanTeamConvene.OK, r, alliance_boss_team_convene, null, cb);

    /// <summary>
    /// Starts the battle for the whole team; each member then enters his own fight through
    /// battleStart.
    /// </summary>
    public void teamBattleStart(Action<E_CanTeamBattleStart> r, Action<cs_error> cb) =>
        Send(canTeamBattleStart(), E_CanTeamBattleStart.OK, r, alliance_boss_team_start, null, cb);

    /// <summary>
    /// The byte is sent as given. In isAllReady any value other than 0 counts as ready.
    /// </summary>
    public void ready(Action<E_CanReady> cb1, Action<cs_error> cb2, byte isreaby) =>
        Send(canReady(), E_CanReady.ok, cb1, alliance_boss_team_ready, new cs_uint8 { value = isreaby }, cb2);

    /// <summary>The player's own battle. On success no callback is called: the battle begins.</summary>
    public void battleStart(cs_ba ba, Action<cs_battle_result>? result, Action<E_CanBattleStart> showTips, Action<cs_error> cb)
    {
        if (canBattleStart(ba) is not E_CanBattleStart.OK and var reason) showTips(reason);
        else GameMgr.inst.netRequest<cs_battle_field_info>(alliance_boss_battle_start, ba, (error, setup) =>
        {
            // Only a missing setup reaches cb. Otherwise the setup goes to the launcher together
            // with result, which is not called here.
            if (setup is null) cb(error);
            else Client.Current.Find<IBattleLauncher>()?.InitializeRunTimeBattle(setup, result);
        });
    }

    /// <summary>
    /// The check has been evaluated by the caller, so this only chooses between the request and the
    /// refusal. Equals is used because the == operator is not available for a type parameter that
    /// is only known to be an Enum.
    /// </summary>
    static void Send<T>(T check, T passed, Action<T> refused, cs_request_type type, IRecord? param, Action<cs_error> cb) where T : Enum
    {
        if (check.Equals(passed)) GameMgr.inst.netRequest(type, param, cb);
        else refused(check);
    }
}
