/*
 * Pairs an energy type with a 32-bit amount, and describes energy activities by start and end
 * timers, with their rewards held separately.
 */
namespace Banners;

public partial class cs_energy
{
    public byte type;
    public uint value;
}

public partial class cs_energy_activite
{
    public byte id;
    public cs_timer start_timer;
    public cs_timer end_timer;
}

public partial class cs_energy_activite_reward
{
    public byte state;
    public uint diamond_reward;
    public uint energy_reward;
}
