/*
 * Kills groups of soldiers for show, chosen within a radius, from one legion or along a moving
 * line. Each action hands its groups to kill, which throws them back from a point and decides who
 * updates them while they die: the battle, or the cutscene through clusterDie and dyingClusters_.
 * For the latter, updateDyingClusters has to be called regularly. Actions that take time run as
 * coroutines and test anew each frame which groups are due.
 */
using Cluster = Banners.BattleLegionShow.Cluster;

namespace Banners;

/// <summary>Knockback deaths of soldiers. Visual only: the simulation counts the hit points.</summary>
public sealed partial class BattleDlgMgr
{
    readonly List<Cluster> dyingClusters_ = [];

    static Random random => Client.Current.Random;

    public void clusterDie(ICluster c) => dyingClusters_.Add((Cluster)c);

    /// <summary>Knocks a group away from a point.</summary>
    /// <param name="isAnimatedHere">The cutscene updates the group, as it always does while the battle is paused.</param>
    void kill(Cluster c, Vector3 from, bool isAnimatedHere = false)
    {
        // Draws can repeat and delayed kills come late, so the group may be gone by now.
        if (c.isDestroy) return;
        c.bls.soldierClusterDie(from, c, isExec || isAnimatedHere ? clusterDie : bf_.clusterDie);
    }

    /// <summary>Kills a fraction of a side's groups around a point, optionally spreading outwards over time.</summary>
    [ShowAction]
    public void bp_radius_clusters_die(bool isOff, float x, float y, float radius, float percent, float centerToOutsideTime) =>
        killAround(new(x, y), radius, percent, centerToOutsideTime, false, legion => legion.player.isOffensive == isOff);

    /// <summary>
    /// With isSelf true only the target legion is hit; if it is false or empty, all legions of that
    /// player are. Other text makes Parse throw.
    /// </summary>
    [ShowAction]
    public void bl_radius_clusters_die(int target, float radius, float percent, string? isSelf, float centerToOutsideTime)
    {
        bool isStandalone = !string.IsNullOrEmpty(isSelf) && bool.Parse(isSelf);
        if (findBattleLegion(target) is not { } center) return;
        killAround(center.pos2D, radius, percent, centerToOutsideTime, true, legion => isStandalone ? legion == center : legion.player == center.player);
    }

    void killAround(Vector2 center, float radius, float percent, float spreadTime, bool isAnimatedHere, Func<BattleLegion, bool> isMeant)
    {
        if (percent <= 0) return;
        // Collected first and killed later, so that no group dies while the query is still
        // running.
        List<Cluster> found = [];
        crowds_.simulator.queryAgent(center, radius, agent =>
        {
            if (agent is { legion: { } legion, cluster: { isHero: false } cluster } && isMeant(legion)) found.Add(cluster);
            return true;
        });
        if (found.Count == 0) return;
        // The product is cut to a whole number, so 10 entries at 0.35 give 3 draws and 1 at 0.5
        // gives none. The same group can be drawn twice.
        var picked = Enumerable.Range(0, Math.Min((int)(found.Count * percent), found.Count)).Select(_ => found[random.Next(found.Count)]).ToList();
        if (spreadTime > 0) Run(center_to_outside_clusters_die(center, radius, picked, spreadTime));
        else
            foreach (var cluster in picked) kill(cluster, center.onGround(), isAnimatedHere);
    }

    IEnumerator<Wait> center_to_outside_clusters_die(Vector2 center, float radius, List<Cluster> clusters, float seconds)
    {
        // A group's time grows with its distance: 5 from the centre with radius 10 and 2 seconds,
        // it dies after 1. Radius 0 makes all of them due at once.
        var due = clusters.ConvertAll(c => (cluster: c, time: radius > 0 ? Math.Min(Vector2.Distance(c.pos2D, center) / radius, 1) * seconds : 0));
        for (float timer = 0; timer < seconds;)
        {
            // Advanced before the test, so the last round reaches the full time and leaves no
            // group over.
            timer += World.Clock.Delta;
            foreach (var (cluster, time) in due)
                if (time <= timer) kill(cluster, center.onGround());
            due.RemoveAll(d => d.time <= timer);
            yield return Wait.Frame;
        }
    }

    /// <summary>Kills a fraction of one legion's groups, as hit by another legion.</summary>
    [ShowAction]
    public void bl_clusters_die(int src, int target, float percent, bool isPercentRandom)
    {
        if (percent <= 0) return;
        if (isPercentRandom) percent = random.between(0.01f, percent);
        if (showOf(findBattleLegion(target)) is not { } show || findBattleLegion(src) is not { } from) return;
        // Rounds up, so even 0.1 of 3 groups gives one draw; without groups there is none.
        for (int n = Math.Min((int)MathF.Ceiling(percent * show.soldierClusters.Count), show.soldierClusters.Count); n > 0; n--)
            kill(show.soldierClusters[random.Next(show.soldierClusters.Count)], from.lerpPos, true);
    }

    /// <summary>Sweeps a straight line and knocks back the groups it hits, away from the current point or from the start.</summary>
    [ShowAction]
    public IEnumerator<Wait> bp_move_collision_die(bool isOff, float startX, float startZ, float endX, float endZ, float timer, float radius, string? dir_type)
    {
        Vector3 start = new(startX, 0, startZ), end = new(endX, 0, endZ);
        float distance = Vector3.Distance(start, end);
        if (distance == 0 || timer <= 0) yield break;
        var run = new MotionController(start, end, distance / timer, 0, false);
        // Keeps a group from being hit again while the line passes over it.
        HashSet<Cluster> hit = [];
        while (!run.isReached)
        {
            yield return Wait.Frame;
            run.update();
            var at = run.pos.onPlane();
            List<Cluster> met = [];
            crowds_.simulator.queryAgent(at, radius, agent =>
            {
                // hit.Add comes last, so a group is marked only when it passes the other tests.
                if (agent is { legion: { } legion, cluster: { isHero: false } cluster } && legion.player.isOffensive == isOff
                    && (at - agent.position).LengthSquared() < radius * radius + agent.radius && hit.Add(cluster)) met.Add(cluster);
                return true;
            });
            foreach (var cluster in met) kill(cluster, dir_type == "start" ? start : run.pos);
        }
    }

    /// <summary>From one legion to another, through the first one's own side.</summary>
    [ShowAction]
    public IEnumerator<Wait>? move_collision_die(int Self, int Target, float timer, float radius, string? dir_type)
    {
        if (findBattleLegion(Self) is not { } from || findBattleLegion(Target) is not { } to) return null;
        // Both positions are read once; the line doesn't change if the legions move.
        Vector2 start = from.pos2D, end = to.pos2D;
        return bp_move_collision_die(from.player.isOffensive, start.X, start.Y, end.X, end.Y, timer, radius, dir_type);
    }

    void updateDyingClusters()
    {
        // A group is done when its update returns true; stepping back then keeps the next one from
        // being skipped.
        for (int i = 0; i < dyingClusters_.Count; i++)
            if (dyingClusters_[i].update()) dyingClusters_.RemoveAt(i--);
    }
}
