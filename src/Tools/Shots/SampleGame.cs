using Banners.Engine;

namespace Banners.Tools;

/// <summary>The game with all tables and a player, but without a server: for screenshots and tests of windows.</summary>
public sealed class SampleGame : GameMgr
{
    static readonly string resources_ = CompiledContent.Resources();

    /// <summary>Makes the game in a world that knows the content, and its UI with the town.</summary>
    public static SampleGame Begin(World world, bool isEnglish, Action<cs_player_state>? edit = null)
    {
        var client = world.Client;
        UILanguage.Use(world, isEnglish ? Localization.Lang.English : Localization.Lang.Chinese);
        var game = new SampleGame();
        client.Set<GameMgr>(game);
        game.readTables();
        client.Set<IGameUi>(game.ui = new GameUi(world));
        game.scenes = new GameScenes(world);
        var record = new cs_player_state
        {
            server_ts = 1_800_000_000, player_id = 7, city_id = 1,
            player_info = new() { id = 7, name = isEnglish ? "Green Plum" : "青梅煮酒", role_id = 1, level = 24 },
        };
        edit?.Invoke(record);
        game.playerState = new PlayerState(game, record);
        world.Scenes.Load("ui_main");
        return game;
    }

    /// <summary>Canned server responses; any other request is refused.</summary>
    public Dictionary<cs_request_type, Func<IRecord>> Answers { get; } = [];

    public override void netRequest<T>(cs_request_type type, IRecord? param, Action<cs_error, T?>? callback) where T : class
    {
        if (Answers.TryGetValue(type, out var answer)) callback?.Invoke(cs_error.ok, answer() as T);
        else callback?.Invoke(cs_error.function_not_open, null);
    }

    public override void netPush(cs_c_push_type type, IRecord? param) { }

    public override FPLua.ScriptSource battleScripts => field ??= CompiledContent.Scripts();

    protected override byte[] readTable(string name) => File.ReadAllBytes(Path.Combine(resources_, "tables", name + ".bytes"));
}
