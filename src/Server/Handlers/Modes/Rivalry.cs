namespace Banners.Server;

/// <summary>What the modes between two players have in common.</summary>
static class Rivalry
{
    /// <summary>His saved line-up of this type; falls back to the offensive one if the defence is not set or its heroes are gone.</summary>
    public static cs_ba LineUp(cs_player_state state, cs_ba_type type) =>
        Saved(state, type) ?? Saved(state, cs_ba_type.offensive) ?? new() { heros = [.. new ulong[BattleSetup.Boxes]] };

    static cs_ba? Saved(cs_player_state state, cs_ba_type type) => state.bas.Find(ba => ba.type == type && state.heros.Exists(h => ba.heros.Contains(h.guid)));

    public static cs_battle_player_info Side(Player player, cs_ba_type type) => BattleSetup.PlayerSide(player.Model(), LineUp(player.State, type));

    /// <summary>A copy, to be kept in a report or another document.</summary>
    public static cs_player_id CopyPlayerInfo(Player player) => StateChanges.Copy(player.Peek.State.player_info);

    public static g_battle Field(GameServer server, E_g_global_var setting) =>
        server.Tables.g_battle_k[(ushort)server.Tables.g_global_var_k[(ushort)setting].val_int];

    /// <summary>A battle in which nobody gives orders. The type must be one whose replays cast the skills of both sides: rob, rich or juezhan.</summary>
    public static cs_battle_field_info AutoBattleSetup(GameServer server, E_g_global_var field,
        E_g_battle_type type, cs_battle_player_info off, cs_battle_player_info def)
    {
        var setup = BattleSetup.Make(Field(server, field), type, server.Random);
        setup.off_player = off;
        setup.def_player = def;
        return setup;
    }

    public static bool IsWon(cs_battle_result? result) => result?.type is cs_battle_result_type.off_win;

    /// <summary>The tooltip data for a rival's hero on the formation screen.</summary>
    public static cs_ba_tips_hero Tips(HeroState hero)
    {
        var passive = hero.UnlockedSkills.Select(s => s.skill_id).ToList();
        return new()
        {
            hero_id = hero.hero_id,
            power = hero.power,
            activelySkill_id = hero.activelySkillId,
            passivelySkill0_id = passive.ElementAtOrDefault(0),
            passivelySkill1_id = passive.ElementAtOrDefault(1),
            passivelySkill2_id = passive.ElementAtOrDefault(2),
        };
    }

    /// <summary>Appends a report and drops the oldest ones beyond the limit.</summary>
    public static void AddReport<T>(List<T> reports, T report, int limit)
    {
        reports.Add(report);
        if (reports.Count > limit) reports.RemoveRange(0, reports.Count - limit);
    }

    public static cs_rewards Rewards(Player player, E_g_global_var setting) => RwdUtil.RwdId2CSRwds((uint)player.Setting(setting));
}
