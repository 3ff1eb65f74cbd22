namespace Banners;

/// <summary>A value that recovers by itself. It is worked out from the server's last reading, so no timer runs.</summary>
public sealed class TimeValue(PlayerState ps, cs_time_value state)
{
    public cs_time_value state { get; private set; } = state;

    public void update(cs_time_value s) => state = s;

    public int max => (int)state.max_val;
    public float incSpeed => Math.Max(0, state.inc_speed);

    float Elapsed => ps.curServerTS > state.audit_ts ? ps.curServerTS - state.audit_ts : 0;

    /// <summary>At or above its natural maximum it neither grows nor shrinks.</summary>
    public int current => state.audit_val >= state.max_val ? (int)state.audit_val
        : Math.Max(0, (int)Math.Min(state.audit_val + Elapsed * state.inc_speed, state.max_val));

    /// <summary>Seconds until it reaches a value.</summary>
    public int intervalS(uint next) => (int)((next - (state.audit_val + Elapsed * state.inc_speed)) / incSpeed);
}

/// <summary>One of the player's energies.</summary>
public sealed class EnergyState(PlayerState ps, cs_time_value energy)
{
    public Action<int> eventEnergyUpdate = delegate { };

    public TimeValue timeValue { get; private set; } = new(ps, energy);
    public int energy => timeValue.current;
    public int energyMax => timeValue.max;
    public float energyIncSpd => timeValue.incSpeed;
    public cs_time_value energyTime => timeValue.state;

    public void update(cs_time_value s)
    {
        timeValue = new(ps, s);
        eventEnergyUpdate(energy);
    }
}
