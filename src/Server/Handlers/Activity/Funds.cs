namespace Banners.Server;

/// <summary>The growth fund, and the welfare that everybody gets when enough players have bought it.</summary>
static class Funds
{
    const string Document = "fund";

    sealed class FundBuyers
    {
        public uint Count;
    }

    [On(PlayerEvent.Login)]
    static void UpdateBuyerCount(Player player) => player.State.fund_player_num = player.Server.Store.Peek<FundBuyers>(Document).Count;

    [HandlesRequest(cs_request_type.buy_fund, Needs = E_g_function.fund)]
    static void Buy(Player player)
    {
        var model = player.Model();
        Refusal.Unless(model.FuncIsOpen(E_g_function.fund) && model.fundState.canBuyFund);
        player.Pay(E_g_res_type.diamond_real, Math.Max(FundState.Price, 0));
        player.State.is_buy_fund = true;
        uint buyers = ++player.Server.Store.Get<FundBuyers>(Document).Count;
        foreach (var person in player.Server.Online) person.State.fund_player_num = buyers;
    }

    [HandlesRequest(cs_request_type.fund_reward, Needs = E_g_function.fund)]
    static void ClaimLevel(Player player, cs_uint8 level)
    {
        var row = player.Server.Tables.g_player_level_k.RowOrEmpty(level.value);
        Refusal.Unless(FundState.HasFundRwd(row) && player.Model().fundState.canGetFundRwd(level.value));
        player.State.funds.Add(level.value);
        player.Grant(RwdUtil.RwdInfo2CSRwds(row.fund_reward_type, row.fund_reward_id, row.fund_reward_num));
    }

    [HandlesRequest(cs_request_type.fund_welfare_reward, Needs = E_g_function.fund)]
    static void ClaimWelfare(Player player, cs_uint8 id)
    {
        Refusal.Unless(player.Model().fundState.canGetWelfareRwd(id.value));
        var row = player.Server.Tables.g_fund_welfare_k[id.value];
        player.State.fund_welfares.Add(id.value);
        player.Grant(RwdUtil.AddReward(new(), row.reward_type, row.reward_id, row.reward_num, row.reward_set_lock));
    }

    /// <summary>About half of the bots have the required VIP level; they buy over the first weeks.</summary>
    [BotsDaily]
    static void BotBuys(Player bot)
    {
        const double DailyChance = 0.15;
        if (!bot.Peek.State.is_buy_fund && bot.Server.Random.NextDouble() < DailyChance) Buy(bot);
    }
}
