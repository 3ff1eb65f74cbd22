namespace Banners.Server;

/// <summary>A player's own picture: he asks, puts it on the file server, and reports it.</summary>
static class PlayerIcons
{
    [Answers(cs_request_type.player_icon_request)]
    static void Ask(Player player) { }

    /// <summary>A new number makes every client fetch the new picture; 0 means none.</summary>
    [Answers(cs_request_type.player_icon_finished)]
    static cs_uint8 Finish(Player player)
    {
        var info = player.State.player_info;
        info.icon_index = player.State.icon_index_check = info.icon_index == byte.MaxValue ? (byte)1 : (byte)(info.icon_index + 1);
        return new() { value = info.icon_index };
    }
}
