namespace Banners;

/// <summary>A value that regenerates over time up to its cap. Above the cap it does not change.</summary>
public sealed class TimeValue(PlayerState ps, cs_time_value s)
{
    public cs_time_value state { get; private set; } = s;

    public void update(cs_time_value s) => state = s;

    public float incSpeed => Math.Max(state.inc_speed, 0);
    public int max => (int)state.max_val;

    float Recovered => state.audit_val + (ps.curServerTS > state.audit_ts ? ps.curServerTS - state.audit_ts : 0) * state.inc_speed;

    public int current => state.audit_val >= state.max_val ? (int)state.audit_val : Math.Max(0, (int)Math.Min(Recovered, state.max_val));

    /// <summary>Seconds until it reaches the amount; 0 if it already has, or never will.</summary>
    public int intervalS(uint next) => incSpeed > 0 ? Math.Max(0, (int)((next - Recovered) / incSpeed)) : 0;
}
