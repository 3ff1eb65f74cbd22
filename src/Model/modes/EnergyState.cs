/*
 * Wraps the server's time value of one energy, which each update replaces as a whole.
 */
namespace Banners;

/// <summary>One of the player's energies.</summary>
public sealed class EnergyState(PlayerState ps, cs_time_value s)
{
    public Action<int> eventEnergyUpdate = delegate { };

    public TimeValue timeValue { get; private set; } = new(ps, s);
    public cs_time_value energyTime => timeValue.state; // Nothing reads it.
    public int energy => timeValue.current;
    public int energyMax => timeValue.max;
    public float energyIncSpd => timeValue.incSpeed; // Nothing reads it.

    public void update(cs_time_value s)
    {
        // Replaced before the event, so the value passed to listeners is the new one.
        timeValue = new(ps, s);
        eventEnergyUpdate(energy);
    }
}
