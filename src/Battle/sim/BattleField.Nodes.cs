/*
 * Keeps effect nodes in renderNodes_ while they play and in RN_released_ while they wait for
 * reuse. updateRender calls updateNodes in rendered frames while the battle is not paused, which
 * also advances the dying clusters.
 */
using System.Numerics;

namespace Banners;

/// <summary>Pooled short-lived effect nodes, and soldiers in their death animation.</summary>
public sealed partial class BattleField
{
    readonly List<IRenderNode> renderNodes_ = [];
    readonly Queue<IRenderNode> RN_released_ = [];
    readonly List<ICluster> dyingClusters_ = [];

    public IRenderNode RN_create(Vector3 position, Vector3 direction, float lifeTime)
    {
        // A waiting node is reset with the new values; the display creates one only when the queue
        // is empty.
        if (RN_released_.TryDequeue(out var node)) node.reuse(position, direction, lifeTime);
        else node = display.createRenderNode(position, direction, lifeTime);
        renderNodes_.Add(node);
        return node;
    }

    public void RN_release(IRenderNode node)
    {
        node.release();
        RN_released_.Enqueue(node);
    }

    /// <summary>The battle advances the cluster until it reports that it is done.</summary>
    public void clusterDie(ICluster cluster) => dyingClusters_.Add(cluster);

    void updateNodes(float deltaScale)
    {
        for (int i = 0; i < renderNodes_.Count; i++)
        {
            var node = renderNodes_[i];
            node.update(deltaScale);
            if (!node.isReached && !node.isExpire) continue;
            RN_release(node);
            // Stepping back keeps the next node from being skipped: removing index 1 moves node 2
            // there.
            renderNodes_.RemoveAt(i--);
        }
        for (int i = 0; i < dyingClusters_.Count; i++)
            if (dyingClusters_[i].update()) dyingClusters_.RemoveAt(i--);
    }
}
