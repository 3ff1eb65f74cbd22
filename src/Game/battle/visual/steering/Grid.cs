/*
 * Narrows a search for nearby agents to a few cells. buildAgentGrid chains the agents of each cell
 * through Agent.gridNext, starting from the heads in nodes_, and queryAgent walks the chains of
 * the cells that a square touches. The result reflects the positions at the last build, so the
 * grid must be rebuilt after agents move.
 */
using System.Globalization;

namespace Banners.Steering;

/// <summary>Spatial grid over the battlefield, with a linked list of agents per cell.</summary>
public sealed class Grid(int nx, int ny, Vector2 ori, float size)
{
    readonly Agent?[] nodes_ = new Agent?[nx * ny];
    /// <summary>
    /// Agents are filed by their centre only, so queries are widened by the largest radius: a range
    /// of 1 with a radius of 0.5 searches 1.5 each way.
    /// </summary>
    float maxRadius_;

    public void buildAgentGrid(List<Agent> agents)
    {
        Array.Clear(nodes_);
        maxRadius_ = 0;
        foreach (var agent in agents)
        {
            getPosGridId(agent.position, out int x, out int y);
            ref var head = ref nodes_[getNodeId(x, y)];
            agent.gridNext = head;
            head = agent;
            maxRadius_ = Math.Max(maxRadius_, agent.radius);
        }
    }

    /// <summary>Visits the agents in the cells around a point until the callback returns false. The caller must check the exact distance.</summary>
    public void queryAgent(Vector2 pos, float range, Func<Agent, bool> cb)
    {
        var reach = new Vector2(range + maxRadius_);
        getRectGridId(pos - reach, pos + reach, out int xMin, out int yMin, out int xMax, out int yMax);
        for (int y = yMin; y <= yMax; y++)
            for (int x = xMin; x <= xMax; x++)
                for (var agent = nodes_[getNodeId(x, y)]; agent is not null; agent = agent.gridNext)
                    if (!cb(agent)) return;
    }

    public void getPosGridId(Vector2 p, out int xid, out int yid)
    {
        var o = p - ori;
        xid = cell(o.X, nx);
        yid = cell(o.Y, ny);
    }

    public void getRectGridId(Vector2 min, Vector2 max, out int xidMin, out int yidMin, out int xidMax, out int yidMax)
    {
        getPosGridId(min, out xidMin, out yidMin);
        getPosGridId(max, out xidMax, out yidMax);
    }

    /// <summary>
    /// Cells are numbered row by row: with an nx of 10, cell (3, 2) is node 23.
    /// </summary>
    public int getNodeId(int xid, int yid) => xid + yid * nx;

    public static int clampId(int id, int max) => Math.Clamp(id, 0, max);

    int cell(float offset, int count)
    {
        if (offset < 0) BattleDebug.error(string.Create(CultureInfo.InvariantCulture, $"Agent pos error. {offset}"));
        // With a size of 2, an offset of 5 falls in cell 2. Positions beyond either border land in
        // the nearest border cell, so the index stays within nodes_.
        return clampId((int)Math.Max(offset / size, 0), count - 1);
    }
}
