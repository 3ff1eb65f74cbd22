using System.Numerics;

namespace Banners.Server;

/// <summary>Figures of the server's own who stroll about, so that a town is alive before others come.</summary>
sealed class Townspeople
{
    const int Count = 6;

    readonly GameServer server_;
    readonly byte city_;
    readonly List<cs_room_du_info> figures_ = [];

    /// <summary>Their numbers are below those of all players.</summary>
    public Townspeople(GameServer server, byte city)
    {
        (server_, city_) = (server, city);
        var roles = server.Tables.g_role_info_k.Values.ToList();
        for (uint i = 1; i <= Count && roles.Count > 0; i++)
        {
            var role = roles[server.Random.Next(roles.Count)];
            var (x, z) = SomePlace();
            figures_.Add(new()
            {
                du_id = city * 100u + i,
                role_id = role.id,
                name = SomeName(role.gender),
                level = (byte)server.Random.Next(5, 40),
                model = role.model,
                sections = [role.create_head_section, role.create_body_section],
                pos_x = x,
                pos_z = z,
            });
        }
        if (figures_.Count > 0) server.Client.Routines.Start(Stroll());
    }

    public IReadOnlyList<cs_room_du_info> Figures => figures_;

    /// <summary>What there is to tell of one of them; null for anybody else.</summary>
    public cs_player_show? Find(uint id) => figures_.Find(f => f.du_id == id) is { } figure
        ? new()
        {
            du_info = figure, player_id = new() { id = id, name = figure.name, role_id = figure.role_id, level = figure.level, power = figure.level * 850u },
        }
        : null;

    IEnumerator<Wait> Stroll()
    {
        while (true)
        {
            yield return Wait.Real(1 + server_.Random.NextDouble() * 3);
            var figure = figures_[server_.Random.Next(figures_.Count)];
            (figure.pos_x, figure.pos_z) = SomePlace();
            server_.Do(() => Rooms.Tell(server_, city_, cs_s_push_type.room_sync_pos,
                new cs_room_du_pos { du_id = figure.du_id, pos_x = figure.pos_x, pos_z = figure.pos_z }));
        }
    }

    /// <summary>A step or two from somebody who lives there, on the way to the gate: there one can always stand.</summary>
    (float, float) SomePlace()
    {
        var city = server_.Tables.g_city_k.GetValueOrDefault(city_) ?? new();
        var gate = new Vector2(city.spawn_pos_x, city.spawn_pos_z);
        var hosts = server_.Tables.g_city_npc_k.Values.Where(n => n.city_id == city_)
            .Select(n => server_.Tables.g_npc_k.GetValueOrDefault(n.npc_id)).OfType<g_npc>().ToList();
        float steps = 1.2f + server_.Random.NextSingle() * 1.5f;
        if (hosts.Count == 0) return (gate.X + steps, gate.Y);
        var host = hosts[server_.Random.Next(hosts.Count)];
        var place = new Vector2(host.pos_x, host.pos_z);
        place += Vector2.Normalize(gate - place) * steps;
        return (place.X, place.Y);
    }

    string SomeName(byte gender)
    {
        return Part(n => n.type == 1) + Part(n => n.type == 2 && n.gender != 0 == (gender != 0));

        string Part(Func<g_player_name, bool> fits) =>
            server_.Tables.g_player_name_k.Values.Where(fits).ToList() is { Count: > 0 } parts
                ? StringUtil.ToLocal(parts[server_.Random.Next(parts.Count)].name)
                : "";
    }
}
