/*
 * Builds the tower's battles, floor rows and rewards from the floor's number alone. Tower holds
 * the rules that the others share: the number of floors, the guardian, the chest floors and
 * FirstId. A floor's row refers to its battle and its reward by the same number, so Battles,
 * TowerFloors and TowerRewards must all add FirstId in the same way.
 */
namespace Banners.Content;

/// <summary>The climbing tower. Its fifteen guardians appear twice; every fifth floor has reinforcements and a chest.</summary>
static class Tower
{
    public const int Floors = 30;

    /// <summary>Added to a floor's number, it gives the floor's battle and its reward.</summary>
    public const ushort FirstId = 20000;

    /// <summary>From here on every legion is as strong as a general.</summary>
    const int FirstEliteFloor = 21;

    /// <summary>
    /// In the order of the floors; the length decides when the guardians repeat.
    /// </summary>
    static readonly ushort[] guardians_ = [50011, 50012, 51011, 50013, 54073, 51012, 50014, 51013, 51014, 50015, 55001, 55010, 50013, 51013, 55002];

    public static bool HasChest(int floor) => floor % 5 == 0;

    /// <summary>
    /// Floors count from 1, so floor 15 takes the last entry and floor 16 the first again.
    /// </summary>
    public static ushort Guardian(int floor) => guardians_[(floor - 1) % guardians_.Length];

    /// <summary>
    /// Divisions drop the fraction: 12 + floor * 8 / 5 runs from 13 on floor 1 to 60 on floor 30,
    /// and 4 + floor / 5 would reach 10 there without the cap of 9. The reserves on chest floors
    /// depend on whether the guardian is a turban.
    /// </summary>
    public static IEnumerable<GeneratedBattles.Battle> Battles() =>
        from floor in Enumerable.Range(1, Floors)
        select new GeneratedBattles.Battle((ushort)(FirstId + floor), E_g_battle_type.climb,
            12 + floor * 8 / 5, Math.Min(9, 4 + floor / 5), Guardian(floor), "fortress")
        {
            LeaderQuality = floor < FirstEliteFloor ? 100 : 200,
            TroopQuality = floor < FirstEliteFloor ? 0 : 100,
            Script = HasChest(floor) ? "reinforcements.lua" : "",
            Reserves = !HasChest(floor) ? [] : GeneratedBattles.IsTurban(Guardian(floor)) ? [50002, 50003] : [51002, 51003],
        };
}

sealed class TowerFloors : Curve<g_climb>
{
    /// <summary>
    /// The join skips a floor whose guardian has no row in g_hero, so a new guardian needs one.
    /// </summary>
    protected override IEnumerable<g_climb> Rows(TableSources sources, IReadOnlyList<g_climb> written) =>
        from floor in Enumerable.Range(1, Tower.Floors)
        join guardian in sources.Rows<g_hero>() on Tower.Guardian(floor) equals guardian.id
        select new g_climb
        {
            id = (byte)floor, name = guardian.name1, icon = guardian.icon,
            battle_id = (ushort)(Tower.FirstId + floor), rewards_id = (uint)(Tower.FirstId + floor),
            is_show_box = (byte)(Tower.HasChest(floor) ? 1 : 0), event_weight = Tower.HasChest(floor) ? 1 : 0.2f,
        };
}

sealed class TowerRewards : Curve<g_rewards>
{
    const uint RefiningStone = 402, KinshipJade = 501;

    protected override IEnumerable<g_rewards> Rows(TableSources sources, IReadOnlyList<g_rewards> written)
    {
        for (int floor = 1; floor <= Tower.Floors; floor++)
        {
            uint id = (uint)(Tower.FirstId + floor);
            yield return Story.Reward(id, 1, E_g_reward_type.resource, (uint)E_g_res_type.climb_coin, 20 + 5 * floor);
            // One stone up to floor 9, then one more for every ten floors, up to 4 on floor 30.
            yield return Story.Reward(id, 2, E_g_reward_type.item, RefiningStone, 1 + floor / 10);
            if (Tower.HasChest(floor)) yield return Story.Reward(id, 3, E_g_reward_type.item, KinshipJade, 2 + floor / 5);
        }
    }
}
