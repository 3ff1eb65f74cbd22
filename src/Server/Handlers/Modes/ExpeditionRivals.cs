namespace Banners.Server;

/// <summary>Finds the rival of an expedition's current level: the player whose power is nearest to what that level asks for.</summary>
static class ExpeditionRivals
{
    /// <summary>The rivals' power as a fraction of the player's, on the first level and on the last. Wounds add up, so most are weaker than he is.</summary>
    static readonly (double First, double Last) easy_ = (0.15, 0.45), hard_ = (0.3, 0.7);

    /// <summary>A rival may be this much stronger than asked for; otherwise a garrison holds the level.</summary>
    const double Tolerance = 1.25;

    public static void AssignRival(Player player)
    {
        var run = player.State.expedition;
        var server = player.Server;
        var at = run.battle_index;
        int levels = server.Tables.g_expedition_battle_k.Values.Count(level => level.type == at.type);
        var (first, last) = at.type == (byte)E_g_expedition_battle_type.easy ? easy_ : hard_;
        double wanted = player.State.player_info.power * double.Lerp(first, last, (at.index - 1.0) / Math.Max(levels - 1, 1));
        var rival = server.Players
            .Where(p => p != player && !run.rival_l.Exists(met => met.player_info.id == p.Id))
            .Where(p => p.Peek.State.player_info.power <= wanted * Tolerance && LineUp(p) is not null)
            .MinBy(p => Math.Abs(p.Peek.State.player_info.power - wanted));

        run.rival_battle_player_info = rival is null ? Garrison(server.Tables, wanted) : BattleSetup.PlayerSide(rival.Model(), LineUp(rival)!);
        uint power = (uint)run.rival_battle_player_info.legions.Sum(legion => legion.power);
        var info = rival is null ? GarrisonInfo(server.Tables, power) : StateChanges.Copy(rival.Peek.State.player_info);
        info.power = power;
        run.rival_l.Add(new() { battle_index = StateChanges.Copy(at), player_info = info });
    }

    static cs_ba? LineUp(Player player) => player.Peek.State.bas.Find(b => b.type is cs_ba_type.offensive && b.heros.Exists(guid => guid != 0));

    /// <summary>It appears at the level at which players have such a power.</summary>
    static cs_player_id GarrisonInfo(ServerTables tables, uint power) =>
        new() { role_id = tables.g_role_info_k.Keys.First(), level = tables.g_robot_level_k.Values.MinBy(row => Math.Abs((long)row.power - power))!.level };

    /// <summary>The guardians of a tower floor. The client makes up a name for them.</summary>
    static cs_battle_player_info Garrison(ServerTables tables, double power)
    {
        var floor = tables.g_climb_k.Values.Select(f => tables.g_battle_k[f.battle_id]).MinBy(battle => Math.Abs(battle.power - power))!;
        return BattleSetup.NpcSide(floor.hero_legions_id, "", "");
    }
}
