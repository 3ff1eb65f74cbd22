using System.Numerics;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>
/// Monkey tester: uses whatever is on the screen at random, preferring the least used controls to get deep into the windows. It goes on after a logged error or
/// an overlay timeout, so that one fault doesn't hide others.
/// </summary>
sealed partial class Monkey
{
    static readonly string[] words_ = ["0", "7", "99999999999", "-1", " ", "青梅", "Plum Wine", "<b>[1]{0}%", "😀", new('长', 200)];

    readonly Playtest game_;
    readonly Random random_;
    readonly Dictionary<string, int> uses_ = [];
    readonly OrderedDictionary<string, string> errors_ = [];
    readonly ReopeningProbe reopening_;

    public Monkey(Playtest game, Random random)
    {
        game_ = game;
        random_ = random;
        reopening_ = new(game, Report);
        game.ExpectError("The player's figure never came into the town.");
        game.ExpectError("", error => errors_.TryAdd(error.Split('\n')[0], $"{error}\n{LastActions(4)}"));
    }

    public List<string> History { get; } = [];

    public int Comparisons => reopening_.Comparisons;

    /// <summary>Runs a part of its play and returns all that has gone wrong so far, or null.</summary>
    public string? CollectFaults(Action play)
    {
        List<string> faults = [];
        if (Failures.Of(play) is { } stuck) faults.Add($"{stuck}\n{LastActions(12)}");
        faults.InsertRange(0, errors_.Values);
        return faults.Count > 0 ? string.Join('\n', faults) : null;
    }

    string LastActions(int count) => "  after " + string.Join("\n        ", History.TakeLast(count));

    Robot Robot => game_.Robot;

    public void Play(int actions)
    {
        for (int i = 0; i < actions; i++)
        {
            Act();
            InjectFault();
            if (random_.Next(60) == 0) Interrupt();
            // Mostly it waits as a player does; now and then it goes on in the middle of a fade or a request.
            if (random_.Next(5) == 0) game_.Wait(random_.NextDouble() * 0.2);
            else WaitUntilUsable();
            LookForMissingKeys();
            if (game_.World.Desktop.IsQuitting) Do("start the program again", game_.Relogin);
        }
    }

    void Act()
    {
        switch (random_.Next(100))
        {
            case < 5: Do("back", () => Robot.Press(Key.Escape)); break;
            case < 9: Tap("anywhere", AnyPoint()); break;
            case < 11: Drag(); break;
            case < 20: Gesture(); break;
            case < 22: Do("wait", () => game_.Wait(random_.Next(2, 12))); break;
            default: Use(LeastUsed(Tappable())); break;
        }
    }

    /// <summary>A missing key is shown, not logged, and no screenshot has every row of every table.</summary>
    void LookForMissingKeys()
    {
        foreach (var o in Robot.Screen.Visible())
            if (o.Get<Text>() is { IsEnabled: true, Value: var text } && text.Contains("\" Not Found", StringComparison.Ordinal))
                errors_.TryAdd(text, $"{ScreenReader.PathOf(o)} shows {text}");
    }

    void InjectFault()
    {
        var network = game_.Simulation.Network;
        switch (random_.Next(300))
        {
            case 0: Do("cut the link", network.DisconnectAll); break;
            case 1: PassMidnight(); break;
            case < 5: Do("slow replies", () => network.MaxLatency = 1.5); break;
            case < 20: network.MaxLatency = 0.05; break;
        }
    }

    /// <summary>Only in the town: no battle or reconnection lasts for hours.</summary>
    void PassMidnight()
    {
        WaitUntilUsable();
        if (IsInTown && !game_.IsBusy && !UIDlgMgr.isOpenMessageBox) Do("midnight", () => game_.SkipTo(hour: 24 - 3 / 3600.0));
    }

    /// <summary>The "connection lost" dialog covers a scene change that will never finish.</summary>
    void WaitUntilUsable()
    {
        game_.Wait(0.35);
        Robot.WaitUntil(() => !game_.IsBusy || UIDlgMgr.isOpenMessageBox, "end of the loading or waiting");
        reopening_.Look();
    }

    void Do(string what, Action action)
    {
        History.Add($"{game_.World.Clock.RealTime:0.0} s  {what}");
        action();
    }

    readonly record struct TapTarget(SceneObject Object, Vector2 Point);

    /// <summary>The objects with such a handler that a touch reaches now.</summary>
    IEnumerable<TapTarget> Reachable<T>() where T : class, IPointerHandler =>
        from o in Robot.Screen.Visible()
        where o.Get<T>() is Component { IsEnabled: true }
        let point = Robot.PointOn(o)
        where point is not null
        select new TapTarget(o, point.Value);

    IEnumerable<TapTarget> Tappable() => Reachable<IPointerClick>().Concat(Reachable<IPointerDown>());

    TapTarget? LeastUsed(IEnumerable<TapTarget> targets)
    {
        if (targets.DistinctBy(t => t.Object).ToList() is not { Count: > 0 } all) return null;
        var chosen = all.MinBy(t => uses_.GetValueOrDefault(t.Object.ToString()) + random_.NextDouble() * 2);
        uses_[chosen.Object.ToString()] = uses_.GetValueOrDefault(chosen.Object.ToString()) + 1;
        return chosen;
    }

    void Use(TapTarget? target)
    {
        if (target is not var (o, point)) return;
        bool isField = o.Get<InputField>() != null;
        // An area such as the town's ground or the battlefield reacts differently at different points.
        Tap(ScreenReader.PathOf(o), Robot.Screen.Place(o).Width > game_.World.Device.Width * 0.9f ? AnyPoint() : point);
        if (isField) Type();
        else if (random_.Next(12) == 0) Tap("there again", point);
    }

    void Tap(string what, Vector2 point) => Do($"tap {what} at {point:0}", () => Robot.Tap(point, random_.Next(25) == 0 ? 1.2 : 0));

    void Type()
    {
        string word = words_[random_.Next(words_.Length)];
        Do($"type '{word}'", () => game_.World.Input.Type(word));
        game_.Step();
        if (random_.Next(2) == 0) Robot.Press(Key.Enter);
    }

    void Drag()
    {
        var from = random_.Next(3) > 0 && LeastUsed(Reachable<IDrag>()) is { } target ? target.Point : AnyPoint();
        var to = AnyPoint();
        Do($"drag from {from:0} to {to:0}", () => Robot.Drag(from, to));
    }

    Vector2 AnyPoint() => new(random_.Next(game_.World.Device.Width), random_.Next(game_.World.Device.Height));
}
