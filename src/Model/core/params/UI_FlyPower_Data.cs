namespace Banners;

/// <summary>A change of the player's power.</summary>
public sealed class UI_FlyPower_Data(int curPower, int hisPower) : OpenData
{
    public readonly int CurPower = curPower;
    public readonly int HisPower = hisPower;
}
