namespace Banners.Server;

static class LevelupActivity
{
    [HandlesRequest(cs_request_type.activity_levelup_get_rewards, Needs = E_g_function.activity_bonus)]
    static cs_rewards Claim(Player player, cs_uint8 id)
    {
        Calendar.RequirePeriod(player, E_g_activity_type.levelup);
        var tier = player.Model().activityLevelupState.rewards.Find(r => r.id == id.value);
        Refusal.Unless(tier is { CanGet: true });
        player.State.activity_levelup.got_rewards.Put(new() { reward_id = id.value, ts = player.Server.Now }, r => r.reward_id == id.value);
        return player.Grant(tier.Rewards);
    }
}
