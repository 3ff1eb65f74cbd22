namespace Banners.Tools;

public enum PlaytestMode
{
    /// <summary>Simulated time, and nothing is drawn.</summary>
    Headless,

    /// <summary>Simulated time, drawn in a window.</summary>
    Window,

    /// <summary>The program as players have it: sockets, the disk and the wall clock.</summary>
    Live,
}

public sealed record PlaytestOptions
{
    public PlaytestMode Mode { get; init; }

    public bool IsEnglish { get; init; }

    public Localization.Lang Language => IsEnglish ? Localization.Lang.English : Localization.Lang.Chinese;

    /// <summary>Without them the player is alone on the server.</summary>
    public bool HasBots { get; init; } = true;

    /// <summary>The same seed plays the same run.</summary>
    public int Seed { get; init; } = 1;

    /// <summary>Seconds after which the robot gives up waiting for something.</summary>
    public double Timeout { get; init; } = 20;

    /// <summary><see cref="Playtest.OpenedWindows"/> also gets the panels outside the window stack, which costs a search of the scene.</summary>
    public bool CountsPanels { get; init; }

    /// <summary>Routes also look for windows that are out of date.</summary>
    public bool Compares { get; init; }

    /// <summary>The folder for a screenshot at each <see cref="Playtest.Checkpoint"/>.</summary>
    public string? Shots { get; init; }

    /// <summary>Receives a line for each tap and checkpoint.</summary>
    public Action<string>? Trace { get; init; }
}
