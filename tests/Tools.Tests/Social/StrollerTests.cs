/*
 * Watches where the server's strolling bots stand in the town. One test puts the player on each
 * bot's spot and expects it to move on, the other samples positions over time and compares them
 * with the NPCs.
 */
using Banners.Server;

namespace Banners.Tools;

public sealed class StrollerTests
{
    [Fact]
    public void Every_bot_in_town_walks_on_when_a_player_stops_where_it_stands()
    {
        const double LongestPause = 4.5;
        using var game = Playtest.InTown();

        foreach (var bot in game.FromServer(player => player.Server.Bots.Strollers.ToList()))
        {
            var spot = game.FromServer(_ => Rooms.PositionOf(bot))!.Value;
            // Positions are flat on the server, so their Y becomes the room's Z.
            game.OnServer(player => player.Send(cs_c_push_type.room_sync_pos, new cs_room_du_pos { pos_x = spot.X, pos_z = spot.Y }));
            int inTheWay = game.FromServer(player => player.Server.Bots.Strollers.Count(Strollers.IsInTheWay));

            // The time allowed grows with the bots in the way: three of them get 13.5 seconds.
            game.Wait(inTheWay * LongestPause);

            Assert.NotEqual(spot, game.FromServer(_ => Rooms.PositionOf(bot)));
        }
    }

    [Fact]
    public void No_bot_stands_between_the_camera_and_an_NPC()
    {
        using var game = Playtest.InTown();
        for (int i = 0; i < 10; i++)
        {
            game.Wait(5);
            foreach (var bot in game.FromServer(player => player.Server.Bots.Strollers.Select(bot => Rooms.PositionOf(bot)!.Value).ToList()))
                Assert.DoesNotContain(Room.inst!.npcs.Values.Select(npc => npc.Object.Position),
                    npc => Math.Abs(npc.X - bot.X) < 0.8f && npc.Z - bot.Y is > 0 and < 3);
        }
    }
}
