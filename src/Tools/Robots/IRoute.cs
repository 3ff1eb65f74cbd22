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
