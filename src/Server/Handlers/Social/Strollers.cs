using System.Numerics;

namespace Banners.Server;

/// <summary>Lets some bots walk about in the town while a human player is there to see it.</summary>
sealed class Strollers
{
    /// <summary>Characters closer than this overlap on the screen.</summary>
    const float PersonalSpace = 1.2f;

    bool haveEntered_;

    /// <summary>They enter the town when the first human player does.</summary>
    public void Enter(GameServer server)
    {
        if (haveEntered_ || server.Bots.All.Count == 0) return;
        haveEntered_ = true;
        foreach (var bot in server.Bots.Strollers) Rooms.Enter(bot, RandomDestination(bot));
        server.Client.Coroutines.Start(Stroll(server));
    }

    static IEnumerator<Wait> Stroll(GameServer server)
    {
        var bots = server.Bots.Strollers.ToList();
        while (true)
        {
            yield return Wait.Real(1 + server.Random.NextDouble() * 3);
            var next = bots[server.Random.Next(bots.Count)];
            if (server.Online.Any()) server.Do(() => Move(bots.Find(IsInTheWay) ?? next));
        }
    }

    static void Move(Player bot) => bot.Send(cs_c_push_type.room_sync_pos, RandomDestination(bot));

    /// <summary>Bots stop where a player stops to talk to an NPC, so they have to make room for him.</summary>
    public static bool IsInTheWay(Player bot) => Rooms.PositionOf(bot) is { } own && IsTaken(bot.Server, own);

    static bool IsTaken(GameServer server, Vector2 place) =>
        server.Online.Any(person => Rooms.PositionOf(person) is { } other && Vector2.Distance(place, other) < PersonalSpace);

    /// <summary>
    /// A position a step or two beside an NPC, towards the gate, which is always walkable. In front of him a bot would hide him: the camera always looks north.
    /// </summary>
    static cs_room_du_pos RandomDestination(Player bot)
    {
        var tables = bot.Server.Tables;
        var random = bot.Server.Random;
        var city = tables.g_city_k[bot.Peek.State.city_id];
        var gate = new Vector2(city.spawn_pos_x, city.spawn_pos_z);
        var places = tables.g_city_npc_k.Values.Where(n => n.city_id == city.id).Select(n => Beside(tables.g_npc_k[n.npc_id])).ToList();
        // Who makes room for a player must not choose the same spot again.
        var free = places.FindAll(place => !IsTaken(bot.Server, place));
        if (free.Count > 0) places = free;
        var chosen = places[random.Next(places.Count)];
        return new() { pos_x = chosen.X, pos_z = chosen.Y };

        Vector2 Beside(g_npc host) => new(host.pos_x + (gate.X < host.pos_x ? -1 : 1) * (1.2f + random.NextSingle() * 1.5f), host.pos_z);
    }
}
