namespace Banners;

/// <summary>Alliance boss loot on auction: in the player's alliance, or for everybody during the opening hours.</summary>
public sealed class AllianceBossAuctionState(PlayerState ps)
{
    public enum E_CanGet { OK, NotOpenWorld, NotEnoughFunds }

    /// <summary>The goods of the auction that was fetched last. No push updates them.</summary>
    [Transient("fetched on demand")]
    public List<AllianceBossAuctionGoods> goodsL { get; private set; } = [];

    public bool isOpenWorld => GameMgr.inst.g_alliance_boss_auction_open_k.Values.Any(row => row.begin_time <= ps.curHour && ps.curHour < row.end_time);

    public E_CanGet canGet(cs_alliance_boss_auction_type type) => type switch
    {
        cs_alliance_boss_auction_type.alliance when !ps.isAllianceSolvent => E_CanGet.NotEnoughFunds,
        cs_alliance_boss_auction_type.world when !isOpenWorld => E_CanGet.NotOpenWorld,
        _ => E_CanGet.OK,
    };

    /// <summary>A failure keeps the old list.</summary>
    public void get(cs_alliance_boss_auction_type type, Action<bool> cb) =>
        GameMgr.inst.netRequestIf(canGet(type) is E_CanGet.OK, cs_request_type.alliance_boss_auction_goods,
            new cs_alliance_boss_auction_goods_get { type = type },
            (cs_alliance_boss_auction_goods_list? list) =>
            {
                if (list is not null) initGoods(type, list);
                cb(list is not null);
            });

    public void initGoods(cs_alliance_boss_auction_type type, cs_alliance_boss_auction_goods_list s) =>
        goodsL = s.list.ConvertAll(goods => new AllianceBossAuctionGoods(ps, type, goods));
}
