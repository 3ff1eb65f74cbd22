using System.Numerics;

namespace Banners.Server;

/// <summary>Town rooms and the players in them.</summary>
static class Rooms
{
    /// <summary>Every player's town character, by city and player.</summary>
    sealed class RoomList : Dictionary<(byte City, uint Id), cs_room_du_info>;

    static RoomList RoomsOf(Player player) => player.Server.Memory<RoomList>();

    [HandlesRequest(cs_request_type.login_room)]
    static void Enter(Player player)
    {
        Refusal.Unless(player.HasName);
        player.Server.Memory<Strollers>().Enter(player.Server);
        Enter(player, null);
    }

    /// <summary>Without a position he spawns at the gate.</summary>
    public static void Enter(Player player, cs_room_du_pos? place)
    {
        Leave(player);
        var figure = Roles.TownRecord(player);
        if (place is { }) (figure.pos_x, figure.pos_z) = (place.pos_x, place.pos_z);
        BroadcastToOthers(player, cs_s_push_type.room_login, figure);
        RoomsOf(player)[(player.State.city_id, player.Id)] = figure;
    }

    [HandlesRequest(cs_request_type.logout_room)]
    static void LeaveTown(Player player)
    {
        Leave(player);
        BossTeams.SetNotReady(player);
    }

    [On(PlayerEvent.Logout)]
    static void Leave(Player player)
    {
        if (RoomsOf(player).Remove((player.State.city_id, player.Id)))
            BroadcastToOthers(player, cs_s_push_type.room_logout, new cs_uint32 { value = player.Id });
    }

    /// <summary>Includes the requesting player, whose client needs its own character to open the town.</summary>
    [HandlesRequest(cs_request_type.room_players)]
    static cs_room_players Players(Player player)
    {
        if (!RoomsOf(player).ContainsKey((player.State.city_id, player.Id))) Enter(player);
        return new() { players = [.. RoomsOf(player).Where(f => f.Key.City == player.State.city_id).Select(f => f.Value)] };
    }

    [HandlesPush(cs_c_push_type.room_sync_pos)]
    static void Walk(Player player, cs_room_du_pos to)
    {
        if (!RoomsOf(player).TryGetValue((player.State.city_id, player.Id), out var figure)) return;
        Refusal.Unless(float.IsFinite(to.pos_x) && float.IsFinite(to.pos_z));
        (figure.pos_x, figure.pos_z) = (to.pos_x, to.pos_z);
        BroadcastToOthers(player, cs_s_push_type.room_sync_pos, new cs_room_du_pos { du_id = player.Id, pos_x = to.pos_x, pos_z = to.pos_z });
    }

    /// <summary>Pushes changes of the player's appearance to everyone in the room; called after every state change.</summary>
    public static void Refresh(Player player)
    {
        if (!RoomsOf(player).TryGetValue((player.State.city_id, player.Id), out var before)) return;
        var figure = Roles.TownRecord(player);
        (figure.pos_x, figure.pos_z) = (before.pos_x, before.pos_z);
        if (StateChanges.Same(figure, before)) return;
        RoomsOf(player)[(player.State.city_id, player.Id)] = figure;
        player.Push(cs_s_push_type.room_sync_display, figure);
        BroadcastToOthers(player, cs_s_push_type.room_sync_display, figure);
    }

    /// <summary>Whether another player walks about in the same town.</summary>
    public static bool IsInSameTown(Player player, uint other) => RoomsOf(player).ContainsKey((player.State.city_id, other));

    /// <summary>Where the player stands or is walking to; null outside the town.</summary>
    public static Vector2? PositionOf(Player player) =>
        RoomsOf(player).TryGetValue((player.Peek.State.city_id, player.Id), out var figure) ? new(figure.pos_x, figure.pos_z) : null;

    static void BroadcastToOthers(Player player, cs_s_push_type push, IRecord record) =>
        Broadcast(player.Server, player.State.city_id, push, record, player.Id);

    /// <summary>Pushes to all players in a town except one.</summary>
    public static void Broadcast(GameServer server, byte city, cs_s_push_type push, IRecord record, uint except = 0)
    {
        foreach (var (place, id) in server.Memory<RoomList>().Keys)
            if (place == city && id != except) server.Player(id).Push(push, record);
    }
}
