namespace Banners.Server;

static class Sharing
{
    /// <summary>The client reports a share, which the server cannot verify, for the daily routine.</summary>
    [Answers(cs_request_type.get_youxifenxiang)]
    static void Report(Player player) => player.Did(Deed.Share);
}
