namespace Banners.Server;

/// <summary>Chests that are offered once, for a limited time, after a step of the main quest.</summary>
static class LimitedOffers
{
    /// <summary>Rows without a duration, such as the first top-up, only name a window to show and have no chest.</summary>
    public static void OfferAfter(Player player, GuideState step)
    {
        foreach (var row in player.Server.Tables.g_limit_time_box_k.Values)
            if (row.stage == step.stage && row.index == step.index && row.continue_ts != 0)
                player.State.limit_time_box_list.Put(new() { box_id = row.id, timer = player.TimerFor(row.continue_ts) }, b => b.box_id == row.id);
    }

    [HandlesRequest(cs_request_type.get_limit_time_box_state)]
    static cs_limit_time_box_list List(Player player) => new() { box_list = player.State.limit_time_box_list };

    [HandlesRequest(cs_request_type.buy_limit_time_box, MayRefuse = "sent without a client-side check")]
    static cs_rewards Buy(Player player, cs_uint8 id)
    {
        Refusal.Unless(player.Model().limitTimeBox.TryGetValue((E_g_limit_time_box)id.value, out var box), cs_error.limit_time_box_not_find);
        Refusal.If(box.Bought, cs_error.limit_time_box_already_buy);
        Refusal.If(box.Timer.isTimeout, cs_error.limit_time_box_already_end);
        Refusal.If(player.Balance(box.ResType) < box.DiscountPrice, cs_error.limit_time_box_not_enough_resource);
        player.Pay(box.ResType, box.DiscountPrice);
        player.State.limit_time_box_list.Find(b => b.box_id == id.value)!.is_buy = true;
        return player.Grant(box.Contents);
    }
}
