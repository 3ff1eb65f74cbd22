namespace Banners.Tools;

/// <summary>
/// A scripted playthrough by pointer, run by ./dev robot NAME and discovered by reflection. It fails when the robot doesn't find something or an error is
/// logged.
/// </summary>
interface IRoute
{
    string Name { get; }

    /// <summary>Begins at the title on a new device, instead of with the sample player in the town.</summary>
    bool IsFreshAccount => false;

    /// <summary>Takes many minutes, so ./dev robot all starts it before the others.</summary>
    bool IsLong => false;

    void Play(Playtest game);
}
