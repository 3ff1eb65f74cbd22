using System.Numerics;
using Banners.Engine;
using Banners.Server;

namespace Banners.Tools;

/// <summary>
/// Gestures as hands make them: pressed on one thing and released on another, across a list that grows, with another button or the wheel in between, and held.
/// </summary>
sealed partial class Monkey
{
    const double LongHold = 5;

    /// <summary>In seconds: within it a release has had its effect.</summary>
    const double ReactionTime = 0.7;

    /// <summary>A message fades after three seconds, unless it is shown again.</summary>
    const double MaxMessageTime = 4;

    /// <summary>In pixels.</summary>
    const float MaxLeap = 12;

    internal void Gesture()
    {
        // The reply that is awaited may close the window.
        if (game_.IsBusy) return;
        var from = random_.Next(4) > 0 && LeastUsed(Reachable<IPointerHandler>()) is { } target ? target.Point : AnyPoint();
        var button = random_.Next(6) == 0 ? PointerButton.Right : PointerButton.Left;
        var pressed = ObjectAt(from);
        Do($"press {button} on {Describe(pressed)} at {from:0}", () => Robot.Press(from, button));
        bool isHeld = random_.Next(4) == 0;
        if (isHeld) Do("hold", () => Hold(pressed));
        var to = random_.Next(3) switch
        {
            // Just beside the control, as when a hand slips.
            0 => from + new Vector2(random_.Next(-90, 91), random_.Next(-90, 91)),
            // Beside the window's panel.
            1 => new(random_.Next(2, 40), random_.Next(game_.World.Device.Height)),
            _ => AnyPoint(),
        };
        Do($"move to {to:0}", () => MoveTo(to, pressed));
        Do("release", () => Release(button, pressed, isHeld));
    }

    SceneObject? ObjectAt(Vector2 point) => game_.World.Canvases.HitTest(point)?.Object;

    static string Describe(SceneObject? o) => o is null ? "nothing" : ScreenReader.PathOf(o);

    void Report(string fault) => errors_.TryAdd(fault, $"{fault}\n{LastActions(4)}");

    void Hold(SceneObject? pressed)
    {
        string what = Describe(pressed);
        double shown = 0;
        for (double held = 0; held < LongHold; held += game_.World.Clock.RealDelta)
        {
            game_.Step();
            shown = UIDlgMgr.Inst is { Message: { Alpha: 1, Object.IsActive: true } } ? shown + game_.World.Clock.RealDelta : 0;
        }
        if (shown > MaxMessageTime) Report($"Holding {what} repeats a message: {UIDlgMgr.Inst?.MessageContent.Value}");
    }

    /// <summary>In steps, mostly with something else happening at one of them.</summary>
    void MoveTo(Vector2 to, SceneObject? pressed)
    {
        const int Steps = 10;
        var from = game_.World.Input.Position;
        var row = RowAt(from, pressed);
        int disturbedAt = random_.Next(Steps * 2);
        for (int i = 1; i <= Steps; i++)
        {
            if (i == disturbedAt) Disturb();
            var before = Look(row);
            var finger = game_.World.Input.Position;
            Robot.MoveTo(Vector2.Lerp(from, to, i / (float)Steps));
            // Another text means that the list has used the same objects for another row.
            if (before is null || Look(row) is not { } now || now.Words != before.Value.Words) continue;
            var moved = now.Place - before.Value.Place;
            var wanted = game_.World.Input.Position - finger;
            if (Leaps(moved.X, wanted.X) || Leaps(moved.Y, wanted.Y))
                Report($"{Describe(row!.GetInParents<ScrollView>()!.Object)} moves by {moved:0} when the finger moves by {wanted:0}.");
        }
    }

    /// <summary>What a drag from here moves, if it is in a list.</summary>
    static SceneObject? RowAt(Vector2 point, SceneObject? pressed)
    {
        if (pressed == null || pressed.GetInParents<HandleControl>() != null) return null;
        if (pressed.GetInParents<ScrollView>() is not { Content.Object: { } content }) return null;
        return pressed.IsWithin(content) ? pressed : content.Children.FirstOrDefault(row => row.Rect!.Contains(point)) ?? content;
    }

    /// <summary>The place is the one in the list, which may still be sliding in itself.</summary>
    (Vector2 Place, string Words)? Look(SceneObject? row) => row != null && row.IsActiveInHierarchy
        ? (Center(row) - Center(row.GetInParents<ScrollView>()!.Object), Robot.Screen.Read(row)) : null;

    static Vector2 Center(SceneObject o) => o.Rect!.Area.Transform(o.ToWorld).Center;

    /// <summary>A list follows the finger, or lags behind it at its end.</summary>
    static bool Leaps(float moved, float wanted) => moved < Math.Min(wanted, 0) - MaxLeap || moved > Math.Max(wanted, 0) + MaxLeap;

    void Disturb()
    {
        switch (random_.Next(3))
        {
            case 0: Do("turn the wheel", () => game_.World.Input.Wheel(game_.World.Input.Position, new(0, random_.Next(2) * 2 - 1))); break;
            case 1: Do("click another button", ClickMiddle); break;
            case 2: Do("somebody writes", SomebodyWrites); break;
        }
        game_.Step();
    }

    void ClickMiddle()
    {
        Robot.Press(game_.World.Input.Position, PointerButton.Middle);
        Robot.Release(PointerButton.Middle);
    }

    void SomebodyWrites() => game_.OnServer(player => player.Server.Bots.All.MaxBy(bot => bot.Peek.State.player_info.level)?
        .Request(cs_request_type.send_groupchat, new cs_chat_msg { param = (uint)cs_groupchat_channel.world, content = "青梅" }));

    /// <summary>A release on something else than was pressed must change nothing, but what a hold has counted may be sent then.</summary>
    void Release(PointerButton button, SceneObject? pressed, bool isHeld)
    {
        var released = ObjectAt(game_.World.Input.Position);
        bool isAway = pressed != null && !IsSameControl(pressed, released);
        string gesture = $"Pressing {Describe(pressed)} and releasing {Describe(released)}";
        var scene = UIWindowMgr.inst?.getTopScene();
        var windows = UIWindowMgr.inst?.OpenWindows.ToList() ?? [];
        var fields = game_.World.Scenes.FindAll<InputField>().Where(f => f.Value != "").ToList();
        var balances = Balances();
        Robot.Release(button);
        game_.Wait(ReactionTime);
        // A duel closes everything when it begins, and at each turn.
        if (!isAway || UIDlgMgr.isLoading || game_.World.Scenes.Find<DuelScene>() != null) return;
        if (UIWindowMgr.inst is not { } manager || manager.getTopScene() != scene) return;
        if (windows.Find(w => !manager.OpenWindows.Contains(w)) is { } closed) Report($"{gesture} closes {closed.Name}.");
        if (fields.Exists(f => !f.IsDestroyed && f.Value == "")) Report($"{gesture} empties a field.");
        if (!isHeld && balances.Zip(Balances()).Any(b => b.Second < b.First)) Report($"{gesture} spends something.");
    }

    static List<uint> Balances() =>
        GameMgr.inst?.playerState is { } player ? [.. Enum.GetValues<E_g_res_type>().Select(player.getResourceValue)] : [];

    /// <summary>A window takes the clicks on its panel and on the shade around it, which are two things.</summary>
    static bool IsSameControl(SceneObject pressed, SceneObject? released) => pressed == released
        || pressed.FindHandler<IPointerClick>() is { } control && control == released.FindHandler<IPointerClick>() && control.Get<UIWindow>() == null;
}
