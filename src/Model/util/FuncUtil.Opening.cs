/*
 * Leads from a feature's id to the window or action that belongs to it. OpenWindowByFunctionType
 * is the way in: it asks the player's state whether the feature is unlocked, explains the lock if
 * it is not, and otherwise runs the entry in OpenActions. Simple entries call Open directly, while
 * others first pass through InAlliance, SendRequest or a method of their own, which may show a
 * message instead of a window. A new feature therefore needs an entry in OpenActions, or opening
 * it only logs an error.
 */
using System.Collections.Frozen;

namespace Banners;

/// <summary>Which window or action belongs to a feature.</summary>
public static partial class FuncUtil
{
    /// <summary>
    /// The table is built once, but its lambdas read the player's state at each call: alliance
    /// opens UI_AllianceList or UI_Alliance depending on whether he is in an alliance at that
    /// moment. Reading the state outside a lambda would fix the choice when the class is
    /// initialised. Entries that pass false to InAlliance, such as alliance_donate, work in debt
    /// too. Overlord and friendinvite fetch their data first, so their windows open only after a
    /// successful request. If a key is listed twice, the later entry silently replaces the earlier
    /// one.
    /// </summary>
    static readonly FrozenDictionary<E_g_function, Action> OpenActions = new Dictionary<E_g_function, Action>
    {
        [E_g_function.card_pack] = () => Open("UI_Generals"),
        [E_g_function.back_pack] = () => Open("UI_BackPack"),
        [E_g_function.talent] = () => Open("UI_Talent"),
        [E_g_function.get_month_card] = TakeMonthCard,
        [E_g_function.trial] = () => Open("UI_Trial"),
        [E_g_function.mall] = () => Open("UI_Mall", new UI_Mall_MallData()),
        [E_g_function.player_info] = () => Open("UI_PlayerRole", new UI_PlayerRole_player()),
        [E_g_function.hero_manual] = () => Open("UI_HeroManual"),
        [E_g_function.alliance_salary] = () => InAlliance("UI_Alliance_Salary"),
        [E_g_function.alliance_active] = () => InAlliance("UI_AllianceActive"),
        [E_g_function.alliance_auction] = () => InAlliance(() => OpenAuction(cs_alliance_boss_auction_type.alliance)),
        [E_g_function.alliance_boss] = () => InAlliance(Mgr.playerState.allianceBossState.inTeam ? "UI_AllianceBossTeam" : "UI_AllianceBoss"),
        [E_g_function.store_alliance] = () => InAlliance(() => OpenStore(E_g_function.store_alliance), false),
        [E_g_function.alliance_weal] = () => InAlliance(() => Open("UI_Alliance"), false),
        [E_g_function.alliance_task] = () => InAlliance("UI_AllianceTask"),
        [E_g_function.alliance_red_packet] = () => InAlliance("UI_AllianceRedPacket"),
        [E_g_function.alliance_wishing] = () => InAlliance("UI_AllianceWishing"),
        [E_g_function.alliance_donate] = () => InAlliance(() => Open("UI_AllianceDonate"), false),
        [E_g_function.alliance_shop] = () => InAlliance("UI_AllianceRedPacket"),
        [E_g_function.alliance_send_packet] = () => InAlliance("UI_AllianceRedPacket", "UI_AllianceRedPacket_handsel"),
        [E_g_function.battle_array] = () => Open("UI_Lineup"),
        [E_g_function.auction] = () => Open("UI_Auction"),
        [E_g_function.pay] = () => Open("UI_Pay"),
        [E_g_function.arena] = () => Open("UI_Arena"),
        [E_g_function.worldBoss] = OpenWorldBoss,
        [E_g_function.activity_bonus] = () => Open("UI_Activity", new UI_Activity_ActivityData(E_g_activity_type.energy)),
        [E_g_function.salary] = () => Open("UI_Activity", new UI_Activity_ActivityData(E_g_activity_type.salary)),
        [E_g_function.player_energy_pve] = () => Open("UI_EnergyBuy", new UI_EnergyBuy_EnergyData(E_g_energy_type.pve)),
        [E_g_function.player_energy_pvp] = () => Open("UI_EnergyBuy", new UI_EnergyBuy_EnergyData(E_g_energy_type.pvp)),
        [E_g_function.friend] = () => Open("UI_Social"),
        [E_g_function.alliance] = () => Open(Mgr.playerState.allianceState is null ? "UI_AllianceList" : "UI_Alliance"),
        [E_g_function.exchange] = () => Open("UI_Exchange"),
        [E_g_function.stronger] = () => Open("UI_Strong"),
        [E_g_function.ranks] = () => Open("UI_Rank"),
        [E_g_function.system_set] = () => Open("UI_SystemSettings"),
        [E_g_function.store_recruit] = () => OpenStore(E_g_function.store_recruit),
        [E_g_function.activity_routine] = () => Open("UI_Routine"),
        [E_g_function.climb] = () => Open("UI_Climb"),
        [E_g_function.worldMap] = () => Mgr.scenes.initWorldMap(),
        [E_g_function.jueZhan] = OpenCampWar,
        [E_g_function.study] = () => Open("UI_Battle_Study", new UI_Battle_Study_Data()),
        [E_g_function.rob] = () => Open("UI_Rob_Treasure"),
        [E_g_function.overlord] = () => SendRequest(Mgr.playerState.getRichPlayerL, () => Open("UI_Overlord")),
        [E_g_function.expedition] = () => Open("UI_Expedition"),
        [E_g_function.sevenDayActivities] = () => Open("UI_SevenDayActivities"),
        [E_g_function.mail] = () => Open("UI_Social", new UI_Social_TabData(UI_Social_TabData.Tab.mails)),
        [E_g_function.firstPay] = () => Open("UI_FirstPay", new UI_FirstPay_firstOpenData()),
        [E_g_function.heroSkillList] = () => Open("UI_HeropassivelySkillFile"),
        [E_g_function.social] = () => OpenGroup(E_g_function.social),
        [E_g_function.achievement] = () => Open("UI_Achievement"),
        [E_g_function.title] = () => Open("UI_Hat"),
        [E_g_function.mount] = () => Open("UI_mount"),
        [E_g_function.worldAuction] = () => OpenAuction(cs_alliance_boss_auction_type.world),
        [E_g_function.all_store] = () => OpenGroup(E_g_function.all_store),
        [E_g_function.store_equip] = () => OpenStore(E_g_function.store_equip),
        [E_g_function.store_juezhan] = () => OpenStore(E_g_function.store_juezhan),
        [E_g_function.store_mystic] = () => OpenStore(E_g_function.store_mystic),
        [E_g_function.open_temp_backpack] = () => Open("UI_Backpack_Temporary"),
        [E_g_function.recycle] = () => Open("UI_GeneralRecycle", new UI_GeneralRecycle_Data()),
        [E_g_function.friendinvite] = () => SendRequest(Mgr.playerState.inviteState.GetInfo, () => Open("UI_FriendInvite")),
        [E_g_function.questionnaire] = OpenQuestionnaire,
        [E_g_function.medicbox] = () => Open("UI_MedicBox"),
        [E_g_function.pvp] = () => Open("UI_RealTimeFight"),
        [E_g_function.currency] = () => Open("UI_Currency"),
        [E_g_function.secondpay] = () => Open("UI_FirstPay", new UI_FirstPay_secondOpenData()),
    }.ToFrozenDictionary();

    /// <summary>
    /// For callers that hold the id as a plain number. The cast does not check that the number is a
    /// member of the enum; an unlocked id without an entry ends in the error log below.
    /// </summary>
    public static void OpenWindowByFunctionType(byte func) => OpenWindowByFunctionType((E_g_function)func);

    /// <summary>
    /// Returns nothing to the caller, whether a window opened, a message was shown or a request is
    /// still under way.
    /// </summary>
    public static void OpenWindowByFunctionType(E_g_function func)
    {
        // The lock is tested before the table, so a locked feature without an entry shows its
        // unlock message and logs no error. Passing true also opens UI_SourceTrace if the feature
        // has a player level among its conditions.
        if (!Mgr.playerState.FuncIsOpen(func)) FunctionIsCloseTip(func, true);
        else if (OpenActions.TryGetValue(func, out var open)) open();
        else Log.Error("该Function的打开逻辑不存在！！！  " + func);
    }

    /// <summary>
    /// Most features need only the window's name; data is for windows that must know what to show,
    /// such as a tab or a kind of energy.
    /// </summary>
    static void Open(string window, OpenData? data = null) => Mgr.ui.open(window, data);

    /// <summary>
    /// The stores share one window, and the feature passed along tells it which store is meant.
    /// </summary>
    static void OpenStore(E_g_function store) => Open("UI_Store", new UI_Store_OpenParam(store));

    /// <summary>
    /// Used by social and all_store, which share this window and differ only in the group passed.
    /// The two directions are flags, combined into one value.
    /// </summary>
    static void OpenGroup(E_g_function group) => Open("UI_GroupMemberButtons",
        new UI_GroupMemberButtons_Data(group, 3, UI_GroupMemberButtons_Data.Direction.Left | UI_GroupMemberButtons_Data.Direction.Top));
}
