/*
 * Follows messages from the server to the player's chat, model and marquee: alliance invitations
 * with links, paid broadcasts, rare gains and notices tied to the clock. Each test starts its own
 * game in town, causes the message through a second player, a gain or a jump in time, and then
 * reads what the client received or shows.
 */
using Banners.Server;

namespace Banners.Tools;

/// <summary>System messages in the chat and the marquee.</summary>
public sealed class BroadcastTests
{
    [Fact]
    public void Alliance_chat_invitations_open_the_red_packet_and_the_boss_team()
    {
        using var game = Playtest.InTown();
        var other = game.Join("Mei");
        other.OnServer(player => player.Request(cs_request_type.alliance_red_packet_send, new cs_uint8 { value = 1 }));
        game.Tap("OpenChat", "Channels/union");
        SocialRoute.TapLink(game, "UnionMessages");
        Assert.Equal("UI_AllianceRedPacket", game.TopWindow);
        game.Back();

        // The red packet's line is still in the same list, so the tap that follows has to reach
        // the newer link.
        other.OnServer(player =>
        {
            player.Request(cs_request_type.alliance_boss_team_create, new cs_uint8 { value = 1 });
            player.Request(cs_request_type.alliance_boss_team_convene);
        });
        SocialRoute.TapLink(game, "UnionMessages");
        Assert.Equal("UI_AllianceBossTeam", game.TopWindow);
        Assert.True(game.Model.allianceBossState.team!.Exist(other.Model.playerId));
    }

    [Fact]
    public void A_paid_broadcast_is_not_heard_by_those_who_have_blocked_its_sender()
    {
        // Bots are off because their barrages raise the same event and would end up in the list of
        // heard lines.
        using var game = Playtest.InTown(options: new() { HasBots = false });
        var other = game.Join("Mei");
        var social = game.Model.SocialState;
        List<string> heard = [];
        social.OnWorldMsgReceive += msg => heard.Add(msg.Content);
        social.ShieldRole(other.Model.playerId, () => { });
        // The block has to reach the server before Mei speaks, or her line could still be
        // delivered. The same holds for lifting it below.
        game.Settle();
        Say("unheard");
        social.UnShieldRole(other.Model.playerId, () => { });
        game.Settle();
        Say("heard");
        Assert.Equal(["Mei: heard"], heard);

        void Say(string text) => other.OnServer(player => player.Request(cs_request_type.send_world_msg, new cs_send_world_msg { content = text }));
    }

    [Fact]
    public void A_gold_mount_is_announced_at_once_and_a_draw_only_after_half_a_minute()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        var mount = GameMgr.inst.g_mount_k.Values.First(m => m.rarity == (byte)E_g_mount_rarity.golden);
        game.OnServer(player =>
        {
            // Taking away the pieces of all mounts first leaves just enough for the golden one, so
            // Compound has one mount to work on.
            foreach (var other in player.Server.Tables.g_mount_k.Values) player.PayItem(other.piece_item_id, player.CountOf(other.piece_item_id));
            player.ReceiveItem(mount.piece_item_id, mount.piece_item_cnt);
        });
        game.Open(E_g_function.mount);
        game.Robot.Tap("UI_mount/Ride");
        game.Robot.Find(game.Text("ui_nothave"));
        // The draw is announced before the mount is made, yet the mount's name must run first,
        // which shows that the draw is held back.
        game.OnServer(player => WorldMessages.AnnounceRareGain(player, cs_worldMsg_type.draw, "ui_worldMsg_draw", "drawn hero"));
        game.Tap("UI_mount/Compound");
        Assert.Contains(game.Text(mount.name), game.Read("Marquee/Running"));
        game.Robot.WaitUntil(() => !game.Sees("Marquee/Bar"), "end of the marquee");
        // The draw's delay is long, so the robot gets more time to find its text.
        game.Robot.Timeout = 30;
        Assert.Contains("drawn hero", game.Read("Marquee/Running"));
    }

    [Theory]
    [InlineData(19.95, "ui_worldMsg_doublePoints")]
    [InlineData(24, "ui_worldMsg_duelsOpen")]
    public void A_scheduled_notice_runs_once(double hour, string key)
    {
        using var game = Playtest.InTown(options: new() { HasBots = false, Timeout = 90 });
        // Hours are decimal: 19.95 is 19:57, so the clock lands on 19:56, and 24 gives 23:59. The
        // timeout of 90 covers the minute that is left before the notice.
        game.SkipTo(hour - 1 / 60.0, DayOfWeek.Saturday);
        Assert.False(game.Sees("Marquee/Bar"));
        Assert.Equal(game.Text(key), game.Read("Marquee/Running"));
        uint began = game.Model.curServerTS;
        game.Robot.WaitUntil(() => !game.Sees("Marquee/Bar"), "end of the marquee");
        // The upper bound keeps a notice that is repeated back to back from passing as a single
        // run.
        Assert.InRange(game.Model.curServerTS - began, 7u, 14u);
    }

    [Theory]
    [InlineData(19.95, E_g_function.jueZhan)]
    [InlineData(24, E_g_function.pvp)]
    public void A_notice_about_a_locked_feature_does_not_run(double hour, E_g_function feature)
    {
        using var game = Playtest.InTown(
            player => player.State.player_info.level = (byte)(player.Server.Tables.g_function_unlock_k[(byte)feature].unlock_player_level - 1),
            new() { HasBots = false });
        game.SkipTo(hour - 1 / 60.0, DayOfWeek.Saturday);
        // The clock stands a minute before the notice, so 63 seconds end three seconds after it is
        // due, when a bar that lasts at least seven would still be seen.
        game.Wait(63);
        Assert.False(game.Sees("Marquee/Bar"));
    }
}
