namespace Banners.Tools;

/// <summary>What merely happens before the player's eyes, so that no step of a route would fail without it.</summary>
sealed partial class JourneyBot
{
    const string Mockery = "an enemy mocks the player", FateCard = "a card in a dialogue", Blow = "a speaker is hit";

    static IEnumerable<string> Sights => [Mockery, FateCard, Blow, .. Enum.GetValues<TalkMoment>().Select(Speech)];

    public List<string> UnseenSights => [.. Sights.Where(sight => Count(sight) == 0)];

    static string Speech(TalkMoment moment) => $"a hero speaks ({moment})";

    void LookAround()
    {
        if (game.TopWindow is "UI_Talk" && game.World.Scenes.FindAll<UI_Talk>() is [var talk, ..])
        {
            if (talk.m_LeftAnim.IsEnabled || talk.m_RightAnim.IsEnabled) See(Blow);
            if (talk.Object.GetInChildren<UI_BattleDlgCardActionMgr>() != null) See(FateCard);
        }
        if (game.World.Scenes.FindAll<Battle_Embattle_Hero>().Exists(hero => hero.BubbleCG.Object.IsActiveInHierarchy)) See(Mockery);
        if (BattleField.inst?.shown is { screen: { IsDestroyed: false, hudMgr: var hud } })
            foreach (bool isOffensive in (bool[])[true, false])
                if (hud.getTalk(isOffensive).moment is { } moment) See(Speech(moment));
    }
}
