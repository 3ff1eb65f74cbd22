using static Banners.cs_s_push_type;

namespace Banners.Server;

static partial class StateChanges
{
    /// <summary>The client redraws on the level's number and on a rival, so those come last. The rival of level 1 means a new run.</summary>
    static Row[] ExpeditionRows() =>
    [
        Single(expedition_reset_timer_update, s => s.expedition.reset_timer),
        Single(expedition_update_passed_easy, s => new cs_uint8 { value = s.expedition.is_passed_easy }),
        ExpeditionBoxes,
        Keyed(expedition_hero_update, s => s.expedition.heros, h => h.hero_guid),
        Single(expedition_rival_battle_info_update, s => s.expedition.rival_battle_player_info),
        Single(expedition_battle_type_update, s => s.expedition.battle_index),
        ExpeditionRivals,
    ];

    static void ExpeditionBoxes(cs_player_state before, cs_player_state now, Player player)
    {
        var was = before.expedition;
        var run = now.expedition;
        if (run.is_get_final > was.is_get_final) player.Push(expedition_update_get_rwd, new cs_expedition_get_info { is_final = 1 });
        if (run.get_index == was.get_index) return;
        if (run.get_index == 0) player.Push(expedition_update_get_rwd, new cs_expedition_get_info());
        else player.Push(expedition_update_get_index, new cs_uint8 { value = run.get_index });
    }

    /// <summary>A new run may begin with the very rival of the last one; its reset timer tells them apart.</summary>
    static void ExpeditionRivals(cs_player_state before, cs_player_state now, Player player)
    {
        var known = Same(before.expedition.reset_timer, now.expedition.reset_timer) ? before.expedition.rival_l : [];
        foreach (var rival in now.expedition.rival_l)
            if (!known.Exists(met => Same(met.battle_index, rival.battle_index))) player.Push(expedition_rival_update, rival);
    }
}
