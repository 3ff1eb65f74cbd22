namespace Banners.Server;

/// <summary>Custom portraits: the client requests permission, uploads to the file server and confirms.</summary>
static class PlayerIcons
{
    /// <summary>Players who have requested an upload and not confirmed it yet. An upload names its player without proof, so only theirs are accepted.</summary>
    sealed class PendingUploads : HashSet<uint>;

    public static bool MayUpload(GameServer server, uint player) => server.Memory<PendingUploads>().Contains(player);

    [HandlesRequest(cs_request_type.player_icon_request)]
    static void BeginUpload(Player player) => player.Server.Memory<PendingUploads>().Add(player.Id);

    [On(PlayerEvent.Logout)]
    static void EndUpload(Player player) => player.Server.Memory<PendingUploads>().Remove(player.Id);

    /// <summary>Nobody reviews portraits here, so one counts as approved from the next login on.</summary>
    [On(PlayerEvent.Login)]
    static void Approve(Player player) => player.State.icon_index_check = 0;

    /// <summary>The number alternates between 1 and 2, so that portraits on the screen notice the change; 0 means none.</summary>
    [HandlesRequest(cs_request_type.player_icon_finished)]
    static cs_uint8 Finish(Player player)
    {
        EndUpload(player);
        var info = player.State.player_info;
        info.icon_index = player.State.icon_index_check = info.icon_index == 1 ? (byte)2 : (byte)1;
        return new() { value = info.icon_index };
    }
}
