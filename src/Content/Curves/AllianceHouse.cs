namespace Banners.Tools;

sealed class AllianceBuildings : Curve<g_alliance_building_level>
{
    public const int Highest = 10;

    /// <summary>The last level's price is beyond all funds: that row is also asked what the next level needs.</summary>
    protected override IEnumerable<g_alliance_building_level> Rows(TableSources sources, IReadOnlyList<g_alliance_building_level> written) =>
        from building in Enum.GetValues<E_g_alliance_building_type>()
        from level in Enumerable.Range(1, Highest)
        let isHall = building == E_g_alliance_building_type.juyitang
        select new g_alliance_building_level
        {
            building = (byte)building, level = (byte)level, need_funds = level == Highest ? 3_000_000_000 : (uint)(2000 * level * level),
            need_building_type = (byte)(isHall ? 0 : (int)E_g_alliance_building_type.juyitang), need_building_level = (byte)(isHall ? level - 1 : level + 1),
            change_value0 = (uint)(isHall ? 20 + 3 * level : building == E_g_alliance_building_type.shilianta ? (level + 1) / 2 : 5 * level),
            change_value1 = (uint)(isHall ? 200 * level : 0),
        };
}

sealed class AllianceChests : Curve<g_alliance_active_box_rwd>
{
    protected override IEnumerable<g_alliance_active_box_rwd> Rows(TableSources sources, IReadOnlyList<g_alliance_active_box_rwd> written) =>
        from box in sources.Rows<g_alliance_active_box>()
        from level in Enumerable.Range(1, AllianceBuildings.Highest)
        select new g_alliance_active_box_rwd { id = box.id, building_level = (byte)level, reward_id = (uint)(7000 + 100 * box.id + level) };
}

sealed class AllianceSalaries : Curve<g_alliance_salary>
{
    protected override IEnumerable<g_alliance_salary> Rows(TableSources sources, IReadOnlyList<g_alliance_salary> written) =>
        from type in Enum.GetValues<E_g_alliance_salary_type>()
        from level in Enumerable.Range(1, AllianceBuildings.Highest)
        select new g_alliance_salary { type = (byte)type, building_level = (byte)level, need_times = 3, reward_id = (uint)(8000 + 100 * (int)type + level) };
}

sealed class AllianceRewards : Curve<g_rewards>
{
    protected override IEnumerable<g_rewards> Rows(TableSources sources, IReadOnlyList<g_rewards> written) =>
        from reward in sources.Rows<g_alliance_active_box_rwd>().Select(b => (b.reward_id, b.id, b.building_level))
            .Concat(sources.Rows<g_alliance_salary>().Select(s => (s.reward_id, (byte)2, s.building_level)))
        select Story.Reward(reward.reward_id, 1, E_g_reward_type.resource, (uint)E_g_res_type.alliance_coin, 20 * reward.Item2 * (5 + reward.building_level));
}
