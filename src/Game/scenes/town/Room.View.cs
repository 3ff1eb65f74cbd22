namespace Banners;

/// <summary>The town camera: follows the player and turns to the NPC being talked to.</summary>
public sealed partial class Room
{
    const float CameraOffset_Y = 2.5f, CameraOffset_Z = -4, CameraOffsetOnMount = -2, focusTime_ = 0.5f, FocusedView = 37;
    const float NightBloomThreshold = 0.56f, NightBloomIntensity = 0.65f;

    static readonly Vector3 mainCameraOffset_ = new(0, CameraOffset_Y, CameraOffset_Z);

    Vector3 mainCameraOffset_collide_, cameraVelocity_;
    float townCameraInitFOV_;
    bool isMainCameraFousing_;
    RoomDu? talking_;
    Tween? smoothing_;

    /// <summary>The character that the camera looks at: the NPC being talked to, or the player's own.</summary>
    public RoomDu? watched => talking_.Live() ?? player;

    /// <summary>At night nothing reaches the daytime bloom threshold, but lanterns should glow.</summary>
    protected override void Started()
    {
        if (ps_.isDaytime || roomCamera.Object.Get<Bloom>() is not { } bloom) return;
        bloom.Threshold = NightBloomThreshold;
        bloom.Intensity = NightBloomIntensity;
    }

    protected override void LateUpdate()
    {
        if (player is not { } me || me == null) return;
        if (!isMainCameraFousing_)
            roomCamera.Object.Position = Damping.Follow(roomCamera.Object.Position, CameraTarget(me), ref cameraVelocity_, smoothTime, World.Clock.Delta);
        roomHudMgr.updateHUDs();
    }

    Vector3 CameraTarget(RoomDu me) =>
        me.Object.Position + mainCameraOffset_ + mainCameraOffset_collide_ + (me.isOnMount ? roomCamera.Forward * CameraOffsetOnMount : Vector3.Zero);

    void PlaceCamera()
    {
        roomCamera.Object.Position = CameraTarget(player!);
        cameraVelocity_ = default;
    }

    /// <summary>Smooths the camera briefly when its target position changes.</summary>
    public void smoothDampCamera()
    {
        smoothing_?.Stop();
        smoothing_ = World.Tweens.Value(0.3f, 0, 0.5, time => smoothTime = time);
        smoothTime = 0.3f;
    }

    public void setMainCameraOffset_collide(float z) => mainCameraOffset_collide_ = new(0, -1.25f, z + (player is { isOnMount: true } ? zOffsetDelta : 0));

    public void clearMainCameraOffset_collide() => mainCameraOffset_collide_ = default;

    public void focusNpc(ushort npcId)
    {
        if (getNpc(npcId) is not { } npc) return;
        World.Tweens.Stop(roomCamera);
        World.Tweens.Stop(roomCamera.Object);
        roomCamera.Object.MoveTo(npc.Object.Position + mainCameraOffset_, focusTime_);
        Zoom(FocusedView);
        isMainCameraFousing_ = true;
        talking_ = npc;
        ShowPlayer(!HidesFromCamera(npc));
    }

    /// <summary>A rider in front of an NPC would fill the view, on the elephant all of it. Cameras look towards +z.</summary>
    bool HidesFromCamera(RoomDu npc) =>
        player is { isOnMount: true } me && npc.Object.Position - me.Object.Position is var away && away.Z > Math.Abs(away.X);

    void ShowPlayer(bool isShown)
    {
        if (player is not { } me || me == null) return;
        foreach (var part in me.Object.GetAllInChildren<Renderer>(hidden: true)) part.IsEnabled = isShown;
    }

    public void tryUnFocus()
    {
        if (!isMainCameraFousing_) return;
        World.Tweens.Stop(roomCamera);
        World.Tweens.Stop(roomCamera.Object);
        Zoom(townCameraInitFOV_);
        smoothDampCamera();
        isMainCameraFousing_ = false;
        talking_ = null;
        ShowPlayer(true);
    }

    void Zoom(float view) => World.Tweens.Make(roomCamera, static c => c.FieldOfView, static (c, v) => c.FieldOfView = v, view, focusTime_);

    /// <summary>A tap in the town: on the ground to walk there, on an NPC or his name to go and talk, on another player or his name for his popup.</summary>
    public void OnSceneClick(PointerEvent e)
    {
        if (player is not { } me) return;
        if (roomHudMgr.NamedAt(e.Position) is { } named)
        {
            if (named.isNpc) me.moveToNPC(named, false);
            else UIWindowMgr.open("UI_PlayerList", new UI_PlayerList_playerList([named]));
            return;
        }
        var ray = roomCamera.ScreenRay(e.Position);
        if (World.Physics.Raycast(ray, touched_) is not { } hit) return;
        var person = hit.Collider.Object.Get<RoomDu>();
        if (person == null)
        {
            showArrow(hit.Point);
            Log.Message($"Move To Road:{hit.Point}");
            me.moveToPoint(hit.Point);
        }
        else if (person.isNpc)
        {
            Log.Message("Move To NPC:" + person.Name);
            me.moveToNPC(person, false);
        }
        else
        {
            var people = World.Physics.RaycastAll(ray, World.Layers.Mask(LayerName_Npc, LayerName_Player)).Select(h => h.Collider.Object.Get<RoomDu>()!);
            UIWindowMgr.open("UI_PlayerList", new UI_PlayerList_playerList([.. people]));
        }
    }
}

/// <summary>The characters hit by a tap.</summary>
public sealed class UI_PlayerList_playerList(List<RoomDu> hittedRoomDus) : OpenData
{
    public readonly List<RoomDu> hittedRoomDus = hittedRoomDus;
}
