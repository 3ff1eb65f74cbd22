namespace Banners;

/// <summary>A member of the player's alliance. The checks say what the player may do to him.</summary>
public sealed class AllianceMember(PlayerState ps, AllianceState a, cs_alliance_mb s)
{
    public Action<AllianceMember> eventUpdate = delegate { };

    public cs_alliance_mb cs => s;
    public AllianceState allianceState => a;
    public PlayerInfo playerId => new(s.player_id);
    public byte rank => s.rank;
    public bool isPresident => rank == (byte)E_g_alliance_rank.president;
    public bool isOfficer => isPresident || rank == (byte)E_g_alliance_rank.vice_president;
    public bool isOnline => s.is_online;
    public uint contribution => s.contribution;
    public uint active => s.active;
    public byte curAllianceLevel => a.curLevel; // Nothing reads it.
    public ServerTimeStamp offlineTS => new(ps, s.offline_ts);

    /// <summary>The member's current day.</summary>
    public ServerTimer serverTimer { get; private set; } = new(ps, s.refresh_timer);
    public bool canRefresh => serverTimer.isTimeout;
    public uint curDayActive => serverTimer.isTimeout ? 0 : s.cur_active;

    /// <summary>The rights of the rank; none for a rank without a row.</summary>
    public g_alliance_rank gRank => GameMgr.inst.g_alliance_rank_k.RowOrEmpty(rank);

    public void update(cs_alliance_mb record)
    {
        s = record;
        serverTimer = new(ps, record.refresh_timer);
        eventUpdate(this);
    }

    bool IsBelowPlayer => this != a.chief && a.mine.gRank.id < gRank.id;

    public bool canKick => a.mine.gRank.kick_member == 1 && IsBelowPlayer;
    public bool canUpgrade => a.mine.gRank.set_rank == 1 && rank == (byte)E_g_alliance_rank.member && this != a.chief;
    public bool canDowngrade => a.mine.gRank.set_rank == 1 && rank == (byte)E_g_alliance_rank.vice_president && IsBelowPlayer;
    public bool canTransfer => a.mine.isPresident;

    cs_uint32 Id => new() { value = s.player_id.id };

    /// <summary>A refusal goes to cb, the server's answer to error.</summary>
    public void kick(Action<client_error> cb, Action<cs_error> error)
    {
        if (canKick) GameMgr.inst.netRequest(cs_request_type.alliance_kick, Id, error);
        else cb(client_error.allianceRankLow);
    }

    public void upgrade(Action<bool> cb) => GameMgr.inst.netRequestIf(canUpgrade, cs_request_type.alliance_upgrade, Id, cb);

    /// <summary>A refusal goes to cb, the server's answer to error.</summary>
    public void downgrade(Action<bool> cb, Action<cs_error> error)
    {
        if (canDowngrade) GameMgr.inst.netRequest(cs_request_type.alliance_downgrade, Id, error);
        else cb(false);
    }

    public void Transfer(Action<bool> cb) => GameMgr.inst.netRequestIf(canTransfer, cs_request_type.alliance_transfer, Id, cb);

    /// <summary>Ask <see cref="AllianceState.IsCanReplaceLeader"/> first.</summary>
    public void replaceLeader(Action<cs_error> cb) => GameMgr.inst.netRequest(cs_request_type.alliance_replace_leader, null, cb);

    /// <summary>The task that the member holds; 0 for none.</summary>
    public byte taskType => s.task_type;

    /// <summary>The item that a delivery task asks for.</summary>
    public uint taskValue => s.task_value;

    public bool hasDeliveryTask => (E_g_alliance_task_type)taskType is E_g_alliance_task_type.equipment or E_g_alliance_task_type.item;

    /// <summary>The town NPC of the member's search task; 0 for none.</summary>
    [Transient("drawn by the client")]
    public ushort taskTalkNPCID { get; private set; }

    /// <summary>The NPC to search for, drawn once for each task; 0 without a search task.</summary>
    public ushort CheckAndCreateTaskNPC()
    {
        var people = GameMgr.inst.g_alliance_task_talk_k;
        if (taskType != (byte)E_g_alliance_task_type.search_person || people.Count == 0) return 0;
        if (taskTalkNPCID != 0) return taskTalkNPCID;
        taskTalkNPCID = people.GetAt(Client.Current.Random.Next(people.Count)).Value.npc_id;
        if (!GameMgr.inst.g_npc_k.ContainsKey(taskTalkNPCID)) Log.Warning("你怕是配错表了");
        return taskTalkNPCID;
    }

    public void ClearTaskTalkNpc() => taskTalkNPCID = 0;

    /// <summary>The search is over: its NPC leaves the town, if the town is on screen.</summary>
    public void DismissTaskTalkNpc()
    {
        if (taskTalkNPCID != 0) Client.Current.Find<ITownRoom>()?.destroyNpc(taskTalkNPCID);
        ClearTaskTalkNpc();
    }
}
