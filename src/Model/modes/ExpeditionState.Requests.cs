/*
 * Checks each expedition action on the client before its request is sent: the can... members name
 * the first obstacle found, and a request goes out only on OK. They read getIndex, isFinish and
 * resetTimer, which the update methods of this class change; the reply handlers here leave them
 * alone. The random helpers supply a name and portrait for rivals that come without them.
 */
namespace Banners;

/// <summary>Fighting a level, opening chests, starting over.</summary>
public sealed partial class ExpeditionState
{
    /// <summary>The names are parts of text keys. NotOpen: a chest must be claimed first.</summary>
    public enum E_CanStart { OK, NotEnoughHp, NotOpen, IsFinish, invalidBattleArray, FunctionNotOpen, NotEnoughHeroLevel }

    public enum E_CanGetRwd { OK, NotHaveRewards }

    public enum E_CanReset { OK, NotEnoughTimes, FunctionNotOpen, NotPassedEasy }

    public enum E_CanDiffDown { OK, CanNotUse }

    const byte FamilyName = 1, GivenName = 2;

    public E_CanDiffDown canDiffDown => type is E_g_expedition_battle_type.hard ? E_CanDiffDown.OK : E_CanDiffDown.CanNotUse;

    public E_CanStart canStart(cs_ba ba)
    {
        if (!ps_.ValidBA(ba)) return E_CanStart.invalidBattleArray;
        // Empty slots hold 0 and are skipped. Level comes before health, so a hero who fails both
        // gives NotEnoughHeroLevel, as does a guid that is not among the player's heroes.
        foreach (ulong guid in ba.heros.Where(guid => guid != 0))
        {
            if (!HasNeededLevel(guid)) return E_CanStart.NotEnoughHeroLevel;
            if (IsDead(guid)) return E_CanStart.NotEnoughHp;
        }

        // The unclaimed chest is tested before isFinish, so after the last level the player is
        // first told to claim it.
        return getIndex != 0 ? E_CanStart.NotOpen
            : isFinish ? E_CanStart.IsFinish
            : !ps_.FuncIsOpen(E_g_function.expedition) ? E_CanStart.FunctionNotOpen
            : E_CanStart.OK;
    }

    /// <param name="showTips">Called when nothing was sent.</param>
    /// <param name="cb">Called only with a server's error.</param>
    public void start(cs_ba ba, Action<cs_battle_result>? result, Action<E_CanStart> showTips, Action<cs_error> cb)
    {
        if (canStart(ba) is not E_CanStart.OK and var reason) showTips(reason);
        else BattleStart.Request<cs_battle_field_info>(cs_request_type.expedition_battle_start, ba, NameRival, cb, result);
    }

    /// <summary>
    /// The final chest needs a finished run and can be claimed once in it; a level's chest needs
    /// only a getIndex other than 0.
    /// </summary>
    public E_CanGetRwd canGetRwd(bool isFinal) => (isFinal ? isFinish && !isGetFinal : getIndex != 0) ? E_CanGetRwd.OK : E_CanGetRwd.NotHaveRewards;

    public void getRwd(bool isFinal, Action<cs_rewards?> cb) => GameMgr.inst.netRequestIf(canGetRwd(isFinal) is E_CanGetRwd.OK,
        cs_request_type.expedition_get_rwd, new cs_expedition_get_info { is_final = (byte)(isFinal ? 1 : 0) }, (cs_rewards? rewards) =>
        {
            // updateGet raises no event when it marks a chest as claimed, so listeners are told
            // here, after cb and whatever the rewards are.
            cb(rewards);
            eventUpdateInfo();
        });

    public E_CanReset canReset(E_g_expedition_battle_type resetType) =>
        !resetTimer.isTimeout ? E_CanReset.NotEnoughTimes
        : !ps_.FuncIsOpen(E_g_function.expedition) ? E_CanReset.FunctionNotOpen
        : resetType is E_g_expedition_battle_type.hard && !isPassedEasy ? E_CanReset.NotPassedEasy
        : E_CanReset.OK;

    public void reset(E_g_expedition_battle_type resetType, Action<bool> cb) => GameMgr.inst.netRequestIf(canReset(resetType) is E_CanReset.OK,
        cs_request_type.expedition_reset, new cs_uint8 { value = (byte)resetType }, (bool isOk) =>
        {
            // With the saved line-up emptied, GetLocalLegionsGuid builds a fresh one from the
            // attacking line-up. This comes before cb, so cb already sees the new one.
            if (isOk) IPreferences.Current.Set(LineUpKey, "");
            cb(isOk);
        });

    /// <summary>Nothing calls it.</summary>
    public void diffDown(Action<bool> cb) => GameMgr.inst.netRequestIf(canDiffDown is E_CanDiffDown.OK, cs_request_type.expedition_diff_down, null, cb);

    /// <summary>An NPC rival has no name or portrait, so they are generated here.</summary>
    static cs_battle_field_info NameRival(cs_battle_field_info setup)
    {
        // The gender is drawn for the name alone; the portrait is picked without regard to it.
        var rival = setup.def_player;
        if (rival.name == "") rival.name = randomName(randomGender());
        if (rival.icon == "") rival.icon = randomIcon();
        return setup;
    }

    public static byte randomGender() => (byte)Client.Current.Random.Next(2);

    public static string randomIcon() => AnyOf(GameMgr.inst.g_role_info_k.Values.Select(role => role.player_icon));

    public static string randomName(byte gender)
    {
        var names = GameMgr.inst.g_player_name_k.Values;
        // The gender test reads as (n.gender == 0) == (gender == 0): it asks only whether both are
        // 0 or both are not, so a row with 2 matches an argument of 1.
        return AnyOf(names.Where(n => n.type == FamilyName).Select(n => Localization.findLocText(n.name)))
            + AnyOf(names.Where(n => n.type == GivenName && n.gender == 0 == (gender == 0)).Select(n => Localization.findLocText(n.name)));
    }

    /// <summary>
    /// Next excludes its upper bound, so the index stays in range; an empty list gives "".
    /// </summary>
    static string AnyOf(IEnumerable<string> texts) => texts.ToList() is { Count: > 0 } all ? all[Client.Current.Random.Next(all.Count)] : "";
}
