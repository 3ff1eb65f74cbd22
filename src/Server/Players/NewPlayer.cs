/*
 * Builds a new player in two layers. The overload with login info takes the next id and registers
 * the account, then calls the other, which fills in the basic state and raises the Created event.
 * The handlers below answer that event with money, heroes, a line-up and full energy, so a player
 * made without login info gets them too.
 */
namespace Banners.Server;

/// <summary>A new account's starting state: some money and two heroes. The first tutorial places one; the other is already in the line-up.</summary>
static class NewPlayer
{
    public const ushort Vanguard = 13052, Companion = 12005;
    const int Middle = 7;

    public static Player Make(GameServer server, cs_login_info info)
    {
        var accounts = server.Accounts;
        // Incremented before use, so with LastId still at FirstId, 10000, the first player gets
        // 10001.
        uint id = ++accounts.LastId;
        accounts.ByUser[info.userid] = id;
        var player = Make(server, id, info.server_id);
        player.Data.UserId = info.userid;
        return player;
    }

    public static Player Make(GameServer server, uint id, ushort serverId)
    {
        var player = server.AddPlayer(id);
        var state = player.State;
        state.player_id = id;
        state.create_role_ts = server.Now;
        state.player_info.id = id;
        state.player_info.server_id = serverId;
        state.player_info.role_id = 1;
        state.player_info.level = 1;
        state.guide.current_index = new() { guide_stage = 1, index = 1 };
        // Handlers can rely on the id, server and level set above, but not on UserId, which the
        // other overload sets only after this returns.
        PlayerEvents.Run(PlayerEvent.Created, player);
        return player;
    }

    [On(PlayerEvent.Created)]
    static void StartingInventory(Player player)
    {
        player.State.city_id = (byte)player.Setting(E_g_global_var.player_init_city_id, 1);
        player.Receive(E_g_res_type.money, 20000);
        player.Receive(E_g_res_type.diamond, 500);

        player.ReceiveHero((ushort)player.Setting(E_g_global_var.init_hero_id, Vanguard));
        var places = new ulong[BattleSetup.Boxes];
        // The line-up refers to a hero by the guid of the player's own copy, not by the hero's id.
        // The other boxes stay 0.
        places[Middle] = player.ReceiveHero(Companion).guid;
        player.State.bas.Add(new() { type = cs_ba_type.offensive, heros = [.. places] });
    }

    [On(PlayerEvent.Created)]
    static void Energy(Player player)
    {
        player.State.pve_energy = full(E_g_energy_type.pve);
        player.State.pvp_energy = full(E_g_energy_type.pvp);
        player.State.juezhan_energy = full(E_g_energy_type.jueZhan);

        cs_time_value full(E_g_energy_type type)
        {
            // Without a table row for this type, the maximum is 100 and the speed 1/300.
            var row = player.Server.Tables.g_energy_type_k.GetValueOrDefault((byte)type) ?? new() { max_num = 100, speed = 1 / 300f };
            return new() { audit_ts = player.Server.Now, audit_val = row.max_num, max_val = row.max_num, inc_speed = row.speed };
        }
    }
}
