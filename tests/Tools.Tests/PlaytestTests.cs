/*
 * Tests the Playtest harness that other tests rely on: the sample player, jumps and sleeps in
 * time, the dismissal of popups and the handling of logged errors. Most tests change the time or
 * the server's state, let the game run on and then compare the client's view with the server's.
 */
using Banners.Engine;
using Banners.Server;

namespace Banners.Tools;

public sealed class PlaytestTests
{
    [Fact]
    public void The_sample_player_has_every_feature_unlocked_and_no_popups()
    {
        using var game = Playtest.InTown();
        // Gives late popups time to appear before the check that there are none.
        game.Wait(3);
        Assert.Empty(game.OpenedWindows);
        Assert.All(JourneyBot.OfferedFeatures, feature => Assert.True(game.Model.FuncIsOpen(feature), $"{feature}"));
    }

    [Fact]
    public void After_a_jump_over_midnight_client_and_server_agree_on_the_time_and_the_link_holds()
    {
        using var game = Playtest.InTown();
        game.SkipTo(hour: 0.5, DayOfWeek.Friday);
        game.Wait(45);
        Assert.Equal(DayOfWeek.Friday, game.FromServer(player => player.Server.Today.DayOfWeek));
        // Both times are made signed first, since an unsigned difference would wrap when the
        // client is ahead. Two seconds either way are allowed.
        Assert.InRange(game.FromServer(player => (long)player.Server.Now) - game.Model.curServerTS, -2, 2);
        Assert.True(game.FromServer(player => player.IsOnline));
    }

    [Fact]
    public void After_a_night_of_sleep_client_and_server_still_agree_on_the_time()
    {
        using var game = Playtest.InTown();
        uint before = game.Model.curServerTS;
        game.Sleep(TimeSpan.FromHours(8));
        game.Wait(45);
        // Eight hours are 28800 seconds and the wait adds 45, so about 28845 must have passed on
        // the client, give or take two.
        Assert.InRange((long)game.Model.curServerTS - before, 8 * 3600 + 43, 8 * 3600 + 47);
        Assert.InRange(game.FromServer(player => (long)player.Server.Now) - game.Model.curServerTS, -2, 2);
        Assert.True(game.FromServer(player => player.IsOnline));
    }

    [Fact]
    public void Rewards_can_be_dismissed_when_a_bot_asks_for_a_duel()
    {
        using var game = Playtest.InTown();
        UIWindowMgr.openWithoutFade("UI_Loot", new Loots(E_g_reward_type.resource, (ushort)E_g_res_type.money, 100, 1));
        // The bot's question comes while the loot window is still open, so DismissPopups has to
        // deal with both.
        game.OnServer(player => player.Server.Bots.All[0].Request(cs_request_type.request_challenge, new cs_uint32 { value = player.Id }));
        game.Robot.WaitUntil(() => game.IsChallenged, "the question");
        game.DismissPopups();
        Assert.Null(game.TopWindow);
    }

    [Fact]
    public void An_error_of_any_client_or_of_the_server_ends_the_test_unless_it_is_expected()
    {
        using var game = Playtest.InTown();
        var guest = game.Join("guest");
        Assert.NotEqual(game.Model.playerId, guest.Model.playerId);

        guest.Do(() => Log.Error("on the guest"));
        // An error on another client surfaces at the game's next step, while one on the server is
        // thrown by the OnServer call itself.
        Assert.Contains("on the guest", Assert.Throws<LoggedErrorException>(game.Step).Message);
        Assert.Contains("on the server", Assert.Throws<LoggedErrorException>(() => game.OnServer(_ => Log.Error("on the server"))).Message);
        Assert.Contains("UI_Nothing", Assert.Throws<LoggedErrorException>(() => game.Open("UI_Nothing")).Message);
        game.ExpectError("UI_Nothing");
        game.Open("UI_Nothing");
        // A refusal keeps its own exception type. Assert.Throws wants exactly this type, so it
        // must not arrive as a logged error.
        Assert.Throws<Refusal>(() => game.OnServer(player => player.Pay(E_g_res_type.money, uint.MaxValue)));
    }
}
