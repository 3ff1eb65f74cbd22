namespace Banners;

/// <summary>
/// Presents a battle: forwards its events to the armies, camera, audio and HUD. The launcher may supply the camera; the HUD is created and destroyed with the
/// battle.
/// </summary>
public sealed class BattleDisplay : IBattleDisplay, IBattleEffects
{
    BattleCamera? camera_;
    BattleAudioMgr? audio_;

    public BattleCrowds crowds { get; } = new();
    public BattleScreen screen { get; private set; } = null!;
    public BattleCamera camera { get => camera_!; set => camera_ = value; }

    public IBattleAudioMgr audio => audio_!;
    public IBattleHUDMgr hud => screen.hudMgr;
    public IBattleEffects effects => this;

    public BattleDlgMgr shows { get; private set; } = null!;
    public IBattleDlgMgr dialog => shows;

    public void init(BattleField bf)
    {
        if (camera_ == null)
        {
            camera_ = new SceneObject("BattleCamera").Add<BattleCamera>();
            camera_.init(false, bf.info.isPlayerOff);
        }
        crowds.meshes.camera = camera_.cam;
        screen = World.Current.Templates.New(nameof(BattleScreen)).Get<BattleScreen>()!;
        audio_ = new SceneObject("AudioMgr").Add<BattleAudioMgr>();
        audio_.initialize(bf);
        screen.hudMgr.init(bf);
        shows = World.Current.Templates.New(nameof(BattleDlgMgr)).Get<BattleDlgMgr>()!;
        shows.init(bf, crowds, camera_);
    }

    public void initScreens() => screen.init(BattleField.inst!);

    public void start() => camera.startRunTimeBattle();

    public bool isStartingFinished => screen.starting.isFinished;

    public void showPanels(float seconds)
    {
        screen.panel_top.show(seconds);
        screen.panel_bottom.show(seconds);
    }

    public void updateFrame(float seconds)
    {
        screen.panel_top.updateFrame(seconds);
        screen.panel_bottom.updateFrame();
        screen.countdown.updateFrame();
    }

    public void startStopping(cs_battle_result result) => screen.stopping.start(result);
    public bool isStoppingFinished => screen.stopping.isFinished;

    public void stepCrowds(float seconds) => crowds.step(seconds);

    /// <summary>Effects keep playing while a cutscene pauses the armies, and heroes may act in it.</summary>
    public void render(float seconds, bool isPause)
    {
        if (camera_ != null) crowds.meshes.size = camera_.figureSize;
        crowds.meshes.isHeld = isPause && !shows.isExec;
        crowds.render(isPause ? 0 : seconds, crowds.meshes.isHeld ? 0 : seconds);
    }

    public void destroy()
    {
        crowds.destroy();
        if (screen != null) screen.Object.Destroy();
        if (shows != null) shows.Object.Destroy();
        if (audio_ != null) audio_.Object.Destroy();
        if (camera_ != null) camera_.Object.Destroy();
    }

    public void loadModel(string name) => crowds.meshes.loadModel(name);
    public void loadSpriteModel(string name) => crowds.meshes.loadSpriteModel(name);
    public void loadSpriteModel(string name, string template, string texture) => crowds.meshes.loadSpriteModel(name, template, texture);

    public IBattleLegionShow createLegionShow(BattleLegion legion) => crowds.createLegionShow(legion);
    public IBattleHUD createLegionHUD(BattleLegion legion) => new BattleHUD(legion, screen);
    public IRenderNode createRenderNode(Vector3 position, Vector3 direction, float lifeTime) => crowds.createRenderNode(position, direction, lifeTime);

    public void refreshArmyHp(bool isOffensive, float fraction) => screen.panel_top.refresh(isOffensive, fraction);

    public void shake(float magnitude, float seconds) => camera.shake(magnitude, seconds);

    public void shakeTween(float seconds, Vector3 strength, int oscillations, float spread, bool isSnapping, bool isFadingOut) =>
        camera.shake_tween(seconds, strength, oscillations, spread, isSnapping, isFadingOut);

    public void startGuide(int id) => BattleMgr.inst.Live()?.battleGuideMgr.info.analyzeEvent(id);

    /// <summary>After a fade: moves highlighted objects back to the default layer.</summary>
    public void showOnUsualLayer() => crowds.vfx.layer = crowds.meshes.layer = Layers.Default;

    public void drawDebugLine(Vector3 start, Vector3 end, uint rgb, float seconds) =>
        screen.hudMgr.line.createLine(start, end, Color.Hex($"#{rgb:X6}"), seconds);

    void IBattleEffects.load(string name) => crowds.vfx.load(name);
    void IBattleEffects.load2D(string name) => screen.effects.load(name);

    void IBattleEffects.create2D(string name, float lifeTime, BattleLegion legion)
    {
        if (legion.plate is { } plate) screen.effects.create(name, lifeTime, plate.m_TextNode, plate.Object.Position);
    }
}
