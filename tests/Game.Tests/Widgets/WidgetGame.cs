/*
 * Builds the UI world that the widget tests run in. The constructor puts its own GameMgr into the
 * client, reads the tables from compiled content on disk, builds the player from a server record
 * and adds a stretched root for widgets. Tests then create widgets from templates under that root,
 * advance time with Run and dispose the world at the end.
 */
using Banners.Content;

namespace Banners;

/// <summary>The UI with all tables and a player, for widgets that show player data.</summary>
sealed class WidgetGame : IDisposable
{
    readonly FrameworkWorld world_ = new();

    sealed class Game : GameMgr
    {
        static readonly string resources_ = CompiledContent.Resources();

        public void Begin(cs_player_state record)
        {
            readTables();
            playerState = new(this, record);
        }

        protected override byte[] readTable(string name) => File.ReadAllBytes(Path.Combine(resources_, "tables", name + ".bytes"));
    }

    public WidgetGame(cs_player_state? record = null)
    {
        // The ui comes from the manager that the next line replaces, so it must be read first.
        var game = new Game { ui = GameMgr.inst.ui };
        World.Client.Set<GameMgr>(game);
        game.Begin(record ?? new());
        Root = new("Widgets", world_.Windows.Scenes);
        Root.Rect!.Stretch();
    }

    public World World => world_.World;
    public SceneObject Root { get; }
    public List<string> Errors => world_.Errors;
    public PlayerState Player => GameMgr.inst.playerState;

    public T New<T>(string template) where T : class => World.Templates.New(template, Root).GetInChildren<T>()!;

    public void Run(double seconds = 0.5) => world_.Run(seconds);

    /// <summary>The visible texts below an object, in tree order.</summary>
    public static string Shown(Component c) =>
        string.Join(' ', c.Object.GetAllInChildren<Text>().Where(t => t.IsEnabled && t.Value != "").Select(t => string.Concat(t.ShownLines)));

    public void Dispose() => world_.Dispose();
}
