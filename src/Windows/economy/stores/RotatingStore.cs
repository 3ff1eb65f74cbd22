/*
 * Gives four shop models one shape, so that a window can list, time, refresh and follow a store
 * without knowing which it is. Of picks the adapter for a store. The adapters hold no data: their
 * properties read the current model through Shop when called, so nothing needs updating after a
 * change. Refresh and Restock pass the caller's callback to the model, and FollowGoods ties the
 * caller's handler to the event that reports new goods.
 */
namespace Banners;

/// <summary>What a paid refresh costs now, and how many are left today.</summary>
public readonly record struct RefreshTerms(int Used, int Limit, E_g_res_type Currency, uint Price, ItemNeed Item);

/// <summary>
/// A store whose goods are replaced after a period or for a price, as <see cref="UI_Store"/> sees it. One subclass adapts each store's model.
/// </summary>
public abstract class RotatingStore
{
    protected static PlayerState Player => GameMgr.inst.playerState;

    /// <summary>
    /// Null for any other store, such as store_equip, so callers must test the result. Two adapters
    /// of the same store are interchangeable, as they have no state.
    /// </summary>
    public static RotatingStore? Of(E_g_function store) => store switch
    {
        E_g_function.store_recruit => new RecruitStore(),
        E_g_function.store_mystic => new MysticStore(),
        E_g_function.store_alliance => new AllianceStore(),
        E_g_function.store_juezhan => new JueZhanStore(),
        _ => null,
    };

    /// <summary>
    /// Each enumeration wraps the records in new StoreGood objects. To find a good again, compare
    /// Item and not the StoreGood.
    /// </summary>
    public abstract IEnumerable<StoreGood> Goods { get; }
    public abstract ServerTimer Timer { get; }
    /// <summary>
    /// A snapshot of the moment; read it again after a refresh.
    /// </summary>
    public abstract RefreshTerms Terms { get; }
    public abstract ShopRefreshError CanRefresh { get; }

    /// <summary>The store closes at the end of its period instead of restocking.</summary>
    public virtual bool IsTemporary => false;

    public virtual string RefreshFailureLog => "刷新商店商品列表失败";

    public abstract void FollowGoods(UiComponent owner, Action changed);

    public abstract void Refresh(Action<bool> done);

    /// <summary>The free refresh at the end of the period.</summary>
    public virtual void Restock(Action<bool> done) => Refresh(done);
}

sealed class RecruitStore : RotatingStore
{
    static RecruitShopState Shop => Player.recruitShopState;

    public override IEnumerable<StoreGood> Goods => Shop.goods.Select(StoreGood.Of);
    public override ServerTimer Timer => Shop.timer;
    /// <summary>
    /// Used and limit are both int and go by position, so swapping them would still compile.
    /// </summary>
    public override RefreshTerms Terms => new(Shop.refreshTimes, Shop.maxRefreshTimes, Shop.refreshNeedResType, Shop.refreshNeedResValue, Shop.needItem);
    public override ShopRefreshError CanRefresh => Shop.canRefresh;

    public override void FollowGoods(UiComponent owner, Action changed) => owner.Follow(Shop, s => ref s.eventUpdate, changed);
    public override void Refresh(Action<bool> done) => Shop.refreshGoods(done);
    /// <summary>
    /// The free restock asks for the goods, where a paid refresh goes through refreshGoods.
    /// </summary>
    public override void Restock(Action<bool> done) => Shop.getGoods(done);
}

sealed class MysticStore : RotatingStore
{
    /// <summary>New goods come with a new model.</summary>
    static MysticShopState Shop => Player.mysticShopState;

    public override IEnumerable<StoreGood> Goods => Shop.items.Select(StoreGood.Of);
    public override ServerTimer Timer => Shop.timer;
    public override RefreshTerms Terms => new(Shop.RefreshTimesCurrent, Shop.RefreshTimesMax, Shop.refreshNeedResType, Shop.refreshNeedRes, Shop.needItem);
    public override ShopRefreshError CanRefresh => Shop.canRefresh;
    public override bool IsTemporary => true;
    public override string RefreshFailureLog => "刷新神秘商店失败！";

    /// <summary>
    /// Followed on the player, because the shop model is replaced along with the goods and a
    /// handler on the old one would miss that.
    /// </summary>
    public override void FollowGoods(UiComponent owner, Action changed) => owner.Follow(Player, p => ref p.eventNewMysticShopItems, changed);
    public override void Refresh(Action<bool> done) => Shop.refresh(done);
}

sealed class AllianceStore : RotatingStore
{
    static AllianceMemberData Shop => Player.allianceMemberData;

    public override IEnumerable<StoreGood> Goods => Shop.shops.Values.Select(StoreGood.Of);
    public override ServerTimer Timer => Shop.shopRefTimer;
    public override RefreshTerms Terms => new(Shop.CurRefTimes, Shop.MaxRefTimes, Shop.refShopNeedResType, Shop.refShopNeedResNum, Shop.refShopNeedItem);
    public override ShopRefreshError CanRefresh => Shop.canRefreshShop;
    public override string RefreshFailureLog => "刷新公会商店失败！";

    public override void FollowGoods(UiComponent owner, Action changed) => owner.Follow(Shop, s => ref s.eventShoUpdate, changed);
    public override void Refresh(Action<bool> done) => Shop.RefreshShop(done);
}

sealed class JueZhanStore : RotatingStore
{
    static JueZhanShopState Shop => Player.jueZhanShopState;

    public override IEnumerable<StoreGood> Goods => Shop.shopItems.Select(StoreGood.Of);
    public override ServerTimer Timer => Shop.timer;
    public override RefreshTerms Terms => new(Shop.CurRefTimes, Shop.MaxRefTimes, Shop.need_res_type, Shop.need_res_num, Shop.needItem);
    public override ShopRefreshError CanRefresh => Shop.canRefreshShop;

    public override void FollowGoods(UiComponent owner, Action changed) => owner.Follow(Shop, s => ref s.eventShopItemsUpdate, changed);
    /// <summary>
    /// Also serves the free restock, as in the mystic and alliance stores, because Restock isn't
    /// overridden.
    /// </summary>
    public override void Refresh(Action<bool> done) => Shop.RefreshShop(done);
}
