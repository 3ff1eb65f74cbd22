namespace Banners;

/// <summary>The spoils of alliance bosses on auction.</summary>
public sealed class AllianceBossAuctionState(PlayerState ps)
{
    readonly PlayerState ps_ = ps;

    public void get(cs_alliance_boss_auction_type type, Action<bool> cb) =>
        GameMgr.inst.netRequest<cs_alliance_boss_auction_goods_list>(cs_request_type.alliance_boss_auction_goods,
            new cs_alliance_boss_auction_goods_get { type = type }, (error, _) => cb(error is cs_error.ok));
}
