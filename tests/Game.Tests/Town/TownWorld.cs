/*
 * Runs the real town scenes against a stub GameMgr that answers requests at once. The constructor
 * enters the client scope, mounts the compiled content, logs in and fills Present, and only then
 * loads the scenes, since the room's player list is answered from Present. Tests change the town
 * through Room, advance it with Run and read Requests, Pushes and Errors. Dispose leaves the
 * client scope.
 */
namespace Banners;

/// <summary>A town whose server is the test: it supplies the other players and records what the client sends.</summary>
sealed class TownWorld : IDisposable
{
    readonly Client.Scope scope_;
    /// <summary>
    /// Number of player list requests still to be refused. It goes on falling below zero, which
    /// counts as no refusal.
    /// </summary>
    int refusals_;

    sealed class Game : GameMgr
    {
        public required TownWorld Town;

        /// <summary>
        /// Calls back before it returns, so callers see the answer within their own call. Other
        /// requests than room_players get ok with null. The cast with "as" gives null if T isn't
        /// cs_room_players.
        /// </summary>
        public override void netRequest<T>(cs_request_type type, IRecord? param, Action<cs_error, T?>? callback) where T : class
        {
            Town.Requests.Add(type);
            if (type is not cs_request_type.room_players) callback?.Invoke(cs_error.ok, null);
            else if (Town.refusals_-- > 0) callback?.Invoke(cs_error.invalid_xxx, null);
            else callback?.Invoke(cs_error.ok, new cs_room_players { players = Town.Present } as T);
        }

        public override void netPush(cs_c_push_type type, IRecord? param) => Town.Pushes.Add(param!);
        protected override byte[] readTable(string name) => File.ReadAllBytes(Path.Combine(resources_, "tables", name + ".bytes"));

        public void LogIn(cs_player_state record)
        {
            // The tables are read from the compiled resources before the player state is created.
            readTables();
            playerState = new(this, record);
        }
    }

    static readonly string resources_ = Content.CompiledContent.Resources();

    public TownWorld(int refusals = 0, params cs_room_du_info[] others)
    {
        refusals_ = refusals;
        World = new(new Client(seed: 1));
        scope_ = World.Client.Enter();
        World.Client.Log.Written += (text, _, kind) => { if (kind is LogKind.Error or LogKind.Exception) Errors.Add(text); };
        var folders = Content.CompiledContent.EnsureCompiled();
        World.Assets.Files.Add(folders.Sources);
        World.Assets.Files.Add(folders.Assets);
        World.Storage = new(Path.Combine(folders.Compiled, "storage"), isForgetful: true);
        World.Templates.Use(typeof(UIWindowMgr).Assembly);
        var game = new Game { Town = this };
        World.Client.Set<GameMgr>(game);
        game.scenes = new GameScenes(World);
        game.LogIn(new() { server_ts = 1_800_000_000, player_id = Me, city_id = 1, player_info = new() { id = Me, role_id = 1, level = 9 } });
        Present = [Person(Me, 0, -12), .. others];
        World.Scenes.Load("xinye", isAdded: true);
        World.Scenes.Load("room", isAdded: true);
    }

    public const uint Me = 7;

    public World World { get; }
    public List<string> Errors { get; } = [];
    public List<cs_request_type> Requests { get; } = [];
    public List<IRecord> Pushes { get; } = [];
    public List<cs_room_du_info> Present { get; }
    public Room Room => Room.inst!;

    /// <summary>
    /// Two people made here differ only in id, name, position and mount, so a test can change a
    /// single trait. A mount of 0 means on foot: syncing such a record makes a rider dismount.
    /// </summary>
    public static cs_room_du_info Person(uint id, float x, float z, ushort mount = 0) =>
        new() { du_id = id, role_id = 1, name = $"P{id}", model = "Man", pos_x = x, pos_z = z,
            sections = [101, 201], attachments = [], titles = [], mount_id = mount };

    public void Run(double seconds)
    {
        // Rounds up to whole frames: 0.05 seconds gives two steps, at t = 0 and t = 0.033, and
        // zero gives none.
        for (double t = 0; t < seconds; t += 1 / 30.0) World.Step(1 / 30.0);
    }

    public void Dispose() => scope_.Dispose();
}
