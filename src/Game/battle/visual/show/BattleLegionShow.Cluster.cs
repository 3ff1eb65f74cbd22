/*
 * Ties a set of drawn figures to one steering agent. While the group is formed, update takes the
 * hero's place from the legion's interpolated position, and sets soldiers around their agent,
 * which steering, the formation, a dance or the way to the hero moves. The other activities work
 * without an agent and move the figures themselves; update then returns true once the group has
 * been destroyed or has rejoined its army, where recover gives it a new agent. The constructor
 * needs a legion, while the updates also run without one.
 */
using Banners.MassiveRender;
using Banners.Steering;

namespace Banners;

public sealed partial class BattleLegionShow
{
    /// <summary>
    /// The hero, or a group of soldiers that moves as one. In formation its army updates it; while it is knocked back, charging, fleeing or dying, its new
    /// owner does.
    /// </summary>
    public sealed partial class Cluster : ICluster
    {
        enum Activity { formed, pushed, rushing, dying, fleeing }

        /// <summary>Up to this distance from their place in the formation, soldiers look where their hero looks.</summary>
        const float InPlace = 3;

        readonly List<MeshInstance> instances_ = [];
        readonly List<Vector2> offsets_;
        /// <summary>
        /// Each soldier's own pace, restored after a knockback or charge has changed animSpeed. The
        /// index matches instances_ and offsets_.
        /// </summary>
        readonly List<float> animSpeeds_ = [];
        readonly Vector2 relativePosToHero_;
        Activity action_;
        Agent? agent_;
        /// <summary>
        /// dir_ isn't normalized: it often holds the whole way to a target. lastPos_ serves as the
        /// position once the agent is gone.
        /// </summary>
        Vector2 dir_, dancePos_, lastPos_;
        MeshInstance? flag_;
        RenderNode? renderNode_;
        /// <summary>
        /// The number of the dance for which dancePos_ was given; a group without a place in the
        /// current dance idles.
        /// </summary>
        int danceTimes_ = -1;
        bool danceMoveFinished_;

        public BattleLegionShow bls { get; }
        public bool isHero { get; }
        public IReadOnlyList<MeshInstance> instances => instances_;
        public float attackTimer { get; set; }
        public float createVFXPeriodically_timer { get; set; }

        /// <summary>
        /// Also true while the group is only knocked back or charging, since that removes the agent
        /// too.
        /// </summary>
        public bool isDestroy => agent_ is null;
        public Vector2 pos2D => agent_?.position ?? lastPos_;
        public Vector3 pos3D => pos2D.onGround();
        public Vector3 dir => dir_.onGround();

        BattleField bf => bls.bf;
        BattleLegion? legion => bls.legion;
        bool isOffensive => bls.colorId == 0;
        Vector2 sideForward => isOffensive ? Vector2.UnitY : -Vector2.UnitY;

        /// <summary>From the ground to the top of one of its men.</summary>
        public float unitHeight { get; }

        public Cluster(BattleLegionShow show, Vector2 position, int rings, float radius, string modelName, bool isHero)
        {
            bls = show;
            this.isHero = isHero;
            dir_ = sideForward;
            var info = legion!.info;
            unitHeight = (float)new FP.Number((isHero ? info.hero_info : info.soldier_info).fp_height);
            offsets_ = soldierOffsets(isHero, legion.p_isRider, rings, radius);
            // Stored once, so that the query in each melee update creates no new delegate.
            isEnemyClusterInRangeCB_ = isEnemyClusterInRange;
            initMelee();
            foreach (var offset in offsets_)
            {
                var soldier = show.crowds.createFigure(modelName, isHero, (position + offset).onGround(), dir_);
                soldier.colorId = show.colorId;
                soldier.animSpeed = isHero ? 1 : random.between(0.8f, 1.2f);
                animSpeeds_.Add(soldier.animSpeed);
                instances_.Add(soldier);
            }
            // The hero must therefore be created first. The offset is in field axes, and
            // placeBeside turns it.
            if (!isHero) relativePosToHero_ = position - show.heroCluster!.pos2D;
            instantiateAgent(position, radius);
        }

        /// <summary>
        /// The hero's agent is locked, and followLegion sets its position. Soldiers start with
        /// their own position as target, so they keep their facing until they get another one.
        /// recover calls this again for a returning group.
        /// </summary>
        void instantiateAgent(Vector2 position, float radius)
        {
            agent_ = new Agent(bls.crowds.simulator, this) { position = position };
            if (isHero)
            {
                agent_.radius = radius * 4;
                agent_.locked = true;
                agent_.neighbourRadius = 0;
            }
            else
            {
                agent_.radius = agent_.neighbourRadius = radius;
                refreshMoveSpeed();
                setTarget(position);
            }
        }

        /// <summary>
        /// Has to be called again when the legion's speed changes, because the agent keeps its own
        /// values. A speed of 3 gives a force of 5.
        /// </summary>
        public void refreshMoveSpeed()
        {
            if (isHero || agent_ is null) return;
            agent_.maxSpeed = bls.moveSpeed;
            agent_.maxForce = agent_.maxSpeed * 1.6666666f;
        }

        public void setTarget(Vector2 target)
        {
            if (!isHero && agent_ is not null) agent_.target = target;
        }

        public void setLocked(bool isLocked)
        {
            if (agent_ is not null) agent_.locked = isLocked;
        }

        /// <summary>Only a test calls it.</summary>
        public void setAgentPos(Vector2 position)
        {
            if (agent_ is not null) agent_.position = position;
        }

        /// <summary>
        /// True means that the group's activity is over and its present owner must let it go. A
        /// formed group returns false.
        /// </summary>
        public bool update()
        {
            float dt = Client.Current.Clock.Delta;
            if (action_ is not Activity.formed) return updateAction(dt);
            if (agent_ is null) return false;
            if (isHero) followLegion();
            else updateSoldier(dt);
            if (renderNode_ is not null)
            {
                renderNode_.teleport(pos3D);
                renderNode_.dir = nodeDir;
                renderNode_.update(0);
            }
            return false;
        }

        Vector3 nodeDir => isHero ? bls.dir2D_lerp.onGround() : dir.normalized();

        void followLegion()
        {
            if (legion is null) return;
            agent_!.position = legion.lerpPos.onPlane();
            // A hero who stands exactly where his target stands has no direction.
            if ((Vector2)legion.dir2D is var ahead && !ahead.isZero()) dir_ = ahead;
            instances_[0].position = legion.lerpPos;
            instances_[0].dir = dir_;
        }

        void updateSoldier(float dt)
        {
            // Locked groups, such as shooters, aren't placed here; faceTo turns them, and
            // updateSoldier_coming moves them when needed.
            if (!agent_!.locked)
            {
                if (legion?.keepFormation == true) holdPlace(dt);
                else
                {
                    if (!PlaneMath.isSame(agent_.target, agent_.position)) dir_ = agent_.target - agent_.position;
                    place();
                }
            }
            if (flag_ is not null)
            {
                flag_.position = pos3D;
                flag_.dir = dir_;
            }
            updateStanding(dt);
            if (bls.state is State.move) playAnim(isStanding ? "idle" : "move", true);
            if (bls.state is State.attack && legion?.isMelee() == true) updateSoldier_meleeAttack(dt);
            else if (bls.state is State.attack && isComing) updateSoldier_coming(dt);
            else if (bls.state is State.dance) updateSoldier_dance(dt);
        }

        /// <summary>Its place in the formation, which turns with the hero.</summary>
        Vector2 placeBeside(Cluster hero)
        {
            // The facing relative to the side's forward direction: x is across, y along.
            Vector2 facing = hero.dir_.normalized(), forward = isOffensive ? facing : -facing;
            // A group at (2, -3) keeps that offset beside an attacker facing (0, 1), and also
            // beside a defender facing (0, -1), as forward is flipped. When the attacker faces (1,
            // 0), the offset becomes (-3, -2): still 3 behind and 2 to the right.
            return hero.pos2D + new Vector2(forward.Y, -forward.X) * relativePosToHero_.X + forward * relativePosToHero_.Y;
        }

        /// <summary>Groups behind their position run, those ahead of it wait.</summary>
        void holdPlace(float dt)
        {
            if (bls.heroCluster is not { } hero) return;
            Vector2 to = placeBeside(hero), delta = to - pos2D;
            if (delta.isZero()) return;
            // The angle between the way to the place and the legion's direction. Rounding may push
            // the dot product past 1, for which Acos returns NaN.
            float angle = MathF.Acos(Math.Clamp(Vector2.Dot(delta.normalized(), ((Vector2)legion!.dir2D).normalized()), -1, 1));
            // This is 2 if the place lies straight ahead, 1 if it is beside and 0 if it is behind,
            // so that a group too far forward lets the hero catch up.
            float factor = (MathF.PI - angle) / (MathF.PI / 2);
            dir_ = facingOnTheWay(delta, hero.dir_.normalized());
            agent_!.velocity = delta.normalized() * agent_.maxSpeed * factor;
            agent_.position = PlaneMath.towards(pos2D, to, agent_.maxSpeed * dt * factor);
            this.place();
        }

        /// <summary>
        /// In a bend, a group's place moves aside or back with every step of the hero. Soldiers therefore turn to it only as far as it is away, and never back.
        /// </summary>
        static Vector2 facingOnTheWay(Vector2 way, Vector2 ahead)
        {
            // With ahead (0, 1), a way of (9, -4) loses its backward part and becomes (9, 0). The
            // result is (0, 3) + (6, 0), or (6, 3); a remaining way of up to 3 gives ahead alone.
            way -= ahead * Math.Min(Vector2.Dot(way, ahead), 0);
            return ahead * InPlace + way.normalized() * Math.Max(way.Length() - InPlace, 0);
        }

        /// <summary>
        /// Offsets are added as they are, so the men turn on the spot and the group's outline
        /// doesn't rotate.
        /// </summary>
        void place()
        {
            for (int i = 0; i < instances_.Count; i++)
            {
                instances_[i].position = (pos2D + offsets_[i]).onGround();
                instances_[i].dir = dir_;
            }
        }

        /// <summary>
        /// Arrival is noted in danceMoveFinished_, and from then on the group only idles until the
        /// next call of dance.
        /// </summary>
        void updateSoldier_dance(float dt)
        {
            if (danceTimes_ != bls.danceTimes || danceMoveFinished_)
            {
                playAnim("idle", true);
                return;
            }
            if (PlaneMath.isSame(dancePos_, pos2D))
            {
                if (bls.heroCluster is { } hero) faceTo(hero.pos2D);
                playAnim("idle", true);
                danceMoveFinished_ = true;
                return;
            }
            dir_ = dancePos_ - pos2D;
            agent_!.position = PlaneMath.towards(pos2D, dancePos_, agent_.maxSpeed * 5 * dt);
            place();
        }

        /// <summary>
        /// Copies bls.danceTimes, so the count must be raised before the places are given out.
        /// </summary>
        public void dance(Vector2 position)
        {
            danceTimes_ = bls.danceTimes;
            dancePos_ = position;
            danceMoveFinished_ = false;
        }

        /// <summary>Looped animations start at a random time, so that soldiers are not synchronized.</summary>
        public void playAnim(string name, bool loop)
        {
            foreach (var soldier in instances_) soldier.playAnim(name, loop, loop && !isHero);
        }

        /// <summary>Plays once, stretched to a separate duration per soldier.</summary>
        public void playAnim_onTime(string name, IReadOnlyList<float> durations)
        {
            float length = instances_[0].getAnimLength(name);
            for (int i = 0; i < instances_.Count; i++)
            {
                instances_[i].playAnim(name, false, false);
                // A clip of 1.2 seconds fitted into 0.6 runs at speed 2; a duration of zero gives
                // normal speed instead of a division by zero.
                instances_[i].animSpeed = durations[i] > 0 ? length / durations[i] : 1;
            }
        }

        public void faceTo(Vector2 target)
        {
            var d = target - pos2D;
            if (d.isZero()) return;
            dir_ = d;
            // The figures are turned at once, because update doesn't place a locked group.
            foreach (var soldier in instances_) soldier.dir = d;
        }

        public void setHidden(bool isHidden)
        {
            foreach (var soldier in instances_) soldier.show = !isHidden;
            if (flag_ is not null) flag_.show = !isHidden;
        }

        /// <summary>
        /// The flag starts with a fixed facing; updateSoldier then keeps it at the group's position
        /// and direction, and leave removes it.
        /// </summary>
        public void createFlag()
        {
            flag_ = bls.crowds.createFigure("flag_faction_" + legion!.info.faction, false, pos3D, Vector2.UnitY);
            flag_.colorId = bls.colorId;
            flag_.playAnim("idle", true, true);
        }

        void destroyFlag()
        {
            flag_?.destroy();
            flag_ = null;
        }

        /// <summary>Removes the group's agent from the steering simulation.</summary>
        void removeAgent()
        {
            // Must be read before the agent goes; from then on pos2D returns it.
            lastPos_ = pos2D;
            agent_?.destroy();
            agent_ = null;
        }

        /// <summary>Leaves the formation, permanently or temporarily, dropping flag and effects.</summary>
        void leave(Activity action)
        {
            action_ = action;
            removeAgent();
            // A charge calls only removeAgent and so keeps flag and effects.
            destroyFlag();
            renderNode_?.destroy();
            renderNode_ = null;
        }

        /// <summary>Nothing calls it: groups fall or flee before they disappear.</summary>
        public void destroy()
        {
            destroyMeshInstances();
            leave(action_);
        }

        /// <summary>
        /// The list keeps the destroyed figures, so the group must not be updated afterwards; the
        /// activities return true for that reason.
        /// </summary>
        public void destroyMeshInstances()
        {
            foreach (var soldier in instances_) soldier.destroy();
        }
    }
}
