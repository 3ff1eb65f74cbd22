/*
 * Gives the crowd tests a game that runs without a window: it is itself the GameMgr, filled from
 * the compiled tables. The constructor enters a client scope, collects logged problems in Errors,
 * connects the assets and reads the tables; Dispose leaves the scope. Tests then build a setup
 * with Setup, turn it into a battle with Battle, and add a Camera if something is to be drawn.
 */
using Banners.Content;
using Banners.MassiveRender;

namespace Banners.Crowds;

/// <summary>The real tables, scripts and models, and a headless battlefield.</summary>
sealed class CrowdsWorld : GameMgr, IDisposable
{
    static readonly string resources_ = CompiledContent.Resources();

    readonly Client.Scope scope_;

    public CrowdsWorld()
    {
        World = new(new Client(seed: 1));
        scope_ = World.Client.Enter();
        // Anything logged above a plain message counts as an error, so a test can assert that the
        // list is empty.
        World.Client.Log.Written += (text, _, kind) => { if (kind is not LogKind.Message) Errors.Add(text); };
        World.Assets.Files.Add(new ContentFolders().Sources);
        World.Assets.Register(new EffectKind(World.Assets));
        World.Client.Set<GameMgr>(this);
        readTables();
    }

    public World World { get; }
    public List<string> Errors { get; } = [];

    protected override byte[] readTable(string name) => File.ReadAllBytes(Path.Combine(resources_, "tables", name + ".bytes"));

    /// <summary>A battle setup with heroes of these professions, all of one level, one per lane.</summary>
    public cs_battle_field_info Setup(E_g_profession[] attackers, E_g_profession[] defenders)
    {
        // The fixed seed makes the setup the same in each run, which comparing two battles depends
        // on.
        var setup = BattleSetup.Make(E_g_battle_type.juezhan, new Random(5));
        setup.off_player = Side(attackers);
        setup.def_player = Side(defenders);
        return setup;

        cs_battle_player_info Side(E_g_profession[] professions)
        {
            var side = BattleSetup.Side("", "");
            side.legions = [.. professions.Select((p, lane) => new NpcHero(new g_battle_legions
            {
                hero_id = g_hero_k.Values.First(h => h.prof == (byte)p && h.isNPC == 0 && h.type == (byte)E_g_hero_type.normal).id,
                pos = (byte)lane, quality_id = 30, hero_actively_skill_level = 1, from_hero_stat = 1,
            }).csBattleLegionInfo)];
            return side;
        }
    }

    public BattleField Battle(cs_battle_field_info setup, IBattleDisplay? display)
    {
        // A null display gives a battle that is only simulated. The caller has to drive it with
        // update.
        var battle = new BattleField(this, CompiledContent.Scripts(), display);
        battle.Initialize(new cs_battle_replay_info { bf_info = setup });
        return battle;
    }

    public Camera Camera(float distance, float down)
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.IsMain = true;
        camera.FieldOfView = 50;
        camera.Object.Rotation = Angles.ToRotation(new(down, 0, 0));
        // Needs the rotation set above, since Forward follows from it. The camera looks at the
        // origin from the given distance: 45 at 26 degrees is about 19.7 up and 40.4 back.
        camera.Object.Position = -camera.Forward * distance;
        return camera;
    }

    public void Dispose() => scope_.Dispose();
}
