namespace Banners;

/// <summary>Duels between players who meet in the town.</summary>
public sealed class Challenge
{
    public Action<cs_player_id> RequestEvent = delegate { };
    public Action<cs_challenge_response> ResponsnEvent = delegate { };

    /// <summary>The duel that the server has set up last; null before the first.</summary>
    public cs_battle_pvp_info? bfInfo { get; private set; }

    public void RequestChallenge(uint playerId, Action<cs_error> cb) =>
        GameMgr.inst.netRequest(cs_request_type.request_challenge, new cs_uint32 { value = playerId }, cb);

    public void ResponseChallenge(uint playerId, bool accept, Action<cs_error> cb) =>
        GameMgr.inst.netRequest<cs_battle_pvp_info>(cs_request_type.response_challenge,
            new cs_challenge_response { id = new() { id = playerId }, accept = accept }, (error, duel) =>
        {
            if (error is cs_error.ok && accept) bfInfo = duel;
            cb(error);
        });

    public void Request(cs_player_id challenger) => RequestEvent(challenger);

    /// <summary>A duel begins in town. Whoever has just left it gives up the one that was accepted, so that the rival doesn't wait for him.</summary>
    public void Response(cs_challenge_response response)
    {
        bool isInTown = Client.Current.Find<ITownRoom>() is not null;
        ResponsnEvent(response);
        if (response.accept && !isInTown) Leave();
    }

    public void Leave() => GameMgr.inst.netRequest(cs_request_type.challenge_battle_result, null, static (cs_error _) => { });

    public void battleStart(cs_battle_pvp_info info) => bfInfo = info;
}
