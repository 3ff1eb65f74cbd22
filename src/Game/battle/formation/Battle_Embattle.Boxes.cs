namespace Banners;

/// <summary>The formation slots of both sides.</summary>
public sealed partial class Battle_Embattle
{
    const string PickLayer = "BattleLine";
    const float BoxWidth = 65, BoxDepth = 50, BoxHeight = 0.5f;

    /// <summary>Just enough to avoid z-fighting with the ground.</summary>
    const float MarkHeight = 0.4f;

    /// <summary>Offset that centres the marker under the whole army instead of the hero.</summary>
    const float BehindHero = 20;

    SceneObject emBattleBoxNode = null!;
    List<Vector2>? framed_;
    float framedAspect_;

    /// <summary>Ordered by lane, so the list position is not the slot index.</summary>
    public List<Battle_Embattle_BoxInfo> off_BoxsInfo { get; } = [];
    public List<Battle_Embattle_BoxInfo> def_BoxsInfo { get; } = [];

    public List<Battle_Embattle_BoxInfo> local_BoxsInfo => info.isOffensive ? off_BoxsInfo : def_BoxsInfo;
    public List<Battle_Embattle_BoxInfo> remote_BoxsInfo => info.isOffensive ? def_BoxsInfo : off_BoxsInfo;
    IEnumerable<Battle_Embattle_BoxInfo> AllBoxes => local_BoxsInfo.Concat(remote_BoxsInfo);

    public byte HelpHeroNumber => (byte)local_BoxsInfo.Count(b => b.hero is { isMineNpcHero: true });
    public int CurrentLocalHerosCount => local_BoxsInfo.Count(b => b.hero is not null);

    void MakeBoxes()
    {
        emBattleBoxNode = new SceneObject("BoxsNode") { LocalAngles = new(90, 0, 0) };
        emBattleBoxNode.MakeRect();
        emBattleBoxNode.LocalPosition = new(0, MarkHeight, 0);
        emBattleBoxNode.Add<Canvas>(c => c.Kind = CanvasKind.World);
        for (int lane = 0; lane < BattleField.LINE_NUM; lane++)
            for (int row = 0; row < BattleField.LEGION_INIT_MAX_ROW; row++)
            {
                var line = new BattleLine(null, lane);
                MakeBox(line, row, true);
                MakeBox(line, row, false);
            }
        addCanvasGroup(emBattleBoxNode);
    }

    /// <summary>Fits the view to the window's shape, which may change at any time.</summary>
    void FrameBoxes()
    {
        var camera = BattleMgr.inst!.battleCamera;
        if (camera.aspect == framedAspect_) return;
        framedAspect_ = camera.aspect;
        framed_ ??= BoxesToFrame();
        camera.frameBoxes(framed_, new(BoxWidth, BoxDepth));
    }

    /// <summary>All open slots of the player, and the enemy's as far as they are used or may be filled later.</summary>
    List<Vector2> BoxesToFrame()
    {
        bool isEnemyToCome = Mode.StartsBattle && remote_BoxsInfo.TrueForAll(b => b.hero is null);
        return [.. AllBoxes.Where(b => b.isLocal ? !IsClosed(b) : b.hero is not null || isEnemyToCome).Select(b => b.pos.onPlane())];
    }

    void MakeBox(BattleLine line, int row, bool isOffensive)
    {
        var box = m_Box.Copy(emBattleBoxNode);
        (isOffensive ? off_BoxsInfo : def_BoxsInfo).Add(box);
        box.m_Cam = camera_;
        box.m_EmbattleHero = (isOffensive ? m_EmbattleHero_Local : m_EmbattleHero_Remote).Copy(m_HeroIconGrid);
        box.Initialize(line, row, isOffensive, (isOffensive ? info.offensive : info.defensive)[line.lineId + row * BattleField.LINE_NUM]);
        var spawn = line.getSpawnPos(isOffensive, row);
        box.Rect.Size = new(BoxWidth, BoxDepth);
        box.Rect.AnchoredPosition = new((float)spawn.x, (float)spawn.y + (isOffensive ? -BehindHero : BehindHero));
        box.Object.Layer = World.Layers[PickLayer];
        box.Object.GetOrAdd<BoxCollider>().Size = new(BoxWidth, BoxDepth, BoxHeight);
        box.Object.IsActive = true;
        box.InitPosition();
    }

    public Battle_Embattle_BoxInfo? getBoxInfo(bool isOffensive, int index)
    {
        var box = (isOffensive ? off_BoxsInfo : def_BoxsInfo).Find(b => b.id == index);
        if (box == null) Log.Message($"not find Legion index :{index}");
        return box;
    }

    /// <summary>0 if the hero is not on that side. Nothing calls it.</summary>
    public byte getBoxInfoIndex(bool isOffensive, ulong hero_guid)
    {
        if ((isOffensive ? off_BoxsInfo : def_BoxsInfo).Find(b => b.hero?.hero_guid == hero_guid) is { } box) return (byte)box.id;
        Log.Error($"hero_guid:{hero_guid} not find in the box");
        return 0;
    }

    /// <summary>The formation slot under a screen position.</summary>
    public Battle_Embattle_BoxInfo? getBattleBoxInfo(Vector2 screenPos) =>
        World.Physics.Raycast(camera_.ScreenRay(screenPos), World.Layers.Mask(PickLayer)) is { } hit
            ? hit.Collider.Object.Get<Battle_Embattle_BoxInfo>()
            : null;

    public SceneObject? getEmbattleHeroIcon(bool isOffensive, int index) => getBoxInfo(isOffensive, index).Live()?.m_EmbattleHero.Object;
    public SceneObject? getEmbattleHeroBox(bool isOffensive, int index) => getBoxInfo(isOffensive, index).Live()?.Object;

    bool IsClosed(Battle_Embattle_BoxInfo box) => box.line.lineId is 0 or BattleField.LINE_NUM - 1 && Mode.LocksOuterLanes;
}
