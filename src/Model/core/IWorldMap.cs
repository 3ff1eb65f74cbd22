namespace Banners;

/// <summary>The world map, while it is on screen.</summary>
public interface IWorldMap
{
    /// <summary>Moves the player's marker, with a delay and a duration.</summary>
    void playerTeleportToPoint(float x, float z, Action? arrived, float waitDur, float dur);

    void ScrollRectCellMoveToCenter(int index);
}
