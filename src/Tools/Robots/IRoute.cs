using Banners.Engine;

namespace Banners.Tools;

/// <summary>
/// A way through the game that ./dev robot NAME plays, in the real window and from a fresh account. Any class here that is
/// one joins in; <see cref="Newcomer"/> has the way into the town for those that begin there. A route taps, drags and types
/// what it finds by name or shown text, and notes where it has got to; it waits by itself for what is not there yet.
/// </summary>
interface IRoute
{
    string Name { get; }

    void Play(RobotPlayer player);
}

/// <summary>The robot at the game's window. Whatever it notes becomes a line and, if wanted, a picture.</summary>
sealed class RobotPlayer(World world, Window window, string? shots)
{
    int shots_;

    public World World => world;

    public Robot Robot { get; } = new(world, () => Step(window)) { Patience = 120 };

    static void Step(Window window)
    {
        if (!window.Step()) throw new RobotException("The window was closed.");
    }

    public void Tap(string what)
    {
        Robot.Tap(what);
        Console.WriteLine($"  tapped {what}");
    }

    /// <param name="after">Seconds until all is there that shall be on the picture.</param>
    /// <summary>Taps on something that goes on at each touch, until it is gone.</summary>
    public void TapAway(string what)
    {
        while (Robot.Screen.Find(what) is { } shown)
        {
            Robot.Tap(Robot.Screen.Place(shown).Center);
            Robot.Wait(0.3);
        }
        Console.WriteLine($"  tapped {what} away");
    }

    public void Note(string what, double after = 0.8)
    {
        Console.WriteLine(what);
        if (shots is null) return;
        Robot.Wait(after);
        bool isSaved = false;
        world.On(Phase.EndOfFrame, () =>
        {
            if (isSaved) return;
            world.Device.SaveScreen(Path.Combine(shots, $"{++shots_:00}-{what.Replace(' ', '-')}.png"));
            isSaved = true;
        });
        while (!isSaved) Step(window);
    }
}
