namespace Banners.Engine;

/// <summary>The steps of a frame that parts of the engine hook into, in their order.</summary>
public enum Phase { Input, Physics, Update, Routines, Animation, Tweens, Scrolling, LateUpdate, Layout, Draw, EndOfFrame }

/// <summary>
/// The engine of one client: its scenes and the frame. It runs the same with and without a window; whoever owns it calls
/// <see cref="Step"/> with the seconds that have passed.
/// </summary>
public sealed class World
{
    readonly List<Action>[] phases_ = [.. Enum.GetValues<Phase>().Select(_ => new List<Action>())];

    public World(Client client)
    {
        Client = client;
        client.Set(this);
        On(Phase.Update, () => Updates.Update());
        On(Phase.Routines, client.Routines.Step);
        On(Phase.LateUpdate, () => Updates.LateUpdate());
        On(Phase.Draw, () => Device.BeginFrame(Background));
        On(Phase.EndOfFrame, client.Routines.EndFrame);
    }

    public static World Current => Client.Current.Find<World>() ?? throw new InvalidOperationException("This client has no world.");

    public Client Client { get; }

    public Clock Clock => Client.Clock;

    public Scenes Scenes { get; } = new();

    /// <summary>Draws nothing until a window has been opened.</summary>
    public IGraphicsDevice Device { get; set; } = new NoGraphicsDevice();

    /// <summary>What is seen where nothing is drawn.</summary>
    public Color Background { get; set; } = Color.Black;

    internal Updates Updates => field ??= new Updates(this);

    /// <summary>Adds a step to a phase of every frame.</summary>
    public void On(Phase phase, Action step) => phases_[(int)phase].Add(step);

    public void Step(double seconds)
    {
        using var _ = Client.Enter();
        Clock.Advance(seconds);
        foreach (var steps in phases_)
            for (int i = 0; i < steps.Count; i++) Guard(steps[i]);
    }

    /// <summary>Runs one callback; its failure is logged and ends only it.</summary>
    public void Guard(Action callback)
    {
        try
        {
            callback();
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }
}
