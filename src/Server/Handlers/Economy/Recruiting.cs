namespace Banners.Server;

/// <summary>Limited-time recruit offers and the recruit shop.</summary>
static class Recruiting
{
    sealed class Recruitment
    {
        /// <summary>The period of the last hero on offer. It outlasts the offer, which goes when he is hired.</summary>
        public cs_timer OfferPeriod = new();

        /// <summary>The tutorial teaches shopping with this good, so it stays in the first slot until it is bought.</summary>
        public ulong TutorialGood;
    }

    [On(PlayerEvent.Created)]
    static void Open(Player player)
    {
        RollHeroes(player);
        RollGoods(player);
        if (player.State.recruit_shop_goods.items is not [var first, ..]) return;
        player.Data.Feature<Recruitment>().TutorialGood = first.guid;
        first.type = (byte)player.Setting(E_g_global_var.recruit_shop_first_reward_type, first.type);
        first.id = (uint)player.Setting(E_g_global_var.recruit_shop_first_reward_id, (int)first.id);
        first.num = (uint)player.Setting(E_g_global_var.recruit_shop_first_reward_num, (int)first.num);
        first.need_res_type = (byte)player.Setting(E_g_global_var.recruit_shop_first_need_res_type, first.need_res_type);
        first.need_res_value = (uint)player.Setting(E_g_global_var.recruit_shop_first_need_res_value, (int)first.need_res_value);
    }

    static void RollHeroes(Player player)
    {
        int system = player.Setting(E_g_global_var.rewards_system_id_recruit_hero);
        if (system == 0) return;
        var period = player.Data.Feature<Recruitment>().OfferPeriod = player.TimerFor(player.Setting(E_g_global_var.recruit_first_outdoor_refresh_interval));
        player.State.recruit_heros.recruit_heros =
        [
            new()
            {
                guid = player.NewGuid(), type = (byte)E_g_recruit_hero_type.outdoor, hero_id = (ushort)Draws.From(player, system).reward_id,
                timer = period,
            },
        ];
    }

    static void RollGoods(Player player)
    {
        var goods = ShopGoods.Roll(player, E_g_global_var.rewards_system_id_recruit_shop, E_g_global_var.recruit_shop_goods_cnt).ConvertAll(g =>
            new cs_recruit_shop_item
            {
                guid = player.NewGuid(), type = g.reward_type, id = g.reward_id, num = g.reward_num,
                need_res_type = g.need_res_type, need_res_value = g.need_res_value,
            });
        if (player.State.recruit_shop_goods.items is [{ state: 0 } first, ..] && first.guid == player.Data.Feature<Recruitment>().TutorialGood)
            goods[0] = first;
        player.State.recruit_shop_goods = new() { timer = player.TimerFor(player.Setting(E_g_global_var.recruit_shop_refresh_interval)), items = goods };
    }

    [HandlesRequest(cs_request_type.recruit_hero)]
    static void Recruit(Player player, cs_ulong guid)
    {
        var model = player.Model();
        var offer = model.recruitState.recruitHeros.Find(h => h.guid == guid.ul);
        Refusal.Unless(offer?.canBuyRecruitHero is RecruitHero.E_CanBuy.OK && !model.IsFullHero);
        player.Pay(offer.recruitNeedResType, offer.recruitNeedRes);
        player.ReceiveHero(offer.heroId);
        player.State.recruit_heros.recruit_heros.RemoveAll(h => h.guid == guid.ul);
    }

    [HandlesRequest(cs_request_type.refresh_recruit_heros, MayRefuse = "the client forgets the period once the hero is hired")]
    static void NewHeroes(Player player)
    {
        Refusal.Unless(player.IsOver(player.Data.Feature<Recruitment>().OfferPeriod));
        RollHeroes(player);
    }

    [HandlesRequest(cs_request_type.recruit_shop_goods_get)]
    static void NewGoods(Player player)
    {
        Refusal.Unless(ShopGoods.IsRestockDue(player, player.State.recruit_shop_goods.timer));
        RollGoods(player);
    }

    [HandlesRequest(cs_request_type.recruit_shop_refresh)]
    static void Refresh(Player player)
    {
        var shop = player.Model().recruitShopState;
        Refusal.If(shop.canRefresh is ShopRefreshError.NotEnoughTimes);
        ShopGoods.PayRefresh(player, shop.needItem, shop.refreshNeedResType, shop.refreshNeedResValue);
        RollGoods(player);
        player.Today.refresh_recruit_shop_times++;
        player.Track(TrackedAction.RecruitShopRefresh);
    }

    [HandlesRequest(cs_request_type.recruit_shop_goods_buy)]
    static void Buy(Player player, cs_ulong guid)
    {
        var good = player.Model().recruitShopState.goods.Find(g => g.guid == guid.ul);
        Refusal.Unless(good?.canBuy is ShopItemCanBuy.Ok);
        player.Pay(good.needResType, good.needResValue);
        player.Grant(good.csRewards);
        player.Track(TrackedAction.RecruitShopPurchase);
        player.State.recruit_shop_goods.items.Find(g => g.guid == guid.ul)!.state = 1;
    }
}
