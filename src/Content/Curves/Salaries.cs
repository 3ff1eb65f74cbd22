/*
 * Generates what players collect daily: the paid salary collections for each player level and the
 * monthly sign-in calendar. Salaries takes its number of collections from the VIP table, while
 * SignIns repeats one fixed week and needs no other table.
 */
namespace Banners.Content;

/// <summary>The first collection of a day is free, the others cost more and more.</summary>
sealed class Salaries : Curve<g_salary_level>
{
    protected override IEnumerable<g_salary_level> Rows(TableSources sources, IReadOnlyList<g_salary_level> written) =>
        from level in Enumerable.Range(1, PlayerLevels.MaxLevel)
        from time in Enumerable.Range(1, sources.Rows<g_vip>().Max(v => v.salary_times))
        select new g_salary_level
        {
            // The price steps up at every fifth collection: the 2nd to 4th cost 5, the 5th to 9th
            // cost 10, and from the 45th on it stays at 50.
            level = (byte)level, times = (byte)time, reward_money = (uint)(5000 + 300 * level), need_res_type = (byte)E_g_res_type.diamond_real,
            need_res_value = (uint)(time == 1 ? 0 : Math.Min(50, 5 + 5 * (time / 5))), double_probability = 0.2f,
        };
}

sealed class SignIns : Curve<g_login_bonus>
{
    protected override IEnumerable<g_login_bonus> Rows(TableSources sources, IReadOnlyList<g_login_bonus> written)
    {
        // Each week brings coins, pills, stamina, gems, ingots, a helper and a chest.
        (E_g_reward_type Type, ushort Id, uint Number)[] week =
        [
            (E_g_reward_type.resource, (ushort)E_g_res_type.money, 10000), (E_g_reward_type.item, Ids.BreakthroughPill, 10), (E_g_reward_type.item, 101, 1),
            (E_g_reward_type.item, 412, 3), (E_g_reward_type.resource, (ushort)E_g_res_type.diamond_real, 50),
            (E_g_reward_type.hero, 18003, 1), (E_g_reward_type.item, 804, 2),
        ];
        ushort[] chests = [801, 802, 803, 804];
        // Four whole weeks a month, so days 29 to 31 get no row.
        for (int month = 1; month <= 12; month++)
            for (int day = 1; day <= 28; day++)
            {
                var (type, id, number) = week[(day - 1) % 7];
                // Replaces the week's last id with a better chest each time: 801 on day 7 up to
                // 804 on day 28. Type and number still come from the week.
                if (day % 7 == 0) id = chests[day / 7 - 1];
                // Only the ingot days carry a VIP level for doubling: days 5, 12, 19 and 26 get 1,
                // 2, 3 and 4.
                yield return new g_login_bonus
                {
                    month = (byte)month, day = (byte)day, reward_type = (byte)type, reward_id = id,
                    reward_num = number, double_vip_level = (byte)(day % 7 == 5 ? 1 + day / 7 : 0),
                };
            }
    }
}
