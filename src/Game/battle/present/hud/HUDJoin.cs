/*
 * Tracks which legions fight each other as a graph of nodes with one outgoing target and a list of
 * attackers. A legion must be added before link can use it. Ending an attack or removing a legion
 * can break the graph, so those methods return the connected parts, which a caller can move into
 * other groups with take. nodes_ and the legionAndJoin dictionary are changed together, so that a
 * legion in the group can be looked up.
 */
namespace Banners;

public sealed partial class BattleHUDMgr
{
    /// <summary>
    /// The graph of one melee: each legion attacks at most one other, and all are connected. Their nameplates form two stacks, in order of joining.
    /// </summary>
    public sealed class HUDJoin(Dictionary<BattleLegion, HUDJoin> legionAndJoin)
    {
        const float MoveTime = 0.5f, MoveSpeed = 500;

        public sealed class Node(BattleLegion legion)
        {
            public BattleLegion legion { get; } = legion;
            /// <summary>
            /// Target and attackers mirror each other: if A targets B, B.attackers holds A. Change
            /// both sides together.
            /// </summary>
            public Node? target;
            public readonly List<Node> attackers = [];
        }

        readonly OrderedDictionary<BattleLegion, Node> nodes_ = [];

        public IReadOnlyList<BattleLegion> legionList => nodes_.Keys;

        void addNode(Node node)
        {
            nodes_.Add(node.legion, node);
            legionAndJoin[node.legion] = this;
            moveGradually();
        }

        void removeNodeFromJoin(Node node)
        {
            // Runs before the removal so that the leaving legion's nameplate moves too.
            moveGradually();
            nodes_.Remove(node.legion);
            legionAndJoin.Remove(node.legion);
        }

        void moveGradually()
        {
            foreach (var legion in nodes_.Keys) legion.plate.Live()?.startGraduallyMove(MoveTime, MoveSpeed);
        }

        public void add(BattleLegion legion) => addNode(new(legion));

        /// <summary>Merges another group into this one.</summary>
        public void merge(HUDJoin other) => take(other, other.nodes_.Values.ToArray());

        /// <summary>
        /// The nodes keep their links, so pass whole components. The sequence must not be a live
        /// view of other's nodes, which shrink during the loop; merge passes an array for that
        /// reason.
        /// </summary>
        public void take(HUDJoin other, IEnumerable<Node> nodes)
        {
            foreach (var node in nodes)
            {
                // Removal comes first: it deletes the legion's dictionary entry, which addNode
                // then writes for this group. In reverse order a shared dictionary would lose the
                // entry.
                other.removeNodeFromJoin(node);
                addNode(node);
            }
        }

        public void link(BattleLegion attacker, BattleLegion attackee)
        {
            Node node = nodes_[attacker], target = nodes_[attackee];
            if (node.target is { } before)
            {
                BattleDebug.log("BattleHUDMgr.HUDJoin.setAttackTarget error!!! node_attacker.target != null");
                before.attackers.Remove(node);
            }
            node.target = target;
            target.attackers.Add(node);
        }

        /// <summary>Ends an attack.</summary>
        /// <returns>The connected components that the group splits into; null if the two legions still fight each other.</returns>
        public List<List<Node>>? cancelNodeTarget(BattleLegion attacker)
        {
            // Also returns null, with nothing changed, if the attacker has no target. If A attacks
            // B and nobody else is involved, both become isolated and leave, and the result is an
            // empty list.
            var node = nodes_[attacker];
            if (node.target is not { } target) return null;
            target.attackers.Remove(node);
            node.target = null;
            if (target.target == node) return null;
            var parts = new List<List<Node>>();
            var chain = collectComponent(parts, target);
            // The two may still be connected by a ring. With A to B to C to A, cancelling A's
            // attack leaves B, C and A in one part, which must not be added twice.
            if (!chain.Contains(node)) collectComponent(parts, node);
            return parts;
        }

        /// <summary>Takes a fallen legion out.</summary>
        /// <returns>The connected components that the group splits into.</returns>
        public List<List<Node>> removeNode(BattleLegion legion)
        {
            var node = nodes_[legion];
            var target = node.target;
            var attackers = node.attackers.ToList();
            if (target is not null)
            {
                target.attackers.Remove(node);
                if (target.target == node) target.target = null;
            }
            // Links to the fallen legion are cut from the other side first, because destroyNode
            // clears only the node's own.
            foreach (var attacker in attackers) attacker.target = null;
            destroyNode(node);
            var parts = new List<List<Node>>();
            if (target is not null)
            {
                var chain = collectComponent(parts, target);
                // An attacker already reached from the target, as in a ring or a mutual fight, is
                // dropped here. The remaining attackers can't reach each other, since the fallen
                // node was their only connection.
                attackers.RemoveAll(chain.Contains);
            }
            foreach (var attacker in attackers) collectComponent(parts, attacker);
            return parts;
        }

        /// <summary>Adds the node's connected component to the parts; an isolated node leaves the group.</summary>
        List<Node> collectComponent(List<List<Node>> parts, Node node)
        {
            var chain = new List<Node>();
            getChain(node, chain);
            if (chain.Count > 1) parts.Add(chain);
            else destroyNode(node);
            return chain;
        }

        /// <summary>
        /// Walks the links depth first in both directions; the check against chain ends the walk on
        /// rings and mutual attacks.
        /// </summary>
        static void getChain(Node node, List<Node> chain)
        {
            chain.Add(node);
            if (node.target is { } target && !chain.Contains(target)) getChain(target, chain);
            foreach (var attacker in node.attackers)
                if (!chain.Contains(attacker)) getChain(attacker, chain);
        }

        void destroyNode(Node node)
        {
            removeNodeFromJoin(node);
            node.target = null;
            node.attackers.Clear();
        }
    }
}
