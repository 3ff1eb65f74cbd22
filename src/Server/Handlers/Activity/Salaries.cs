/*
 * Sells the day's salary collections and hands out the salary boxes. Both handlers ask the
 * player's model whether the request is allowed, then write to the state and grant. The count in
 * player.Today.salary_times numbers each collection and, with the level, picks its reward row.
 */
namespace Banners.Server;

static class Salaries
{
    /// <summary>Several collections at once; each may come out double.</summary>
    [HandlesRequest(cs_request_type.get_salary_reward, Needs = E_g_function.salary)]
    static cs_rewards Collect(Player player, cs_uint8 times)
    {
        var model = player.Model();
        // The whole number is checked at once, so a request is refused entirely rather than filled
        // in part.
        Refusal.Unless(model.check_GetSalaryRwd(times.value, true) is PlayerState.salary_is_ok.ok);
        // The list fixes all prices before the first payment changes what the player owns.
        foreach (var (type, price) in model.SalaryPrices(times.value).ToList()) player.PayWithFallback(type, price);
        player.Track(TrackedAction.CoinPurchase, times.value);

        List<cs_rewards> collected = [];
        for (int i = 0; i < times.value; i++)
        {
            // Numbers start at 1. After two collections today, a request for three gets numbers 3,
            // 4 and 5, each with its own row and its own draw for doubling.
            byte number = ++player.Today.salary_times;
            var row = player.Server.Tables.g_salary_level_k[GameMgr.combineIndex(player.State.player_info.level, number)];
            bool isDouble = player.Server.Random.NextDouble() < row.double_probability;
            cs_salary salary = new() { times = number, reward_money = row.reward_money * (isDouble ? 2u : 1), is_double = isDouble };
            player.State.salary_list.Put(salary, s => s.times == number);
            collected.Add(player.Grant(RwdUtil.RwdInfo2CSRwds((byte)E_g_reward_type.resource, (uint)E_g_res_type.money, salary.reward_money)));
        }
        return RwdUtil.CombineCSRewards([.. collected]);
    }

    [HandlesRequest(cs_request_type.get_salary_box_reward, Needs = E_g_function.salary)]
    static cs_rewards OpenBox(Player player, cs_uint8 id)
    {
        var box = player.Model().salaryBoxes.GetValueOrDefault(id.value);
        // An unknown box id gives null, which fails this test too.
        Refusal.Unless(box?.CanGotBoxRwd is SalaryBoxState.E_CanGotBoxRwd.OK);
        player.State.salary_boxes.Put(new() { box_id = id.value, is_get = true, timer = player.RestOfDay() }, b => b.box_id == id.value);
        return player.Grant(RwdUtil.RwdId2CSRwds(box.box.reward_id));
    }
}
