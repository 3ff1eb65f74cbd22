/*
 * Builds a seeded client world around a stub manager, for tests that need no server. The
 * constructor enters the client's scope before it registers services, and GameMgr.inst then yields
 * the stub, which Login and AnswerRequests cast back to Game. Requests wait in a queue until
 * AnswerRequests drains it, including those queued while it answers. Dispose leaves the scope,
 * then deletes the temporary data folder.
 */
namespace Banners;

/// <summary>A client with an engine, a manager and no server.</summary>
sealed class TestWorld : IDisposable
{
    readonly Client.Scope scope_;
    readonly string folder_ = Directory.CreateTempSubdirectory("game").FullName;

    /// <summary>A manager whose requests the test answers.</summary>
    sealed class Game : GameMgr
    {
        public readonly Queue<Action> Answers = [];

        /// <summary>
        /// The closure hides T, so requests of different result types share one queue. The callback
        /// gets ok with a null result and has to cope with missing data.
        /// </summary>
        public override void netRequest<T>(cs_request_type type, IRecord? param, Action<cs_error, T?>? callback) where T : class =>
            Answers.Enqueue(() => callback?.Invoke(cs_error.ok, null));

        public void LogIn(cs_player_state record) => playerState = new(this, record);
    }

    public TestWorld(IGameUi? ui = null)
    {
        World = new(new Client(seed: 1));
        scope_ = World.Client.Enter();
        World.Client.Log.Written += (text, _, kind) => { if (kind is LogKind.Error or LogKind.Exception) Errors.Add(text); };
        World.Client.Set(ui ?? new NoGameUi());
        World.Client.Set(new ClientSettings { DataFolder = folder_ });
        Scenes = new(World);
        World.Client.Set<GameMgr>(new Game());
        Scenes.attach(GameMgr.inst);
    }

    public void Login(cs_player_state? record = null) => ((Game)GameMgr.inst).LogIn(record ?? new());

    /// <summary>Answers all pending requests with ok.</summary>
    public void AnswerRequests()
    {
        while (((Game)GameMgr.inst).Answers.TryDequeue(out var answer)) answer();
    }

    public World World { get; }
    public GameScenes Scenes { get; }
    public List<string> Errors { get; } = [];

    public void Run(int frames = 40, double frame = 1 / 30.0)
    {
        for (int i = 0; i < frames; i++) World.Step(frame);
    }

    public void Dispose()
    {
        scope_.Dispose();
        Directory.Delete(folder_, true);
    }
}
