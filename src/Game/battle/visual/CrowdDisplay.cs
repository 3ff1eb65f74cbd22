/*
 * Runs a battle's display with nothing but its crowds. Models, legions, steering and world effects
 * go to BattleCrowds, while the audio, HUD and dialogue interfaces are all answered by one
 * NoBattleDisplay. Calls for screens, panels, shaking, guides and debug lines do nothing.
 */
namespace Banners;

/// <summary>Displays only the armies, without HUD, opening or sound. For screenshots, benchmarks and tests.</summary>
public sealed class CrowdDisplay : IBattleDisplay
{
    readonly NoBattleDisplay rest_ = new();
    readonly Effects effects_;

    /// <summary>
    /// A field initializer can't refer to this, so the effects are created here.
    /// </summary>
    public CrowdDisplay() => effects_ = new(this);

    public BattleCrowds crowds { get; } = new();

    public IBattleAudioMgr audio => rest_;
    public IBattleHUDMgr hud => rest_;
    public IBattleDlgMgr dialog => rest_;
    public IBattleEffects effects => effects_;

    public void init(BattleField bf) { }
    public void initScreens() { }
    public void start() { }
    /// <summary>
    /// There is no opening to wait for, so a battle that polls this can go on at once. The same
    /// holds for isStoppingFinished.
    /// </summary>
    public bool isStartingFinished => true;
    public void showPanels(float seconds) { }
    public void updateFrame(float seconds) { }
    public void startStopping(cs_battle_result result) { }
    public bool isStoppingFinished => true;
    public void stepCrowds(float seconds) => crowds.step(seconds);

    public void render(float seconds, bool isPause)
    {
        // A pause passes zero seconds instead of skipping the call: the frame is still drawn, but
        // neither models nor effects are given time to advance.
        crowds.render(isPause ? 0 : seconds);
        rest_.render(seconds, isPause);
    }

    public void destroy() => crowds.destroy();
    public void loadModel(string name) => crowds.meshes.loadModel(name);
    public void loadSpriteModel(string name) => crowds.meshes.loadSpriteModel(name);
    public void loadSpriteModel(string name, string template, string texture) => crowds.meshes.loadSpriteModel(name, template, texture);
    public IBattleLegionShow createLegionShow(BattleLegion legion) => crowds.createLegionShow(legion);
    /// <summary>
    /// Legions share this one object as their HUD.
    /// </summary>
    public IBattleHUD createLegionHUD(BattleLegion legion) => rest_;
    public IRenderNode createRenderNode(Vector3 position, Vector3 direction, float lifeTime) => crowds.createRenderNode(position, direction, lifeTime);
    public void refreshArmyHp(bool isOffensive, float fraction) { }
    public void shake(float magnitude, float seconds) { }
    public void shakeTween(float seconds, Vector3 strength, int oscillations, float spread, bool isSnapping, bool isFadingOut) { }
    public void startGuide(int id) { }
    public void drawDebugLine(Vector3 start, Vector3 end, uint rgb, float seconds) { }

    /// <summary>
    /// Only world effects are loaded. Requests for 2D effects are accepted and ignored, so the
    /// battle code needs no special case for this display.
    /// </summary>
    sealed class Effects(CrowdDisplay display) : IBattleEffects
    {
        public void load(string name) => display.crowds.vfx.load(name);
        public void load2D(string name) { }
        public void create2D(string name, float lifeTime, BattleLegion legion) { }
    }
}
