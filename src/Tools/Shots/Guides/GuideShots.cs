namespace Banners.Tools;

static class GuideShots
{
    [Shot("guide-speech")]
    static void Speech(Playtest game) => Forced(game, "Skill", 0);

    [Shot("guide-click")]
    static void Click(Playtest game) => Forced(game, "Skill", 1);

    [Shot("guide-explain")]
    static void Explain(Playtest game) => Forced(game, "Skill", 4);

    [Shot("tutorial-line")]
    static void Line(Playtest game) => Lesson(game, 2, 3);

    [Shot("tutorial-point")]
    static void Point(Playtest game) => Lesson(game, 1, 0);

    [Shot("tutorial-drag")]
    static void Drag(Playtest game) => Lesson(game, 5, 0);

    /// <summary>No guide has a drag step at present.</summary>
    [Shot("guide-drag")]
    static void ForcedDrag(Playtest game)
    {
        StartDragGuide(game);
        Follow(game, 0);
    }

    /// <summary>No lesson shows two lines at once at present.</summary>
    [Shot("tutorial-two-lines")]
    static void TwoLines(Playtest game)
    {
        StartTwoLinesTutorial(game);
        Follow(game, 0);
    }

    /// <summary>Nothing opens this tip at present.</summary>
    [Shot("UITips_Guide_Step")]
    static void StepTip(Playtest game) => game.Do(() =>
        game.World.Templates.Get(nameof(UITips_Guide_Step)).Copy(UIWindowMgr.inst!.CustomHideTips, isActive: true)
            .Get<UITips_Guide_Step>()!.OnOpen("fguide_dialog_0108f_01"));

    /// <summary>A guide of one step: a drag from the town's line-up button to its alliance button.</summary>
    public static void StartDragGuide(Playtest game)
    {
        const UIForceGuide.OperateType drag = UIForceGuide.OperateType.ClickAnyWhere + 1;
        var step = new UIForceGuide.StepInfo(UIForceGuide.ForceGuideRoot.MainBtn, UIForceGuide.getName_MainButton_Button(E_g_function.battle_array), drag)
        {
            DragTargetRectName = UIForceGuide.getName_MainButton_Button(E_g_function.alliance),
        };
        game.Find<UIForceGuide>().startProcessSteps([step]);
    }

    /// <summary>A tutorial of one step in the second lesson: a straight line to the enemy's front slot, and one with a corner to the slot behind it.</summary>
    public static void StartTwoLinesTutorial(Playtest game)
    {
        EnterLesson(game, 2);
        var screen = Battle_Embattle.inst!;
        var step = new BattleGuideMgr.StepInfo(BattleGuideMgr.StepType.Line_And_TurnLine,
            screen.getEmbattleHeroBox(true, 12), screen.getEmbattleHeroBox(false, 2))
        {
            tarValue2 = screen.getEmbattleHeroBox(true, 3),
            tarValue3 = screen.getEmbattleHeroBox(false, 7),
        };
        BattleMgr.inst!.battleGuideMgr.startGuideBattle([step]);
    }

    static void Forced(Playtest game, string guide, int steps)
    {
        game.StartGuide(guide);
        Follow(game, steps);
    }

    static void Lesson(Playtest game, ushort lesson, int steps)
    {
        EnterLesson(game, lesson);
        Follow(game, steps);
    }

    /// <summary>Ends when the lesson's tutorial has begun.</summary>
    public static void EnterLesson(Playtest game, ushort lesson)
    {
        game.Do(() =>
            GameMgr.inst.initBattle(new EmbattleInfo { type = E_g_battle_type.study, map = GameMgr.inst.g_battle_study_k[lesson].map, battleId = lesson }));
        game.Robot.WaitUntil(() => !game.Robot.TryTap("Intro/Skip") && game.Guide != null, "tutorial");
    }

    static void Follow(Playtest game, int steps)
    {
        for (int i = 0; game.WaitForGuideStep() && i < steps; i++) game.DoGuideStep();
        game.Wait(1.2);
    }
}
