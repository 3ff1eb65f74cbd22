namespace Banners.Server;

/// <summary>The rewards for logging in on days in a row, and on any days of the period.</summary>
static class LoginActivities
{
    [On(PlayerEvent.Login)]
    [On(PlayerEvent.Minute)]
    static void CountDays(Player player)
    {
        if (player.IsBot) return;
        CountDay(player, E_g_activity_type.continuous_login, player.State.continuous_login);
        CountDay(player, E_g_activity_type.cumulative_login, player.State.accumulate_login);
    }

    static void CountDay(Player player, E_g_activity_type type, cs_activity_login record)
    {
        var server = player.Server;
        if (Calendar.Running(server, type) is not { } period) return;
        if (!period.Contains(record.ts))
        {
            record.type = (byte)type;
            record.times = 1;
            record.rewards = [.. server.Tables.LoginRewards.Where(row => row.type == (byte)type).Select(Tier)];
        }
        else if (Calendar.DaysSince(server, record.ts) is not (> 0 and var days)) return;
        else if (days > 1 && type is E_g_activity_type.continuous_login) record.times = 1;
        else record.times++;
        record.ts = server.Now;
    }

    static cs_activity_login_reward Tier(g_activity_login_reward row) =>
        new() { id = row.id, type = row.type, need_times = row.need_times, reward = RwdUtil.RwdId2CSRwds(row.rewards_id) };

    [HandlesRequest(cs_request_type.continuous_login_activity_get_rewards, Needs = E_g_function.activity_bonus,
        MayRefuse = "outside the period the client reads one day")]
    static cs_rewards ClaimContinuous(Player player, cs_uint32 id) => Claim(player, E_g_activity_type.continuous_login, player.State.continuous_login, id);

    [HandlesRequest(cs_request_type.accumulate_login_activity_get_rewards, Needs = E_g_function.activity_bonus,
        MayRefuse = "outside the period the client reads one day")]
    static cs_rewards ClaimCumulative(Player player, cs_uint32 id) => Claim(player, E_g_activity_type.cumulative_login, player.State.accumulate_login, id);

    static cs_rewards Claim(Player player, E_g_activity_type type, cs_activity_login record, cs_uint32 id)
    {
        Calendar.RequirePeriod(player, type);
        CountDay(player, type, record);
        var tier = record.rewards.Find(r => r.id == id.value);
        Refusal.If(tier is null);
        Refusal.If(tier.is_get, cs_error.login_activite_already_get);
        Refusal.If(record.times < tier.need_times, cs_error.login_activite_not_enough);
        tier.is_get = true;
        return player.Grant(StateChanges.Copy(tier.reward));
    }
}
