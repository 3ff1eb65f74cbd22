/*
 * Generates the alliance tables: building levels, activity chests, salaries and the rewards that
 * these pay. Chests and salaries get one row per building level and compute a reward id for it.
 * AllianceRewards then reads those rows back and fills each id with resources, so the id formulas
 * stand in one place and the rewards follow them.
 */
namespace Banners.Content;

sealed class AllianceBuildings : Curve<g_alliance_building_level>
{
    /// <summary>
    /// Also the number of levels for which AllianceChests and AllianceSalaries make rows.
    /// </summary>
    public const int MaxLevel = 10;

    /// <summary>The last level has an unaffordable price, because that row is also read for the cost of the next level.</summary>
    protected override IEnumerable<g_alliance_building_level> Rows(TableSources sources, IReadOnlyList<g_alliance_building_level> written) =>
        from building in Enum.GetValues<E_g_alliance_building_type>()
        from level in Enumerable.Range(1, MaxLevel)
        let isHall = building == E_g_alliance_building_type.juyitang
        select new g_alliance_building_level
        {
            // A row holds the price of leaving its level: 9000 funds at level 3, 81000 at level 9.
            // Other buildings need the hall one level above their own, so the hall has to be
            // upgraded first; the hall itself names no building.
            building = (byte)building, level = (byte)level, need_funds = level == MaxLevel ? 3_000_000_000 : (uint)(1000 * level * level),
            need_building_type = (byte)(isHall ? 0 : (int)E_g_alliance_building_type.juyitang), need_building_level = (byte)(isHall ? level : level + 1),
            change_value0 = (uint)Effect(building, level), change_value1 = (uint)(isHall ? 50 + 100 * level : 0),
        };

    /// <summary>The hall's capacity, the task reward bonus in percent, the unlocked boss, or the number of rare goods.</summary>
    static int Effect(E_g_alliance_building_type building, int level) => building switch
    {
        E_g_alliance_building_type.juyitang => 17 + 3 * level,
        E_g_alliance_building_type.junying => 5 * (level - 1),
        E_g_alliance_building_type.shilianta => level switch { 1 => 1, 2 => 2, 3 => 3, 5 => 4, MaxLevel => 5, _ => 0 },
        E_g_alliance_building_type.baibaoge => level switch { < 3 => 1, < 6 => 2, < MaxLevel => 3, _ => 4 },
        _ => 0,
    };
}

sealed class AllianceChests : Curve<g_alliance_active_box_rwd>
{
    /// <summary>
    /// Box 2 at building level 3 gets reward 7203. Each box has a hundred ids to itself, of which
    /// the levels take ten.
    /// </summary>
    protected override IEnumerable<g_alliance_active_box_rwd> Rows(TableSources sources, IReadOnlyList<g_alliance_active_box_rwd> written) =>
        from box in sources.Rows<g_alliance_active_box>()
        from level in Enumerable.Range(1, AllianceBuildings.MaxLevel)
        select new g_alliance_active_box_rwd { id = box.id, building_level = (byte)level, reward_id = (uint)(7000 + 100 * box.id + level) };
}

sealed class AllianceSalaries : Curve<g_alliance_salary>
{
    protected override IEnumerable<g_alliance_salary> Rows(TableSources sources, IReadOnlyList<g_alliance_salary> written) =>
        from type in Enum.GetValues<E_g_alliance_salary_type>()
        from level in Enumerable.Range(1, AllianceBuildings.MaxLevel)
        select new g_alliance_salary
        {
            // Salary ids start at 8000, apart from the chests as long as box ids stay below 10.
            type = (byte)type, building_level = (byte)level, need_times = (byte)(type is E_g_alliance_salary_type.task ? 3 : 1),
            reward_id = (uint)(8000 + 100 * (int)type + level),
        };
}

/// <summary>Activity chests hold alliance coins and money, the larger ones diamonds too. Salaries are paid in one currency each.</summary>
sealed class AllianceRewards : Curve<g_rewards>
{
    protected override IEnumerable<g_rewards> Rows(TableSources sources, IReadOnlyList<g_rewards> written)
    {
        foreach (var box in sources.Rows<g_alliance_active_box_rwd>())
        {
            // Grows linearly from ten times the box id at level 1. Box 2 at level 3 has size 24,
            // which gives 72 alliance coins, 12000 money and 24 diamonds.
            int size = box.id * (9 + box.building_level);
            yield return Resource(box.reward_id, 1, E_g_res_type.alliance_coin, 3 * size);
            yield return Resource(box.reward_id, 2, E_g_res_type.money, 500 * size);
            if (box.id > 1) yield return Resource(box.reward_id, 3, E_g_res_type.diamond, size);
        }
        foreach (var salary in sources.Rows<g_alliance_salary>())
        {
            // The unit is multiplied by 9 plus the level, so a task salary runs from 15000 money
            // at level 1 to 28500 at level 10.
            var (currency, unit) = (E_g_alliance_salary_type)salary.type switch
            {
                E_g_alliance_salary_type.task => (E_g_res_type.money, 1500),
                E_g_alliance_salary_type.boss => (E_g_res_type.diamond, 5),
                _ => (E_g_res_type.alliance_coin, 5),
            };
            yield return Resource(salary.reward_id, 1, currency, unit * (9 + salary.building_level));
        }
    }

    static g_rewards Resource(uint id, byte index, E_g_res_type type, int amount) => Story.Reward(id, index, E_g_reward_type.resource, (uint)type, amount);
}
