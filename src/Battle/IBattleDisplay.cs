using System.Numerics;

namespace Banners;

/// <summary>
/// Everything that a battle tells its display: the fixed moments here, and the talkative parts behind the properties.
/// The battle never reads back what decides it; it only waits for the opening, for running shows and for the result
/// screen. World points are x across the lanes, y up, z along the lanes.
/// </summary>
public interface IBattleDisplay
{
    IBattleAudioMgr audio { get; }
    IBattleHUDMgr hud { get; }
    IBattleDlgMgr dialog { get; }
    IBattleEffects effects { get; }

    /// <summary>The set-up is known, but there are neither players nor legions yet.</summary>
    void init(BattleField bf);

    /// <summary>Players, legions and scripts stand; the opening, the panels and the result screen can be prepared.</summary>
    void initScreens();

    /// <summary>The opening show begins.</summary>
    void start();

    bool isStartingFinished { get; }

    /// <summary>The opening has ended and the panels slide in.</summary>
    void showPanels(float seconds);

    /// <summary>A logic frame of this many seconds has passed: countdown, panels and skill buttons follow.</summary>
    void updateFrame(float seconds);

    void startStopping(cs_battle_result result);

    /// <summary>The player has left the result screen.</summary>
    bool isStoppingFinished { get; }

    /// <summary>Before the legions' own render updates, not while paused: soldiers find their way.</summary>
    void stepCrowds(float seconds);

    /// <summary>After the legions' own render updates, every rendered frame: 0 seconds pass for models and effects while paused.</summary>
    void render(float seconds, bool isPause);

    void destroy();

    /// <summary>Models are loaded before any legion that uses them is shown; each is asked for again and again.</summary>
    void loadModel(string name);

    void loadSpriteModel(string name);

    /// <summary>A model of its own name, from a template and a texture that others may share.</summary>
    void loadSpriteModel(string name, string template, string texture);

    IBattleLegionShow createLegionShow(BattleLegion legion);
    IBattleHUD createLegionHUD(BattleLegion legion);
    IRenderNode createRenderNode(Vector3 position, Vector3 direction, float lifeTime);

    /// <summary>The strength bar of a side, 0 to 1.</summary>
    void refreshArmyHp(bool isOffensive, float fraction);

    void shake(float magnitude, float seconds);
    void shakeTween(float seconds, Vector3 strength, int oscillations, float spread, bool isSnapping, bool isFadingOut);

    /// <summary>A script hands a step to the guide of a tutorial battle.</summary>
    void startGuide(int id);

    /// <summary>A line on the ground for developers.</summary>
    void drawDebugLine(Vector3 start, Vector3 end, uint rgb, float seconds);
}

public interface IBattleAudioMgr
{
    void playMusic(string name, bool isLoop);
    void load2D(string name);
    void load3D(string name);
    void play2D(string name);
    void play3D(string name, Vector3 position);
    void battleStart();
    void battleFinish();
}

/// <summary>Visual effects in the world, and those drawn over the picture.</summary>
public interface IBattleEffects
{
    void load(string name);
    void load2D(string name);

    /// <summary>Plays at the bar of the legion, if it still has one.</summary>
    void create2D(string name, float lifeTime, BattleLegion legion);
}

/// <summary>What floats over the field: numbers, words, lines, and the groups of legions in melee.</summary>
public interface IBattleHUDMgr
{
    void createText(int damageType, string text, BattleLegion legion, bool isCritical);
    void CreateText(int index, BattleLegion legion);
    void CreateCanvasEvade(BattleLegion legion);
    void CreateShieldText(BattleLegion legion, string text);
    void createLine(Vector2 end, BattleLegion legion);
    void createTurnLine(Vector2 end, BattleLegion legion);
    void attack(BattleLegion attacker, BattleLegion attackee);

    /// <summary>Records itself with <see cref="BattleField.cacheHUDJoin"/> while the battle caches; so does <see cref="legionDie"/>.</summary>
    void cancelAttack(BattleLegion attacker, BattleLegion attackee);

    void legionDie(BattleLegion legion);
}

/// <summary>The bars, icons and words of one legion.</summary>
public interface IBattleHUD
{
    void updateHP(float fraction);
    void updateFury(float fraction);

    /// <summary>Shows the skill as closed for these seconds; 0 opens it.</summary>
    void setDisableActiveSkill(float seconds);

    /// <summary>Another legion has engaged this one.</summary>
    void setInterceptedInfo(BattleLegion interceptor);

    void setInterceptInfo(BattleLegion legion, bool isRemove);
    void onDamage();
    void showText(string key, string color);
    void showSkillName(g_hero_skill skill);
    void changeBuff(bool isAdd, BattleLegion.BattleStateID id, bool isBenefic, string? textKey);
    void addIcon(string name);
    void removeIcon(string name);
    void destroy();
}

/// <summary>The engine of scripted shows. While one runs, no logic frame passes.</summary>
public interface IBattleDlgMgr
{
    bool isExec { get; }
    void createDialog(string? name, string? endWait, string? endCamRecoverTime);
    void addDialogAction(string? name, string? action, string?[] param);
    void startDialog(string? name);
    void dlg_exec_action(string? action, string?[] param);

    /// <summary>The legion whose skill the next show is about, and its targets. The list is theirs to keep.</summary>
    void setParameters(BattleLegion caster, List<BattleLegion> targets);

    /// <summary>Called once, when a show next reaches its end.</summary>
    void setActiveSkillEndFunc(Action callback);
}

/// <summary>The visible army of one legion.</summary>
public interface IBattleLegionShow
{
    /// <summary>The hero first, then his soldiers.</summary>
    IReadOnlyList<ICluster> clusters { get; }

    void startIdle();
    void startMove();
    void startAttack();
    void startDance();
    void startStun();
    void ambush_enter();
    void ambush_end();
    void onTargetPosChanged(Vector2 target);
    void onDirChanged(Vector2 direction);
    void onMoveSpeedChanged();

    /// <summary>Every rendered frame that is not paused.</summary>
    void update();

    /// <summary>Every logic frame while the legion lives.</summary>
    void checkPushedSoldierClusters();

    void pushed(BattleLegion attacker);
    void pushed_riderRushLancer(Vector2 direction);
    void riderRush(Vector2 direction, BattleLegion target);
    void clustersCreateVFXPeriodically_start(string name, float lifeTime, float interval);
    void clustersCreateVFXPeriodically_stop();

    /// <summary>The army plays its end on its own; the legion lets go of it with <see cref="destroy"/>.</summary>
    void startDie();

    void destroy();
}

/// <summary>The hero, or a handful of soldiers that move as one.</summary>
public interface ICluster
{
    bool isHero { get; }

    /// <summary>It has fallen or fled; effects can no longer be added.</summary>
    bool isDestroy { get; }

    Vector3 pos3D { get; }
    Vector3 dir { get; }

    /// <summary>One rendered frame of falling, fleeing or flying; true once it is done.</summary>
    bool update();

    /// <summary>Records itself with <see cref="BattleField.cacheClusterVfx"/> while the battle caches; so does <see cref="removeVfx"/>.</summary>
    void addVFX(string name, float lifeTime, float offsetY, bool fixDir);

    void removeVfx(string name);
    void vfxMoveTo(string name, Vector3 target, float speed, float gravity, bool isTurning);
}

/// <summary>A point in the world that carries effects and may fly.</summary>
public interface IRenderNode
{
    Vector3 dir { set; }
    bool isReached { get; }
    bool isExpire { get; }

    void reuse(Vector3 position, Vector3 direction, float lifeTime);

    /// <summary>Time is told in logic frames.</summary>
    void update(float deltaScale);

    void moveTo(Vector3 target, float speed, float gravity, bool isTurning);

    /// <summary>Attaches an effect for these seconds, or until it is removed where they are not above 0.</summary>
    void addVFX(string name, float lifeTime, float offsetY, bool fixDir);

    void removeVFX(string name);
    void release();
    void destroy();
}
