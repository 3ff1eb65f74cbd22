namespace Banners.Server;

static class Achievements
{
    /// <summary>Runs before each change of a player is saved, so that handlers need not check achievements.</summary>
    public static void Award(PlayerState model, cs_player_state state)
    {
        if (Bots.IsBot(state.player_id)) return;
        foreach (var kind in model.achievementState.achievements.Values.Where(a => !a.isReach).GroupBy(a => a.stat.type))
        {
            uint value = kind.First().currentValue;
            foreach (var achievement in kind.Where(a => value >= a.needValue))
                state.achievements.Add(new() { achievement = new() { type = kind.Key, index = achievement.stat.index } });
        }
    }

    [HandlesRequest(cs_request_type.achievement_get_rewards, Needs = E_g_function.achievement)]
    static cs_rewards Claim(Player player, cs_achievement which)
    {
        var reached = player.State.achievements.Find(a => a.achievement.type == which.type && a.achievement.index == which.index);
        Refusal.Unless(reached is { got_rewards: false });
        reached.got_rewards = true;
        return player.Grant(RwdUtil.RwdId2CSRwds(player.Server.Tables.g_achievement_k[GameMgr.combineIndex(which.type, which.index)].rewards_id));
    }
}
