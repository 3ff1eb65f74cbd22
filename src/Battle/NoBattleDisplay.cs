/*
 * Stands in for the battle's screen, sound, HUD and dialogs with a single object that returns
 * itself for its sub-interfaces and ignores nearly all calls. What it does keep is the cutscene
 * handshake: startDialog raises isExec, setActiveSkillEndFunc stores a callback, and the next
 * render lowers the flag and runs that callback. A caller must therefore go on calling render, or
 * a started cutscene never ends. Legions get a show object of their own, whose clusters read
 * position and direction straight from the legion, so nothing has to be kept in step with the
 * simulation.
 */
using System.Numerics;

namespace Banners;

/// <summary>
/// The headless display, for tests, replays and server verification. It shows nothing but keeps the timing that the battle relies on: the opening and the
/// result screen end at once, and a cutscene lasts to the end of the frame in which it started.
/// </summary>
public sealed class NoBattleDisplay : IBattleDisplay, IBattleAudioMgr, IBattleEffects, IBattleHUDMgr, IBattleDlgMgr, IBattleHUD, IRenderNode
{
    /// <summary>
    /// The callback waiting for the current cutscene to end; null when none is pending.
    /// </summary>
    Action? showEnd_;

    /// <summary>
    /// This and the next three properties return the same object, so state such as isExec is shared
    /// whichever interface a caller goes through.
    /// </summary>
    public IBattleAudioMgr audio => this;
    public IBattleHUDMgr hud => this;
    public IBattleDlgMgr dialog => this;
    public IBattleEffects effects => this;

    public void init(BattleField bf) { }
    public void initScreens() { }
    public void start() { }
    public bool isStartingFinished => true;
    public void showPanels(float seconds) { }
    public void updateFrame(float seconds) { }
    public void startStopping(cs_battle_result result) { }
    public bool isStoppingFinished => true;
    public void stepCrowds(float seconds) { }

    /// <summary>
    /// Neither argument is read: a cutscene ends here even during a pause or with zero seconds
    /// passed.
    /// </summary>
    public void render(float seconds, bool isPause)
    {
        // With no cutscene started, a stored callback is kept for a later render rather than run
        // or dropped.
        if (!isExec) return;
        // The flag and the field are cleared before the call because the callback may start
        // another cutscene. Clearing them afterwards would wipe the new flag and callback, and
        // that second cutscene would never report its end.
        isExec = false;
        var end = showEnd_;
        showEnd_ = null;
        // A dialog started without a callback simply ends.
        end?.Invoke();
    }

    public void loadModel(string name) { }
    public void loadSpriteModel(string name) { }
    public void loadSpriteModel(string name, string template, string texture) { }
    public IBattleLegionShow createLegionShow(BattleLegion legion) => new NoLegionShow(legion);
    /// <summary>
    /// Legions share this one object as their HUD, which works because its HUD methods store
    /// nothing.
    /// </summary>
    public IBattleHUD createLegionHUD(BattleLegion legion) => this;
    /// <summary>
    /// The node is shared too, and position, direction and lifetime are dropped. It never reports
    /// itself reached or expired, so code must not wait on those flags to go on.
    /// </summary>
    public IRenderNode createRenderNode(Vector3 position, Vector3 direction, float lifeTime) => this;
    public void refreshArmyHp(bool isOffensive, float fraction) { }
    public void shake(float magnitude, float seconds) { }
    public void shakeTween(float seconds, Vector3 strength, int oscillations, float spread, bool isSnapping, bool isFadingOut) { }
    public void startGuide(int id) { }
    public void drawDebugLine(Vector3 start, Vector3 end, uint rgb, float seconds) { }

    public bool isExec { get; private set; }
    public void createDialog(string? name, string? endWait, string? endCamRecoverTime) { }
    public void addDialogAction(string? name, string? action, string?[] param) { }
    /// <summary>
    /// The name is ignored. Two starts before one render count as one cutscene, so the callback
    /// runs once.
    /// </summary>
    public void startDialog(string? name) => isExec = true;
    public void dlg_exec_action(string? action, string?[] param) { }
    public void setParameters(BattleLegion caster, List<BattleLegion> targets) { }
    /// <summary>
    /// Holds one callback: a second call before the render replaces the first, which then never
    /// runs. It may come before or after startDialog, as long as both precede the render.
    /// </summary>
    public void setActiveSkillEndFunc(Action callback) => showEnd_ = callback;

    public void playMusic(string name, bool isLoop) { }
    public void load2D(string name) { }
    public void load3D(string name) { }
    public void play2D(string name) { }
    public void play3D(string name, Vector3 position) { }
    public void battleStart() { }
    public void battleFinish() { }

    public void load(string name) { }
    public void create2D(string name, float lifeTime, BattleLegion legion) { }

    public void createText(int damageType, string text, BattleLegion legion, bool isCritical) { }
    public void CreateText(int index, BattleLegion legion) { }
    public void CreateCanvasEvade(BattleLegion legion) { }
    public void CreateShieldText(BattleLegion legion, string text) { }
    public void createLine(Vector2 end, BattleLegion legion) { }
    public void createTurnLine(Vector2 end, BattleLegion legion) { }
    public void attack(BattleLegion attacker, BattleLegion attackee) { }
    public void cancelAttack(BattleLegion attacker, BattleLegion attackee) { }
    public void legionDie(BattleLegion legion) { }

    public void updateHP(float fraction) { }
    public void updateFury(float fraction) { }
    public void setDisableActiveSkill(float seconds) { }
    public void setInterceptedInfo(BattleLegion interceptor) { }
    public void setInterceptInfo(BattleLegion legion, bool isRemove) { }
    public void onDamage() { }
    public void showText(string key, string color) { }
    public void showSkillName(g_hero_skill skill) { }
    public void talk(TalkMoment moment) { }
    public void changeBuff(bool isAdd, BattleLegion.BattleStateID id, bool isBenefic, string? textKey) { }
    public void addIcon(string name) { }
    public void removeIcon(string name) { }

    public Vector3 dir { set { } }
    public bool isReached => false;
    public bool isExpire => false;
    public void reuse(Vector3 position, Vector3 direction, float lifeTime) { }
    public void update(float deltaScale) { }
    public void moveTo(Vector3 target, float speed, float gravity, bool isTurning) { }
    public void addVFX(string name, float lifeTime, float offsetY, bool fixDir) { }
    public void removeVFX(string name) { }
    public void release() { }
    public void destroy() { }
}

/// <summary>An army that stands where its legion stands. Scripts may walk its clusters, so there are as many as usual.</summary>
sealed class NoLegionShow(BattleLegion legion) : IBattleLegionShow
{
    /// <summary>
    /// Soldiers only; the hero's cluster comes on top, which makes 13 in the list.
    /// </summary>
    const int SoldierClusters = 12;

    ICluster[]? clusters_;

    /// <summary>
    /// Built on first read and then kept, so repeated reads give the same cluster objects. Index 0
    /// is the hero, 1 to 12 are soldiers.
    /// </summary>
    public IReadOnlyList<ICluster> clusters => clusters_ ??= [.. Enumerable.Range(0, SoldierClusters + 1).Select(i => new Cluster(legion, i == 0))];

    public void startIdle() { }
    public void startMove() { }
    public void startAttack() { }
    public void startDance() { }
    public void startStun() { }
    public void ambush_enter() { }
    public void ambush_end() { }
    public void onTargetPosChanged(Vector2 target) { }
    public void onDirChanged(Vector2 direction) { }
    public void onMoveSpeedChanged() { }
    public void update() { }
    public void checkPushedSoldierClusters() { }
    public void pushed(BattleLegion attacker) { }
    public void pushed_riderRushLancer(Vector2 direction) { }
    public void riderRush(Vector2 direction, BattleLegion target) { }
    public void clustersCreateVFXPeriodically_start(string name, float lifeTime, float interval) { }
    public void clustersCreateVFXPeriodically_stop() { }
    public void startDie() { }
    public void destroy() { }

    sealed class Cluster(BattleLegion legion, bool hero) : ICluster
    {
        public bool isHero => hero;
        /// <summary>
        /// Stays false even after the legion dies or destroy is called on the show.
        /// </summary>
        public bool isDestroy => false;
        /// <summary>
        /// Read from the legion at each call, so it follows movement without any update; all 13
        /// clusters share this one point.
        /// </summary>
        public Vector3 pos3D => legion.pos2D;
        public Vector3 dir => legion.dir2D;
        public bool update() => true;
        public void addVFX(string name, float lifeTime, float offsetY, bool fixDir) { }
        public void removeVfx(string name) { }
        public void vfxMoveTo(string name, Vector3 target, float speed, float gravity, bool isTurning) { }
    }
}
