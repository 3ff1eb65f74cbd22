namespace Banners;

/// <summary>Without another player the window shows the player himself.</summary>
public sealed class UI_PlayerRole_player(cs_player_show? otherPlayerInfo = null) : OpenData
{
    public readonly cs_player_show? _otherPlayerInfo = otherPlayerInfo;

    public UI_PlayerRole_player() : this(null) { }
}

public sealed class UI_Social_TabData(UI_Social_TabData.Tab type) : OpenData
{
    public enum Tab { recent, follows, shields, mails }

    public readonly Tab TabType = type;
}

/// <summary>Opens the social window on the whispers with this player.</summary>
public sealed class UI_Social_WhisperData(SocialRole role) : OpenData
{
    public readonly SocialRole Role = role;
}
