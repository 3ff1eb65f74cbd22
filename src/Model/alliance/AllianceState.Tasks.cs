namespace Banners;

/// <summary>Each member holds one task at a time. A round is complete when every type has been finished often enough.</summary>
public sealed partial class AllianceState
{
    public byte task_round => info_.task_round;
    public byte taskNeedPlayerLevel => (byte)TableUtil.GetGlobalVarInt(E_g_global_var.alliance_task_need_player_level);

    /// <summary>How often each type must be finished in the current round.</summary>
    public ushort taskNeedTimes => GameMgr.inst.g_alliance_task_round_k.RowOrEmpty(task_round).need_times;

    /// <summary>What one finished task pays to the member and to the alliance. The barracks add their percentage.</summary>
    public uint taskCoins => TaskReward(E_g_global_var.alliance_task_reward_coin_base);
    /// <inheritdoc cref="taskCoins"/>
    public uint taskFunds => TaskReward(E_g_global_var.alliance_task_reward_funds_base);

    uint TaskReward(E_g_global_var amount) =>
        (uint)(TableUtil.GetGlobalVarInt(amount) * (100L + getBuildingValue(E_g_alliance_building_type.junying)) / 100);

    public client_error CanReceiveTask =>
        mine.taskType != 0 ? client_error.isHaveTask
        : ps_.AllianceDailyTaskTimes >= TableUtil.GetGlobalVarInt(E_g_global_var.alliance_task_daily_times) ? client_error.notEnoughTimes
        : CanDoTasks;

    public client_error CanFinishTask =>
        mine.taskType == 0 ? client_error.NotReceiveTask
        : mine.hasDeliveryTask && ps_.itemStates.GetValueOrDefault((ushort)mine.taskValue) is not { count: > 0 } ? client_error.notEnoughItems
        : CanDoTasks;

    client_error CanDoTasks =>
        !ps_.isEnoughPlayerLevel(taskNeedPlayerLevel) ? client_error.notEnoughPlayerLevel
        : notEnoughFunds ? client_error.notEnoughFunds
        : client_error.none;

    public void ReceiveTask(Action<client_error> cb, byte type) =>
        AllianceRequests.SendIf(CanReceiveTask, cs_request_type.alliance_task_receive, new cs_uint8 { value = type }, cb);

    public void FinishTask(Action<client_error, cs_rewards?> cb)
    {
        if (CanFinishTask is not client_error.none and var reason) cb(reason, null);
        else GameMgr.inst.netRequest<cs_rewards>(cs_request_type.alliance_task_finish, null, (error, rewards) => cb(AllianceRequests.Result(error), rewards));
    }

    public void GiveUpTask(Action<bool> cb) => GameMgr.inst.netRequestIf(mine.taskType != 0 && !notEnoughFunds, cs_request_type.alliance_task_giveUp, null, cb);

    /// <summary>Whether the alliance has completed this round. No round follows the last, so there the progress decides.</summary>
    public bool canGetTaskRoundReward(byte id) =>
        id < task_round || task_round == GameMgr.inst.g_alliance_task_round_k.Count && tasks.Values.All(t => t.times >= taskNeedTimes);
}

/// <summary>The alliance's progress in one type of task.</summary>
public sealed class AllianceTask(cs_alliance_task s)
{
    public Action<AllianceTask> eventUpdate = delegate { };

    public E_g_alliance_task_type type => (E_g_alliance_task_type)s.task_id;

    /// <summary>How often it has been finished in the current round.</summary>
    public byte times => s.times;

    public void update(cs_alliance_task record)
    {
        s = record;
        eventUpdate(this);
    }
}
