namespace Banners;

/// <summary>The achievements reached and those already rewarded.</summary>
public sealed class AchievementState(List<cs_achievement_info> achievements, PlayerState ps)
{
    readonly PlayerState ps_ = ps;

    public Action<cs_achievement> eventUpdateGotRewards = delegate { };
    public Action eventUpdateReach = delegate { };

    public void updateGotRewards(cs_achievement s)
    {
        if (Find(s) is { } info) info.got_rewards = true;
        eventUpdateGotRewards(s);
    }

    public void updateReach(cs_achievement s)
    {
        if (Find(s) is null) achievements.Add(new cs_achievement_info { achievement = s });
        eventUpdateReach();
    }

    cs_achievement_info? Find(cs_achievement s) => achievements.Find(a => a.achievement.type == s.type && a.achievement.index == s.index);
}
