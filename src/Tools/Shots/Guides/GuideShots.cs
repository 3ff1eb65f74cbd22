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

    [Shot("tutorial-drag")]
    static void Drag(Playtest game) => Lesson(game, 5, 0);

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
