namespace Banners;

/// <summary>A good of any store, as the store's cells and the purchase dialog see it. It is also the dialog's open parameter.</summary>
public sealed class StoreGood(E_g_function store, byte rewardType, uint rewardId, uint rewardNum, E_g_res_type currency, uint price) : OpenData
{
    public E_g_function Store => store;
    public E_g_reward_type RewardType => (E_g_reward_type)rewardType;
    public ushort RewardId => (ushort)rewardId;
    public uint RewardNum => rewardNum;
    public E_g_res_type Currency => currency;
    public uint Price => price;

    /// <summary>Both take the number of purchases; goods that are sold once ignore it.</summary>
    public required Func<uint, ShopItemCanBuy> CanBuy { get; init; }
    public required Action<uint, Action<bool>> Buy { get; init; }

    /// <summary>The store's own record of the good; a restocked store has new ones.</summary>
    public required object Item { get; init; }

    /// <summary>Only the tower's goods are bought in numbers and have a limit and a floor.</summary>
    public ClimbShopItem? Climb => Item as ClimbShopItem;

    public static StoreGood Of(RecruitShopItem item) => new(E_g_function.store_recruit, item.type, item.id, item.num, item.needResType, item.needResValue)
    {
        Item = item,
        CanBuy = _ => item.canBuy,
        Buy = (_, done) => item.buy(done),
    };

    public static StoreGood Of(MysticShopItem item) =>
        new(E_g_function.store_mystic, item.type, item.id, item.num, (E_g_res_type)item.needResType, item.needResValue)
    {
        Item = item,
        CanBuy = _ => item.canBuy switch
        {
            MysticShopItem.E_CanBuy.OK => ShopItemCanBuy.Ok,
            MysticShopItem.E_CanBuy.AlreadyBuy => ShopItemCanBuy.AlreadyBought,
            _ => ShopItemCanBuy.NotEnoughResources,
        },
        Buy = (_, done) => item.buy(done),
    };

    public static StoreGood Of(AllianceMemberShop item) =>
        new(E_g_function.store_alliance, (byte)item.reward_type, item.reward_id, item.reward_num, item.need_res_type, item.need_res_num)
        {
            Item = item,
            CanBuy = _ => item.canBuyItem,
            Buy = (_, done) => item.BuyItem(done),
        };

    public static StoreGood Of(JueZhanShopItemState item) =>
        new(E_g_function.store_juezhan, (byte)item.reward_type, item.reward_id, item.reward_num, item.need_res_type, item.need_res_num)
        {
            Item = item,
            CanBuy = _ => item.canBuyItem,
            Buy = (_, done) => item.BuyItem(done),
        };

    public static StoreGood Of(ClimbShopItem item) =>
        new(E_g_function.store_equip, item.reward_type, item.reward_id, item.reward_num, item.need_res_type, item.need_res_num)
    {
        Item = item,
        CanBuy = count => item.canBuyItem((byte)count),
        Buy = (count, done) => item.BuyItem(done, (byte)count),
    };
}
