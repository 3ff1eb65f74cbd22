namespace Banners;

/// <summary>One character in the town: a player or an NPC.</summary>
public sealed partial class RoomDu : Component
{
    const float RunSpeedOnfoot = 4.5f, RunSpeedOnMount = 6.75f;

    Room room_ = null!;
    DUModel duModel_ = null!;
    NavAgent? agent_;
    CapsuleCollider solid_ = null!;
    float thickness_;

    public cs_room_du_info duInfo { get; private set; } = null!;
    public bool isNpc { get; private set; }
    public bool isMe { get; private set; }
    public uint duId => duInfo.du_id;

    /// <summary>0 for a player.</summary>
    public ushort npcId => isNpc ? Room.fromDuIdToNpcId(duId) : (ushort)0;
    public string humanName => duInfo.name;
    public float modelHeight { get; private set; }
    public bool isOnMount => duModel_.isOnMount;
    public float seatHeight => duModel_.seatHeight;

    public void initialize(cs_room_du_info info, Room room, bool isNpc)
    {
        room_ = room;
        duInfo = info;
        this.isNpc = isNpc;
        isMe = info.du_id == GameMgr.inst.playerState.playerId;
        Object.Layer = isMe ? Layers.Default : World.Layers[isNpc ? "RoomNPC" : "RoomPlayer"];
        duModel_ = Object.Add<DUModel>();
        duModel_.createModel(info, Object, isNpc ? DUModel.Type.Npc : DUModel.Type.RoomDu);
        if (isNpc && Room.isMysticNpc(duId)) Object.GetOrAdd<Room.KillSelfTimer>();
        setPos(info.pos_x, info.pos_z);
        float yaw = isNpc ? GameMgr.inst.g_npc_k[npcId].yaw : isMe ? 180 : World.Client.Random.NextSingle() * 360;
        Object.Rotation = Angles.ToRotation(new(0, yaw, 0));
        agent_ = Object.Add<NavAgent>();
        if (!isNpc)
        {
            agent_.Acceleration = 80;
            agent_.AngularSpeed = 800;
            resetAgentSpeed();
        }
        if (isMe) Run(ReportPosition());
        AddPickCollider();
    }

    /// <summary>Adds the collider used for picking; the model's own collider only supplies the size.</summary>
    void AddPickCollider()
    {
        solid_ = Object.Add<CapsuleCollider>();
        if (duModel_.transform_role is { } role && role.Get<CapsuleCollider>() is { } shape && shape != null)
        {
            solid_.Height = shape.Height * role.LocalScale.Y;
            solid_.Thickness = shape.Thickness * role.LocalScale.X;
            solid_.Center = new(0, solid_.Height / 2, 0);
            shape.Destroy();
            if (!isNpc) Object.Add<Body>();
        }
        modelHeight = solid_.Height;
        thickness_ = solid_.Thickness;
        FitMount();
    }

    /// <summary>Another player can be clicked where he sits and on his mount. The player's own collider only finds houses.</summary>
    void FitMount()
    {
        if (isMe || isNpc) return;
        float seat = isOnMount ? seatHeight : 0;
        solid_.Height = modelHeight + seat;
        solid_.Thickness = thickness_ + seat / 2;
        solid_.Center = new(0, solid_.Height / 2, 0);
    }

    public void resetAgentSpeed() => agent_.Live()?.Speed = isOnMount ? RunSpeedOnMount : RunSpeedOnfoot;

    public void setPos(float x, float z)
    {
        var wanted = room_.calcPos(x, z);
        var stand = World.Physics.NavGrid?.Nearest(wanted);
        if (stand is null) Log.Error($"Move to DUSpawnPos, the duId is {duId}, the wrong pos is {wanted}");
        Object.Position = stand ?? room_.DUSpawnPos;
    }

    public void syncPos(cs_room_du_pos pos) => moveToPoint(room_.calcPos(pos.pos_x, pos.pos_z));

    public void syncInfo(cs_room_du_info info)
    {
        duModel_.syncInfo(info);
        duInfo = info;
        resetAgentSpeed();
        FitMount();
    }

    /// <summary>Periodically reports the player's position to the server, ignoring small moves.</summary>
    IEnumerator<Wait> ReportPosition()
    {
        var last = Object.Position;
        while (true)
        {
            yield return Wait.Game(1);
            var now = Object.Position;
            if (Vector3.DistanceSquared(now, last) <= 4) continue;
            GameMgr.inst.netPush(cs_c_push_type.room_sync_pos, new cs_room_du_pos { du_id = duId, pos_x = now.X, pos_z = now.Z });
            last = now;
        }
    }
}
