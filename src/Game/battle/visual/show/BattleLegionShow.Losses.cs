namespace Banners;

/// <summary>Soldiers who leave the army while it still lives, and their return.</summary>
public sealed partial class BattleLegionShow
{
    const float PushRange = 20;

    readonly List<Cluster> pushedSoldierClusters_ = [], pushedClusters_ = [];
    int soldierClusterDieNumber_;
    float lastMoveSpeed_;

    /// <summary>Fallback direction: toward the legion's own side.</summary>
    Vector3 backwards => colorId == 0 ? -Vector3.UnitZ : Vector3.UnitZ;

    public void pushed(BattleLegion attacker)
    {
        var direction = ((Vector2)legion!.pos2D - attacker.pos2D).onGround().normalized();
        if (direction.isZero()) direction = backwards;
        foreach (var cluster in findPushed()) throwAway(cluster, () => cluster.pushed(direction), bf.clusterDie);
    }

    /// <param name="direction">Of the charge, which ends at the lances.</param>
    public void pushed_riderRushLancer(Vector2 direction)
    {
        foreach (var cluster in findPushed()) throwAway(cluster, () => cluster.pushed_riderRushLancer(-direction.onGround()), bf.clusterDie);
    }

    /// <summary>The legion's soldiers in the grid cells around its hero.</summary>
    List<Cluster> findPushed()
    {
        pushedClusters_.Clear();
        if (heroCluster is { } hero) crowds.simulator.queryAgent(hero.pos2D, PushRange, isInSameLegionSoldierCluster);
        return pushedClusters_;
    }

    bool isInSameLegionSoldierCluster(Steering.Agent a)
    {
        if (a.cluster is { isHero: false } cluster && a.legion == legion) pushedClusters_.Add(cluster);
        return true;
    }

    void remove(Cluster cluster)
    {
        soldierClusters_.Remove(cluster);
        clusters_.Remove(cluster);
    }

    /// <summary>The new owner updates the group until it is done; the next casualty count decides whether it returns.</summary>
    void throwAway(Cluster cluster, Action push, Action<ICluster> handOver)
    {
        remove(cluster);
        push();
        handOver(cluster);
        pushedSoldierClusters_.Add(cluster);
    }

    /// <summary>Knocks a group away from an attacker.</summary>
    public void soldierClusterDie(Vector3 attackerPos, Cluster cluster, Action<ICluster> handOver)
    {
        if (cluster.isHero || !clusters_.Contains(cluster)) return;
        var direction = (cluster.pos3D - attackerPos).normalized();
        throwAway(cluster, () => cluster.pushed(direction.isZero() ? backwards : direction), handOver);
    }

    public void checkPushedSoldierClusters()
    {
        int lost = (int)(soldierClusterNumber_init_ * ((1 - Math.Clamp(legion!.getCurrentHpPercent(), 0, 1)) * SoldierClusterDiePercent));
        // First those who were knocked away, even if they are still in the air: otherwise they would get up, and others vanish from their places.
        while (soldierClusterDieNumber_ < lost && pushedSoldierClusters_.Count > 0)
        {
            pushedSoldierClusters_[0].pushed_needDie = true;
            pushedSoldierClusters_.RemoveAt(0);
            soldierClusterDieNumber_++;
        }
        while (soldierClusterDieNumber_ < lost && soldierClusters_.Count > 0)
        {
            var cluster = soldierClusters_[random.Next(soldierClusters_.Count)];
            remove(cluster);
            cluster.die();
            bf.clusterDie(cluster);
            soldierClusterDieNumber_++;
        }
        for (int i = 0; i < pushedSoldierClusters_.Count; i++)
        {
            if (!pushedSoldierClusters_[i].pushed_allMCReached) continue;
            pushedSoldierClusters_[i].startReform();
            pushedSoldierClusters_.RemoveAt(i--);
        }
    }

    public void riderRush(Vector2 direction, BattleLegion target)
    {
        if (target.p_isLancer) return;
        float speed = moveSpeed;
        foreach (var cluster in soldierClusters_)
        {
            clusters_.Remove(cluster);
            cluster.riderRush(direction.onGround(), speed);
            bf.clusterDie(cluster);
        }
        soldierClusters_.Clear();
    }

    /// <summary>The legion's, or what it was when the legion died.</summary>
    internal float moveSpeed => legion is null ? lastMoveSpeed_ : (float)legion.getStat(BattleLegion.StatID.move_speed);

    internal void clustersJoin(Cluster cluster, Vector3 position, Vector3 direction)
    {
        cluster.recover(position.onPlane(), direction.onPlane(), ClusterRadius);
        cluster.setHidden(isHidden_);
        soldierClusters_.Add(cluster);
        clusters_.Add(cluster);
        cluster.setTarget(currentTargetPos_);
        startSoldiers([cluster]);
    }
}
