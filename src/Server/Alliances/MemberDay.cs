namespace Banners.Server;

/// <summary>Counts a member's work of the day toward his activity points and his salaries.</summary>
static class MemberDay
{
    /// <summary>Starts new daily records once the previous day's have expired.</summary>
    public static void CatchUp(Player player)
    {
        var data = player.State.alliance_data;
        if (data.salarys.Count > 0 && !player.IsOver(data.salarys[0].timer)) return;
        var tables = player.Server.Tables;
        data.actives =
        [
            .. tables.g_alliance_active_k.Keys.Select(id => new cs_alliance_member_active { active_id = id, timer = player.RestOfDay() }),
            .. tables.g_alliance_active_box_k.Keys.Select(id => new cs_alliance_member_active { box_id = id, timer = player.RestOfDay() }),
        ];
        data.salarys = [.. tables.g_alliance_salary_type_k.Keys.Select(id => new cs_alliance_member_salary { type = id, timer = player.RestOfDay() })];
        data.task_boxes = [.. tables.g_alliance_task_round_k.Keys.Select(id => new cs_alliance_member_task_box { round = id, timer = player.RestOfDay() })];
    }

    /// <summary>A new member brings the points that he has earned today in another alliance, because he can't do that work again.</summary>
    public static void Begin(Player player, cs_alliance_mb member)
    {
        CatchUp(player);
        var rows = player.Server.Tables.g_alliance_active_k;
        member.cur_active = (uint)player.State.alliance_data.actives.Sum(a => (long)a.times * rows.RowOrEmpty(a.active_id).once_rwd_active);
        member.refresh_timer = player.RestOfDay();
    }

    /// <summary>Earns the points and the reward of this kind of work, up to its daily limit.</summary>
    public static void Count(Player player, AllianceData alliance, E_g_alliance_active work)
    {
        var row = player.Server.Tables.g_alliance_active_k[(byte)work];
        if (player.State.alliance_data.actives.Find(a => a.active_id == row.id) is not { } entry || entry.times >= row.max_count) return;
        entry.times++;
        if (row.rewards_id != 0) player.Grant(RwdUtil.RwdId2CSRwds(row.rewards_id));

        var member = alliance.Member(player);
        if (player.IsOver(member.refresh_timer))
        {
            member.refresh_timer = player.RestOfDay();
            member.cur_active = 0;
        }
        member.cur_active += row.once_rwd_active;
        member.active += row.once_rwd_active;
    }

    public static void Count(Player player, E_g_alliance_salary_type work)
    {
        if (player.State.alliance_data.salarys.Find(s => s.type == (byte)work) is { times: < byte.MaxValue } salary) salary.times++;
    }

    /// <summary>Alliance coins, which also add to the member's total contribution.</summary>
    public static cs_rewards Reward(Player player, AllianceData alliance, uint coins)
    {
        alliance.Member(player).contribution += coins;
        return player.Grant(RwdUtil.RwdInfo2CSRwds((byte)E_g_reward_type.resource, (uint)E_g_res_type.alliance_coin, coins));
    }
}
