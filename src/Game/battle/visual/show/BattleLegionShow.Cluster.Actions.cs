namespace Banners;

/// <summary>A group's actions outside its formation: knockback, charge and flight.</summary>
public sealed partial class BattleLegionShow
{
    public sealed partial class Cluster
    {
        /// <summary>The widest sideways spread of a throw, in radians.</summary>
        const float Radians_30 = 0.524f;

        /// <summary>Seconds for which the fallen may still lie on the field.</summary>
        const float LongestRest = 3;

        /// <summary>The time in the attack animation at which the lance is levelled.</summary>
        const float ChargePose = 0.57f;

        readonly List<MotionController> mcs_ = [];
        Vector3 pushDir_, pushedClusterEndPos_;
        bool pushed_needReform_;
        float speed_;

        /// <summary>Seconds for which the group is still seen once it has fallen or lost its hero.</summary>
        float goneIn_;

        Vector2[] fleeDirs_ = [];

        public bool isPushed => action_ is Activity.pushed;
        public bool isRushing => action_ is Activity.rushing; // Nothing reads it.
        public bool pushed_allParabolaFinished => mcs_.TrueForAll(m => m.isReached_parabola); // Nothing reads it.
        public bool pushed_allMCReached { get; private set; }

        /// <summary>Counts as a casualty: the group doesn't get up again.</summary>
        public bool pushed_needDie { get; set; }

        bool updateAction(float dt) => action_ switch
        {
            Activity.dying => update_die(dt),
            Activity.fleeing => update_flee(dt),
            Activity.rushing => update_rush(dt),
            _ => pushed_needReform_ ? updatePushed_reform(dt) : updatePushed_pushMC(dt),
        };

        /// <summary>The two halves of the group fly to either side of the push.</summary>
        public void pushed(Vector3 d)
        {
            if (isHero) return;
            beginPush(d, 10, 20, i =>
            {
                var (sin, cos) = MathF.SinCos(random.between(0, Radians_30) * (i < instances_.Count / 2 ? 1 : -1));
                return new Vector3(cos * d.X - sin * d.Z, d.Y, sin * d.X + cos * d.Z) * random.between(10, 20);
            });
            for (int i = 0; i < instances_.Count; i++)
                if (mcs_[i].dir.onPlane() is var flight && !flight.isZero()) instances_[i].dir = -flight;
        }

        /// <summary>Knockback from lancers, whom the group has charged.</summary>
        public void pushed_riderRushLancer(Vector3 d)
        {
            if (!isHero) beginPush(d, bls.moveSpeed * 2, 40, _ => d * random.between(20, 40));
        }

        void beginPush(Vector3 d, float speed, float gravity, Func<int, Vector3> flight)
        {
            pushed_allMCReached = false;
            pushed_needDie = false;
            pushed_needReform_ = false;
            speed_ = bls.moveSpeed;
            goneIn_ = random.between(0, LongestRest);
            pushDir_ = d;
            pushedClusterEndPos_ = default;
            mcs_.Clear();
            for (int i = 0; i < instances_.Count; i++)
            {
                var start = (pos2D + offsets_[i]).onGround();
                mcs_.Add(new MotionController(start, start + flight(i), speed, gravity));
                pushedClusterEndPos_ += mcs_[i].dest / instances_.Count;
            }
            pushedClusterEndPos_.Y = 0;
            playAnim_onTime("die", [.. mcs_.Select(m => m.duration)]);
            leave(Activity.pushed);
        }

        bool updatePushed_pushMC(float dt)
        {
            moveSoldiers(dt);
            pushed_allMCReached |= mcs_.TrueForAll(m => m.isReached);
            // The fallen disappear one group after another. A legion killed by a skill keeps its army until the cutscene has ended and its hero falls.
            if (pushed_allMCReached && (pushed_needDie || legion is null)) goneIn_ -= dt;
            if (goneIn_ >= 0) return false;
            destroyMeshInstances();
            return true;
        }

        void moveSoldiers(float dt)
        {
            for (int i = 0; i < mcs_.Count; i++)
            {
                mcs_[i].update(dt);
                instances_[i].position = mcs_[i].pos;
            }
        }

        public void startReform()
        {
            if (!isPushed || !pushed_allMCReached)
            {
                BattleDebug.error("BattleLegionShow.Cluster.startReform");
                return;
            }
            pushed_needReform_ = true;
            mcs_.Clear();
            for (int i = 0; i < instances_.Count; i++)
            {
                var soldier = instances_[i];
                soldier.animSpeed = animSpeeds_[i];
                soldier.playAnim("move", true, true);
                var place = pushedClusterEndPos_ + offsets_[i].onGround();
                mcs_.Add(new MotionController(soldier.position, place, speed_, 0, false));
                if ((place - soldier.position).onPlane() is var delta && !delta.isZero()) soldier.dir = delta;
            }
        }

        bool updatePushed_reform(float dt)
        {
            moveSoldiers(dt);
            for (int i = 0; i < mcs_.Count; i++)
                if (mcs_[i].isReached) instances_[i].playAnim("idle", true, true);
            return (legion is null || mcs_.TrueForAll(m => m.isReached)) && rejoinArmy(pushedClusterEndPos_, -pushDir_);
        }

        /// <summary>Returns to the army. If it no longer exists, the group scatters as the others did.</summary>
        bool rejoinArmy(Vector3 position, Vector3 direction)
        {
            if (legion?.showLayer is not { } show)
            {
                flee();
                return false;
            }
            if (show != bls) BattleDebug.error("bls_ != bls_.legion.show!!!");
            bls.clustersJoin(this, position, direction);
            return true;
        }

        internal void recover(Vector2 position, Vector2 direction, float radius)
        {
            if (action_ is Activity.formed) BattleDebug.error("BattleLegionShow.clustersJoin error!!!");
            action_ = Activity.formed;
            mcs_.Clear();
            for (int i = 0; i < instances_.Count; i++) instances_[i].animSpeed = animSpeeds_[i];
            agent_?.destroy();
            instantiateAgent(position, radius);
            dir_ = direction.isZero() ? sideForward : direction;
        }

        /// <summary>A short charge with levelled lances.</summary>
        public void riderRush(Vector3 d, float speed)
        {
            if (isHero) return;
            var run = new MotionController();
            run.initialize(pos3D, d, 8 * speed, 0.2f);
            mcs_.Clear();
            mcs_.Add(run);
            foreach (var soldier in instances_)
            {
                soldier.dir = d.onPlane();
                soldier.playAnim("attack", false, false);
                soldier.animTime = ChargePose;
                soldier.animSpeed = 0;
            }
            action_ = Activity.rushing;
            removeAgent();
        }

        bool update_rush(float dt)
        {
            var run = mcs_[0];
            run.update(dt);
            for (int i = 0; i < instances_.Count; i++) instances_[i].position = run.pos + offsets_[i].onGround();
            if (renderNode_ is not null)
            {
                renderNode_.teleport(run.pos);
                renderNode_.dir = run.dir;
                renderNode_.update(0);
            }
            return run.isReached && rejoinArmy(run.pos, run.dir);
        }

        /// <summary>Falls where it stands. A hero disappears once he lies, soldiers some time later.</summary>
        public void die()
        {
            goneIn_ = isHero ? 0 : random.between(0, LongestRest);
            playAnim("die", false);
            leave(Activity.dying);
        }

        bool update_die(float dt)
        {
            if (!instances_.TrueForAll(soldier => soldier.isAnimFinished)) return false;
            goneIn_ -= dt;
            if (goneIn_ > 0) return false;
            destroyMeshInstances();
            return true;
        }

        /// <summary>The soldiers scatter in different directions.</summary>
        public void flee()
        {
            goneIn_ = random.Next(10);
            speed_ = bls.moveSpeed;
            fleeDirs_ = [.. instances_.Select(_ => random.insideUnitCircle().normalized() is var d && d.isZero() ? Vector2.UnitY : d)];
            for (int i = 0; i < instances_.Count; i++)
            {
                instances_[i].dir = fleeDirs_[i];
                instances_[i].animSpeed = animSpeeds_[i];
            }
            playAnim("move", true);
            leave(Activity.fleeing);
        }

        bool update_flee(float dt)
        {
            for (int i = 0; i < instances_.Count; i++) instances_[i].position += fleeDirs_[i].onGround() * dt * speed_;
            goneIn_ -= dt;
            if (goneIn_ > 0) return false;
            destroyMeshInstances();
            return true;
        }
    }
}
