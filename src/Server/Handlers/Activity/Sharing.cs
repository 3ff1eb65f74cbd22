namespace Banners.Server;

static class Sharing
{
    /// <summary>The client reports a share, which the server cannot verify, for the daily task.</summary>
    [HandlesRequest(cs_request_type.get_youxifenxiang)]
    static void Report(Player player) => player.Track(TrackedAction.Share);
}
