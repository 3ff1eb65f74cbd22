/*
 * Wraps one application and lets an officer answer it; both answers need the add_member right of
 * the player's rank, and the entry leaves the list through AllianceState.requestDelete, not here.
 */
namespace Banners;

/// <summary>A pending application to join the player's alliance.</summary>
public sealed class AllianceRequest(PlayerState ps, AllianceState a, cs_alliance_req r)
{
    public cs_alliance_req req => r; // Nothing reads it.
    public uint guid => r.guid;
    public PlayerInfo playerId => new(r.player_id);
    public ServerTimeStamp timestamp => new(ps, r.ts);

    public bool canAccept => a.canRequestAll;
    public bool canDecline => a.canRequestAll;

    /// <summary>
    /// Without the right nothing is sent, and cb gets alliance_rank_low as if the server had
    /// refused.
    /// </summary>
    public void accept(Action<cs_error> cb)
    {
        if (canAccept) GameMgr.inst.netRequest(cs_request_type.alliance_accept, new cs_uint32 { value = guid }, cb);
        else cb(cs_error.alliance_rank_low);
    }

    public void decline(Action<bool> cb) => GameMgr.inst.netRequestIf(canDecline, cs_request_type.alliance_decline, new cs_uint32 { value = guid }, cb);
}
