/*
 * Runs the hero's strike cycle and launches the projectiles of ranged and medic legions.
 * initAttack reads the profession's values, startAttack sets timers and sends the soldiers off,
 * and updateAttack then advances the hero, the groups' single shots and, for archers, the common
 * volley. Both kinds of shot end in shoot, which aims at a group chosen by the target's show.
 * Melee soldiers only get a destination here; their fighting is updated in Cluster.
 */
namespace Banners;

/// <summary>Attack visuals. Damage is computed by the simulation.</summary>
public sealed partial class BattleLegionShow
{
    const float HeroIdleTime = 1, HeroStrikeTime = 0.5f;

    string? proj_name;
    float proj_speed, proj_gravity, proj_interval, proj_speed_volley, proj_gravity_volley, proj_interval_volley;
    /// <summary>
    /// heroTimer_ counts from the start of the current phase, idle or striking, as isHeroStriking_
    /// tells.
    /// </summary>
    float attackTimer_volley, heroTimer_;

    /// <summary>Seconds since the last attack or dance, and for which the soldiers march on in this attack.</summary>
    float sinceAttack_ = float.MaxValue, followTime_;

    string heroNormalAttackEffect1 = "", heroNormalAttackEffect2 = "";
    bool isHeroStriking_, isStrikeShown_, isArcher_;

    void initAttack(cs_battle_legion_info info, g_profession profession)
    {
        var model = bf.tables.g_battle_unit_model_k[info.hero_info.model];
        (heroNormalAttackEffect1, heroNormalAttackEffect2) = (model.effect_normalAtk1, model.effect_normalAtk2);
        isArcher_ = (E_g_profession)info.prof is E_g_profession.archer;
        // Medics are recognized only if none of the three listed professions matches. Null means
        // no projectile, and shoot then does nothing.
        proj_name = (E_g_profession)info.prof switch
        {
            E_g_profession.alchemist => "proj_fangshi",
            E_g_profession.archer => "proj_arrow",
            E_g_profession.trebuchet => "proj_stone",
            _ => legion!.p_isMedic ? "proj_yisheng" : null,
        };
        if (proj_name is not null) crowds.vfx.load(proj_name);
        proj_speed = profession.proj_speed;
        proj_gravity = profession.proj_gravity;
        proj_interval = profession.proj_interval;
        proj_speed_volley = profession.proj_speed_volley;
        proj_gravity_volley = profession.proj_gravity_volley;
        proj_interval_volley = profession.proj_interval_volley;
    }

    /// <summary>The legion being healed or attacked.</summary>
    BattleLegion? target => legion is { p_isMedic: true } ? legion.healTarget : legion?.attackTarget;

    /// <summary>
    /// A hero whose target walks away stops and goes on several times a second. His soldiers follow him until he stays. After a dance they return to their
    /// places.
    /// </summary>
    internal bool isFollowing => followTime_ > 0;

    public void startAttack()
    {
        // Has to be worked out before state changes, and set before the soldiers start, because
        // startShooting asks isFollowing.
        followTime_ = state is State.move or State.dance && sinceAttack_ < 1 ? 0.5f : 0;
        state = State.attack;
        if (heroCluster is { } hero)
        {
            if (legion!.isRangedOrMedic()) hero.attackTimer = random.between(0, proj_interval);
            hero.playAnim("idle", true);
        }
        isHeroStriking_ = false;
        heroTimer_ = random.between(0, HeroIdleTime);
        startAttack_soldierClusters(soldierClusters_);
        // A full timer makes the first volley due at the next update.
        if (isArcher_) attackTimer_volley = proj_interval_volley;
    }

    /// <summary>
    /// Shooters are locked and so stay where they are, unless they still have to come to their
    /// hero; melee groups are unlocked and steer to the foe. Without a target, lock and destination
    /// stay as they were. updateSoldier_coming calls this again for a single group that has
    /// arrived.
    /// </summary>
    void startAttack_soldierClusters(List<Cluster> list)
    {
        if (target is not { } foe) return;
        bool shoots = legion!.isRangedOrMedic();
        foreach (var cluster in list)
        {
            cluster.setLocked(shoots);
            if (shoots) cluster.startShooting(foe.pos2D);
            else cluster.setTarget(foe.pos2D);
        }
    }

    void updateAttack(float dt)
    {
        followTime_ -= dt;
        var foe = target;
        updateHeroAttack(dt, foe);
        if (legion is null || !legion.isRangedOrMedic()) return;
        updateShots(dt, foe);
        if (isArcher_) updateVolley(dt, foe);
    }

    void updateHeroAttack(float dt, BattleLegion? foe)
    {
        if (heroCluster is not { } hero) return;
        heroTimer_ += dt;
        if (isHeroStriking_)
        {
            // Tested before the end of the animation, so that a strike ending in this same update
            // still shows its effect.
            if (!isStrikeShown_ && heroTimer_ >= HeroStrikeTime)
            {
                isStrikeShown_ = true;
                hero.createHeroNormalAttackEffect(heroNormalAttackEffect1, heroNormalAttackEffect2, showOf(foe)?.heroCluster, (float)(foe?.height ?? default));
            }
            if (!hero.instances[0].isAnimFinished) return;
            hero.playAnim("idle", true);
            isHeroStriking_ = false;
            heroTimer_ = 0;
        }
        else if (heroTimer_ >= HeroIdleTime)
        {
            hero.playAnim("attack", false);
            isHeroStriking_ = true;
            heroTimer_ = 0;
            isStrikeShown_ = false;
        }
    }

    static BattleLegionShow? showOf(BattleLegion? legion) => legion?.showLayer as BattleLegionShow;

    void updateShots(float dt, BattleLegion? foe)
    {
        foreach (var cluster in clusters_)
        {
            cluster.attackTimer += dt;
            if (cluster.attackTimer < proj_interval) continue;
            if (showOf(foe) is not { } show) return;
            if (cluster is { isHero: false, isComing: false }) cluster.faceTo(foe!.pos2D);
            shoot(cluster, show, false);
            // Subtracting keeps the excess: with an interval of 2, a timer of 2.1 goes on from
            // 0.1, and the rhythm doesn't drift. If the target has no show, the loop has returned
            // before this, so the group stays due.
            cluster.attackTimer -= proj_interval;
        }
    }

    void updateVolley(float dt, BattleLegion? foe)
    {
        attackTimer_volley += dt;
        if (attackTimer_volley < proj_interval_volley) return;
        // Lowered before the target is checked, so a volley without a target is lost rather than
        // postponed, unlike the single shots.
        attackTimer_volley -= proj_interval_volley;
        if (showOf(foe) is not { } show) return;
        foreach (var cluster in clusters_) shoot(cluster, show, true);
    }

    /// <summary>Shoots at the centre of one of the target's groups.</summary>
    void shoot(Cluster from, BattleLegionShow show, bool isVolley)
    {
        // Groups still on their way don't shoot, though their timers run on.
        if (from.isComing || proj_name is not { } name || show.randomOneCluster() is not { } to) return;
        Vector3 launch = from.pos3D + new Vector3(0, from.unitHeight / 2, 0), aim = to.pos3D + new Vector3(0, to.unitHeight / 2, 0);
        var node = bf.RN_create(launch, (aim - launch).normalized(), 0);
        node.addVFX(name, 0, 0, false);
        node.moveTo(aim, isVolley ? proj_speed_volley : proj_speed, isVolley ? proj_gravity_volley : proj_gravity, true);
    }
}
