/*
 * Carries one battle scene from the formation screen through the fight to teardown.
 * InitializeBattleEmBattle stores the info and creates the camera, then opens the formation screen
 * or, for a mode without one, starts the mode at once. An InitializeRunTimeBattle overload later
 * swaps the display, initializes the field and creates the frame driver. Whether driver_ is null
 * tells the two phases apart, and rendering, the back key and outlivesLink depend on it. Models
 * queued by name pass from the first phase to the second.
 */
using Banners.MassiveRender;

namespace Banners;

/// <summary>The battle scene: first the formation screen, then the battle, both on the same field and with the same armies.</summary>
public sealed class BattleMgr : Component, IBattleLauncher, IBackKeyBattle
{
    public SceneObject m_RunTimeBattle = null!;
    public Battle_Embattle battle_EmBattle = null!;
    public SceneObject Canvas_1136x640 = null!;
    public BattleGuideMgr battleGuideMgr = null!;

    /// <summary>
    /// Idle model instances by name. Taking one dequeues it, so an instance has a single owner and
    /// delAllLegionModelInfo destroys only what nobody claimed.
    /// </summary>
    readonly Dictionary<string, Queue<MeshInstance>> legionModelInfo_ = [];
    readonly BattleDisplay display_ = new();
    long off_, def_;
    BattleFrameDriver? driver_;

    public static BattleMgr? inst => Client.Current.Find<BattleMgr>() is { IsDestroyed: false } found ? found : null;

    public EmbattleInfo info { get; private set; } = null!;
    public BattleField bf { get; private set; } = null!;
    public BattleCamera battleCamera { get; private set; } = null!;

    /// <summary>The armies of the formation screen and of the battle.</summary>
    public BattleCrowds crowds => display_.crowds;
    public MeshInstanceRendererMgr meshInstanceRendererMgr => crowds.meshes;

    /// <summary>
    /// False before the battle as well as during it, because a missing driver doesn't match the
    /// pattern.
    /// </summary>
    public bool isFinish => driver_ is { isFinish: true };

    /// <summary>
    /// The driver is tested first, so info and the result are read only once a battle has begun; a
    /// result ends the exemption.
    /// </summary>
    public bool outlivesLink => driver_ != null && info.mode.OutlivesLink && bf.result is null;

    protected override void Created()
    {
        Client.Current.Set(this);
        Client.Current.Set<IBattleLauncher>(this);
        crowds.getDisposableModel = getDisposableModel;
        bf = new(GameMgr.inst, GameMgr.inst.battleScripts, display_);
        // All three roots start hidden; InitializeBattleEmBattle shows the formation, and
        // ShowBattle the other two.
        battle_EmBattle.Object.IsActive = m_RunTimeBattle.IsActive = Canvas_1136x640.IsActive = false;
    }

    protected override void Destroyed()
    {
        // The driver lives on its own scene object and may still update. Without a field its
        // Update returns at once, so it can't step the field destroyed below.
        if (driver_ is { } driver) driver.battleField = null;
        delAllLegionModelInfo();
        bf.destroy();
        // Another BattleMgr may have registered itself in the meantime, and its registration must
        // survive this one's end.
        if (Client.Current.Find<BattleMgr>() != this) return;
        Client.Current.Set<BattleMgr>(null);
        Client.Current.Set<IBattleLauncher>(null);
    }

    public void InitializeBattleEmBattle(EmbattleInfo info)
    {
        this.info = info;
        InitCommonResources();
        if (!info.mode.HasFormation)
        {
            info.start(false);
            return;
        }
        battle_EmBattle.Object.IsActive = true;
        battle_EmBattle.Initialize();
    }

    public void InitCommonResources()
    {
        // The first setup present decides the camera's side; without any, info.isOffensive does.
        var setup = info.cs_battle_field_info ?? info.cs_battle_replay_info?.bf_info ?? info.cs_battle_pvp_info?.bf_info;
        battleCamera = display_.camera = new SceneObject("BattleCamera").Add<BattleCamera>();
        battleCamera.init(info.mode.HasFormation, setup?.isPlayerOff ?? info.isOffensive);
        meshInstanceRendererMgr.camera = battleCamera.cam;
    }

    public void InitializeRunTimeBattle(cs_battle_field_info setup, Action<cs_battle_result>? result) => BeginBattle(() => bf.Initialize(setup), result);

    /// <summary>The server has ended the ban and pick phase of a real-time duel.</summary>
    public void InitializeRunTimeBattle(cs_battle_rtspvp_info setup, Action<cs_battle_result>? result)
    {
        battle_EmBattle.DestoryObjects();
        // Locks the formation: a later info.start returns immediately.
        info.isStart = true;
        info.cacheBattleHeroL();
        BeginBattle(() => bf.Initialize(setup), result);
    }

    /// <summary>The armies take over the formation screen's models; the rest are destroyed a frame later, when the battle begins to run.</summary>
    void BeginBattle(Action initialize, Action<cs_battle_result>? result)
    {
        ShowBattle();
        Run(Begin());

        // The driver appears only after the frame's wait, so until then LateUpdate here keeps
        // drawing the armies and the battle doesn't advance.
        IEnumerator<Wait> Begin()
        {
            initialize();
            yield return Wait.Frame;
            delAllLegionModelInfo();
            CreateBattleFrameDriver(result);
            UIDlgMgr.hideWaiting();
        }
    }

    public void InitializeRunTimeBattle(cs_battle_replay_info replay, Action<cs_battle_result>? result)
    {
        // A replay needs no handover: the driver exists when this call returns, and queued models
        // are left alone.
        ShowBattle();
        bf.Initialize(replay);
        CreateBattleFrameDriver(result);
    }

    void ShowBattle()
    {
        Canvas_1136x640.IsActive = m_RunTimeBattle.IsActive = true;
        // Iterates over a snapshot, so a change to the children during activation can't disturb
        // the loop.
        foreach (var part in m_RunTimeBattle.Children.ToArray()) part.IsActive = true;
        battle_EmBattle.Object.IsActive = false;
    }

    public void CreateBattleFrameDriver(Action<cs_battle_result>? result)
    {
        driver_ = new SceneObject(nameof(BattleFrameDriver)).Add<BattleFrameDriver>();
        // Stepping starts with the driver's next Update, which does nothing while this field is
        // null.
        driver_.battleField = bf;
        driver_.resultCB = result;
    }

    /// <summary>A running battle draws its armies itself.</summary>
    protected override void LateUpdate()
    {
        if (driver_ == null || isFinish) display_.render(World.Clock.Delta, false);
    }

    public void SetPowers(bool isOff, long power) => (isOff ? ref off_ : ref def_) = power;
    public long GetPower(bool isOff) => isOff ? off_ : def_;

    public void addLegionModelInfo(string name, MeshInstance model)
    {
        if (!legionModelInfo_.TryGetValue(name, out var ready)) legionModelInfo_[name] = ready = [];
        ready.Enqueue(model);
    }

    /// <summary>Takes a reusable model instance left by the formation screen, if there is one.</summary>
    public MeshInstance? getDisposableModel(string name) =>
        legionModelInfo_.TryGetValue(name, out var ready) && ready.TryDequeue(out var model) ? model : null;

    public void delAllLegionModelInfo()
    {
        foreach (var model in legionModelInfo_.Values.SelectMany(ready => ready)) model.destroy();
        // Emptied so that the later call from Destroyed doesn't destroy the same instances again.
        legionModelInfo_.Clear();
    }

    public void close(bool isHideWaiting) => info.close(isHideWaiting);

    bool IBackKeyBattle.isGuiding => battleGuideMgr.isGuiding;

    void IBackKeyBattle.back()
    {
        // Tried in order: the formation screen before the battle, the result display once it has
        // started, and otherwise the exit entry of the bottom panel's menu.
        if (driver_ == null) battle_EmBattle.Live()?.back();
        else if (bf.stopping.Live() is { isStart: true } result) result.back();
        else bf.panel_bottom.Live()?.menu.exit();
    }
}
