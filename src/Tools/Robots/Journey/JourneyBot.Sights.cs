/*
 * Notes passing events that no tap depends on, so that a run can report which of them never showed
 * up. HandleNext calls LookAround at each poll, and that inspects the town, an open talk and a
 * running battle, passing what it finds to See. Each sight is a string built by the same constants
 * and helpers in the list and in the watchers. UnseenSights compares the list with the counts.
 */
using Banners.Engine;

namespace Banners.Tools;

/// <summary>What merely happens before the player's eyes, so that no step of a route would fail without it.</summary>
sealed partial class JourneyBot
{
    /// <summary>
    /// These texts serve as keys as well as descriptions, so the list and the watchers must share
    /// them.
    /// </summary>
    const string Mockery = "an enemy mocks the player", FateCard = "a card in a dialogue", Blow = "a speaker is hit";
    const string LegionText = "a text over a legion", LastWord = "a talk after a step";

    /// <summary>The icon of a healing that goes on.</summary>
    const string Mending = "cxzl";

    /// <summary>The first chapter's opening comes before the bot takes over.</summary>
    static IEnumerable<string> Sights =>
    [
        Mockery, FateCard, Blow, LegionText, LastWord, Icon(Mending),
        .. Tables.g_guide_stage_k.Keys.Select(NewFaces), .. Tables.g_guide_stage_k.Values.Skip(1).Select(row => row.new_stage_CG).Where(name => name != ""),
        .. Enum.GetValues<TalkMoment>().Select(Speech), .. Enum.GetValues<BattleLegion.BattleStateID>().Select(state => Icon($"{state}")),
    ];

    /// <summary>
    /// Keeps the order of the list, so reports of different runs can be compared.
    /// </summary>
    public List<string> UnseenSights => [.. Sights.Where(sight => Count(sight) == 0)];

    static string Speech(TalkMoment moment) => $"a hero speaks ({moment})";

    static string Icon(string state) => $"a legion's state ({state})";

    static string NewFaces(byte chapter) => $"people who come or go in chapter {chapter}";

    void LookAround()
    {
        // Without a current step there is no row to compare the town with, so it isn't watched
        // after the story's end.
        if (Room.inst.Live() is { } town && Player.curGuideState is { } step) WatchTown(town, step);
        if (game.TopWindow is "UI_Talk" && game.World.Scenes.FindAll<UI_Talk>() is [var talk, ..])
        {
            // Zero stands for no talk in the table and must not match.
            if (Tables.g_guide_k.Values.Any(row => row.talk_when_finish != 0 && row.talk_when_finish == talk.talkId)) See(LastWord);
            if (talk.m_LeftAnim.IsEnabled || talk.m_RightAnim.IsEnabled) See(Blow);
            if (talk.Object.GetInChildren<UI_BattleDlgCardActionMgr>() != null) See(FateCard);
        }
        if (game.World.Scenes.FindAll<Battle_Embattle_Hero>().Exists(hero => hero.BubbleCG.Object.IsActiveInHierarchy)) See(Mockery);
        // The pattern also rules out a battlefield whose screen has already been destroyed.
        if (BattleField.inst is { shown.screen: { IsDestroyed: false, hudMgr: var hud } } battle) WatchBattle(battle, hud);
    }

    void WatchTown(Room town, GuideState step)
    {
        // The row names up to three people who appear and three who vanish; zero marks an unused
        // place.
        var row = step.guide;
        ushort[] come = [row.npc_id0_to_create_when_start, row.npc_id1_to_create_when_start, row.npc_id2_to_create_when_start];
        ushort[] go = [row.npc_id0_to_destroy_when_start, row.npc_id1_to_destroy_when_start, row.npc_id2_to_destroy_when_start];
        // Counts only when the change is complete. With 12 to come and 7 to go, 12 must be in town
        // and 7 must not; a row of zeros proves nothing.
        if (come.Concat(go).Any(id => id != 0) && come.All(id => id == 0 || town.isNpcExist(id)) && !go.Any(town.isNpcExist)) See(NewFaces(step.stage));
        // The picture's name is itself the key, as in the list of sights.
        if (UI_GameCG.Inst is { MainContent.IsActive: true }) See(step.stageStat.new_stage_CG);
    }

    void WatchBattle(BattleField battle, BattleHUDMgr hud)
    {
        // Each side has its own speech, and a side that is silent has no moment.
        foreach (bool isOffensive in (bool[])[true, false])
            if (hud.getTalk(isOffensive).moment is { } moment) See(Speech(moment));
        // The type filter also drops legions without a plate.
        foreach (var plate in battle.legions.Select(legion => legion.plate).OfType<BattleHUDLegion>())
        {
            // States share the image that TpyeMap gives them, so one active image can count for
            // several states.
            foreach (var state in Enum.GetValues<BattleLegion.BattleStateID>())
                if (plate.m_Buff.m_BuffImages[(int)BattleHUDLegion_Buff.TpyeMap(state)].Object.IsActive) See(Icon($"{state}"));
            // This icon isn't among the fixed images above and is recognized by its name.
            if (plate.m_Buff.new_buffs.Exists(icon => icon.Object.IsActive && icon.Name == Mending)) See(Icon(Mending));
            if (plate.isShowingText) See(LegionText);
        }
    }
}
