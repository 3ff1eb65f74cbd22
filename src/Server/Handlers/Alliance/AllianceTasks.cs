/*
 * Runs a member's task from Take to Finish or GiveUp, and the alliance's rounds that these tasks
 * fill. The current task lies in the member's entry as a type and a value, where type 0 means
 * none, while the alliance counts finished tasks per type. Finish pays out and calls Advance,
 * which opens the next round once each type has reached its number. OpenBox then pays a round's
 * chest to a player, once the model says it can be claimed.
 */
namespace Banners.Server;

/// <summary>Alliance tasks and their round chests. The quiz of a search task is handled by the client alone.</summary>
static class AllianceTasks
{
    [HandlesRequest(cs_request_type.alliance_task_receive, MayRefuse = "the model does not check the type")]
    static void Take(Player player, cs_uint8 type)
    {
        var alliance = Membership.Require(player);
        var seen = alliance.ModelFor(player);
        // The model answers whether the player may take a task at all. The type comes from the
        // request, so it is looked up here among the alliance's tasks.
        Refusal.Unless(seen.CanReceiveTask is client_error.none && seen.tasks.ContainsKey((E_g_alliance_task_type)type.value));
        var wanted = WantedItems(player.Server.Tables, (E_g_alliance_task_type)type.value, seen.task_round).ToList();
        var member = alliance.Member(player);
        member.task_type = type.value;
        // Task types other than item and equipment want no item and get 0. Indexing their empty
        // list would throw.
        member.task_value = wanted.Count == 0 ? 0u : wanted[player.Server.Random.Next(wanted.Count)];
        // Counted on taking the task, and GiveUp does not give it back.
        player.Today.alliance_task_times++;
    }

    static IEnumerable<ushort> WantedItems(ServerTables tables, E_g_alliance_task_type type, byte round) => type switch
    {
        E_g_alliance_task_type.item => tables.g_alliance_task_item_k.Values.Where(row => row.round == round).Select(row => row.item_id),
        E_g_alliance_task_type.equipment => tables.g_alliance_task_hero_k.Values.Where(row => row.round == round).Select(row => row.item_id),
        _ => [],
    };

    [HandlesRequest(cs_request_type.alliance_task_giveUp)]
    static void GiveUp(Player player)
    {
        var alliance = Membership.Require(player);
        Refusal.If(alliance.Member(player).task_type == 0 || alliance.State.info.funds < 0);
        Clear(alliance.Member(player));
    }

    static void Clear(cs_alliance_mb member)
    {
        member.task_type = 0;
        member.task_value = 0;
    }

    /// <summary>A type that the round still needs pays its multiple.</summary>
    [HandlesRequest(cs_request_type.alliance_task_finish)]
    static cs_rewards Finish(Player player)
    {
        var alliance = Membership.Require(player);
        var seen = alliance.ModelFor(player);
        Refusal.Unless(seen.CanFinishTask is client_error.none);
        // The wanted item is paid before the counters, the funds or the member's task are touched.
        if (seen.mine.hasDeliveryTask) player.PayItem((ushort)seen.mine.taskValue, 1);

        var task = alliance.State.tasks.First(t => t.task_id == seen.mine.taskType);
        // Must be read before Advance raises the count. If 10 are needed, a count of 9 still pays
        // the multiple and a count of 10 pays the plain reward. A multiple of 0 in the table is
        // treated as 1, so it can't wipe out the reward.
        long multiple = task.times < seen.taskNeedTimes ? Math.Max(player.Server.Tables.g_alliance_task_type_k[task.task_id].multiple, (byte)1) : 1;
        long funds = multiple * seen.taskFunds;
        long coins = multiple * seen.taskCoins;

        // The funds and coins are worked out by now. Advance may open a new round and set the
        // counts to 0, and Clear removes the task they were based on.
        Advance(player.Server, alliance, task, seen.taskNeedTimes);
        Clear(alliance.Member(player));
        alliance.AddFunds(funds);
        MemberDay.Count(player, alliance, E_g_alliance_active.task);
        MemberDay.Count(player, E_g_alliance_salary_type.task);
        alliance.AddLog(player, E_g_alliance_log_type.task, funds);
        return MemberDay.Reward(player, alliance, (uint)coins);
    }

    /// <summary>The last round keeps its counters: they are what opens its chest.</summary>
    static void Advance(GameServer server, AllianceData alliance, cs_alliance_task task, int needed)
    {
        var state = alliance.State;
        // The count stops at the needed number, so surplus tasks of one type can't stand in for
        // another type.
        if (task.times < needed) task.times++;
        // If 5 are needed and the counts are 5, 5 and 4, finishing one of the third type lets
        // round 2 become round 3 with all counts at 0. In the last round the method returns here
        // and the counts stay full.
        if (state.tasks.Exists(t => t.times < needed) || state.info.task_round >= server.Tables.g_alliance_task_round_k.Count) return;
        state.info.task_round++;
        state.tasks.ForEach(t => t.times = 0);
    }

    [HandlesRequest(cs_request_type.alliance_task_get_box)]
    static cs_rewards OpenBox(Player player, cs_uint8 round)
    {
        // A round without a box gives null and is refused like a box that can't be claimed.
        Refusal.Unless(player.Model(Membership.Require(player)).allianceMemberData.taskBoxes.GetValueOrDefault(round.value) is { CanReward: true });
        player.State.alliance_data.task_boxes.First(b => b.round == round.value).is_reward = true;
        return player.Grant(RwdUtil.RwdId2CSRwds(player.Server.Tables.g_alliance_task_round_k[round.value].reward_id));
    }
}
