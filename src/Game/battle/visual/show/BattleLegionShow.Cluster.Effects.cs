namespace Banners;

public sealed partial class BattleLegionShow
{
    public sealed partial class Cluster
    {
        const float MeleeAttackEffectInterval = 8, MeleeAttackDustInterval = 10;

        /// <summary>How much farther than in formation shooting soldiers may be from their hero.</summary>
        const float LeftBehind = 12;

        /// <summary>How far a fight's soldiers may be pushed away from it, by a hero who marches through it for example.</summary>
        const float Astray = 50;

        readonly Func<Steering.Agent, bool> isEnemyClusterInRangeCB_;
        float meleeAttackEffectTimer_, meleeAttackDustTimer_;
        bool isEnemyClusterInRange_;

        /// <summary>Seconds since there was an enemy in reach. Soldiers at the edge of a melee have one every other moment.</summary>
        float sinceFight_ = float.MaxValue;

        /// <summary>Where the group has been for some seconds, apart from a step or two.</summary>
        Vector2 standingPlace_;
        float standingTime_;

        /// <summary>It has no room to advance, or waits for the others.</summary>
        bool isStanding => standingTime_ > 1;

        /// <summary>On the way to a hero who already shoots.</summary>
        internal bool isComing { get; private set; }

        /// <summary>Staggers a block's hit flashes and dust over time.</summary>
        void initMelee()
        {
            meleeAttackEffectTimer_ = random.between(0, MeleeAttackEffectInterval);
            meleeAttackDustTimer_ = random.between(0, MeleeAttackDustInterval);
        }

        public void addVFX(string name, float t, float offsetY, bool fixDir)
        {
            if (bf.needCache)
            {
                bf.cacheClusterVfx("add", this, name, t, offsetY, fixDir);
                return;
            }
            renderNode_ ??= new RenderNode(bls.crowds.vfx, pos3D, nodeDir, 0);
            renderNode_.addVFX(name, t, offsetY, fixDir);
        }

        public void removeVfx(string name)
        {
            if (bf.needCache) bf.cacheClusterVfx("remove", this, name, 0, 0, true);
            else renderNode_?.removeVFX(name);
        }

        /// <summary>Detaches an effect from the group and sends it to a target.</summary>
        public void vfxMoveTo(string name, Vector3 target, float speed, float gravity, bool isTurning)
        {
            if (renderNode_?.separateVFX(name) is not { } effect) return;
            var node = (RenderNode)bf.RN_create(renderNode_.pos, renderNode_.dir, 0);
            node.moveTo(target, speed, gravity, isTurning);
            node.addAttachment(effect);
        }

        public void createVFX(string name, float lifeTime) => bls.showEffect(name, pos3D, dir.normalized(), lifeTime);

        public void createHeroNormalAttackEffect(string effect1, string effect2, Cluster? target, float height)
        {
            if (!isHero) return;
            if (effect1 != "") bls.showEffect(effect1, pos3D, dir.normalized(), 0.5f);
            if (target is not null && effect2 != "") bls.showEffect(effect2, target.pos3D, Vector3.UnitZ, 1, height / 2);
        }

        /// <summary>Soldiers who have been left far behind, by a knockback for example, come to their hero first.</summary>
        internal void startShooting(Vector2 at)
        {
            attackTimer = random.between(0, bls.proj_interval);
            isComing = bls.isFollowing
                || bls.heroCluster is { } hero && Vector2.Distance(pos2D, hero.pos2D) > relativePosToHero_.Length() + LeftBehind;
            if (!isComing) faceTo(at);
            playAnim(isComing ? "move" : "attack", true);
        }

        void updateSoldier_coming(float dt)
        {
            if (bls.heroCluster is not { } hero) return;
            var to = placeBeside(hero);
            if (PlaneMath.isSame(to, pos2D))
            {
                if (!bls.isFollowing) bls.startAttack_soldierClusters([this]);
                return;
            }
            dir_ = Vector2.Distance(to, pos2D) > InPlace ? to - pos2D : hero.dir_;
            agent_!.position = PlaneMath.towards(pos2D, to, agent_.maxSpeed * 2 * dt);
            place();
        }

        void updateStanding(float dt)
        {
            standingTime_ += dt;
            // In a melee they are pushed about. On the march a step means that they go on.
            if (Vector2.Distance(pos2D, standingPlace_) < (bls.state is State.move ? 0.5f : 1.5f)) return;
            standingPlace_ = pos2D;
            standingTime_ = 0;
        }

        void updateSoldier_meleeAttack(float dt)
        {
            isEnemyClusterInRange_ = false;
            // Farther away they give way to nobody until they are back.
            agent_!.neighbourRadius = Vector2.Distance(pos2D, agent_.target) > Astray ? 0 : agent_.radius;
            bls.crowds.simulator.queryAgent(pos2D, agent_.neighbourRadius, isEnemyClusterInRangeCB_);
            sinceFight_ = isEnemyClusterInRange_ ? 0 : sinceFight_ + dt;
            playAnim(sinceFight_ < 0.5f ? "attack" : isStanding ? "idle" : "move", true);
            if (!isEnemyClusterInRange_) return;
            meleeAttackEffectTimer_ += dt;
            if (meleeAttackEffectTimer_ >= MeleeAttackEffectInterval)
            {
                meleeAttackEffectTimer_ -= MeleeAttackEffectInterval;
                createVFX("xiaobing_daoguang", 1);
            }
            meleeAttackDustTimer_ += dt;
            if (meleeAttackDustTimer_ < MeleeAttackDustInterval) return;
            meleeAttackDustTimer_ -= MeleeAttackDustInterval;
            bls.showEffect("xiaobing_yanwu", pos3D, Vector3.UnitZ, DustLifeTime);
        }

        /// <summary>Ends the search with the first one found.</summary>
        bool isEnemyClusterInRange(Steering.Agent a)
        {
            if (a == agent_ || a.legion is null || a.legion != legion?.attackTarget) return true;
            float reach = agent_!.neighbourRadius + a.radius;
            isEnemyClusterInRange_ = (a.position - pos2D).LengthSquared() < reach * reach;
            return !isEnemyClusterInRange_;
        }
    }
}
