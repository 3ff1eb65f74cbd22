using System.Numerics;

namespace Banners;

/// <summary>
/// The battle's interface to its presentation: lifecycle calls here, effects, HUD and cutscenes behind the properties. The simulation reads nothing back that
/// affects the outcome; it only waits for the opening, cutscenes and the result screen. World points are x across the lanes, y up, z along the lanes.
/// </summary>
public interface IBattleDisplay
{
    IBattleAudioMgr audio { get; }
    IBattleHUDMgr hud { get; }
    IBattleDlgMgr dialog { get; }
    IBattleEffects effects { get; }

    /// <summary>The setup is known, but there are neither players nor legions yet.</summary>
    void init(BattleField bf);

    /// <summary>Players, legions and scripts exist; the opening, the HUD panels and the result screen can be prepared.</summary>
    void initScreens();

    /// <summary>The opening cutscene begins.</summary>
    void start();

    bool isStartingFinished { get; }

    /// <summary>The opening has ended and the panels slide in.</summary>
    void showPanels(float seconds);

    /// <summary>A logic frame of this many seconds has passed: countdown, panels and skill buttons follow.</summary>
    void updateFrame(float seconds);

    void startStopping(cs_battle_result result);

    /// <summary>The player has left the result screen.</summary>
    bool isStoppingFinished { get; }

    /// <summary>Steps the soldiers' crowd steering, before the legions' render updates; not called while paused.</summary>
    void stepCrowds(float seconds);

    /// <summary>After the legions' own render updates, every rendered frame: 0 seconds pass for models and effects while paused.</summary>
    void render(float seconds, bool isPause);

    void destroy();

    /// <summary>Preloads a model before any legion that uses it is shown; may be called repeatedly for the same one.</summary>
    void loadModel(string name);

    void loadSpriteModel(string name);

    /// <summary>Registers a named model from a template and a texture that other models may share.</summary>
    void loadSpriteModel(string name, string template, string texture);

    IBattleLegionShow createLegionShow(BattleLegion legion);
    IBattleHUD createLegionHUD(BattleLegion legion);
    IRenderNode createRenderNode(Vector3 position, Vector3 direction, float lifeTime);

    /// <summary>A side's total HP bar, 0 to 1.</summary>
    void refreshArmyHp(bool isOffensive, float fraction);

    void shake(float magnitude, float seconds);
    void shakeTween(float seconds, Vector3 strength, int oscillations, float spread, bool isSnapping, bool isFadingOut);

    /// <summary>Called by a script to start a battle tutorial.</summary>
    void startGuide(int id);

    /// <summary>Draws a debug line on the ground.</summary>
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

/// <summary>Visual effects (VFX), in the world and in screen space.</summary>
public interface IBattleEffects
{
    void load(string name);
    void load2D(string name);

    /// <summary>Plays at the bar of the legion, if it still has one.</summary>
    void create2D(string name, float lifeTime, BattleLegion legion);
}

/// <summary>The floating battle HUD: damage numbers, texts, lines, and the groups of legions in melee.</summary>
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

/// <summary>The HUD of one legion: bars, icons and texts.</summary>
public interface IBattleHUD
{
    void updateHP(float fraction);
    void updateFury(float fraction);

    /// <summary>Shows the skill as disabled for these seconds; 0 enables it.</summary>
    void setDisableActiveSkill(float seconds);

    /// <summary>Another legion has engaged this one.</summary>
    void setInterceptedInfo(BattleLegion interceptor);

    void setInterceptInfo(BattleLegion legion, bool isRemove);
    void onDamage();
    void showText(string key, string color);
    void showSkillName(g_hero_skill skill);
    void talk(TalkMoment moment);
    void changeBuff(bool isAdd, BattleLegion.BattleStateID id, bool isBenefic, string? textKey);
    void addIcon(string name);
    void removeIcon(string name);
    void destroy();
}

/// <summary>When a hero says something. The numbers are the ids in g_hero_battle_buble.</summary>
public enum TalkMoment
{
    Kill = 1,
    Killed = 2,
    Cast = 3,
    /// <summary>His active skill is nearly ready.</summary>
    Prepare = 4,
}

/// <summary>The cutscene player. While a cutscene runs, no logic frame passes.</summary>
public interface IBattleDlgMgr
{
    bool isExec { get; }
    void createDialog(string? name, string? endWait, string? endCamRecoverTime);
    void addDialogAction(string? name, string? action, string?[] param);
    void startDialog(string? name);
    void dlg_exec_action(string? action, string?[] param);

    /// <summary>The caster and targets of the next skill cutscene. The callee keeps the list.</summary>
    void setParameters(BattleLegion caster, List<BattleLegion> targets);

    /// <summary>Called once, when the next cutscene ends.</summary>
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

    /// <summary>Starts the death animation, which plays on by itself; the legion releases the army with <see cref="destroy"/>.</summary>
    void startDie();

    void destroy();
}

/// <summary>The hero, or a handful of soldiers that move as one.</summary>
public interface ICluster
{
    bool isHero { get; }

    /// <summary>It doesn't stand with its legion: it has fallen or fled, or it charges or was knocked back and may return. Effects can't be added.</summary>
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

    /// <summary>The time is in logic frames.</summary>
    void update(float deltaScale);

    void moveTo(Vector3 target, float speed, float gravity, bool isTurning);

    /// <summary>Attaches an effect for these seconds, or until it is removed if they are 0 or less.</summary>
    void addVFX(string name, float lifeTime, float offsetY, bool fixDir);

    void removeVFX(string name);
    void release();
    void destroy();
}
