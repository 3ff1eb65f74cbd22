namespace Banners.Server;

/// <summary>Shared logic of shops with random stock.</summary>
static class ShopGoods
{
    /// <summary>An open store asks for the free refresh when the client's clock reaches the period's end, which may be a little early.</summary>
    const int ClockTolerance = 5;

    public static bool IsRestockDue(Player player, cs_timer period) => (long)period.ts + period.dur <= player.Server.Now + ClockTolerance;

    /// <summary>Draws random goods, avoiding duplicates where possible.</summary>
    public static List<g_rewards_groupedRandom_items> Roll(Player player, E_g_global_var system, E_g_global_var count)
    {
        List<g_rewards_groupedRandom_items> goods = [];
        int wanted = player.Setting(count);
        for (int tries = wanted * 5; tries > 0 && goods.Count < wanted; tries--)
            if (Draws.From(player, player.Setting(system)) is var good && !goods.Contains(good)) goods.Add(good);
        return goods;
    }

    /// <summary>Uses the refresh item if the player has one, otherwise the resource.</summary>
    public static void PayRefresh(Player player, ItemNeed item, E_g_res_type res, uint price)
    {
        if (item.meet && item.state is { } held) player.PayItem(held.id, item.needCount);
        else if (item.state is { }) player.PayWithFallback(res, price);
    }
}
