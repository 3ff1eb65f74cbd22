namespace Banners;

/// <summary>
/// The world map of the story's chapters. Clouds clear as the player advances; chapters appear as markers on the map and in a list beside it.
/// </summary>
public sealed partial class WorldMap : Component, IWorldMap, IBackKeyPanel, IPointerDown, IPointerUp
{
    public SceneObject m_CloseBtn = null!, m_Top = null!, m_UIScrollBar = null!;

    /// <summary>Bounds of the camera's focus point.</summary>
    public float m_xMin = -9.5f, m_xMan = 9.5f, m_zMin = -11, m_zMax = 11;

    public float m_Camera_AxisYaw, m_Camera_DistMax = 6;
    public ScrollView m_scrollbar = null!;
    public GridLayout m_Parent = null!;
    public WorldMap_InfoCell infoCell = null!;
    public WorldMap_Point m_Point = null!;
    public UI_PlayerState m_PlayerState = null!;
    public MeshRenderer m_Mr = null!;
    public UI_FuncBtnGroup BottomBtnGroup = null!;

    PlayerState ps_ = null!;

    /// <summary>The map that is on screen.</summary>
    public static WorldMap? inst => Client.Current.Find<WorldMap>().Live();

    public WorldMap_Camera worldCamera { get; private set; } = null!;
    public Camera cam => worldCamera.cam;

    /// <summary>The map is large, so its tiles are loaded one by one while the old scene is still shown.</summary>
    public static void Register(World world)
    {
        world.Scenes.Register("world_map", () => world.Templates.New("world_map"), ReadLand);

        IEnumerable<float> ReadLand()
        {
            List<string> sheets = [.. world.Assets.List<Sprite>("UI/WorldMap"), .. world.Assets.List<Sprite>(WorldMap_Ground.Pictures)];
            for (int i = 0; i < sheets.Count; i++)
            {
                _ = world.Assets.Get<Sprite>(sheets[i]);
                yield return (i + 1f) / sheets.Count;
            }
        }
    }

    protected override void Created()
    {
        Client.Current.Set(this);
        Client.Current.Set<IWorldMap>(this);
        ps_ = GameMgr.inst.playerState;
        m_CloseBtn.Name = UIForceGuide.getName_Window_CloseBtn();
        infoCell.Object.IsActive = m_Point.Object.IsActive = false;
        worldCamera = new SceneObject("WorldMap_Camera", Object).Add<WorldMap_Camera>();
        worldCamera.init(this);
        ShowResources();
        UISoundMgr.Play(UISoundPlayType.Music, "BGM_World", true);
    }

    void ShowResources()
    {
        var bar = m_PlayerState.Copy(m_Top);
        bar.Add(E_g_energy_type.pve, true);
        bar.Add(E_g_res_type.money, true);
        bar.Add(E_g_res_type.diamond, false);
        bar.Add(E_g_res_type.diamond_real, true);
        bar.Show();
    }

    protected override void Started()
    {
        ListChapters();
        BottomBtnGroup.Initialize(E_g_function_button_group.worldmap_bottom);
        foreach (var row in guides_) CreateOneCell(row);
        InitializeMap();
        Initialized_ = true;
    }

    protected override void LateUpdate() => ListPending();

    protected override void Destroyed()
    {
        if (Client.Current.Find<WorldMap>() != null) return; // the next map is already loaded
        Client.Current.Set<WorldMap>(null);
        Client.Current.Set<IWorldMap>(null);
    }

    public void close()
    {
        StopAllCoroutines();
        GameMgr.inst.scenes.enterHomeTown();
    }

    public void openRob() => FuncUtil.OpenWindowByFunctionType(E_g_function.rob);

    /// <summary>A tap on a chapter.</summary>
    public void OpenWindows(g_world_map row)
    {
        byte chapter = (byte)row.value0;
        if (ps_.guide_is_passed(chapter)) UIWindowMgr.open("UI_Story_Battle", new UI_Story_Stage_OpenParam(chapter, false, 0));
        else UIDlgMgr.showMessage("ui_battleInfo_stage_isLock");
    }

    void IPointerDown.OnPointerDown(PointerEvent e) => worldCamera.isPointerDown = true;

    void IPointerUp.OnPointerUp(PointerEvent e) => worldCamera.isPointerDown = false;
}
