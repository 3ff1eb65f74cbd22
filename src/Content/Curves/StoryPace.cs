namespace Banners.Content;

/// <summary>
/// The player's level at each story battle. First victories pay the experience needed for the next battle, so feature unlocks and the free slots that tutorials
/// need don't depend on luck or repeats.
/// </summary>
public static class StoryPace
{
    /// <summary>By chapter. A gap between two chapters is filled by daily tasks and repeated battles.</summary>
    static readonly (int From, int To, int FirstElite)[] levels_ = [(1, 5, 11), (5, 9, 14), (9, 16, 18), (16, 20, 22), (22, 26, 27), (27, 31, 32)];

    /// <summary>The level before the battle and after its first victory; a fraction is progress towards the next level.</summary>
    public static (double Before, double After) Span(g_story_battle battle, IEnumerable<g_story_battle> all)
    {
        const double EliteStep = 0.15;
        var (from, to, firstElite) = levels_[battle.stage_id - 1];
        var ofItsKind = all.Where(b => b.stage_id == battle.stage_id && b.isElite == battle.isElite).ToList();
        int earlier = ofItsKind.Count(b => b.index < battle.index);
        if (battle.isElite == 1) return (firstElite + earlier, firstElite + earlier + EliteStep);
        return (After(earlier), After(earlier + 1));

        double After(int victories) => from + (double)((to - from) * victories) / ofItsKind.Count;
    }

    public static int Level(g_story_battle battle, IEnumerable<g_story_battle> all) => (int)Span(battle, all).Before;

    /// <summary>The total experience needed to reach the level.</summary>
    /// <param name="need">The experience from one level to the next.</param>
    public static double Experience(double level, Func<int, uint> need) =>
        Enumerable.Range(1, (int)level - 1).Sum(passed => need(passed)) + level % 1 * need((int)level);
}
