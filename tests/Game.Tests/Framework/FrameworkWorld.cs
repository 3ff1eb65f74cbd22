/*
 * Builds the world that the framework tests run in and steps it at 30 frames a second. The
 * constructor enters the client's scope first, then adds content, templates and texts, and creates
 * the game manager before it may load the main UI. Dispose leaves the scope again.
 */
using Banners.Content;

namespace Banners;

/// <summary>A client in the main UI, with the real templates and texts and no server.</summary>
sealed class FrameworkWorld : IDisposable
{
    readonly Client.Scope scope_;

    public FrameworkWorld(bool hasWindows = true)
    {
        World = new(new Client(seed: 1));
        scope_ = World.Client.Enter();
        // Subscribed before content is loaded, so errors from the setup are collected too.
        World.Client.Log.Written += (text, stack, kind) => { if (kind is LogKind.Error or LogKind.Exception) Errors.Add($"{text}\n{stack}".Trim()); };
        var folders = CompiledContent.EnsureCompiled();
        World.Assets.Files.Add(folders.Sources);
        World.Assets.Files.Add(folders.Assets);
        World.Storage = new(Path.Combine(folders.Compiled, "storage"), isForgetful: true);
        World.Templates.Use(typeof(UIWindowMgr).Assembly);
        World.Templates.Use(typeof(UI_Story_Stage).Assembly);
        World.Templates.Use(typeof(FrameworkWorld).Assembly);
        Localization.loc_text = tables_.Value.loc_text_k;
        World.Client.Set<IGameUi>(new GameUi(World));
        _ = new GameScenes(World);
        GameMgr.createInstance();
        if (hasWindows) World.Scenes.Load("ui_main");
    }

    /// <summary>
    /// Static and lazy, so the tables are read once and shared by the worlds of the test run.
    /// </summary>
    static readonly Lazy<StaticTables> tables_ = new(CompiledContent.Tables);

    public World World { get; }
    public List<string> Errors { get; } = [];
    /// <summary>
    /// Needs a world created with hasWindows, since the manager comes with the main UI.
    /// </summary>
    public UIWindowMgr Windows => UIWindowMgr.inst!;

    /// <summary>The names of the open windows, lowest first.</summary>
    public string Open => string.Join(' ', Windows.getTopWindowStack()!.Select(w => w.Name));

    /// <summary>
    /// Rounds up to whole frames: 0.05 seconds takes two steps.
    /// </summary>
    public void Run(double seconds = 0.5)
    {
        for (double t = 0; t < seconds; t += 1 / 30.0) World.Step(1 / 30.0);
    }

    /// <summary>
    /// Press and release get a frame each, so code that polls the input can see both.
    /// </summary>
    public void Press(Key key)
    {
        World.Input.Press(key);
        World.Step(1 / 30.0);
        World.Input.Release(key);
        World.Step(1 / 30.0);
    }

    public void Dispose() => scope_.Dispose();
}
