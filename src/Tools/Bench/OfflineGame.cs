using Banners.Engine;

namespace Banners.Tools;

/// <summary>A client without a server, so that a benchmark measures the client's own time and garbage.</summary>
sealed class OfflineGame : GameMgr
{
    static readonly string resources_ = CompiledContent.Resources();

    cs_room_players townsfolk_ = null!;

    /// <summary>Loads the main UI for a player with the given id.</summary>
    /// <param name="townsfolk">The reply when the town asks who is in it. Any other request is refused.</param>
    public static void Begin(World world, uint playerId, Func<cs_room_players> townsfolk)
    {
        UILanguage.Use(world, Localization.Lang.Chinese);
        var game = new OfflineGame();
        world.Client.Set<GameMgr>(game);
        game.readTables();
        game.ui = new GameUi(world);
        world.Client.Set<IGameUi>(game.ui);
        game.scenes = new GameScenes(world);
        game.playerState = new PlayerState(game, new()
        {
            server_ts = 1_800_000_000, player_id = playerId, city_id = 1,
            player_info = new() { id = playerId, name = "青梅煮酒", role_id = 1, level = 24 },
        });
        game.townsfolk_ = townsfolk();
        world.Scenes.Load("ui_main");
    }

    public override void netRequest<T>(cs_request_type type, IRecord? param, Action<cs_error, T?>? callback) where T : class
    {
        if (type is cs_request_type.room_players) callback?.Invoke(cs_error.ok, townsfolk_ as T);
        else callback?.Invoke(cs_error.function_not_open, null);
    }

    public override void netPush(cs_c_push_type type, IRecord? param) { }

    public override FPLua.ScriptSource battleScripts => field ??= CompiledContent.Scripts();

    protected override byte[] readTable(string name) => File.ReadAllBytes(Path.Combine(resources_, "tables", name + ".bytes"));
}
