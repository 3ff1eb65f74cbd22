namespace Banners.Server;

/// <summary>The evening mail with the reward for a player's arena rank.</summary>
sealed class ArenaDailyRewards
{
    const int MaxDaysMadeUp = 3;

    /// <summary>The number of the last day whose reward hour has been dealt with.</summary>
    public int Day;

    [On(PlayerEvent.Login)]
    [On(PlayerEvent.Minute)]
    static void Send(Player player)
    {
        if (player.IsBot) return;
        var paid = player.Data.Feature<ArenaDailyRewards>();
        int due = DateOnly.FromDateTime(player.Server.Client.Clock.Now.DateTime.AddHours(-player.Setting(E_g_global_var.arena_daily_rwd_time))).DayNumber;
        if (due == paid.Day) return;
        // The day is later than today if it was paid while the clock was ahead.
        int days = paid.Day == 0 ? 0 : Math.Clamp(due - paid.Day, 0, MaxDaysMadeUp);
        paid.Day = due;

        uint rank = player.State.arena_rank.rank;
        if (rank == 0 || !player.Model().FuncIsOpen(E_g_function.arena)) return;
        for (int day = 0; day < days; day++)
            Mailbox.Send(player, E_g_mail_type.arena, "mail_arena_daily_title", "mail_arena_daily_content",
                RwdUtil.RwdId2CSRwds(ArenaState.rewardTier(rank).ranking_rwd_id), new cs_mail_value { value = rank.ToString() });
    }
}
