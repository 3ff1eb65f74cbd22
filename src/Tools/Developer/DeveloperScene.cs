using Banners.Engine;

namespace Banners.Tools;

/// <summary>
/// The open developer scene of a client. Its templates lie in content/developer and its components in this assembly, so the
/// players' program has neither. A battle that is left leads back to the scene.
/// </summary>
sealed class DeveloperScene
{
    /// <summary>Below content/.</summary>
    public const string Folder = "developer";

    const int MaxLines = 200;

    readonly World world_;
    readonly string name_;

    DeveloperScene(World world, string name)
    {
        world_ = world;
        name_ = name;
    }

    public static DeveloperScene Current => Client.Current.Find<DeveloperScene>()!;

    public static string Sources => Path.Combine(new ContentFolders().Sources, Folder);

    public static List<string> Names =>
        [.. Directory.EnumerateFiles(Path.Combine(Sources, "scenes"), "*.xml").Select(f => Path.GetFileNameWithoutExtension(f)).Order(StringComparer.Ordinal)];

    /// <summary>The newest warnings and errors.</summary>
    public List<(string Text, LogKind Kind)> Lines { get; } = [];

    /// <summary>What the command line and the scene's controls have set, by field; it outlasts a battle.</summary>
    public Dictionary<string, string> Settings { get; } = [];

    /// <param name="settings">Each is "field=value", for the scene's component that has such a field.</param>
    public static void Open(World world, string name, params string[] settings)
    {
        using var _ = world.Client.Enter();
        var scene = new DeveloperScene(world, name);
        foreach (string[] setting in settings.Select(s => s.Split('=', 2))) scene.Settings[setting[0]] = setting.ElementAtOrDefault(1) ?? "true";
        world.Client.Set(scene);
        world.Client.Log.Written += scene.OnLog;
        world.Client.Find<GameScenes>()!.HomeWithoutPlayer = scene.LoadNextFrame;
        world.Stage.HasEffects = true;
        world.Templates.AddFolder(Sources);
        world.Templates.Use(typeof(DeveloperScene).Assembly);
        world.Scenes.Register(name, scene.Build);
        Localization.loc_text = BuiltInTexts.Read(world.Assets);
        LinkResources();
        scene.Load();
    }

    /// <summary>Tools that check for no update still find tables and scripts, and always the ones just compiled.</summary>
    static void LinkResources()
    {
        string resources = Path.Combine(ClientSettings.Current.DataFolder, "resources");
        if (!Path.Exists(resources)) Directory.CreateSymbolicLink(resources, new ContentFolders().Resources);
    }

    void LoadNextFrame() => world_.Client.Coroutines.Post(Load);

    void Load()
    {
        world_.Scenes.Load(name_);
        UIDlgMgr.hideWaiting();
    }

    void Build()
    {
        foreach (var kept in world_.Scenes.FindAll<KeepInBattle>()) kept.Object.Destroy();
        var root = world_.Templates.New(name_, isActive: false);
        foreach (var (field, text) in Settings) SceneSetting.Find(root, field)?.Write(text);
        root.IsActive = true;
    }

    /// <summary>Each run of a tool has a manager of its own, as each login has.</summary>
    public static GameMgr NewGame()
    {
        var world = World.Current;
        world.Scenes.Find<GameDriver>()?.Object.Destroy();
        var game = GameMgr.createInstance();
        game.loadTables_localText(BuiltInTexts.Read(world.Assets));
        return game;
    }

    void OnLog(string text, string stack, LogKind kind)
    {
        if (kind is LogKind.Message) return;
        Lines.Add((text, kind));
        if (Lines.Count > MaxLines) Lines.RemoveAt(0);
    }
}
