/*
 * Tests how the game moves between town, world map, battle and login. GameWorld registers tiny
 * scenes and also acts as the game's UI, writing UI calls and logged errors into Seen in the order
 * they happen. A test starts a scene change through Game or Scenes, runs frames, then compares the
 * loaded scenes and Seen. The Town component reports the player's arrival, which a town load waits
 * for.
 */
namespace Banners;

public sealed class ScenesTests
{
    /// <summary>
    /// Registers itself as the current client's room while it exists and clears the entry when
    /// destroyed, so the room can't outlive its scene.
    /// </summary>
    sealed class Town : Component, ITownRoom
    {
        public bool hasPlayer { get; set; }
        protected override void Created() => Client.Current.Set<ITownRoom>(this);
        protected override void Destroyed() => Client.Current.Set<ITownRoom>(null);
        /// <summary>
        /// Once true, hasPlayer stays true, even if IsTownEmpty is set later.
        /// </summary>
        protected override void Update() => hasPlayer |= !IsEmpty;
        /// <summary>
        /// Looks the world up through the client, because the scene creates this component without
        /// a reference to it.
        /// </summary>
        public static bool IsEmpty => Client.Current.Find<GameWorld>()!.IsTownEmpty;
        public void playAmbience() { }
        public void login(cs_room_du_info info) { }
        public void logout(uint id) { }
        public void syncPos(cs_room_du_pos pos) { }
        public void syncInfo(cs_room_du_info info) { }
    }

    /// <summary>
    /// Counts how often it is entered; its map must be one of the scenes registered by GameWorld.
    /// </summary>
    sealed class Battle(E_g_battle_type kind) : IBattleToEnter
    {
        public int Entered;
        public E_g_battle_type type => kind;
        public string map => "field";
        public void enter() => Entered++;
    }

    /// <summary>A world with minimal scenes, and a manager whose player is about to enter the town.</summary>
    sealed class GameWorld : NoGameUi, IDisposable
    {
        readonly TestWorld game_;
        public readonly List<string> Seen = [];
        public bool IsTownEmpty;

        public GameWorld(uint serverTime = 1_500_000_000)
        {
            game_ = new(this);
            // Town.IsEmpty finds this object through the client. It has to follow the creation of
            // game_, from which World is read.
            World.Client.Set(this);
            // Errors share the list with the UI calls, so a test can also check when they occur.
            World.Client.Log.Written += (text, _, kind) => { if (kind is LogKind.Error or LogKind.Exception) Seen.Add(text); };
            foreach (string scene in (string[])["town", "town_night", "ui_main", "world_map", "field", "battle", "ui_firstBattle", "login"])
                World.Scenes.Register(scene, () => _ = new SceneObject(scene + " object"));
            World.Scenes.Register("room", () => new SceneObject("room object").Add<Town>());
            var game = GameMgr.inst;
            // The city's id matches the city_id of the login below, which makes "town" the scene
            // of the player's home.
            game.g_city_k.Add(1, new() { id = 1, map = "town" });
            game.g_global_var_k.Add(40, new() { id = 40, val_int = 2 });
            game_.Login(new() { city_id = 1, server_ts = serverTime });
        }

        public World World => game_.World;
        public GameScenes Scenes => game_.Scenes;
        public GameMgr Game => GameMgr.inst;

        public string Loaded => string.Join(" ", World.Scenes.Loaded.Select(s => s.Name));

        public void Run(int frames = 40) => game_.Run(frames);

        /// <summary>
        /// As an iterator it writes to Seen when the coroutine is first advanced, not when it is
        /// called. Trim removes the space left by a null image.
        /// </summary>
        public override IEnumerator<Wait> showLoading(string? image = null)
        {
            Seen.Add($"loading {image}".Trim());
            yield return Wait.Frame;
        }

        public override void hideLoading() => Seen.Add("ready");
        public override void showScene(string name, OpenWindowParam? window = null) => Seen.Add($"{name} {window?.windowName}".Trim());
        public override void closeAll() => Seen.Add("all closed");
        public override void refreshArenaList() => Seen.Add("new rivals");
        public void Dispose() => game_.Dispose();
    }

    [Fact]
    public void Each_destination_loads_its_scenes_and_its_ui()
    {
        using var world = new GameWorld();
        world.Scenes.enterHomeTownAndMainUI();
        // The task is set by the call itself, before a frame has run.
        Assert.Equal(EnterSceneTask.enterHomeTownAndMainUI, world.Game.task);
        world.Run();
        Assert.Equal("town room ui_main", world.Loaded);
        Assert.Equal(["loading", "bgm not found", "ready"], world.Seen);
        Assert.Equal((EnterSceneTask.none, null), (world.Game.task, world.Game.asyncOperations));

        world.Seen.Clear();
        world.Game.initWorldMap(() => world.Seen.Add("entered"));
        world.Run();
        Assert.Equal(["loading", "UIS_WorldMap", "entered", "ready"], world.Seen);

        world.Seen.Clear();
        var battle = new Battle(E_g_battle_type.trial_hero);
        // The text is built when the callback runs, so "entered 1" proves that the battle was
        // entered before the callback.
        world.Game.initBattle(battle, () => world.Seen.Add($"entered {battle.Entered}"));
        world.Run();
        // The battle was started from the world map, so the way back leads there; going home
        // clears the flag.
        Assert.Equal(("field battle", true), (world.Loaded, world.Game.isBackWorldMap));
        Assert.Equal(["loading", "UIS_Battle", "entered 1", "ready"], world.Seen);

        world.Seen.Clear();
        world.Game.enterHomeTown(new(EnterSceneCB.Type.openWindow, new OpenWindowParam("UI_Arena")));
        world.Run();
        // The window to open is handed to showScene together with the town's UI, after the loading
        // screen has gone.
        Assert.Equal(["loading", "ready", "bgm not found", "UIS_Town UI_Arena"], world.Seen);
        Assert.False(world.Game.isBackWorldMap);

        world.Seen.Clear();
        world.Game.initBattle(new Battle(E_g_battle_type.first_battle));
        world.Run();
        // The first battle has its own loading image and doesn't ask for UIS_Battle.
        Assert.Equal(["loading loading5", "ready"], world.Seen);
    }

    [Fact]
    public void One_scene_change_runs_at_a_time()
    {
        using var world = new GameWorld();
        world.Game.enterHomeTown();
        // Three frames leave the first change unfinished. The second request is then refused with
        // an error, its callback never runs, and the first change still completes.
        world.Run(3);
        world.Game.initWorldMap(() => world.Seen.Add("entered"));
        world.Run();
        Assert.Contains("SceneMgr Error: want enter worldMap, but current task is enterHomeTown", world.Seen);
        Assert.DoesNotContain("entered", world.Seen);
        Assert.Equal("town room", world.Loaded);
    }

    [Theory]
    [InlineData(6, "town room")]
    [InlineData(18, "town_night room")]
    public void The_town_loads_its_night_scene(int hour, string scenes)
    {
        // Today's local midnight plus the hour gives a server time whose local hour is known in
        // whatever time zone the test runs.
        var midnight = new DateTimeOffset(DateTime.Today);
        using var world = new GameWorld((uint)midnight.AddHours(hour).ToUnixTimeSeconds());
        world.Game.enterHomeTown();
        world.Run();
        Assert.Equal(scenes, world.Loaded);
    }

    [Fact]
    public void A_town_load_times_out_without_the_player_and_the_next_change_runs()
    {
        using var world = new GameWorld { IsTownEmpty = true };
        world.Game.enterHomeTown();
        // After 300 frames the load is still waiting for the player; after 1000 in total it has
        // given up. It must then clear the task, or later changes would be refused.
        world.Run(300);
        Assert.Equal(EnterSceneTask.enterHomeTown, world.Game.task);
        world.Run(700);
        Assert.Equal(EnterSceneTask.none, world.Game.task);
        Assert.Contains("The player's figure never came into the town.", world.Seen);
        world.IsTownEmpty = false;
        world.Game.enterHomeTown();
        world.Run();
        Assert.Contains("UIS_Town", world.Seen);
    }

    [Fact]
    public void An_interrupted_scene_change_is_abandoned_completely()
    {
        using var world = new GameWorld();
        world.Scenes.enterHomeTownAndMainUI();
        // Six frames in, the change is under way but not complete. After abandon the main UI it
        // would have loaded must not turn up in the next change.
        world.Run(6);
        world.Scenes.abandon();
        Assert.Equal((EnterSceneTask.none, null), (world.Game.task, world.Game.asyncOperations));
        world.Scenes.enterHomeTown();
        world.Run();
        Assert.Equal("town room", world.Loaded);
        Assert.False(world.Scenes.isMainUILoaded);
    }

    [Fact]
    public void Fifty_scene_changes_leak_nothing()
    {
        using var world = new GameWorld();
        int first = 0;
        for (int round = 0; round < 50; round++)
        {
            world.Game.enterHomeTown();
            world.Run();
            world.Game.initWorldMap();
            world.Run();
            world.Game.initBattle(new Battle(E_g_battle_type.trial_hero));
            world.Run();
            // Adds up components, running coroutines and persistent root objects. The first round
            // sets the baseline after a full cycle, so even one object left behind per round makes
            // the next comparison fail.
            int now = world.World.Scenes.FindAll<Component>(true).Count + world.World.Client.Coroutines.Count + world.World.Scenes.Persistent.Roots.Count;
            if (round == 0) first = now;
            Assert.Equal(first, now);
        }
    }

    [Fact]
    public void A_new_login_destroys_all_persistent_objects()
    {
        using var world = new GameWorld();
        SceneObject kept = new("hints"), cover = new("Canvas_Init");
        kept.Add<KeepAlive>();
        cover.Add<KeepAlive>();
        world.Game.enterHomeTown();
        world.Run();
        // Held in a local, because relogin removes the GameMgr object and the test still reads its
        // state.
        var game = world.Game;
        Assert.True(kept != null && cover != null);
        game.relogin();
        // A destroyed object compares equal to null. The hints go at once, while Canvas_Init stays
        // until the login scene has been loaded.
        Assert.True(game.isDestroying && kept == null && cover != null);
        world.Run(3);
        Assert.True(cover == null);
        Assert.Equal("login", world.Loaded);
        Assert.DoesNotContain(world.World.Scenes.Persistent.Roots, o => o.Name == nameof(GameMgr));
    }
}
