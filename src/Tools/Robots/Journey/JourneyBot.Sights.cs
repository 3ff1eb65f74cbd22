using Banners.Engine;

namespace Banners.Tools;

/// <summary>What merely happens before the player's eyes, and would not be missed by any step of a route.</summary>
sealed partial class JourneyBot
{
    static IEnumerable<string> Sights => Enum.GetValues<TalkMoment>().Select(Speech);

    public List<string> UnseenSights => [.. Sights.Where(sight => Count(sight) == 0)];

    static string Speech(TalkMoment moment) => $"a hero speaks ({moment})";

    void LookAround()
    {
        if (BattleMgr.inst?.bf.hudMgr.Live() is { } hud)
            foreach (bool isOffensive in (bool[])[true, false])
                if (hud.getTalk(isOffensive).moment is { } moment) See(Speech(moment));
    }
}
