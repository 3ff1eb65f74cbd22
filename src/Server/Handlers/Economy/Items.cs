namespace Banners.Server;

/// <summary>Selling items, opening chests and using VIP cards.</summary>
static class Items
{
    [HandlesRequest(cs_request_type.item_sell, MayRefuse = "sent without a client-side check")]
    static cs_rewards Sell(Player player, cs_items sold)
    {
        var model = player.Model();
        Refusal.Unless(sold.items.Count > 0 && model.CanSellItems(sold.items) is PlayerState.E_CanSellItems.OK);
        var price = model.SellRewards(sold.items);
        foreach (var line in sold.items) player.PayItem(line.id, line.count);
        return player.Grant(price);
    }

    /// <summary>Returns each chest's rewards separately, in opening order.</summary>
    [HandlesRequest(cs_request_type.itembox_open, MayRefuse = "the contents may not fit")]
    static cs_rewards_sweep Open(Player player, cs_itembox boxes)
    {
        var item = player.Model().itemStates.GetValueOrDefault(boxes.itemid);
        Refusal.Unless(item?.canOpenBox(boxes.index, boxes.count) is ItemState.E_CanOpenBox.OK && item.itemboxStat is { });
        player.PayItem(boxes.itemid, boxes.count);
        cs_rewards_sweep opened = new();
        for (uint i = 0; i < boxes.count; i++) opened.rewards_l.Add(player.Grant(Content(player, item.itemboxStat, boxes.index)));
        return opened;
    }

    static cs_rewards Content(Player player, g_itembox box, byte index)
    {
        switch ((E_g_itembox_type)box.type)
        {
            case E_g_itembox_type.fix: return RwdUtil.RwdId2CSRwds(box.value0);
            case E_g_itembox_type.choice:
                Refusal.Unless(player.Server.Tables.g_rewards_k.TryGetValue(GameMgr.combineIndex(box.value0, index), out var choice));
                return RwdUtil.AddReward(new(), choice.reward_type, choice.reward_id, choice.reward_num, choice.reward_set_lock);
            default: return Draws.Reward(Draws.From(player, (int)box.value0));
        }
    }

    [HandlesRequest(cs_request_type.item_add_vip_exp)]
    static void UseVipCards(Player player, cs_item cards)
    {
        Refusal.Unless(cards.count > 0 && player.Model().itemStates.GetValueOrDefault(cards.id)?.CanAddVipExp(cards.count) is ItemState.E_CanAddVipExp.OK);
        player.PayItem(cards.id, cards.count);
        player.ReceiveVipExperience((long)player.Server.Tables.g_item_vip_k[cards.id].vip_exp * cards.count);
    }
}
