namespace Banners.Tools.NativeAvoidance;

/// <summary>A spatial grid of square cells, each with a linked list of its agents. Positions outside are clamped to the nearest cell.</summary>
sealed class Grid(int gridNumX_, int gridNumY_, FP.Vector2 gridOri_, FP.Number gridSize_)
{
    readonly Agent?[] nodes_ = new Agent?[gridNumX_ * gridNumY_];
    FP.Number maxRadius_;

    public static int clampId(int id, int max) => Math.Clamp(id, 0, max);

    public int getNodeId(int xid, int yid) => xid + yid * gridNumX_;

    public (int X, int Y) getPosGridId(FP.Vector2 p)
    {
        var cell = (p - gridOri_) / gridSize_;
        return (clampId((int)cell.x, gridNumX_ - 1), clampId((int)cell.y, gridNumY_ - 1));
    }

    public ((int X, int Y) Min, (int X, int Y) Max) getRectGridId(FP.Vector2 min, FP.Vector2 max) => (getPosGridId(min), getPosGridId(max));

    public void buildAgentGrid(IEnumerable<Agent> agents)
    {
        Array.Clear(nodes_);
        maxRadius_ = FP.Number.N0;
        foreach (var agent in agents)
        {
            var (x, y) = getPosGridId(agent.position);
            ref var head = ref nodes_[getNodeId(x, y)];
            agent.gridNext_ = head;
            head = agent;
            maxRadius_ = FP.Math.max(maxRadius_, agent.radius);
        }
    }

    /// <summary>Offers every agent that may reach into the box, row by row, until the callback returns false.</summary>
    public void queryAgent(FP.Vector2 min, FP.Vector2 max, Func<Agent, bool> cb)
    {
        var reach = new FP.Vector2(maxRadius_, maxRadius_);
        var (first, last) = getRectGridId(min - reach, max + reach);
        for (int y = first.Y; y <= last.Y; y++)
            for (int x = first.X; x <= last.X; x++)
                for (var agent = nodes_[getNodeId(x, y)]; agent is not null; agent = agent.gridNext_)
                    if (!cb(agent)) return;
    }
}
