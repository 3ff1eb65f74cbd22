namespace Banners;

/// <summary>Rewards for logging in on many days.</summary>
public sealed class ActivityLogin(cs_activity_login s, PlayerState ps)
{
    public Action ActiviteUpdateEvent = delegate { };

    public byte type => s.type;
    public ActivityState? activity => ps.ActivityStates.GetValueOrDefault((E_g_activity_type)type);

    public void UpdateActivite(cs_activity_login record)
    {
        s = record;
        ActiviteUpdateEvent();
    }
}
