namespace Banners.Server;

/// <summary>VIP chests, the monthly sign-in and the bonuses of a new role.</summary>
static class Bonuses
{
    const int Minute = 60;

    [HandlesRequest(cs_request_type.buy_vip_box)]
    static cs_rewards BuyVipBox(Player player, cs_uint8 level)
    {
        var model = player.Model();
        Refusal.If(model.getVipStat(level.value) is null
            || model.canBuyVipBox(level.value) is PlayerState.E_CanBuyVipBox.NotEnoughLevel or PlayerState.E_CanBuyVipBox.AlreadyBuyBox);
        uint price = model.vipBoxPrice(level.value);
        player.Pay(player.Balance(E_g_res_type.diamond_real) >= price ? E_g_res_type.diamond_real : E_g_res_type.diamond, price);
        player.State.vip_boxes.Add(level.value);
        return player.Grant(model.vipBoxCSRewards(level.value));
    }

    [On(PlayerEvent.Login)]
    [On(PlayerEvent.Minute)]
    static void BeginMonth(Player player)
    {
        if (!player.IsOver(player.State.login_bonus.month_end_timer)) return;
        var today = player.Server.Today;
        player.State.login_bonus = new()
        {
            month = (byte)today.Month, month_end_timer = player.TimerUntil(new DateTime(today.Year, today.Month, 1).AddMonths(1)),
        };
    }

    [HandlesRequest(cs_request_type.login_bonus_req, Needs = E_g_function.activity_bonus)]
    static void SignIn(Player player)
    {
        BeginMonth(player);
        var month = player.State.login_bonus;
        Refusal.If(player.TakenToday.login_bonus_rwd != 0 || month.count >= PlayerState.MaxLoginBonuses);
        Refusal.Unless(player.Server.Tables.g_login_bonus_k.TryGetValue(GameMgr.combineIndex(month.month, month.count + 1u), out var bonus));
        player.Grant(RwdUtil.AddReward(new(), bonus.reward_type, bonus.reward_id, player.Model().LoginBonusAmount(bonus), bonus.reward_set_lock));
        month.count++;
        player.TakenToday.login_bonus_rwd = 1;
    }

    [On(PlayerEvent.Created)]
    static void BeginRoleBonuses(Player player) => NextRoleBonus(player);

    [HandlesRequest(cs_request_type.get_create_role_bonus)]
    static cs_rewards TakeRoleBonus(Player player)
    {
        var bonus = player.State.create_role_bonus;
        Refusal.Unless(player.IsOver(bonus.timer));
        Refusal.Unless(player.Server.Tables.g_createRoleBonus_k.TryGetValue(bonus.bonus_id, out var row));
        NextRoleBonus(player);
        return player.Grant(RwdUtil.RwdId2CSRwds(row.reward_id));
    }

    /// <summary>After the last chest the id has no row, which hides the chest.</summary>
    static void NextRoleBonus(Player player)
    {
        byte next = (byte)(player.State.create_role_bonus.bonus_id + 1);
        int minutes = player.Server.Tables.g_createRoleBonus_k.GetValueOrDefault(next)?.durction ?? 0;
        player.State.create_role_bonus = new() { bonus_id = next, timer = player.TimerFor(minutes * Minute) };
    }
}
