namespace Banners;

/// <summary>The source of a mute; higher values take priority.</summary>
public enum MuteType
{
    None = 0,

    /// <summary>The game, temporarily: for a cutscene or a voice message.</summary>
    GameSystem = 1,

    /// <summary>The player's settings.</summary>
    Application = 2,
}
