/*
 * Shows the formation screen before a story battle. EnterStoryBattle opens a battle's information
 * and taps its start, after which the shots skip the intro; Tips goes on from Formation and works
 * on the open screen.
 */
namespace Banners.Tools;

static class FormationShots
{
    [Shot("formation")]
    static void Formation(Playtest game)
    {
        EnterStoryBattle(game, chapter: 2, index: 2);
        RivalBattles.SkipIntro(game);
    }

    /// <summary>The enemy's leader mocks the player.</summary>
    [Shot("formation-talk")]
    static void Mockery(Playtest game)
    {
        EnterStoryBattle(game, chapter: 2, index: 4);
        RivalBattles.SkipIntro(game);
    }

    /// <summary>An enemy's tooltip, while one of the player's heroes is being moved.</summary>
    [Shot("formation-tips")]
    static void Tips(Playtest game)
    {
        Formation(game);
        var screen = Battle_Embattle.inst!;
        // The pointer is pressed on one box and moved to another without a release, so the hero is
        // still held when the tooltip appears.
        game.Robot.Press(RivalBattles.PointOn(screen.getBoxInfo(true, 1)!));
        game.Robot.MoveTo(RivalBattles.PointOn(screen.getBoxInfo(true, 14)!));
        game.Wait(0.2);
        // Picks the enemy with most to show: two passive skills and an active one count 3, and
        // beat two passive ones alone. On a tie the first wins.
        screen.m_Tips.init(screen.info.remoteTipsInfo.OfType<SkillTipsInfo>().MaxBy(tip => tip.passivity.Count + (tip.active is null ? 0 : 1))!);
        game.Wait(0.2);
    }

    public static void EnterStoryBattle(Playtest game, byte chapter, byte index)
    {
        // The battle must be in the client's storyBattleStates under the index combined from
        // chapter and number.
        game.Open("UI_Story_Battle_Info", new UI_Story_Battle_Info_OpenParam(game.Model.storyBattleStates[GameMgr.combineIndex(chapter, index)]));
        game.Tap("<ForceGuide>StoryBattleStart");
    }
}
