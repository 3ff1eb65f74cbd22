namespace Banners;

/// <summary>The guides to the story, the other battle modes and the player's own pages. Their names are the code names of g_guide_step.</summary>
public partial class UIForceGuide
{
    static StepInfo MainGuideButton => new(ForceGuideRoot.TaskArea, getName_MainGuide());
    static StepInfo StartBattle => InWindow(getName_story_battle_start());

    static StepInfo[] OpenFirstChapter =>
        [new(ForceGuideRoot.WorldMapBtn, getName_MainButton_Button(E_g_function.worldMap)), OnMap(getName_Story_Stage(1))];

    static StepInfo[] OpenMode(E_g_function mode) => [InTown(E_g_function.worldMap), OnMap(getName_MainButton_Button(mode))];

    static StepInfo[] OpenPlayerPage(E_g_function page) => [InTown(E_g_function.player_info), InWindow(getName_MainButton_Button(page))];

    public static List<StepInfo> ClickMainGuide() => [MainGuideButton];

    public static List<StepInfo> Battle_Study() => [MainGuideButton, InWindow(getName_Battle_Study_Open())];

    public static List<StepInfo> GetGuideBox() =>
        Player.storyStageStates[(byte)1]!.normalBattles.Find(b => b.boxRewardId != 0) is not { boxState: RewardBoxState.Open } ? [] :
    [
        Tip("fguide_dialog_0106f_01"), .. OpenFirstChapter, Tip("fguide_dialog_0106f_02"),
        InWindow(getName_GuideBoxBtn()), InWindow(getName_GuideBoxBtnBtn()), Confirm, Close, OnMap(getName_Window_CloseBtn()),
    ];

    public static List<StepInfo> FirstBattleGuide() => [.. OpenFirstChapter, InWindow(getName_Story_Index(1)), StartBattle];

    /// <summary>A player may reach the level for elite battles before he has won the chapter's ordinary ones.</summary>
    public static List<StepInfo> FirstEliteBattleGuide()
    {
        byte first = Player.getStageFirstEliteBattleIndex(1);
        return Player.storyBattleStates[GameMgr.combineIndex(1, first)] is not { isLock: false } ? [] :
            [.. OpenFirstChapter, InWindow(getName_Elite_Battle_Btn()), InWindow(getName_Story_Index(first)), StartBattle];
    }

    public static List<StepInfo> Story_Battle() => [InWindow(getName_Story_Battle()), StartBattle];

    public static List<StepInfo> Guide_3_8_ok() => [Tip("fguide_dialog_Guide_3_8_1"), InWindow(getName_Story_Index(4)), StartBattle];

    public static List<StepInfo> Guide_3_8_error() => [Tip("fguide_dialog_Guide_3_8_3")];

    public static List<StepInfo> EnterArena() => [Tip("fguide_dialog_0403f_01"), .. OpenMode(E_g_function.arena), Tip("fguide_dialog_0403f_02")];

    public static List<StepInfo> EnterTrial() =>
        [Tip("fguide_dialog_1003f_01"), .. OpenMode(E_g_function.trial), InWindow(getName_Trial_OpenBtn(E_g_trial_type.money))];

    public static List<StepInfo> Rob()
    {
        List<StepInfo> steps = [.. OpenMode(E_g_function.rob)];
        if (Player.robState.list_show.Count > 0) steps.Add(InWindow(getName_RobList()));
        bool hasEnergy = Player.energyMgrState.pvpEnergy.energy >= Player.robState.needEnergy;
        if (hasEnergy && Player.robState.CheckFirstTreasurePieceNumIsZero()) steps.AddRange(InWindow(getName_RobPiece()), InWindow(getName_RobChallenger()));
        return steps;
    }

    public static List<StepInfo> FirstMount() => [.. OpenPlayerPage(E_g_function.mount), Tip("fguide_dialog_0700f_01")];

    public static List<StepInfo> FistOpenBattleStudyWindow()
    {
        List<StepInfo> steps = [.. OpenPlayerPage(E_g_function.study)];
        var preferences = World.Current.Storage.Preferences;
        string key = "Battle_Study:" + Player.playerId;
        if (preferences.GetInt(key) != 0) return steps;
        preferences.Set(key, 1);
        return [.. steps, Tip("fguide_dialog_open_battle_study")];
    }

    public static List<StepInfo> Alliance() => Player.allianceState is not null ? [] :
        [InTown(E_g_function.alliance), Tip("fguide_dialog_alliancef_01"), InWindow(getName_AllianceList_JoinAllBtn())];
}
