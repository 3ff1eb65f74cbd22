using Banners.Engine.Art;

namespace Banners.Engine;

/// <summary>The steps of a frame that parts of the engine hook into, in their order.</summary>
public enum Phase { Input, Physics, Update, Coroutines, Animation, Tweens, Scrolling, LateUpdate, Layout, Draw, EndOfFrame }

/// <summary>
/// The engine of one client: its scenes and its frame loop. It runs the same headless and in a window; its owner calls <see cref="Step"/> with the elapsed
/// seconds.
/// </summary>
public sealed class World
{
    readonly List<Action>[] phases_ = [.. Enum.GetValues<Phase>().Select(_ => new List<Action>())];

    public World(Client client)
    {
        Client = client;
        Scenes = new(this);
        Animators = new(this);
        Tweens = new(this);
        Assets = new(this);
        Templates = new(this);
        client.Set(this);
        Stage = new Stage(this);
        Physics = new Physics(this);
        Sounds = new Sounds(this);
        var shared = client.Find<MediaCache>();
        var art = shared?.Art ?? new ArtStore(Assets.Files, () => Storage.Cache);
        Assets.Register(new SpriteSetKind(art));
        Assets.Register(new TextStyleKind(Assets.Files));
        Assets.Register(new SpriteKind(art, Assets.Files));
        Assets.Register(shared?.Textures ?? new TextureKind(art, Assets.Files));
        Assets.Register(shared?.Sounds ?? new SoundKind(Assets.Files, () => Storage.Cache));
        On(Phase.Input, Input.BeginFrame);
        Canvases = new(this);
        Pointers = new(this);
        On(Phase.Physics, Physics.Step);
        On(Phase.Update, Updates.Update);
        On(Phase.Coroutines, client.Coroutines.Step);
        On(Phase.Animation, Stage.Animate);
        On(Phase.LateUpdate, Updates.LateUpdate);
        On(Phase.Draw, () => Device.BeginFrame(Background));
        On(Phase.Draw, Stage.DrawFrame);
        On(Phase.Draw, () => Canvases.Draw(Device));
        On(Phase.EndOfFrame, Sounds.Step);
        On(Phase.EndOfFrame, client.Coroutines.EndFrame);
    }

    public static World Current => Client.Current.Find<World>() ?? throw new InvalidOperationException("This client has no world.");

    public Client Client { get; }

    public Clock Clock => Client.Clock;

    public Input Input { get; } = new();

    public Scenes Scenes { get; }

    public Layers Layers { get; } = new();

    public Tweens Tweens { get; }

    public Assets Assets { get; }

    public Templates Templates { get; }

    /// <summary>Files and preferences; temporary by default, for tests.</summary>
    public Storage Storage { get => field ??= new(); set; }

    public Desktop Desktop { get; set; } = new();

    /// <summary>Draws nothing until a window has been opened.</summary>
    public IGraphicsDevice Device { get; set; } = new NoGraphicsDevice();

    /// <summary>The light, the cameras and what they draw.</summary>
    public Stage Stage { get; }

    public Physics Physics { get; }

    public Sounds Sounds { get; }

    /// <summary>Nobody can see the frames, because the window is minimized: they are stepped, but not drawn.</summary>
    public bool IsHidden { get; set; }

    /// <summary>Whether this frame is drawn. A coroutine that reads the screen waits for one that is.</summary>
    public bool IsDrawn => !IsHidden && !Input.HasMore;

    /// <summary>The clear colour.</summary>
    public Color Background { get; set; } = Color.Black;

    public Canvases Canvases { get; }

    public Pointers Pointers { get; }

    internal Animators Animators { get; }

    internal Updates Updates { get; } = new();

    internal DestroyQueue DestroyQueue { get; } = new();

    /// <summary>Raised just before exit: the last chance to save.</summary>
    public event Action? Ending;

    /// <summary>Whoever owns the world calls this before the program ends.</summary>
    public void End()
    {
        using var _ = Client.Enter();
        var ending = Ending;
        Ending = null;
        foreach (var listener in Delegate.EnumerateInvocationList(ending)) Guard(listener);
    }

    /// <summary>Adds a step to a phase of every frame, after those that are there.</summary>
    public void On(Phase phase, Action step) => phases_[(int)phase].Add(step);

    /// <summary>
    /// One frame, or several if the player has clicked and gone on since the last one, so that each click has acted before what follows it. The first gets all
    /// the time, and only the last is drawn.
    /// </summary>
    public void Step(double seconds)
    {
        using var _ = Client.Enter();
        RunFrame(seconds);
        while (Input.HasMore) RunFrame(0);
    }

    /// <summary>Objects destroyed in a frame get their final callbacks before the layout, so that it shows their effects, and again at the end.</summary>
    void RunFrame(double seconds)
    {
        Clock.Advance(seconds);
        for (var phase = Phase.Input; phase <= Phase.EndOfFrame; phase++)
        {
            if (phase is Phase.Draw && !IsDrawn)
            {
                Stage.Discard();
                continue;
            }
            var steps = phases_[(int)phase];
            for (int i = 0; i < steps.Count; i++) Guard(steps[i]);
            if (phase is Phase.LateUpdate or Phase.EndOfFrame) DestroyQueue.Finish();
        }
    }

    /// <summary>Runs a callback and logs its exception instead of propagating it.</summary>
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
