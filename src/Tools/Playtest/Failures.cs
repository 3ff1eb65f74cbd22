using Banners.Engine;

namespace Banners.Tools;

/// <summary>Failures of routes and screenshots as text, for commands that go on with the next one.</summary>
static class Failures
{
    /// <summary>Null when the action succeeds.</summary>
    public static string? Of(Action action)
    {
        try
        {
            action();
            return null;
        }
        catch (Exception e)
        {
            return Describe(e);
        }
    }

    /// <summary>For a robot failure, only the route's stack frames matter, not the robot's own.</summary>
    public static string Describe(Exception e) => e is RobotException
        ? string.Join('\n', (e.StackTrace ?? "").Split('\n').Where(IsOfRoute).Take(4).Prepend(e.Message))
        : e.ToString();

    static bool IsOfRoute(string frame) => !Array.Exists(["Banners.Engine.", "Banners.Tools.Playtest.", "Banners.Tools.Monkey."], frame.Contains);
}
