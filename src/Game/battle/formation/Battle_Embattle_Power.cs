/*
 * Keeps one side's power, hands it to the battle manager if there is a live one, and shows it
 * through m_Power.
 */
namespace Banners;

/// <summary>The power of one side.</summary>
public sealed class Battle_Embattle_Power : UiComponent
{
    public UI_PowerShow m_Power = null!;

    public long power { get; private set; }

    public void Initialize(bool isOff, long power)
    {
        this.power = power;
        BattleMgr.inst.Live()?.SetPowers(isOff, power);
        m_Power.Initialize(power, UI_PowerShow.DescType.None);
    }
}
