/*
 * Holds the arguments with which the windows of the game modes are opened; they are fixed by the
 * constructors, except isGuide, which starts as false and can be set afterwards.
 */
namespace Banners;

public sealed class UI_JueZhan_OpenParam(JueZhanState jueZhan) : OpenData
{
    public readonly JueZhanState jueZhan = jueZhan;
}

public sealed class UI_Battle_Study_Data : OpenData
{
    /// <summary>Opened by the tutorial.</summary>
    public bool isGuide;
}

/// <summary>
/// The stage's id and its index are both bytes, so swapping them at a call still compiles; name the
/// arguments when in doubt.
/// </summary>
public sealed class UI_Story_Stage_OpenParam(byte stageId, bool isElite, byte stageIndex) : OpenData
{
    public readonly byte stage_id = stageId;
    public readonly bool isElite = isElite;
    public readonly byte stage_index = stageIndex;
}

public sealed class UI_Story_Battle_Info_OpenParam(StoryBattleState state) : OpenData
{
    public readonly StoryBattleState state = state;
}

public sealed class UI_SmallRank_smallrank(E_g_ranks_type showType) : OpenData
{
    public readonly E_g_ranks_type showType = showType;
}

public sealed class UI_Surprise_SelectionDialog_SelectionDialog(ClimbEvent data) : OpenData
{
    public readonly ClimbEvent data = data;
}

public sealed class UI_WorldBoss_KillBossBox_OpenParam(WorldBoss sta) : OpenData
{
    public readonly WorldBoss sta = sta;
}

/// <summary>Without a type the window begins with its overview.</summary>
public sealed class UI_Trial_trialdata(E_g_trial_type defaultType = 0) : OpenData
{
    /// <summary>
    /// 0 stands for no type, so a reader must check for it before using the value to pick a trial.
    /// </summary>
    public readonly E_g_trial_type defaultType = defaultType;
}
