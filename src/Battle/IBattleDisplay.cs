namespace Banners;

/// <summary>
/// Everything that a battle tells its display: armies, heads-up displays, effects, sounds, shows. The simulation holds
/// one of these and is never steered by it, but for two moments it waits for: the opening and a running show.
/// </summary>
public interface IBattleDisplay
{
    /// <summary>The opening show has ended, so the first logic frame may run.</summary>
    bool isOpeningFinished { get; }

    /// <summary>A scripted show runs; no logic frame passes meanwhile.</summary>
    bool isExec { get; }
}

/// <summary>A display for battles that nobody watches: tests, replays and the server's check.</summary>
public sealed class NoBattleDisplay : IBattleDisplay
{
    public bool isOpeningFinished => true;
    public bool isExec => false;
}
