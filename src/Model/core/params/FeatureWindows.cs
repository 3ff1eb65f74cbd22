namespace Banners;

/// <summary>
/// The parameters of the windows that a feature opens. A window's own class UI_X.Data is UI_X_Data here, so that
/// models and windows can open it without knowing it.
/// </summary>
public sealed class UI_Mall_MallData : OpenData
{
    public E_g_mall_type firstToShow = E_g_mall_type.diamond_real;
}

public sealed class UI_Store_OpenParam(E_g_function type) : OpenData
{
    public readonly E_g_function type_ = type;

    public UI_Store_OpenParam() : this(E_g_function.store_equip) { }
}

/// <summary>The payments, or the page about the rank that they bring.</summary>
public sealed class UI_Pay_Data : OpenData
{
    public bool isShowPay = true;
}

/// <summary>Without another player the window shows the player himself.</summary>
public sealed class UI_PlayerRole_player(cs_player_show? otherPlayerInfo = null) : OpenData
{
    public readonly cs_player_show? _otherPlayerInfo = otherPlayerInfo;

    public UI_PlayerRole_player() : this(null) { }
}

/// <summary>A line-up to look at: another player's.</summary>
public sealed class UI_Lineup_Data(List<cs_hero_full_info> heros) : OpenData
{
    public readonly List<cs_hero_full_info> heros = heros;
}

public sealed class UI_AllianceAuction_Data(cs_alliance_boss_auction_type type) : OpenData
{
    public readonly cs_alliance_boss_auction_type t = type;
}

public sealed class UI_Activity_ActivityData(E_g_activity_type type) : OpenData
{
    public readonly E_g_activity_type type = type;
}

public sealed class UI_EnergyBuy_EnergyData(E_g_energy_type type) : OpenData
{
    public readonly E_g_energy_type Type = type;
}

public sealed class UI_JueZhan_OpenParam(JueZhanState jueZhan) : OpenData
{
    public readonly JueZhanState jueZhan = jueZhan;
}

public sealed class UI_Battle_Study_Data : OpenData
{
    /// <summary>Opened by the tutorial.</summary>
    public bool isGuide;
}

public sealed class UI_Social_TabData(UI_Social_TabData.Tab type) : OpenData
{
    public enum Tab { recent, follows, shields, mails }

    public readonly Tab TabType = type;
}

/// <summary>The rewards for the first and the second payment.</summary>
public sealed class UI_FirstPay_firstOpenData : OpenData;

public sealed class UI_FirstPay_secondOpenData : OpenData;

public sealed class UI_GeneralRecycle_Data(UI_GeneralRecycle_Data.Tab defaultTab) : OpenData
{
    public enum Tab { Equip = 1, EquipPiece = 2, Hero = 3, HeroPiece = 4, Treasure = 5 }

    public readonly Tab DefaultTab = defaultTab;

    public UI_GeneralRecycle_Data() : this(Tab.Equip) { }
}

/// <summary>The buttons of a group of features, in rows of so many.</summary>
public sealed class UI_GroupMemberButtons_Data(E_g_function funType, int columns, UI_GroupMemberButtons_Data.Direction extendDir) : OpenData
{
    [Flags]
    public enum Direction { Left = 2, Top = 4, Right = 8, Bottom = 16 }

    public readonly E_g_function FunType = funType;
    public readonly int ConstraintNum = columns;
    public readonly Direction ExtendDir = extendDir;
}

/// <summary>Where something can be got.</summary>
public sealed class UI_SourceTrace_Data(E_g_trace_type traceType, params object[] arguments) : OpenData
{
    public readonly E_g_trace_type TraceType = traceType;
    public readonly object[] Arguments = arguments;
}

public sealed class UI_Story_Stage_OpenParam(byte stageId, bool isElite, byte stageIndex) : OpenData
{
    public readonly byte stage_id = stageId;
    public readonly bool isElite = isElite;
    public readonly byte stage_index = stageIndex;
}

/// <summary>The tips of one thing that lies in a cell.</summary>
public sealed class UITips_Item_Data(E_g_reward_type type, ushort id, bool showTrace = false, byte needVip = 0) : OpenData
{
    public readonly E_g_reward_type Type = type;
    public readonly ushort Value = id;

    /// <summary>Offer a way to where it can be got.</summary>
    public readonly bool ShowTrace = showTrace;
    public readonly byte NeedVip = needVip;
}

public sealed class UI_Story_Battle_Info_OpenParam(StoryBattleState state) : OpenData
{
    public readonly StoryBattleState state = state;
}

/// <summary>Without a type the window begins with its overview.</summary>
public sealed class UI_Trial_trialdata(E_g_trial_type defaultType = 0) : OpenData
{
    public readonly E_g_trial_type defaultType = defaultType;
}

public sealed class UI_DrawCard_OpenParam(bool isDiamondReal) : OpenData
{
    public readonly bool isDiamondReal = isDiamondReal;
}

public sealed class UI_NPCNotice_OpenParam(ushort npcId) : OpenData
{
    public readonly ushort npcId = npcId;
}

public enum Generals_Tab { HeroList = 0, HeroPieces = 1 }

public sealed class UI_Generals_Data(Generals_Tab tab) : OpenData
{
    public readonly Generals_Tab Tab = tab;
}

/// <summary>A hero's great entrance; the callback comes when it is over.</summary>
public sealed class UI_HeroShow_Data(ushort heroId, Action? callback = null) : OpenData
{
    public readonly ushort heroId = heroId;
    public readonly Action? callback = callback;
}
