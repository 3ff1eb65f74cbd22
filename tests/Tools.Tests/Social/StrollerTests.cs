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
            game.OnServer(player => player.Send(cs_c_push_type.room_sync_pos, new cs_room_du_pos { pos_x = spot.X, pos_z = spot.Y }));
            int inTheWay = game.FromServer(player => player.Server.Bots.Strollers.Count(Strollers.IsInTheWay));

            game.Wait(inTheWay * LongestPause);

            Assert.NotEqual(spot, game.FromServer(_ => Rooms.PositionOf(bot)));
        }
    }
}
