/*
 * Keeps the groups of one living legion in step with its simulation. The constructor builds the
 * hero and the soldier groups from the tables, the start and on methods pass on a change of
 * action, target, direction or speed, and update advances turning, groups, dust, effects and
 * attack. The two lists hold the groups this army updates itself; those knocked away, charging,
 * fleeing or dying are handed to another owner, such as through bf.clusterDie. At the end startDie
 * hands over whatever is left, and destroy lets go of the legion, after which startDance, for one,
 * can no longer be called.
 */
namespace Banners;

/// <summary>
/// The visual army of one legion: the hero at the legion's position and the soldiers around him. It reads the simulation and never changes it.
/// </summary>
public sealed partial class BattleLegionShow : IBattleLegionShow
{
    public enum State { unInitialized, idle, move, attack, dance, stun }

    public const float ClusterRadius = 2.5f, DustLifeTime = 6, SoldierClusterDiePercent = 0.66f;

    /// <summary>Radians a second.</summary>
    const float TurnSpeed = 3.151592f;

    const float DustInterval = 4.8f, HoofInterval = 2.6f;

    /// <summary>
    /// clusters_ is the hero plus soldierClusters_, so a soldier group must enter or leave both
    /// lists together. Groups that were thrown away are in neither until clustersJoin puts them
    /// back.
    /// </summary>
    readonly List<Cluster> clusters_ = [], soldierClusters_ = [];
    readonly float heroRadius_;
    /// <summary>
    /// The count at the start, not lowered by losses, because checkPushedSoldierClusters works out
    /// the total casualties from it. With 30 groups at half health, 30 * 0.5 * 0.66 = 9.9 gives 9
    /// lost.
    /// </summary>
    readonly int soldierClusterNumber_init_;
    /// <summary>
    /// dir2D_to_ is the wanted facing, which turn brings dir2D_lerp towards step by step.
    /// </summary>
    Vector2 currentTargetPos_, dir2D_to_;
    float raisingDustTimer_;
    int danceTimes_;
    bool isHidden_;
    (string name, float lifeTime, float interval)? periodicVfx_;

    internal BattleCrowds crowds { get; }
    internal Vector2 dir2D_lerp { get; private set; }
    internal int danceTimes => danceTimes_;

    /// <summary>0 for the attackers, 1 for the defenders.</summary>
    internal int colorId { get; }

    public Cluster? heroCluster { get; private set; }
    public IReadOnlyList<Cluster> soldierClusters => soldierClusters_;
    public IReadOnlyList<Cluster> all => clusters_;
    public IReadOnlyList<ICluster> clusters => clusters_;
    public State state { get; private set; }

    /// <summary>Null once the legion has released this army; its last soldiers may still be on the field.</summary>
    public BattleLegion? legion { get; private set; }

    public BattleField bf { get; }

    public BattleLegionShow(BattleLegion legion, BattleCrowds crowds)
    {
        // Has to be set before the formation is looked up, since rarity reads the legion through
        // this property.
        this.legion = legion;
        this.crowds = crowds;
        bf = legion.player.bf;
        dir2D_lerp = dir2D_to_ = legion.dir2D;
        var info = legion.info;
        var profession = bf.tables.g_profession_k[info.prof];
        initAttack(info, profession);
        colorId = legion.player.isOffensive ? 0 : 1;
        heroRadius_ = (float)new FP.Number(info.hero_info.fp_radius);
        heroCluster = new Cluster(this, legion.pos2D, 1, heroRadius_, info.hero_info.model, true);
        clusters_.Add(heroCluster);

        List<int> flags = [];
        byte formation = bf.tables.g_profession_formation_k[StaticTables.combineIndex(info.prof, rarity)].formation_id;
        foreach (var position in getSoldiersClusterPos(heroRadius_, legion.pos2D, legion.player.isOffensive, flags, formation, battleType))
            soldierClusters_.Add(new Cluster(this, position, 1, ClusterRadius, info.soldier_info.model, false));
        clusters_.AddRange(soldierClusters_);
        soldierClusterNumber_init_ = soldierClusters_.Count;
        foreach (int flag in flags) soldierClusters_[flag].createFlag();
        // The random start keeps armies created together from raising dust in step; above 4.8 the
        // first cloud comes as soon as the army moves.
        raisingDustTimer_ = random.between(0, DustLifeTime);
        if (legion.p_isRider) bf.display.audio.load3D("hoofs");
    }

    static Random random => Client.Current.Random;

    E_g_battle_type battleType => (E_g_battle_type)bf.info.battle_type;
    byte rarity => bf.tables.g_hero_k[legion!.info.template_id].init_rarity;

    public void startIdle()
    {
        // Set before startSoldiers, which chooses lock and animation by the state. The other start
        // methods need the same order.
        state = State.idle;
        heroCluster?.playAnim("idle", true);
        startSoldiers(soldierClusters_);
    }

    public void startMove()
    {
        state = State.move;
        heroCluster?.playAnim("move", true);
        startSoldiers(soldierClusters_);
    }

    public void startStun()
    {
        state = State.stun;
        heroCluster?.playAnim("idle", true);
        startSoldiers(soldierClusters_);
    }

    public void startDance()
    {
        state = State.dance;
        danceTimes_++;
        heroCluster?.playAnim("dance", true);
        var setting = rarity switch
        {
            5 => E_g_global_var.battle_danceFormationId_rarity5,
            4 => E_g_global_var.battle_danceFormationId_rarity4,
            _ => E_g_global_var.battle_danceFormationId_rarity123,
        };
        byte formation = (byte)bf.tables.g_global_var_k[(ushort)setting].val_int;
        // Laid out around the legion's present position. No flag list is passed, as the
        // constructor has already given out the flags.
        var places = getSoldiersClusterPos(heroRadius_, legion!.pos2D, legion.player.isOffensive, null, formation, battleType);
        int count = places.Count;
        // Those who share a place stand a little apart: from the very same point, steering would send them off side by side.
        for (int i = count; i < soldierClusters_.Count && count > 0; i++) places.Add(places[i % count] + random.insideUnitCircle());
        // With 3 places and 5 groups, groups 3 and 4 get places 0 and 1 plus jitter. If the
        // formation yields no place, each group dances where it is.
        for (int i = 0; i < soldierClusters_.Count; i++) soldierClusters_[i].dance(count > 0 ? places[i] : soldierClusters_[i].pos2D);
        startSoldiers(soldierClusters_);
    }

    /// <summary>Applies the army's current action to the groups, including returning ones.</summary>
    void startSoldiers(List<Cluster> list)
    {
        // An attack has its own start routine, and before the first action there is nothing to
        // apply. Of the remaining states only move unlocks the groups, although dancers play the
        // move animation too.
        if (state is State.attack) startAttack_soldierClusters(list);
        if (state is State.attack or State.unInitialized) return;
        foreach (var cluster in list)
        {
            cluster.setLocked(state is not State.move);
            cluster.playAnim(state is State.move or State.dance ? "move" : "idle", true);
        }
    }

    public void ambush_enter() => setHidden(true);
    public void ambush_end() => setHidden(false);

    /// <summary>Groups that are away follow when they return.</summary>
    void setHidden(bool isHidden)
    {
        isHidden_ = isHidden;
        foreach (var cluster in clusters_) cluster.setHidden(isHidden);
    }

    public void onTargetPosChanged(Vector2 target)
    {
        // Kept so that clustersJoin can give a returning group the current target.
        currentTargetPos_ = target;
        foreach (var cluster in soldierClusters_) cluster.setTarget(target);
    }

    public void onDirChanged(Vector2 direction) => dir2D_to_ = direction;

    public void onMoveSpeedChanged()
    {
        foreach (var cluster in clusters_) cluster.refreshMoveSpeed();
    }

    public void update()
    {
        float dt = Client.Current.Clock.Delta;
        turn(dt * TurnSpeed);
        // A cluster's update must not add to or remove from clusters_ directly, or this loop would
        // throw.
        foreach (var cluster in clusters_) cluster.update();
        updateDust(dt);
        updatePeriodicVfx(dt);
        // Held at 0 through attack and dance, then counts the seconds since.
        sinceAttack_ = state is State.attack or State.dance ? 0 : sinceAttack_ + dt;
        if (state is State.attack) updateAttack(dt);
    }

    void turn(float max)
    {
        if (PlaneMath.isSame(dir2D_lerp, dir2D_to_) || dir2D_lerp.isZero() || dir2D_to_.isZero()) return;
        // Angles run from +Y towards +X. The remainder brings the difference into the range from
        // minus half a turn to half a turn, so the army turns the short way: from 170 to -170
        // degrees, -340 becomes 20.
        float from = MathF.Atan2(dir2D_lerp.X, dir2D_lerp.Y), distance = MathF.IEEERemainder(MathF.Atan2(dir2D_to_.X, dir2D_to_.Y) - from, MathF.Tau);
        if (Math.Abs(distance) <= max)
        {
            dir2D_lerp = dir2D_to_;
            return;
        }
        var (sin, cos) = MathF.SinCos(from + Math.Clamp(distance, -max, max));
        // Sine goes to X and cosine to Y to match Atan2(X, Y) above; the vector keeps its length.
        dir2D_lerp = new Vector2(sin, cos) * dir2D_lerp.Length();
    }

    /// <summary>Infantry raises dust; cavalry plays a sound instead.</summary>
    void updateDust(float dt)
    {
        if (state is not State.move || legion is null) return;
        // Advances only while the army moves, so a halt keeps the time gathered so far.
        raisingDustTimer_ += dt;
        if (legion.p_isRider)
        {
            if (raisingDustTimer_ <= HoofInterval) return;
            raisingDustTimer_ = 0;
            bf.display.audio.play3D("hoofs", legion.lerpPos);
            return;
        }
        if (raisingDustTimer_ <= DustInterval) return;
        // Keeps the remainder: at 5.0 the next count starts from 0.2, whereas the hoof timer above
        // starts again from 0.
        raisingDustTimer_ -= DustInterval;
        if (soldierClusters_.Count > 0) showEffect("chenyan", soldierClusters_[random.Next(soldierClusters_.Count)].pos3D, Vector3.UnitZ, DustLifeTime);
    }

    /// <summary>An effect that stays where it is for a time.</summary>
    internal void showEffect(string name, Vector3 position, Vector3 direction, float lifeTime, float offsetY = 0) =>
        bf.RN_create(position, direction, lifeTime).addVFX(name, 0, offsetY, true);

    public void clustersCreateVFXPeriodically_start(string name, float lifeTime, float interval)
    {
        periodicVfx_ = (name, lifeTime, interval);
        // Different starting times spread the effects out, so the groups do not all show one at
        // the same moment.
        foreach (var cluster in clusters_) cluster.createVFXPeriodically_timer = random.between(0, interval);
    }

    public void clustersCreateVFXPeriodically_stop() => periodicVfx_ = null;

    void updatePeriodicVfx(float dt)
    {
        if (periodicVfx_ is not var (name, lifeTime, interval)) return;
        foreach (var cluster in clusters_)
        {
            cluster.createVFXPeriodically_timer += dt;
            if (cluster.createVFXPeriodically_timer < interval) continue;
            // A group shows at most one effect per update, and surplus time carries over to the
            // next.
            cluster.createVFXPeriodically_timer -= interval;
            cluster.createVFX(name, lifeTime);
        }
    }

    /// <summary>A random group, possibly the hero; null if none is left.</summary>
    public Cluster? randomOneCluster() => clusters_.Count > 0 ? clusters_[random.Next(clusters_.Count)] : null;

    public void startDie()
    {
        // The battlefield takes over each group before the lists are cleared. Afterwards the lists
        // are empty and heroCluster is null, so a second call does nothing.
        if (heroCluster is { } hero)
        {
            hero.die();
            bf.clusterDie(hero);
        }
        foreach (var cluster in soldierClusters_)
        {
            cluster.flee();
            bf.clusterDie(cluster);
        }
        clusters_.Clear();
        soldierClusters_.Clear();
        heroCluster = null;
    }

    public void destroy()
    {
        // Must be read before legion is cleared: from then on moveSpeed returns this saved value
        // to groups that still ask for it.
        lastMoveSpeed_ = moveSpeed;
        legion = null;
    }
}
