namespace Banners.Steering;

/// <summary>Steering simulation (seek and separation) for soldier groups. Visual only: it never affects the battle.</summary>
public sealed class Simulator(int gridNumX, int gridNumY, Vector2 gridOri, float gridSize)
{
    readonly Grid grid_ = new(gridNumX, gridNumY, gridOri, gridSize);
    readonly List<Agent> agents_ = [];

    public int agentCount => agents_.Count;

    public void addAgent(Agent a) => agents_.Add(a);
    public void removeAgent(Agent a) => agents_.Remove(a);
    public void queryAgent(Vector2 pos, float radius, Func<Agent, bool> func) => grid_.queryAgent(pos, radius, func);

    /// <summary>All forces are computed from the positions at the start of the step.</summary>
    public void doStep(float ts)
    {
        grid_.buildAgentGrid(agents_);
        foreach (var agent in agents_) agent.calcForce();
        foreach (var agent in agents_) agent.update(ts);
    }
}
