/*
 * Builds a complete battle for tests without a window: game tables and scripts from compiled
 * content, a player with a line-up, the battle, its display and a driver that advances it. A test
 * takes a Setup, passes it to Begin and then steps the world with Run, RunUntil or Click. Display,
 * Battle and Screen are usable only between Begin and End, and after End another battle can begin
 * in the same world. Errors gather in the framework, and AssertClean reports them.
 */
using Banners.Content;

namespace Banners.Stage;

/// <summary>A headless story battle with its full display, sound and input.</summary>
sealed class StageWorld : IDisposable
{
    sealed class Game : GameMgr
    {
        static readonly string resources_ = CompiledContent.Resources();

        public void Begin(cs_player_state record)
        {
            readTables();
            playerState = new(this, record);
        }

        protected override byte[] readTable(string name) => File.ReadAllBytes(Path.Combine(resources_, "tables", name + ".bytes"));
        /// <summary>
        /// The scripts are compiled at the first request and then kept, so battles in the same game
        /// share them.
        /// </summary>
        public override FPLua.ScriptSource battleScripts => field ??= CompiledContent.Scripts();
    }

    static readonly ushort[] heroes_ = [12002, 13052, 12003, 12005, 13045, 14002, 15001, 15003];

    readonly FrameworkWorld framework_ = new(hasWindows: false);
    BattleFrameDriver driver_ = null!;

    public StageWorld(byte level = 24)
    {
        // The ui is taken from the current game before the next line puts this one in its place.
        var game = new Game { ui = GameMgr.inst.ui };
        World.Client.Set<GameMgr>(game);
        // A hero's guid is his place in the list plus one. The line-up names these guids by box,
        // with 0 for an empty one: guid 7 stands in box 7 and guid 8 in box 9, counted from 0.
        game.Begin(new()
        {
            server_ts = 1_800_000_000, player_id = 7, city_id = 1, player_info = new() { id = 7, role_id = 1, level = level, name = "P" },
            heros = [.. heroes_.Select((id, i) => new cs_hero { guid = (ulong)i + 1, id = id, level = level })],
            bas = [new() { type = cs_ba_type.offensive, heros = [1, 2, 3, 4, 5, 6, 0, 7, 0, 8, 0, 0, 0, 0, 0] }],
            guide = new() { current_index = new() { guide_stage = 3, index = 1 } },
        });
        World.Assets.Register(new MassiveRender.EffectKind(World.Assets));
    }

    public World World => framework_.World;
    public BattleDisplay Display { get; private set; } = null!;
    public BattleField Battle { get; private set; } = null!;
    public BattleScreen Screen => Display.screen;

    /// <summary>The battle's result, once the result screen has it.</summary>
    public cs_battle_result? Result => Screen.stopping is BattleStopping { isStart: true } screen ? screen.m_State.result : null;
    public List<string> Errors => framework_.Errors;

    public cs_battle_field_info Setup(ushort battle = 10014, E_g_battle_type type = E_g_battle_type.story_battle)
    {
        var game = GameMgr.inst;
        var player = GameMgr.inst.playerState;
        // The fixed seed makes repeated calls yield the same battle, which tests that compare two
        // runs rely on.
        var info = BattleSetup.Make(game.g_battle_k[battle], type, new Random(2));
        info.off_player = BattleSetup.PlayerSide(player, player.BAS[cs_ba_type.offensive]!);
        return info;
    }

    /// <summary>Starts a battle; stepping the world advances it.</summary>
    public void Begin(cs_battle_field_info setup)
    {
        // Display is assigned while the battle is being constructed, so Screen already works when
        // Initialize runs.
        Battle = new(GameMgr.inst, GameMgr.inst.battleScripts, Display = new());
        if ((E_g_battle_type)setup.battle_type is E_g_battle_type.pvp) Battle.Initialize(new cs_battle_rtspvp_info { bf_info = setup });
        else Battle.Initialize(setup);
        driver_ = new SceneObject("Driver").Add<BattleFrameDriver>();
        driver_.battleField = Battle;
    }

    /// <summary>Leaves the battle, as unloading its scene does.</summary>
    /// <returns>Weak references to the display and the battle, for leak checks.</returns>
    public (WeakReference Display, WeakReference Battle) End()
    {
        // The driver goes first so that it can't advance a destroyed battle. The weak references
        // are made before the properties are cleared, and the clearing is what lets the collector
        // take both objects.
        driver_.Object.Destroy();
        Battle.destroy();
        (WeakReference, WeakReference) left = (new(Display), new(Battle));
        driver_ = null!;
        Display = null!;
        Battle = null!;
        return left;
    }

    public void Run(double seconds, double frame = 1 / 30.0)
    {
        // Whole steps are made until the time is reached, so 0.05 seconds at 1/30 each are two
        // steps.
        for (double t = 0; t < seconds; t += frame) World.Step(frame);
    }

    public void RunUntil(Func<bool> isDone, double limit = 300)
    {
        // The condition is checked before the first step and once more after the loop, so one with
        // side effects runs more often than the world is stepped.
        for (double t = 0; t < limit && !isDone(); t += 1 / 30.0) World.Step(1 / 30.0);
        Assert.True(isDone());
    }

    public void Click(Vector2 at)
    {
        World.Input.Down(at);
        Run(0.05);
        World.Input.Up(at);
        Run(0.05);
    }

    public void Click(Component control)
    {
        var corners = control.Object.Rect!.Corners;
        // The middle of the control is half the sum of two opposite corners: (100, 40) and (140,
        // 80) give (120, 60).
        Click(new Vector2(corners.BottomLeft.X + corners.TopRight.X, corners.BottomLeft.Y + corners.TopRight.Y) / 2);
    }

    public void AssertClean() => Assert.True(framework_.Errors.Count == 0, string.Join('\n', framework_.Errors));

    public void Dispose() => framework_.Dispose();
}
