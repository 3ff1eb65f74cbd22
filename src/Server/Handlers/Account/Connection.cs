namespace Banners.Server;

static class Connection
{
    [HandlesPush(cs_c_push_type.ping)]
    static void Ping(Player player) => player.Push(cs_s_push_type.pong);
}
