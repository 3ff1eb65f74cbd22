/*
 * Generates the tables for player levels, robots, VIP levels and energy prices. The line-up slots
 * of a player level feed RobotLevels.Power, which sets the strength of robots and also of the
 * ladder battles. VipLevels writes the daily limits and a text describing them, and VipBoxes fills
 * the chests those rows point to. EnergyPrices reads the VIP rows to learn how many prices are
 * needed, so raising a limit there also lengthens the price table.
 */
using System.Globalization;

namespace Banners.Content;

sealed class PlayerLevels : Curve<g_player_level>
{
    /// <summary>
    /// Also bounds the levels in the robot and salary tables.
    /// </summary>
    public const int MaxLevel = 60;

    /// <summary>The levels at which one more hero may join the line-up; three may from the start.</summary>
    static readonly int[] slotLevels_ = [3, 6, 10, 16, 24, 34];

    /// <summary>
    /// Counts the thresholds already reached: level 1 has 3 slots, level 10 has 6, and from level
    /// 34 on there are 9.
    /// </summary>
    public static int LineUpSlots(int level) => 3 + slotLevels_.Count(opening => opening <= level);

    protected override IEnumerable<g_player_level> Rows(TableSources sources, IReadOnlyList<g_player_level> written)
    {
        // Multiplying before the integer division matters: level * 3 / 2 is 4 at level 3, so
        // hero_cost_max is 19. The robots' hero count is capped at 9, the largest line-up, which 2
        // + level / 6 reaches at level 42. Fund rewards fall on each fifth level, 100 at level 5
        // and 1200 at level 60; on other levels type, id and number are all 0.
        for (int level = 1; level <= MaxLevel; level++)
            yield return new g_player_level
            {
                level = (byte)level,
                need_exp = RoundNicely(20 * Math.Pow(level, 1.7) + 10),
                rwd_energy = level == 1 ? 0u : 5,
                hero_cnt = (byte)LineUpSlots(level),
                hero_cost_max = (byte)(15 + level * 3 / 2),
                fund_reward_type = (byte)(level % 5 == 0 ? E_g_reward_type.resource : 0),
                fund_reward_id = (uint)(level % 5 == 0 ? E_g_res_type.diamond_real : 0),
                fund_reward_num = (uint)(level % 5 == 0 ? level * 20 : 0),
                auction_hero_cell_count = (byte)(2 + level / 15), auction_item_cell_count = (byte)(4 + level / 10),
                rob_robot_rarity3_hero_max_cnt = (byte)(level / 12), rob_robot_hero_num = (byte)Math.Min(9, 2 + level / 6),
                worship_rwd_res_type = (byte)E_g_res_type.money, worship_rwd_res_num = (uint)(500 + 100 * level),
            };
    }
}

/// <summary>Generated opponents are about as strong as a player of their level with well-trained heroes.</summary>
sealed class RobotLevels : Curve<g_robot_level>
{
    protected override IEnumerable<g_robot_level> Rows(TableSources sources, IReadOnlyList<g_robot_level> written) =>
        from level in Enumerable.Range(1, PlayerLevels.MaxLevel)
        select new g_robot_level { level = (byte)level, power = Power(level) };

    /// <summary>
    /// Slots times the strength of one hero, so power jumps wherever a slot opens. Before rounding,
    /// level 1 gives 3 * 1100 = 3300 and level 10 gives 6 * (1100 + 190 * 9 * 1.2) = 18912.
    /// </summary>
    public static uint Power(int level) => RoundNicely(PlayerLevels.LineUpSlots(level) * (1100 + 190 * (level - 1) * (1 + 0.02 * level)));
}

sealed class RobotPowers : Curve<g_robot_power>
{
    /// <summary>
    /// quality_id is the bare level, which is the id of an ordinary enemy in NpcQualities.
    /// </summary>
    protected override IEnumerable<g_robot_power> Rows(TableSources sources, IReadOnlyList<g_robot_power> written) =>
        from level in Enumerable.Range(1, PlayerLevels.MaxLevel)
        select new g_robot_power
        {
            power = RobotLevels.Power(level), level = (byte)level, hero_actively_skill_level = (byte)(1 + level / 10), quality_id = (ushort)level,
        };
}

sealed class VipLevels : Curve<g_vip>
{
    /// <summary>
    /// The index is the VIP level, so 13 entries make levels 0 to 12. A further entry also needs a
    /// chest from VipBoxes, whose loop has its own upper bound.
    /// </summary>
    static readonly uint[] experience_ = [0, 60, 300, 1000, 2000, 5000, 10000, 20000, 40000, 70000, 100000, 150000, 200000];

    protected override IEnumerable<g_vip> Rows(TableSources sources, IReadOnlyList<g_vip> written)
    {
        for (int level = 0; level < experience_.Length; level++)
        {
            var row = new g_vip
            {
                level = (byte)level, exp = experience_[level],
                need_diamond = (uint)(level == 0 ? 10 : 150 * level), discount = level == 0 ? 1 : 0.5f, box_rewards_id = (uint)(200 + level),
                hero_equip_levelup_doub_prop = 0.02f * level, unlock_allianceCreate = 1,
                lucky_draw_times = (byte)(3 + level), buy_climb_sweep_times = (byte)(1 + level / 3),
                recruit_shop_refresh_times = (byte)(3 + level), mystic_shop_refresh_times = (byte)(3 + level),
                buy_pve_energy_times = (byte)(2 + level), buy_pvp_energy_times = (byte)(2 + level), buy_jueZhan_times = (byte)(2 + level),
                jueZhan_shop_refresh_times = (byte)(3 + level), salary_times = (byte)(10 + 5 * level), alliance_shop_ref_times = (byte)(3 + level),
            };
            // Must follow the initializer, because the text quotes the limits just set.
            var (zh, en) = Privileges(row, sources);
            row.desc = sources.Texts.Add($"g_vip_desc_{level}", zh, en);
            yield return row;
        }
    }

    static (string Chinese, string English) Privileges(g_vip row, TableSources sources)
    {
        // One number speaks for several columns here: the first line covers three energies and the
        // third covers the shops. That holds while those columns share a formula, 2 + level and 3
        // + level; if one changes alone, the text becomes wrong for it.
        List<(string Chinese, string English)> lines =
        [
            ($"每日可购买体力、精力、军令各{row.buy_pve_energy_times}次", $"Buy stamina, vigour and orders {row.buy_pve_energy_times} times a day each"),
            ($"每日可领取俸禄{row.salary_times}次", $"Collect your salary {row.salary_times} times a day"),
            ($"每个商店每日可刷新{row.recruit_shop_refresh_times}次", $"Refresh each store {row.recruit_shop_refresh_times} times a day"),
            ($"每日可购买登楼扫荡{row.buy_climb_sweep_times}次", $"Buy tower sweeps {Times(row.buy_climb_sweep_times)} a day"),
            ($"每次活动可砸扑满{row.lucky_draw_times}次", $"Smash {row.lucky_draw_times} piggy banks at each event"),
        ];
        // Leaves the line out at VIP 0, where the chance is 0.
        if (row.hero_equip_levelup_doub_prop > 0)
        {
            // The % in the format multiplies by 100, so 0.06 at VIP 3 reads 6%. The invariant
            // culture keeps the text the same on machines with other regional settings.
            string chance = row.hero_equip_levelup_doub_prop.ToString("0%", CultureInfo.InvariantCulture);
            lines.Add(($"强化装备时有{chance}的几率翻倍", $"{chance} of enhancements count double"));
        }
        // An unlock_vip of 0 means that VIP does not open the feature. The list is cumulative: a
        // level also names what lower levels have opened. The names are looked up by the enum
        // member's name, so renaming a member breaks its key.
        var features = sources.Rows<g_function_unlock>().Where(f => f.unlock_vip != 0 && f.unlock_vip <= row.level)
            .Select(f => sources.Texts[$"ui_functionName_{(E_g_function)f.id}"]).ToList();
        if (features.Count > 0)
            lines.Add(("提前开放：" + string.Join("、", features.Select(f => f.Chinese)), "Opens early: " + string.Join(", ", features.Select(f => f.English))));
        return (string.Join("[N]", lines.Select(l => "· " + l.Chinese)), string.Join("[N]", lines.Select(l => "· " + l.English)));
    }

    static string Times(int count) => count switch { 1 => "once", 2 => "twice", _ => $"{count} times" };
}

/// <summary>A chest for every VIP level, richer each time.</summary>
sealed class VipBoxes : Curve<g_rewards>
{
    protected override IEnumerable<g_rewards> Rows(TableSources sources, IReadOnlyList<g_rewards> written)
    {
        // Ids 200 to 212 are the box_rewards_id values of VipLevels, so the bound must match its
        // highest level.
        for (int level = 0; level <= 12; level++)
        {
            yield return new g_rewards { id = (uint)(200 + level), index = 1, reward_type = (byte)E_g_reward_type.resource,
                reward_id = (uint)E_g_res_type.money, reward_num = (uint)(10000 * (level + 1)) };
            yield return new g_rewards { id = (uint)(200 + level), index = 2, reward_type = (byte)E_g_reward_type.item,
                reward_id = Ids.BreakthroughPill, reward_num = (uint)(10 + 10 * level) };
            // The hero changes every four levels, from 18002 at VIP 0 to 3 up to 18005 at VIP 12,
            // where 7 are given.
            yield return new g_rewards { id = (uint)(200 + level), index = 3, reward_type = (byte)E_g_reward_type.hero,
                reward_id = (uint)(18002 + level / 4), reward_num = (uint)(1 + level / 2) };
        }
    }
}

/// <summary>Each purchase of the day costs more, up to the highest VIP level's purchase limit.</summary>
sealed class EnergyPrices : Curve<g_energy_cost_number>
{
    /// <summary>
    /// The largest of the three limits decides the number of rows for every energy; the generated
    /// VIP rows give 2 + 12 = 14. The price rises with every second purchase: 20, 20, 40, 40, up to
    /// 140 for the 14th, and the cap of 200 would apply from the 19th. Without g_vip rows, Max
    /// throws.
    /// </summary>
    protected override IEnumerable<g_energy_cost_number> Rows(TableSources sources, IReadOnlyList<g_energy_cost_number> written) =>
        from energy in Enum.GetValues<E_g_energy_type>()
        from time in Enumerable.Range(1,
            sources.Rows<g_vip>().Max(v => Math.Max(v.buy_pve_energy_times, Math.Max(v.buy_pvp_energy_times, v.buy_jueZhan_times))))
        select new g_energy_cost_number
        {
            id = (byte)energy, times = (byte)time, res_type = (byte)E_g_res_type.diamond_real, sum = (ushort)Math.Min(200, 20 + 20 * ((time - 1) / 2)),
        };
}
