using System.Diagnostics;
using Banners.App;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>
/// The robot before the game, which it starts and quits as a player does; what the game keeps lies in one folder. Whatever
/// the robot notes becomes a line and, if wanted, a picture.
/// </summary>
sealed class RobotPlayer(string folder, string? shots, Action<string, string, string, LogKind> hear) : IDisposable
{
    GameProgram? game_;
    IDisposable? turn_;
    readonly long start_ = Stopwatch.GetTimestamp();
    int shots_;
    bool isQuitting_;

    public World World => game_!.World;

    public Robot Robot { get; private set; } = null!;

    /// <summary>What ./play does.</summary>
    public void Start()
    {
        game_ = new(new Storage(folder), hear);
        turn_ = World.Client.Enter();
        Robot = new(World, Step) { Patience = 120 };
    }

    void Step()
    {
        if (!game_!.Window.Step() && !isQuitting_) throw new RobotException("The window was closed.");
    }

    /// <summary>By the back key and a yes, until the program has ended.</summary>
    public void Quit()
    {
        Robot.Press(Key.Escape);
        Robot.Find("Yes");
        isQuitting_ = true;
        Tap("Yes");
        Robot.WaitUntil(() => game_!.Window.IsClosed, "end of the program");
        Dispose();
        isQuitting_ = false;
    }

    public void Dispose()
    {
        turn_?.Dispose();
        game_?.Dispose();
        (turn_, game_) = (null, null);
    }

    /// <summary>Somebody else has this name already.</summary>
    public void Take(string name) => game_!.Server.Do(() => game_.Server.Game.Accounts.ByName.TryAdd(name, 1));

    public void Tap(string what)
    {
        Robot.Tap(what);
        Console.WriteLine($"  tapped {what}");
    }

    /// <param name="after">Seconds until all is there that shall be on the picture.</param>
    public void Note(string what, double after = 0.8)
    {
        Console.WriteLine($"{Stopwatch.GetElapsedTime(start_).TotalSeconds,4:0} s  {what}");
        if (shots is null) return;
        Robot.Wait(after);
        bool isSaved = false;
        World.On(Phase.EndOfFrame, () =>
        {
            if (isSaved) return;
            World.Device.SaveScreen(Path.Combine(shots, $"{++shots_:00}-{what.Replace(' ', '-').Replace('/', '-')}.png"));
            isSaved = true;
        });
        while (!isSaved) Step();
    }
}
