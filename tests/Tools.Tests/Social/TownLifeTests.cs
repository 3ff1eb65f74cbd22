/*
 * Lets complete clients share one simulated server and drives them through robots that tap and
 * read the screen. Enter builds a client, logs it in and clears the first guide. From then on Step
 * moves the server and every guest by a frame, and Until repeats it until a condition holds. A
 * guest's static singletons belong to his client, so code that touches them runs inside See or Do.
 * Two tests need just one screen or no real second client and use Playtest instead or as well.
 */
using System.Numerics;
using Banners.App;
using Banners.Engine;
using Banners.Server;

namespace Banners.Tools;

/// <summary>Complete clients with UI meet in the town of one server, on simulated time.</summary>
public sealed class TownLifeTests : IDisposable
{
    const double Frame = 1 / 30.0;

    readonly string folder_ = Directory.CreateTempSubdirectory("town").FullName;
    readonly Simulation simulation_ = new(1, CompiledContent.Resources());
    /// <summary>
    /// Kept in order of arrival. The seeds and the checks on the bout rely on that order.
    /// </summary>
    readonly List<Guest> guests_ = [];
    /// <summary>
    /// Errors logged by the clients. They are added to the message when a wait fails, and some
    /// tests demand that there are none.
    /// </summary>
    readonly List<string> errors_ = [];

    /// <summary>
    /// One client with the robot that operates it. Each access enters the client first, since
    /// Room.inst and the like refer to the client entered.
    /// </summary>
    sealed record Guest(World World, Robot Robot)
    {
        public T See<T>(Func<Room, T> what)
        {
            using var _ = World.Client.Enter();
            return what(Room.inst!);
        }

        public void Do(Action action)
        {
            using var _ = World.Client.Enter();
            action();
        }

        public uint Id => World.Client.Find<GameMgr>()!.playerState.playerId;

        /// <summary>
        /// Looks in this guest's town for the figure of another. Null means he is not there, and
        /// two figures of one player throw.
        /// </summary>
        public RoomDu? Find(Guest other) => See(_ => World.Scenes.FindAll<RoomDu>().SingleOrDefault(d => d.duId == other.Id));
    }

    /// <summary>
    /// The server goes first, then each guest advances one frame. The robots get this method too,
    /// so a robot that waits moves everybody.
    /// </summary>
    void Step()
    {
        simulation_.Step();
        foreach (var guest in guests_) guest.World.Step(Frame);
    }

    /// <summary>
    /// Checks before each step, so a condition already true costs no time. The limit counts
    /// simulated seconds: 60 allow about 1,800 frames.
    /// </summary>
    void Until(Func<bool> condition, string what, double seconds = 60)
    {
        for (double t = 0; t < seconds; t += Frame)
        {
            if (condition()) return;
            Step();
        }
        Assert.Fail($"{what} did not happen.\n{string.Join("\n", errors_)}");
    }

    /// <summary>Makes an account with a role and waits until it stands in the town.</summary>
    Guest Enter(string name)
    {
        // Each client gets its own seed, and background work runs at once on the caller's thread,
        // so results do not depend on thread timing.
        var client = new Client(simulation_.Time, seed: guests_.Count + 1) { RunInBackground = work => { work(); return Task.CompletedTask; } };
        client.Log.Written += (text, stack, kind) => { if (kind is LogKind.Error or LogKind.Exception) errors_.Add($"{name}: {text}\n{stack}".Trim()); };
        var world = GameClient.Make(new Storage(Path.Combine(folder_, name)), CompiledContent.EnsureCompiled(), client, simulation_.Network,
            settings => settings with { EntryServer = "server", EntryPort = 80, LogServer = "server", LogPort = 80 });
        var guest = new Guest(world, new(world, Step));
        // Must happen before the login, because Step moves only the guests in this list.
        guests_.Add(guest);
        guest.Do(() =>
        {
            UILanguage.Use(world, Localization.Lang.Chinese);
            var game = GameMgr.createInstance();
            // Each stage starts in the callback of the one before: update check, update,
            // initialization, verification, login, start. The chain advances only while Until
            // steps.
            ResourceMgr.Inst.CheckUpdate(_ => ResourceMgr.Inst.UpdateResource(_ => game.initGame(() =>
                game.verifyLogin(ClientSettings.Current.Version, 1, name, "server", "1", (_, _) => game.loginGame((_, _) => game.TESTOneKeyStartGame(name))))));
        });
        Until(() => guest.See(room => room is { player: not null }) && guest.Robot.Sees("UIS_Town(Copy)"), $"{name}'s arrival");

        // A new player's first forced guide would lock the screen.
        Until(() => guest.See(_ => UIWindowMgr.inst!.isForceGuiding()), $"{name}'s first guide");
        guest.Do(() =>
        {
            UIWindowMgr.inst!.forceGuideMgr!.stop();
            UIWindowMgr.UISceneEvent_setFinished(true);
        });
        return guest;
    }

    /// <summary>
    /// The simulation ends before the folder with the clients' storage is deleted.
    /// </summary>
    public void Dispose()
    {
        simulation_.Dispose();
        Directory.Delete(folder_, true);
    }

    [Fact]
    public void Two_players_see_each_other_arrive_walk_ride_and_leave_and_can_spar()
    {
        var lin = Enter("lin");
        var mei = Enter("mei");
        // Each has arrived by his own account, but lin's client still has to learn of mei, hence
        // the wait.
        Until(() => lin.Find(mei) is { humanName: "mei" }, "the meeting");
        Assert.NotNull(mei.Find(lin));

        var goal = new Vector3(5, 0, -2);
        mei.Do(() => Room.inst!.player!.moveToPoint(goal));
        Until(() => Vector3.Distance(lin.Find(mei)!.Object.Position, goal) < 2.1f, "the walk");

        uint id = mei.Id;
        using (simulation_.Server.Client.Enter())
            simulation_.Server.Do(() => simulation_.Server.Player(id).State.mounts =
            [
                new() { id = simulation_.Server.Tables.g_mount_k.Keys.First(), is_ride = 1 },
            ]);
        Until(() => lin.Find(mei)!.isOnMount && mei.Find(mei)!.isOnMount, "the ride");

        var met = lin.Find(mei)!;
        lin.Do(() => UI_PlayerInteractive.Open(met));
        lin.Robot.Tap("Friend");
        Until(() => lin.See(_ => GameMgr.inst.playerState.SocialState.FollowedRoles.ContainsKey(id)), "the friendship");
        lin.Robot.Find("已加为好友");

        // No player has this number, which gives another error than a player who is absent.
        Assert.Equal(cs_error.player_id_invalid, Challenge(lin, 999));
        // This only says that the challenge was delivered. The refusal reaches lin later, as a
        // message.
        Assert.Equal(cs_error.ok, Challenge(lin, id));
        mei.Robot.Find("lin想与主公切磋，是否应战？");
        mei.Robot.Tap("No");
        lin.Robot.Find("mei婉拒了切磋");

        // On the world map mei counts as not online, and she can neither be challenged nor
        // challenge.
        mei.Do(() => GameMgr.inst.initWorldMap());
        Until(() => lin.Find(mei) is null, "the departure");
        Assert.Equal(cs_error.not_online, Challenge(lin, id));
        Assert.Equal(cs_error.not_online, Challenge(mei, lin.Id));
        mei.Do(() => GameMgr.inst.enterHomeTown());
        // The mount was set on the server, so she returns riding.
        Until(() => lin.Find(mei) is { isOnMount: true }, "the return");

        Challenge(lin, id);
        mei.Robot.Tap("Yes");
        Until(() => guests_.TrueForAll(g => g.World.Scenes.Loaded.Any(s => s.Name == "battle")), "the bout");
        cs_battle_field_info[] bouts = [.. guests_.Select(g => g.World.Client.Find<GameMgr>()!.playerState.ChallengeState.bfInfo!.bf_info)];
        // In order of arrival: lin asked for the bout and is the attacking side, mei is not. The
        // rivals' names are crossed in the same way.
        Assert.Equal([true, false], bouts.Select(b => b.isPlayerOff));
        Assert.Equal(["mei", "lin"], guests_.Select(g => g.World.Client.Find<GameMgr>()!.playerState.pvpStateNew.rivalInfo!.name));
        Assert.True(errors_.Count == 0, string.Join("\n", errors_));

        // Waits for the server's answer, which is null until the callback has run.
        cs_error Challenge(Guest asker, uint target)
        {
            cs_error? answer = null;
            asker.Do(() => GameMgr.inst.playerState.ChallengeState.RequestChallenge(target, e => answer = e));
            Until(() => answer is not null, "the answer");
            return answer!.Value;
        }
    }

    [Fact]
    public void New_titles_and_features_are_announced_one_after_another_and_fly_to_their_buttons()
    {
        var lin = Enter("lin");
        uint id = lin.Id;
        using (simulation_.Server.Client.Enter())
            simulation_.Server.Do(() =>
            {
                var player = simulation_.Server.Player(id);
                // One title and enough experience at once, so that several announcements queue up.
                player.State.titles = [new() { id = 1, index = 1 }];
                player.Grant(new cs_rewards { player_exp = 2000 });
            });
        var announced = new List<string>();
        // This condition also acts. Per frame it notes one window that is not yet flying and
        // clicks it away. It holds only after at least one announcement, since the queue is empty
        // before the first arrives as well.
        Until(() => lin.See(_ =>
        {
            if (lin.World.Scenes.FindAll<UI_FlyRwd>().FirstOrDefault(w => !w.IsFlying) is { } window)
            {
                announced.Add(window.TitleRwdPne.IsActive ? "title" : window.FuncButton.Func.ToString());
                window.OnClickFly();
            }
            return announced.Count > 0 && lin.World.Scenes.FindAll<UIS_Town>()[0].events.Count == 0;
        }), "the announcements", 90);
        Assert.Equal("title", announced[0]);
        foreach (string feature in (string[])["activity_bonus", "activity_routine", "story_battle_sweep"]) Assert.Contains(feature, announced);
        lin.Robot.Tap("<ForceGuide>PlayerHeadBtn/Plate");
        lin.Robot.Find("UI_PlayerRole");
        Assert.Empty(errors_);
    }

    [Theory]
    [InlineData(-0.4f, true, "UI_Talk")]
    [InlineData(0, true, "UI_Talk")]
    [InlineData(0.4f, true, "UI_Talk")]
    [InlineData(0.4f, false, "UI_PlayerInteractive")]
    public void A_click_anywhere_on_a_name_leads_to_its_bearer(float part, bool isNpc, string window)
    {
        // For a player's plate someone else must stand in the town, because lin's own is excluded
        // below.
        if (!isNpc) Enter("mei");
        var lin = Enter("lin");
        lin.Robot.Wait(1);
        // Shifts the middle of the name by a part of its width: at X 200 and width 100, -0.4 gives
        // 160. The first point where the hit test meets the ground is taken, so no other UI
        // catches the tap.
        var pixel = lin.See(_ => lin.World.Scenes.FindAll<RoomHUD_2D>()
            .Where(plate => plate is { Object.IsActive: true, du.isMe: false } && plate.du.isNpc == isNpc)
            .Select(plate => plate.PlayerName.Object.Position + Vector3.UnitX * plate.PlayerName.NaturalSize.X * part)
            .First(at => lin.World.Canvases.HitTest(new(at.X, at.Y)) is { Object.Name: "Ground" }));
        lin.Robot.Tap(new Vector2(pixel.X, pixel.Y));
        lin.Robot.Find(window);
    }

    [Theory]
    [InlineData(0, 14, 186)]
    [InlineData(10, 8, 141)]
    [InlineData(0, -13.8f, 276)]
    public void The_joystick_leads_steadily_past_or_up_to_what_is_in_the_way(float x, float z, float degrees)
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        var me = Room.inst!.player!;
        var figure = me.Object.Get<DUModel>()!;
        me.setPos(x, z);
        var center = new Vector2(568, 300);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        game.Robot.Press(center);
        game.Wait(0.3);
        // Drags 80 from the centre in the given direction: 186 degrees gives about (-79.6, -8.4),
        // left and slightly down.
        game.Robot.MoveTo(center + new Vector2(cos, sin) * 80);
        // Time to reach the obstacle before the counting starts.
        game.Wait(5);
        int changes = 0;
        Vector3 lastStep = default;
        for (int frame = 0; frame < 60; frame++)
        {
            var position = me.Object.Position;
            var state = figure.animState;
            game.Step();
            var step = me.Object.Position - position;
            // Counts frames in which the animation changes or the step turns against the last one.
            // A step of zero, like the initial one, gives a product of 0 and is not counted, so
            // standing still is steady.
            if (state != figure.animState || Vector3.Dot(step, lastStep) < 0) changes++;
            lastStep = step;
        }
        Assert.InRange(changes, 0, 3);
    }

    [Fact]
    public void A_player_whose_connection_breaks_is_told_and_comes_back_to_the_town()
    {
        var lin = Enter("lin");
        var before = lin.Find(lin);
        simulation_.KillServer();
        lin.Robot.Find("网络连接已断开，请检查网络后重试。");
        simulation_.StartServer();
        lin.Robot.Tap("OK");
        // The variable is never reassigned, so it can equal null only through the type's own
        // equality once the old figure is gone. An "is null" pattern would not see that.
        Until(() => before == null && lin.See(room => room is { player: not null }) && !lin.Robot.Sees("OK"), "the way back");
        Assert.Equal("lin", lin.Find(lin)!.humanName);
    }
}
