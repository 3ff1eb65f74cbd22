namespace Banners.Server;

/// <summary>The piggy banks.</summary>
static class LuckyDraws
{
    [On(PlayerEvent.Login)]
    static void ListPrizes(Player player)
    {
        if (!player.IsBot) player.State.activity_luckyDraw.rwds = player.Server.Tables.LuckyDrawPrizes.ConvertAll(Prize);
    }

    static cs_activity_luckyDraw_rwd Prize(g_luckyDraw_prize row) => new() { id = row.id, icon = row.icon, res_type = row.res_type, res_cnt = row.res_cnt };

    [HandlesRequest(cs_request_type.luckyDraw_rwd, Needs = E_g_function.activity_bonus)]
    static cs_activity_luckyDraw_rwd Draw(Player player)
    {
        Calendar.RequirePeriod(player, E_g_activity_type.luckyDraw);
        var draws = player.Model().luckyDrawState;
        var prize = Draws.PickWeighted(player.Server.Tables.LuckyDrawPrizes, row => row.prob, player.Server.Random);
        Refusal.If(draws.CanDarw is not ActivityLuckyDrawState.LuckyDrawError.None || prize is null);
        player.Pay((E_g_res_type)draws.nextLuckyDrawCons.need_res_type, draws.nextLuckyDrawCons.need_res_cnt);
        player.State.activity_luckyDraw.times = (byte)(draws.times + 1);
        player.State.activity_luckyDraw.ts = player.Server.Now;
        player.Receive((E_g_res_type)prize.res_type, prize.res_cnt);
        return Prize(prize);
    }
}
