namespace Banners;

/// <summary>The lucky wheel.</summary>
public sealed class ActivityLuckRound(cs_activity_lucky_round s, PlayerState ps)
{
    public ActivityState? activity => ps.ActivityStates.GetValueOrDefault(E_g_activity_type.lucky_round);
    public cs_activity_lucky_round raw => s;

    public Action<cs_world_msg> eventLuckRankUpdate = delegate { };

    /// <summary>Somebody on this server has won something.</summary>
    public void AddRandRecord(cs_world_msg msg) => eventLuckRankUpdate(msg);
}
