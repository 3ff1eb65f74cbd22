/*
 * Sets up a logged-in player on the formation screen and gives tests the means to act by pointer
 * and read what is displayed. The constructor loads the tables, logs the player in, loads the
 * scenes and enters the formation, in that order, since each step uses the one before. The nested
 * Game takes the server's place: it records requests in Requests and answers them at once from
 * Answer and Replies. Input helpers send pointer events and step the world through Run, so
 * animations and windows advance between events. Boxes count from 0, heroes from 1.
 */
using Banners.Content;

namespace Banners;

/// <summary>A player on the formation screen of a story battle, driven by pointer only. The test acts as the server.</summary>
sealed class FormationWorld : IDisposable
{
    sealed class Game : GameMgr
    {
        public required FormationWorld World;

        public override void netRequest<T>(cs_request_type type, IRecord? param, Action<cs_error, T?>? callback) where T : class
        {
            // Recorded before the callback runs, so a request made inside the callback comes later
            // in the list.
            World.Requests.Add((type, param!));
            var error = World.Answer;
            // A battle start gets a setup built from the line-up just sent; other types get what
            // the test put in Replies, or null.
            var reply = type is cs_request_type.story_battle_start ? World.Setup((cs_story_battle_start)param!) : World.Replies.GetValueOrDefault(type);
            // The callback runs before netRequest returns. A refusal carries no reply, and neither
            // does an ok whose record is missing or not a T.
            callback?.Invoke(error, error is cs_error.ok ? reply as T : null);
        }

        protected override byte[] readTable(string name) => File.ReadAllBytes(Path.Combine(resources_, "tables", name + ".bytes"));
        /// <summary>
        /// Compiled on first use and then kept for this game.
        /// </summary>
        public override FPLua.ScriptSource battleScripts => field ??= CompiledContent.Scripts();
        public void LogIn(cs_player_state record) => playerState = new(this, record);
        public void Load() => readTables();
    }

    static readonly string resources_ = CompiledContent.Resources();
    /// <summary>
    /// Position + 1 is the hero's number in the tests and his guid, so 13052 is hero 2. Changing
    /// the order changes who is meant in every line-up.
    /// </summary>
    static readonly ushort[] heroes_ = [12002, 13052, 12003, 12005, 15001, 15002, 13002, 13009];

    readonly FrameworkWorld framework_ = new();
    readonly Game game_;

    /// <param name="places">Where the player's heroes, numbered from 1, stand in his saved line-up.</param>
    public FormationWorld(ulong[] places, byte level = 20, byte guideStage = 3, Action<EmbattleInfo>? edit = null, bool skipsIntro = true)
    {
        game_ = new Game { World = this };
        World.Client.Set<GameMgr>(game_);
        // Has to come before the next steps, which read the tables for the energy limit and the
        // player's state.
        game_.Load();
        var scenes = new GameScenes(World);
        game_.scenes = scenes;
        scenes.attach(game_);
        var row = game_.g_energy_type_k[(byte)E_g_energy_type.pve];
        // The player starts with full energy and the eight heroes above, all of level 20 whatever
        // the player's own level.
        game_.LogIn(new()
        {
            server_ts = 1_800_000_000, player_id = 7, city_id = 1, player_info = new() { id = 7, role_id = 1, level = level },
            pve_energy = new() { audit_ts = 1_800_000_000, audit_val = row.max_num, max_val = row.max_num },
            heros = [.. heroes_.Select((id, i) => new cs_hero { guid = (ulong)i + 1, id = id, level = 20 })],
            bas = [new() { type = cs_ba_type.offensive, heros = [.. places] }],
            guide = new() { current_index = new() { guide_stage = guideStage, index = 1 } },
        });
        World.Scenes.Load("hills", isAdded: true);
        World.Scenes.Load("battle", isAdded: true);
        Info = new() { sbs = game_.playerState.storyBattleStates[GameMgr.combineIndex(1, 1)], resultCB = Results.Add };
        // Runs after the defaults are set and before the screen opens, so a test can replace the
        // battle, its type or the enemies.
        edit?.Invoke(Info);
        Info.enter();
        // Tests of the intro itself pass false and find it still running after the next line.
        if (skipsIntro && Screen.isInIntro) Screen.emBattleAnim.Skip();
        Run(1.5);
    }

    public World World => framework_.World;
    /// <summary>
    /// In order of sending; tests use the index to tell attempts apart.
    /// </summary>
    public List<(cs_request_type Type, IRecord Param)> Requests { get; } = [];
    public List<cs_battle_result> Results { get; } = [];
    /// <summary>
    /// Read anew at each request, so a test can refuse one and accept the next.
    /// </summary>
    public cs_error Answer { get; set; }

    /// <summary>The reply record sent with an ok answer, by request type.</summary>
    public Dictionary<cs_request_type, IRecord> Replies { get; } = [];
    public EmbattleInfo Info { get; }
    public Battle_Embattle Screen => Battle_Embattle.inst!;

    /// <summary>The ids of the heroes whose cards are shown, by slot.</summary>
    public ulong[] Shown => [.. Enumerable.Range(0, BattleSetup.Boxes).Select(CardAt)];

    /// <summary>
    /// Reads the screen and not the data: the card is found by its object name, its hero by the
    /// name written on it. Gives 0 for a box without an active card, and throws if the written name
    /// fits no hero or more than one.
    /// </summary>
    ulong CardAt(int box)
    {
        var card = World.Scenes.FindAll<Battle_Embattle_Hero>().Find(c => c.Object.IsActiveInHierarchy && c.Name == "<ForceGuide>UI_Embattle_HeroIndex" + box);
        return card == null ? 0 : game_.playerState.heroStates.Values.Single(h => h.name == card.HeroName.text).hero_guid;
    }

    cs_battle_field_info Setup(cs_story_battle_start order) => Setup(order.battleArray, E_g_battle_type.story_battle);

    /// <summary>
    /// Needs a story battle in Info. The fixed seed makes the battle repeatable, and the player's
    /// side comes from the line-up passed in, not from the saved one.
    /// </summary>
    public cs_battle_field_info Setup(cs_ba lineUp, E_g_battle_type type)
    {
        var setup = BattleSetup.Make(Info.sbs!.battleInfo, type, new Random(1));
        setup.off_player = BattleSetup.PlayerSide(game_.playerState, lineUp);
        return setup;
    }

    public void Run(double seconds, double frame = 1 / 30.0)
    {
        // Rounds up to whole frames: 0.05 seconds at 1/30 make two steps.
        for (double t = 0; t < seconds; t += frame)
        {
            World.Step(frame);

            // These tests are about the screen itself; the first battle and the lessons would cover it with their tutorials.
            if (BattleMgr.inst is { battleGuideMgr: { isGuiding: true } tutorial }) tutorial.hide();
        }
    }

    /// <summary>
    /// Projects the centre of one of the player's own boxes through the screen's current camera, so
    /// the result holds only until the camera moves.
    /// </summary>
    public Vector2 Pixel(int box)
    {
        var at = Screen.camera_.WorldToScreen(Screen.getBoxInfo(true, box)!.Object.Position);
        return new(at.X, at.Y);
    }

    public void Drag(int from, int to) => Drag(Pixel(from), Pixel(to));

    /// <param name="losesFocus">The window does, before the button is released.</param>
    public void Drag(Vector2 from, Vector2 to, bool losesFocus = false)
    {
        World.Input.Down(from);
        Run(0.05);
        // Five moves with frames between them, so the screen sees a path and not a jump.
        for (int i = 1; i <= 5; i++)
        {
            World.Input.Move(Vector2.Lerp(from, to, i / 5f));
            Run(0.05);
        }
        if (losesFocus) World.Input.LoseFocus();
        Run(0.05);
        // Sent even after the focus is lost, to show that a late release does no harm.
        World.Input.Up(to);
        Run(0.1);
    }

    public void Click(Vector2 at)
    {
        World.Input.Down(at);
        Run(0.05);
        World.Input.Up(at);
        Run(0.2);
    }

    /// <summary>
    /// Throws unless exactly one active button has the name.
    /// </summary>
    public void Click(string name) => Click(World.Scenes.FindAll<Button>().Single(b => b.Name == name && b.Object.IsActiveInHierarchy));

    public void Click(Component control)
    {
        // Aims at the middle of the control: corners (10, 20) and (110, 60) give (60, 40).
        var (a, b) = (control.Object.Rect!.Corners.BottomLeft, control.Object.Rect.Corners.TopRight);
        Click(new Vector2(a.X + b.X, a.Y + b.Y) / 2);
    }

    public string OpenWindows => framework_.Open;

    /// <summary>The scene that the player is in or is entering.</summary>
    public string Place => GameMgr.inst.task is EnterSceneTask.enterHomeTown ? "town"
        : GameMgr.inst.task is EnterSceneTask.enterWorldMap || GameMgr.inst.scenes.sceneName == "world_map" ? "map" : "battle";

    /// <summary>Taps the available buttons until the battle is left, or gives up if the player is stuck.</summary>
    public void LeaveByClicks()
    {
        // Giving up raises no error here; the caller has to check that the battle was left.
        for (int i = 0; i < 60 && Place == "battle"; i++)
        {
            Run(0.5, 0.1);
            // A message box comes first, then a window, which is tapped in the middle of the
            // screen; the buttons are tried only when neither is open.
            if (UIDlgMgr.isOpenMessageBox) Agree();
            else if (OpenWindows != "") Click(new Vector2(World.Device.Width, World.Device.Height) / 2);
            else if (Find("Continue") is { } button) Click(button);
            else if (Find("Anywhere") is { } anywhere) Click(anywhere);
        }
    }

    /// <summary>Answers the open message box with OK or Yes.</summary>
    public void Agree()
    {
        var box = World.Scenes.FindAll<UIDlgMgr_MessageBoxInfo>().Single(b => b.Object.IsActiveInHierarchy);
        // A question shows Yes, a plain message only OK.
        Click(box.ButtonYes.Object.IsActive ? box.ButtonYes : box.ButtonOK);
    }

    Graphic? Find(string name) => World.Scenes.FindAll<Graphic>().Find(g => g.Name == name && g.Object.IsActiveInHierarchy);

    /// <summary>Taps a slot and picks a hero, numbered from 1, in the window that opens.</summary>
    public void Choose(int box, int hero)
    {
        Click(Pixel(box));
        Run(0.5);
        // Cards are named after the hero's table id, so hero 1 is looked up as 12002. A refused
        // hero leaves the window open, and the caller must close it.
        Click(World.Scenes.FindAll<UI_HeroSmallCard>().Single(c => c.Object.IsActiveInHierarchy && c.Name == "<ForceGuide>" + heroes_[hero - 1]));
        Run(0.5);
    }

    /// <summary>
    /// Puts the logged errors into the failure message, one per row.
    /// </summary>
    public void AssertClean() => Assert.True(framework_.Errors.Count == 0, string.Join('\n', framework_.Errors));

    public void Dispose() => framework_.Dispose();
}
