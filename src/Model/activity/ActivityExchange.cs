namespace Banners;

/// <summary>The exchange activity and the player's rank in it.</summary>
public sealed class ActivityExchange
{
    readonly PlayerState ps_;
    readonly cs_activity_exchange s_;

    public Action RankUpdateEvent = delegate { };

    public ActivityExchange(cs_activity_exchange s, PlayerState ps)
    {
        (s_, ps_) = (s, ps);
        ps.eventActivityNew += DateUpdate;
    }

    public ActivityState? activity { get; private set; }

    public void UpdateRank(cs_activity_exchange_player player)
    {
        (s_.self_rank, s_.self_currency) = (player.rank, player.exchange_number);
        RankUpdateEvent();
    }

    void DateUpdate(E_g_activity_type type)
    {
        if (type is E_g_activity_type.exchange) activity = ps_.ActivityStates.GetValueOrDefault(type);
    }
}
