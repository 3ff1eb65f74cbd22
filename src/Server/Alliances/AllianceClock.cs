namespace Banners.Server;

/// <summary>
/// Applies the passing of time to an alliance. It catches up at each member's login, every minute while he is online, and before each of his requests, so
/// nothing depends on the server having run at a certain moment.
/// </summary>
static class AllianceClock
{
    [On(PlayerEvent.Login)]
    [On(PlayerEvent.Minute)]
    static void Tick(Player player)
    {
        if (Membership.Of(player) is { } alliance) CatchUp(player, alliance);
    }

    public static void CatchUp(Player member, AllianceData alliance)
    {
        if (member.IsOver(alliance.State.info.timer)) BeginDay(member, alliance);
        MemberDay.CatchUp(member);
        alliance.State.wishing_list.RemoveAll(w => member.IsOver(w.timer));
        RedPackets.CatchUp(member, alliance);
        BossBattles.CatchUp(member.Server, alliance);
        SpoilsAuction.Close(member.Server, alliance, lot => member.IsOver(lot.Goods.timer));
    }

    /// <summary>Upkeep is paid for one day, however many have passed: nobody could donate while the game was off.</summary>
    static void BeginDay(Player member, AllianceData alliance)
    {
        alliance.State.info.timer = member.RestOfDay();
        alliance.State.info.task_round = 1;
        alliance.State.tasks.ForEach(task => task.times = 0);
        alliance.AddFunds(-alliance.Upkeep(member.Server));
    }
}
