namespace Banners;

/// <summary>The start of a row in a rank list: a medal or the rank's number, and the player's portrait and name.</summary>
public sealed class RankedPlayer : UiComponent
{
    const int Medals = 3;

    public UI_ComTopRank Medal = null!;
    public UIText Rank = null!, PlayerName = null!;
    public UI_PlayerIconWrapper Icon = null!;

    public void Show(int rank, cs_player_id player)
    {
        Medal.Init(rank);
        Rank.Write(rank > Medals ? $"{rank}" : null);
        PlayerName.PlainText = player.name;
        if (player.id == GameMgr.inst.playerState.playerId) Icon.initializeSelf();
        else Icon.initializeOther(player);
    }
}
