namespace Banners.Tools;

static class StoryBattleShots
{
    [Shot("UI_Story_Battle")]
    static void Chapter(Playtest game) => game.Open("UI_Story_Battle", new UI_Story_Stage_OpenParam(1, false, 0));

    [Shot("UI_Story_Battle-elite")]
    static void EliteChapter(Playtest game) => game.Open("UI_Story_Battle", new UI_Story_Stage_OpenParam(1, true, 0));

    [Shot("UI_Story_Battle_Info")]
    static void Battle(Playtest game)
    {
        Chapter(game);
        game.Tap("<ForceGuide>StoryStageIndex3");
    }

    [Shot("UI_Story_Battle_Info-unwon")]
    static void UnwonBattle(Playtest game) =>
        game.Open("UI_Story_Battle_Info", new UI_Story_Battle_Info_OpenParam(game.Model.storyBattleStates.Values.First(battle => battle!.star == 0)!));

    [Shot("UI_Sweep")]
    static void Sweep(Playtest game)
    {
        Battle(game);
        game.Tap("UI_Story_Battle_Info/SweepMore");
        game.Wait(2);
    }
}
