namespace Banners.Server;

static class Sharing
{
    /// <summary>The client calls a share a success once the server has heard of it.</summary>
    [Answers(cs_request_type.get_youxifenxiang)]
    static void Hear(Player player) => player.Did(Deed.Share);
}
