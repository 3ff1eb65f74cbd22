/*
 * Gives each test a World of its own with a fixed seed, enters its client's scope until Dispose,
 * and collects what is logged as "kind: text".
 */
namespace Banners.Engine.Tests;

/// <summary>A world that the test steps, with its captured log.</summary>
public abstract class TestWorld : IDisposable
{
    readonly Client.Scope scope_;

    protected TestWorld()
    {
        World = new World(new Client(seed: 1));
        scope_ = World.Client.Enter();
        World.Client.Log.Written += (text, _, kind) => Logged.Add($"{kind}: {text}");
    }

    protected World World { get; }

    protected List<string> Logged { get; } = [];

    /// <summary>
    /// 1/64 is exact in binary, so sums of steps carry no rounding error.
    /// </summary>
    protected void Step(int frames = 1, double seconds = 1 / 64.0)
    {
        for (int i = 0; i < frames; i++) World.Step(seconds);
    }

    public virtual void Dispose() => scope_.Dispose();
}
