namespace Banners;

/// <summary>A client with an engine, a manager and no server.</summary>
sealed class TestWorld : IDisposable
{
    readonly Client.Scope scope_;

    public TestWorld(IGameUi? ui = null)
    {
        World = new(new Client(seed: 1));
        scope_ = World.Client.Enter();
        World.Client.Log.Written += (text, _, kind) => { if (kind is LogKind.Error or LogKind.Exception) Errors.Add(text); };
        World.Client.Set(ui ?? new NoGameUi());
        Scenes = new(World);
        GameMgr.createInstance();
    }

    public World World { get; }
    public GameScenes Scenes { get; }
    public List<string> Errors { get; } = [];

    public void Run(int frames = 40, double frame = 1 / 30.0)
    {
        for (int i = 0; i < frames; i++) World.Step(frame);
    }

    public void Dispose() => scope_.Dispose();
}
