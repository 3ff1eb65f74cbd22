namespace Banners.Server;

/// <summary>Picks a player's next rival on a battlefield: an enemy who is there, the mirror of one who is elsewhere, or a garrison.</summary>
static class CampWarRivals
{
    const double PlayerChance = 0.35, PlayerChanceWhenProvoking = 0.7;

    /// <summary>A rival's power as a fraction of the player's. The wounded army of a series meets weaker ones at first.</summary>
    static double PowerRatio(int battleNumber) => battleNumber == 1 ? 0.65 : 0.3 + 0.04 * battleNumber;

    public static cs_jueZhan_rival_info Draw(Player player, CampWar war, int battleNumber)
    {
        var server = player.Server;
        var own = war.Fighters[player.Id];
        double wanted = player.State.player_info.power * PowerRatio(battleNumber) * (0.9 + 0.2 * server.Random.NextDouble());
        bool isPlayer = server.Random.NextDouble() < (own.IsProvoking ? PlayerChanceWhenProvoking : PlayerChance);
        bool isMirror = !isPlayer && server.Random.NextDouble() < TableUtil.GetGlobalVarFloat(E_g_global_var.jueZhan_match_mirror_probability);

        var enemy = war.Fighters.Where(f => f.Value.Camp != own.Camp && (isMirror || isPlayer && f.Value.Field == own.Field))
            .Select(f => server.Player(f.Key)).MinBy(p => Math.Abs(p.Peek.State.player_info.power - wanted));
        if (enemy is null) return Garrison(server, wanted);
        return new()
        {
            type = isPlayer ? cs_juezhan_rival_type.player : cs_juezhan_rival_type.mirror,
            player_info = Rivalry.Side(enemy, cs_ba_type.offensive),
            power = enemy.State.player_info.power,
        };
    }

    static cs_jueZhan_rival_info Garrison(GameServer server, double wanted)
    {
        var row = server.Tables.g_battle_k.Values.Where(b => b is { type: (byte)E_g_battle_type.juezhan, hero_legions_id: not 0 })
            .MinBy(b => Math.Abs(b.power - wanted))!;
        var side = BattleSetup.NpcSide(row.hero_legions_id, row.boss_name, row.faction_icon);
        side.icon = server.Tables.g_hero_k[(ushort)side.legions.MaxBy(l => l.power)!.template_id].icon;
        return new() { type = cs_juezhan_rival_type.npc, battle_id = row.id, player_info = side, power = row.power };
    }
}
