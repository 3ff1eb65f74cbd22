/*
 * Stocks and sells the goods of each member's own alliance shop. The goods and their timer lie in
 * the player's state. RenewIfDue replaces them free of charge when the timer says so, at login or
 * when the player asks for a refresh, and Refresh charges for new goods otherwise. Both fill the
 * shop through Roll, and Buy marks what has been sold.
 */
namespace Banners.Server;

/// <summary>Each member's own shop. The higher the treasure house, the more of its goods are rare ones.</summary>
static class AllianceShop
{
    /// <summary>Systems of g_rewards_groupedRandom.</summary>
    const int CommonGoods = 181, RareGoods = 182;

    /// <summary>Not every minute: an open store asks for the new goods itself, and would pay if they were there already.</summary>
    [On(PlayerEvent.Login)]
    static void RenewAtLogin(Player player)
    {
        if (Membership.Of(player) is { } alliance) RenewIfDue(player, alliance);
    }

    /// <summary>
    /// Returns true if the goods were replaced, which tells Refresh that there is nothing to
    /// charge. The timer is restarted in the same step, so the next free restock counts from now
    /// and not from when the last one fell due.
    /// </summary>
    public static bool RenewIfDue(Player player, AllianceData alliance)
    {
        var shop = player.State.alliance_data.shops;
        if (!ShopGoods.IsRestockDue(player, shop.timer)) return false;
        shop.timer = player.TimerFor(player.Setting(E_g_global_var.alliance_shop_refresh_period));
        shop.shops = Roll(player, alliance);
        return true;
    }

    static List<cs_alliance_member_shop> Roll(Player player, AllianceData alliance)
    {
        int wanted = player.Setting(E_g_global_var.alliance_shop_item_num);
        uint rare = alliance.Building(player.Server, E_g_alliance_building_type.baibaoge).change_value0;
        List<g_rewards_groupedRandom_items> goods = [];
        // Rare goods are drawn until the list holds as many as the treasure house grants, then
        // common ones. With 8 wanted and 3 rare, the first three entries are rare and five are
        // common. A duplicate is dropped but uses up a try, so a small pool ends the loop after 40
        // draws with fewer goods instead of running on.
        for (int tries = wanted * 5; tries > 0 && goods.Count < wanted; tries--)
            if (Draws.From(player, goods.Count < rare ? RareGoods : CommonGoods) is var good && !goods.Contains(good)) goods.Add(good);
        return goods.ConvertAll(g => new cs_alliance_member_shop
        {
            guid = player.NewGuid(), reward_type = g.reward_type, reward_id = g.reward_id, reward_num = g.reward_num,
            need_res_type = g.need_res_type, need_res_num = g.need_res_value,
        });
    }

    [HandlesRequest(cs_request_type.alliance_shop_buy)]
    static void Buy(Player player, cs_ulong guid)
    {
        var alliance = Membership.Require(player);
        var good = player.Model(alliance).allianceMemberData.shops.GetValueOrDefault(guid.ul);
        // A guid that is not in the shop gives null, which is refused here as well.
        Refusal.Unless(good?.canBuyItem is ShopItemCanBuy.Ok);
        player.Pay(good.need_res_type, good.need_res_num);
        player.Grant(good.csRewards);
        // The good above came from the model, so the sale is recorded on the entry with the same
        // guid in the player's state.
        player.State.alliance_data.shops.shops.First(g => g.guid == guid.ul).is_buy = true;
        MemberDay.Count(player, alliance, E_g_alliance_active.buy_item);
    }

    [HandlesRequest(cs_request_type.alliance_shop_refresh, MayRefuse = "the model sends whenever the price can be paid")]
    static void Refresh(Player player)
    {
        var alliance = Membership.Require(player);
        // A restock that is due takes the place of the paid refresh: it costs nothing, does not
        // use up one of the day's refreshes and earns no activity.
        if (RenewIfDue(player, alliance)) return;
        var shop = player.Model(alliance).allianceMemberData;
        Refusal.If(shop.CurRefTimes >= shop.MaxRefTimes || alliance.State.info.funds < 0);
        ShopGoods.PayRefresh(player, shop.refShopNeedItem, shop.refShopNeedResType, shop.refShopNeedResNum);
        player.Today.alliance_shop_ref_times++;
        player.State.alliance_data.shops.shops = Roll(player, alliance);
        MemberDay.Count(player, alliance, E_g_alliance_active.shop_refresh);
    }
}
