/*
 * Brings the game to the screens of tasks, achievements, first payment, gift codes and
 * invitations, and to two views that are reached without opening a screen. A plain shot opens its
 * screen by function or by name; a deeper one calls the plain method first and then taps inside
 * the screen. AllClaimed is the exception, as it rewrites the server's state and logs in again
 * before it opens anything.
 */
namespace Banners.Tools;

static class TaskShots
{
    [Shot("UI_SevenDayActivities")]
    static void SevenDays(Playtest game) => game.Open(E_g_function.sevenDayActivities);

    [Shot("UI_SevenDayActivities-offer")]
    static void Offer(Playtest game)
    {
        SevenDays(game);
        game.Tap("UI_SevenDayActivities/Label4");
    }

    [Shot("UI_SevenDayActivities_ShowFinal")]
    static void FinalReward(Playtest game)
    {
        SevenDays(game);
        game.Tap("UI_SevenDayActivities/Final");
    }

    [Shot("UI_Routine")]
    static void Routines(Playtest game) => game.Open(E_g_function.activity_routine);

    [Shot("UI_Achievement")]
    static void Achievements(Playtest game) => game.Open(E_g_function.achievement);

    [Shot("UI_Achievement-done")]
    static void AllClaimed(Playtest game)
    {
        // Replaces the player's whole list with one entry for each row of the achievement table,
        // matched by type and index and marked as rewarded, so no row is left to claim.
        game.OnServer(player => player.State.achievements = [.. player.Server.Tables.g_achievement_k.Values.Select(row =>
            new cs_achievement_info { achievement = new() { type = row.type, index = row.index }, got_rewards = true })]);
        // The device is kept across the new login and put back afterwards, so the screen opens on
        // the same device as before. The login itself comes after the change on the server, so
        // that the client starts from the new list.
        var device = game.World.Device;
        game.Relogin();
        game.World.Device = device;
        Achievements(game);
    }

    [Shot("UI_FirstPay")]
    static void FirstPay(Playtest game) => game.Open(E_g_function.firstPay);

    [Shot("UI_FirstPay-second")]
    static void SecondPay(Playtest game) => game.Open("UI_FirstPay", new UI_FirstPay_secondOpenData());

    /// <summary>
    /// Nothing is opened first: the chest is tapped on whatever the game shows at the start of the
    /// shot.
    /// </summary>
    [Shot("UI_CreateRoleBonus_Show")]
    static void Chest(Playtest game) => game.Tap("RoleChest/Chest");

    [Shot("town-tips")]
    static void Tips(Playtest game) => game.SkipTo(hour: 20);

    [Shot("UI_Exchange")]
    static void GiftCode(Playtest game) => game.Open(E_g_function.exchange);

    [Shot("UI_FriendInvite")]
    static void Invitation(Playtest game) => game.Open(E_g_function.friendinvite);

    [Shot("UI_FriendInvite-rewards")]
    static void InvitationRewards(Playtest game)
    {
        Invitation(game);
        game.Tap("RewardsTab");
    }
}
