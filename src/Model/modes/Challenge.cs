namespace Banners;

/// <summary>Duels between players who meet in the town.</summary>
public sealed class Challenge(PlayerState ps)
{
    readonly PlayerState ps_ = ps;

    public Action<cs_player_id> RequestEvent = delegate { };
    public Action<cs_challenge_response> ResponsnEvent = delegate { };

    /// <summary>The duel that the server has set up last; none before the first.</summary>
    public cs_battle_pvp_info? bfInfo { get; private set; }

    public void Request(cs_player_id challenger) => RequestEvent(challenger);
    public void Response(cs_challenge_response response) => ResponsnEvent(response);
    public void battleStart(cs_battle_pvp_info info) => bfInfo = info;
}
