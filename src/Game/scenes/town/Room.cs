namespace Banners;

/// <summary>The town's characters: the player, other players and NPCs. Players are keyed by their id, NPCs by the complement of theirs.</summary>
public sealed partial class Room : Component, ITownRoom
{
    public const string LayerName_Road = "Road", LayerName_Player = "RoomPlayer", LayerName_Npc = "RoomNPC";

    public RoomHUDMgr roomHudMgr = null!;

    /// <summary>The tap marker, and the auto-pathing indicator.</summary>
    public SceneObject arrow = null!, autoPathing = null!;

    public Camera roomCamera = null!;

    /// <summary>Camera lag in seconds, and the extra distance that it moves in between houses when the player rides.</summary>
    public float smoothTime, zOffsetDelta;

    readonly Dictionary<string, Model?> prefabs_ = [];
    readonly OrderedDictionary<uint, RoomDu> dus_ = [];
    readonly OrderedDictionary<ushort, RoomDu> npcs_ = [];
    PlayerState ps_ = null!;
    int touched_;

    /// <summary>The room that is on screen.</summary>
    public static Room? inst => Client.Current.Find<Room>().Live();

    /// <summary>Default spawn position, at the city gate.</summary>
    public Vector3 DUSpawnPos { get; private set; }

    /// <summary>The player's own character, once the server has sent the room's players.</summary>
    public RoomDu? player { get; private set; }

    public IReadOnlyDictionary<ushort, RoomDu> npcs => npcs_;

    bool ITownRoom.hasPlayer => player is { } me && me != null;

    protected override void Created()
    {
        arrow.IsActive = autoPathing.IsActive = false;
        Client.Current.Set(this);
        Client.Current.Set<ITownRoom>(this);
        touched_ = World.Layers.Mask(LayerName_Player, LayerName_Road, LayerName_Npc);
        townCameraInitFOV_ = roomCamera.FieldOfView;
        ps_ = GameMgr.inst.playerState;
        var city = GameMgr.inst.g_city_k[ps_.cityId];
        DUSpawnPos = calcPos(city.spawn_pos_x, city.spawn_pos_z);
        roomHudMgr.initialize();
        guide_current_ = ps_.curGuideState;
        ps_.loginRoom(static () => { });
        AskForPlayers(5);
        createNpcs();
        ps_.eventUpdateGuide += onGuideUpdated;
        Follow(ps_, p => ref p.eventPlayerExpUpdate, _ => checkNpcArrow());
    }

    /// <summary>Retries on failure, because the town cannot open without the player's character.</summary>
    void AskForPlayers(int tries) => ps_.getRoomPlayers(players =>
    {
        if (this == null) return;
        if (players is not null) Enter(players);
        else if (tries > 1) World.Tweens.After(1, () => AskForPlayers(tries - 1), this).RealTime();
        else Log.Error("The server did not send the town's player list.");
    });

    void Enter(cs_room_players all)
    {
        foreach (var info in all.players)
        {
            var du = login(info, false);
            if (info.du_id == ps_.playerId) SetPlayer(du.Live() ?? dus_[info.du_id]);
        }
    }

    void SetPlayer(RoomDu me)
    {
        player = me;
        if (me.Object.Get<Collider>() is { } collider) collider.IsTrigger = true;
        me.Object.GetOrAdd<CollisionTrigger>();
        PlaceCamera();
        foreach (var listener in World.Scenes.FindAll<SoundListener>()) listener.IsEnabled = false;
        me.Object.Add<SoundListener>();
    }

    protected override void Destroyed()
    {
        ps_.eventUpdateGuide = ps_.eventUpdateGuide - onGuideUpdated ?? delegate { };
        if (Client.Current.Find<Room>() != null) return; // the next town is already loaded
        Client.Current.Set<Room>(null);
        Client.Current.Set<ITownRoom>(null);
        if (GameMgr.inst.playerState == ps_) GameMgr.inst.netRequest(cs_request_type.logout_room, null, static (cs_error _) => { });
    }

    /// <summary>Spawns a character; null if it already exists.</summary>
    public RoomDu? login(cs_room_du_info duInfo, bool isNpc)
    {
        if (dus_.ContainsKey(duInfo.du_id))
        {
            Log.Error($"RoomDu login exist  Npc({duInfo.du_id}) !");
            return null;
        }
        var du = new SceneObject(isNpc ? "NPC:" + fromDuIdToNpcId(duInfo.du_id) : duInfo.du_id.ToString(), Object).Add<RoomDu>();
        du.initialize(duInfo, this, isNpc);
        dus_[duInfo.du_id] = du;
        if (isNpc) npcs_[du.npcId] = du;
        roomHudMgr.login(du);
        return du;
    }

    void ITownRoom.login(cs_room_du_info info) => login(info, false);

    public void logout(uint id)
    {
        if (!dus_.Remove(id, out var du)) return;
        roomHudMgr.logout(id);
        if (du.isNpc)
        {
            npcs_.Remove(du.npcId);
            player.Live()?.stopWalkingTo(du.npcId);
        }
        du.Object.Destroy();
    }

    public void syncPos(cs_room_du_pos pos) => dus_.GetValueOrDefault(pos.du_id).Live()?.syncPos(pos);

    public void syncInfo(cs_room_du_info info)
    {
        if (!dus_.TryGetValue(info.du_id, out var du)) return;
        du.syncInfo(info);
        roomHudMgr.syncInfo(info);
    }

    public bool isInRoom(uint duId) => dus_.ContainsKey(duId); // Nothing calls it.
    public cs_room_du_info? getDuInfo(uint duId) => dus_.GetValueOrDefault(duId).Live()?.duInfo;

    public static uint fromNpcIdToDuId(ushort npcId) => ~(uint)npcId;
    public static ushort fromDuIdToNpcId(uint duId) => (ushort)~duId;

    /// <summary>The height of the ground; 100 if there is none.</summary>
    public float calcYPos(float x, float z) =>
        World.Physics.Raycast(new(new(x, 100, z), -Vector3.UnitY), 1 << World.Layers[LayerName_Road], 200)?.Point.Y ?? 100;

    public Vector3 calcPos(float x, float z) => new(x, calcYPos(x, z), z);

    public Model? loadPrefab(string name)
    {
        if (!prefabs_.TryGetValue(name, out var model)) prefabs_[name] = model = DUModel.Load(World, name);
        return model;
    }

    public void showAutoPathing(bool isShown) => autoPathing.IsActive = isShown;

    public void showArrow(Vector3 position)
    {
        arrow.IsActive = false;
        arrow.Position = position;
        arrow.IsActive = true;
    }

    public void playAmbience() => CityAmbSoundPlay.PlayAll();
}
