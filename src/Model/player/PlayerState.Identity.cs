/*
 * Holds who the player is and the latest status, creates the role, and fetches data about other
 * players. Results arrive through callbacks, which run without a request when a local check fails.
 */
namespace Banners;

/// <summary>The player's identity and status, and the other players in the town.</summary>
public sealed partial class PlayerState
{
    public Action StatusUpdateEvent = delegate { };
    public Action eventSevenDayPlayerLevelUpdate = delegate { };

    public uint playerId { get; }
    public uint createRoleTS { get; }
    public byte cityId { get; }
    public MineInfo playerInfo { get; }
    public cs_player_status PlayerStatus { get; set; }

    /// <summary>The players of the town as last asked for.</summary>
    [Transient("fetched on demand")]
    public cs_room_players? room_players { get; private set; }

    public void updateStatus(cs_player_status s)
    {
        // Stored before the event, so handlers that read PlayerStatus get the new one.
        PlayerStatus = s;
        StatusUpdateEvent();
    }

    public void createRole(string name, byte roleInfoId, Action<cs_error> cb)
    {
        // Checked locally, so a bad name gets its error at once. A name exactly as long as the
        // limit passes.
        bool isValid = !string.IsNullOrEmpty(name) && !name.Contains(' ') && name.Length <= TableUtil.GetGlobalVarInt(E_g_global_var.playername_char_limit);
        if (isValid) mgr_.netRequest(cs_request_type.create_role, new cs_create_role { name = name, role_id = roleInfoId }, cb);
        else cb(cs_error.player_name_invalid);
    }

    /// <summary>
    /// Players can't ask for their own record.
    /// </summary>
    public bool canGetPlayerShow(uint playerId) => playerId != this.playerId;

    public void getPlayerShow(uint playerId, Action<bool, cs_player_show?> cb)
    {
        if (canGetPlayerShow(playerId))
            mgr_.netRequest<cs_player_show>(cs_request_type.player_show, new cs_uint32 { value = playerId }, (error, show) => cb(error is cs_error.ok, show));
        else cb(false, null);
    }

    /// <summary>
    /// The callback runs whether or not the server reports an error.
    /// </summary>
    public void loginRoom(Action cb) => mgr_.netRequest(cs_request_type.login_room, null, (cs_error _) => cb());

    /// <summary>Calls back with null if the server refuses.</summary>
    public void getRoomPlayers(Action<cs_room_players?> cb) =>
        mgr_.netRequest<cs_room_players>(cs_request_type.room_players, null, players =>
        {
            // A refusal keeps the previous list here, although the callback gets null.
            room_players = players ?? room_players;
            cb(players);
        });
}
