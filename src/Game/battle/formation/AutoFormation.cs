using static Banners.E_g_profession;

namespace Banners;

/// <summary>
/// Rearranges a line-up against the enemy's. For each group, every slot is rated by what is in its lane, and the group's heroes take the best free slots in
/// random order. Line-ups are lists by slot index.
/// </summary>
public static class AutoFormation
{
    const int Lanes = BattleField.LINE_NUM;

    static readonly E_g_profession[] infantry_ = [infantry, saboteurs], lancers_ = [lancer, siege, axe], riders_ = [rider, elephant, cavalry];
    static readonly E_g_profession[] ranged_ = [archer, trebuchet, alchemist], medics_ = [medic], melee_ = [.. infantry_, .. lancers_, .. riders_];

    /// <param name="lanes">How many lanes around the middle one are open.</param>
    public static List<HeroState?> Arrange(List<HeroState?> own, List<HeroState?> enemy, Random random, int lanes = Lanes)
    {
        var placed = Battle_Embattle.EmptyLineUp();

        // A rule rates the front, middle and back slot of one lane.
        Place(infantry_, lane => Count(enemy, lane, melee_) switch
        {
            >= 2 => [14, 11, 8],
            1 => [13, 10, 7],
            _ => HasEnemy(lane) ? [12, 9, 6] : [2, 1, 0],
        });
        Place(lancers_, lane => HasEnemy(lane) && Count(enemy, lane, ranged_) == 0 ? [15, 14, 13] : [2, 1, 0]);
        Place(riders_, lane => HasEnemy(lane) && Count(enemy, lane, lancers_) == 0 ? [13, 15, 14] : [0, 2, 1]);
        Place(ranged_, lane => !HasEnemy(lane) || Count(enemy, lane, riders_) > 0 ? [0, 1, 2] : Count(placed, lane) > 0 ? [11, 13, 15] : [10, 12, 14]);
        Place(medics_, lane => Count(placed, lane, infantry_) > 0 ? [11, 13, 15] : Count(placed, lane, melee_) > 0 ? [10, 12, 14] : [0, 1, 2]);
        return placed;

        bool HasEnemy(int lane) => Count(enemy, lane) > 0;
        bool IsOpen(int box) => Math.Abs(box % Lanes - Lanes / 2) <= lanes / 2;

        void Place(E_g_profession[] group, Func<int, int[]> rate)
        {
            HeroState[] heroes = [.. own.OfType<HeroState>().Where(hero => Belongs(hero, group))];
            random.Shuffle(heroes);
            // Closed lanes come last instead of not at all, so that nobody is lost when the open ones are full.
            int[] free = [.. Enumerable.Range(0, placed.Count).Where(box => placed[box] is null)
                .OrderByDescending(IsOpen).ThenByDescending(box => rate(box % Lanes)[box / Lanes])];
            foreach (var (hero, box) in heroes.Zip(free)) placed[box] = hero;
        }
    }

    static int Count(List<HeroState?> lineUp, int lane, E_g_profession[]? group = null) =>
        lineUp.Where((hero, box) => hero is not null && box % Lanes == lane && (group is null || Belongs(hero, group))).Count();

    static bool Belongs(HeroState hero, E_g_profession[] group) => group.Contains((E_g_profession)hero.professionStat.id);
}
