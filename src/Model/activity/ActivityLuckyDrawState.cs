namespace Banners;

/// <summary>The lucky draw.</summary>
public sealed class ActivityLuckyDrawState(PlayerState ps, cs_activity_luckyDraw_state s)
{
    public ActivityState? activity => ps.ActivityStates.GetValueOrDefault(E_g_activity_type.luckyDraw);
    public cs_activity_luckyDraw_state raw { get; private set; } = s;

    public void update(cs_activity_luckyDraw_state record) => raw = record;
}
