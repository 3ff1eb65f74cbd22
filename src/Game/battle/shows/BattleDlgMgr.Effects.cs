/*
 * Creates the visual effects of cutscenes and carries them through their lives. Effects that stay
 * in place or follow a legion or cluster go into vfx_, projectiles into proj_; the actions only
 * add to these lists. updateVFX and updateProj have to be called with the elapsed time to move the
 * entries, and they destroy and remove those that are over. A landed projectile's vfx turns null,
 * which tells the camera code following it to let go.
 */
using System.Globalization;
using Banners.MassiveRender;

namespace Banners;

/// <summary>Cutscene effects. They outlive the cutscene until they expire or their target is gone.</summary>
public sealed partial class BattleDlgMgr
{
    sealed class Effect
    {
        public required VFX vfx { get; init; }
        public required float lifetime { get; set; }
        /// <summary>
        /// Height added to the target's on each update; an effect without a target isn't moved, so
        /// it doesn't apply there.
        /// </summary>
        public float offect_y { get; init; }
        public bool isUpdateDir { get; init; }

        /// <summary>The follow target; without one the effect stays in place.</summary>
        public BattleLegion? bl { get; init; }
        public BattleLegionShow.Cluster? cluster { get; init; }

        public bool isOver => lifetime <= 0 || cluster is { isDestroy: true } || bl is { isDestroyed: true };
    }

    /// <summary>A projectile with a fixed flight time.</summary>
    sealed class Proj
    {
        /// <summary>Null once the projectile has landed.</summary>
        public required VFX? vfx { get; set; }
        public required Vector3 startPos { get; init; }
        public required Vector3 endPos { get; init; }
        public required float duration { get; init; }
        public float gravity { get; init; }
        public bool isUpdateDir { get; init; }

        /// <summary>The label that camera actions refer to.</summary>
        public string? label { get; init; }
        public float elapse { get; set; }

        public void fly(float dt)
        {
            elapse += dt;
            if (elapse >= duration)
            {
                vfx!.pos = endPos;
                return;
            }
            float half = duration / 2, fromTop = elapse - half;
            // The added height is a parabola, 0 at both ends and highest halfway. With gravity 10
            // and duration 2, it is 5 at time 1 and 3.75 at time 0.5; gravity 0 gives a straight
            // line.
            var to = Vector3.Lerp(startPos, endPos, elapse / duration) + new Vector3(0, gravity / 2 * (half * half - fromTop * fromTop), 0);
            // The direction runs from the old position to the new one, so it has to be taken
            // before pos changes; two equal points give none.
            if (isUpdateDir && !PlaneMath.isSame(to, vfx!.pos)) vfx.dir = (to - vfx.pos).normalized();
            vfx!.pos = to;
        }
    }

    readonly List<Effect> vfx_ = [];
    readonly List<Proj> proj_ = [];

    /// <summary>Number of live cutscene effects and projectiles.</summary>
    public int effectCount => vfx_.Count + proj_.Count;

    /// <summary>Returns a copy, because armies change during cutscenes.</summary>
    List<BattleLegionShow.Cluster> getBattleLegionClusters(int guid, string? type) => showOf(findBattleLegion(guid)) is not { } show ? [] : type switch
    {
        "all" => [.. show.all],
        "hero" => [.. show.all.Where(c => c.isHero)],
        "soldier" => [.. show.all.Where(c => !c.isHero)],
        _ => [],
    };

    /// <summary>
    /// The average of the cluster positions, or the legion's own position when it has no clusters
    /// to divide by.
    /// </summary>
    static Vector3 getBattleLegionClustersCenter(BattleLegion bl) =>
        showOf(bl) is { all: [_, ..] all } ? all.Aggregate(Vector3.Zero, (sum, c) => sum + c.pos3D) / all.Count : bl.pos2D;

    /// <summary>
    /// Type center adds one effect that follows the whole legion; all, hero and soldier add one for
    /// each matching cluster, and others none.
    /// </summary>
    [ShowAction]
    public void bl_add_vfx(int bl, string? name, float lt, float offect_y, bool f, string? type, string? bl_dir)
    {
        if (type == "center")
        {
            if (findBattleLegion(bl) is { } legion)
                vfx_.Add(new()
                {
                    bl = legion, vfx = effect(name, getBattleLegionClustersCenter(legion), legion.dir2D), lifetime = lt, offect_y = offect_y, isUpdateDir = f,
                });
            return;
        }
        // If given, bl_dir has to be a whole number, or Parse throws. The effects then face that
        // legion's hero cluster; if it isn't found, they face as their soldiers do.
        var foe = string.IsNullOrEmpty(bl_dir) ? null : showOf(findBattleLegion(int.Parse(bl_dir, CultureInfo.InvariantCulture)))?.heroCluster;
        foreach (var cluster in getBattleLegionClusters(bl, type))
        {
            var soldier = cluster.instances[0];
            // Only the starting direction: with f set, updateVFX replaces it with the cluster's
            // own.
            var dir = foe is null ? soldier.dir.onGround() : (foe.instances[0].position - soldier.position).normalized();
            vfx_.Add(new() { cluster = cluster, vfx = effect(name, cluster.pos3D, dir), lifetime = lt, offect_y = offect_y, isUpdateDir = f });
        }
    }

    /// <summary>
    /// The caller must put the result into vfx_ or proj_, since the updates destroy only what is
    /// listed there.
    /// </summary>
    VFX effect(string? name, Vector3 at, Vector3 dir)
    {
        var vfx = crowds_.vfx.create(name ?? "", at);
        vfx.dir = dir;
        return vfx;
    }

    /// <summary>
    /// pos_y and dir_y lie on the ground and become Z; offect_y is the height.
    /// </summary>
    [ShowAction]
    public void create_vfx(string? vfx_name, float pos_x, float pos_y, float dir_x, float dir_y, float offect_y, float lt) =>
        vfx_.Add(new() { vfx = effect(vfx_name, new(pos_x, offect_y, pos_y), new Vector3(dir_x, 0, dir_y).normalized()), lifetime = lt });

    [ShowAction]
    public void create_proj(string? projVFX, float startX, float startY, float startZ, float endX, float endY,
        float endZ, float timer, float gravity, bool isUpdateDir, string? label) =>
        launch(projVFX, new(startX, startY, startZ), new(endX, endY, endZ), timer, gravity, isUpdateDir, label);

    void launch(string? name, Vector3 start, Vector3 end, float timer, float gravity = 0, bool isUpdateDir = false, string? label = null) => proj_.Add(new()
    {
        vfx = effect(name, start, (end - start).normalized()), startPos = start, endPos = end, duration = timer,
        gravity = gravity, isUpdateDir = isUpdateDir, label = label,
    });

    /// <summary>Fires a projectile between two legions, at half their height.</summary>
    [ShowAction]
    public void create_proj_to_bl(string? projVFX, int Self, int Target, float timer, float gravity, bool isUpdateDir, string? label)
    {
        if (findBattleLegion(Self) is not { } from || findBattleLegion(Target) is not { } to) return;
        launch(projVFX, middle(from), middle(to), timer, gravity, isUpdateDir, label);

        static Vector3 middle(BattleLegion legion) => (Vector3)legion.pos2D with { Y = (float)legion.height / 2 };
    }

    /// <summary>Fires cluster by cluster, straight ahead: the first aims at the enemy's last.</summary>
    [ShowAction]
    public void bl_clusters_create_proj(int srcGuid, int tarGuid, string? vfxName, float timer, float gravity, string? type)
    {
        if (type == "center")
        {
            if (findBattleLegion(srcGuid) is { } from && findBattleLegion(tarGuid) is { } to)
                launch(vfxName, getBattleLegionClustersCenter(from), getBattleLegionClustersCenter(to), timer);
            return;
        }
        var targets = getBattleLegionClusters(tarGuid, type);
        if (targets.Count == 0) return;
        // Targets are taken from the last backwards, starting over when they run out: with three
        // targets, sources 0, 1, 2 and 3 aim at 2, 1, 0 and 2.
        foreach (var (i, cluster) in getBattleLegionClusters(srcGuid, type).Index())
            launch(vfxName, cluster.pos3D, targets[^(i % targets.Count + 1)].pos3D, timer);
    }

    void updateVFX(float dt)
    {
        for (int i = 0; i < vfx_.Count; i++)
        {
            var effect = vfx_[i];
            effect.lifetime -= dt;
            // Checked before placing, so no position is read from a target that is gone.
            if (effect.isOver)
            {
                effect.vfx.destroy();
                vfx_.RemoveAt(i--);
                continue;
            }
            if (effect.bl is { } legion) place(getBattleLegionClustersCenter(legion), legion.dir2D);
            else if (effect.cluster is { } cluster) place(cluster.pos3D, cluster.dir.normalized());

            void place(Vector3 at, Vector3 dir)
            {
                effect.vfx.pos = at with { Y = at.Y + effect.offect_y };
                if (effect.isUpdateDir) effect.vfx.dir = dir;
            }
        }
    }

    /// <summary>A projectile stays visible at its target for one frame.</summary>
    void updateProj(float dt)
    {
        for (int i = 0; i < proj_.Count; i++)
        {
            var flight = proj_[i];
            // The call in which fly reaches the end point still passes this test; the next one
            // removes the projectile. With a duration of 0 it goes on its first update.
            if (flight.elapse < flight.duration)
            {
                flight.fly(dt);
                continue;
            }
            flight.vfx!.destroy();
            // follow holds on to the flight itself, so it sees this even after the removal from
            // the list.
            flight.vfx = null;
            proj_.RemoveAt(i--);
        }
    }
}
