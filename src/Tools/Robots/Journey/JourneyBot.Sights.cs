namespace Banners.Tools;

/// <summary>What merely happens before the player's eyes, so that no step of a route would fail without it.</summary>
sealed partial class JourneyBot
{
    const string Mockery = "an enemy mocks the player", FateCard = "a card in a dialogue", Blow = "a speaker is hit", LegionText = "a text over a legion";

    /// <summary>The icon of a healing that goes on.</summary>
    const string Mending = "cxzl";

    static IEnumerable<string> Sights =>
    [
        Mockery, FateCard, Blow, LegionText, Icon(Mending),
        .. Enum.GetValues<TalkMoment>().Select(Speech), .. Enum.GetValues<BattleLegion.BattleStateID>().Select(state => Icon($"{state}")),
    ];

    public List<string> UnseenSights => [.. Sights.Where(sight => Count(sight) == 0)];

    static string Speech(TalkMoment moment) => $"a hero speaks ({moment})";

    static string Icon(string state) => $"a legion's state ({state})";

    void LookAround()
    {
        if (game.TopWindow is "UI_Talk" && game.World.Scenes.FindAll<UI_Talk>() is [var talk, ..])
        {
            if (talk.m_LeftAnim.IsEnabled || talk.m_RightAnim.IsEnabled) See(Blow);
            if (talk.Object.GetInChildren<UI_BattleDlgCardActionMgr>() != null) See(FateCard);
        }
        if (game.World.Scenes.FindAll<Battle_Embattle_Hero>().Exists(hero => hero.BubbleCG.Object.IsActiveInHierarchy)) See(Mockery);
        if (BattleField.inst is { shown.screen: { IsDestroyed: false, hudMgr: var hud } } battle) WatchBattle(battle, hud);
    }

    void WatchBattle(BattleField battle, BattleHUDMgr hud)
    {
        foreach (bool isOffensive in (bool[])[true, false])
            if (hud.getTalk(isOffensive).moment is { } moment) See(Speech(moment));
        foreach (var plate in battle.legions.Select(legion => legion.plate).OfType<BattleHUDLegion>())
        {
            foreach (var state in Enum.GetValues<BattleLegion.BattleStateID>())
                if (plate.m_Buff.m_BuffImages[(int)BattleHUDLegion_Buff.TpyeMap(state)].Object.IsActive) See(Icon($"{state}"));
            if (plate.m_Buff.new_buffs.Exists(icon => icon.Object.IsActive && icon.Name == Mending)) See(Icon(Mending));
            if (plate.isShowingText) See(LegionText);
        }
    }
}
