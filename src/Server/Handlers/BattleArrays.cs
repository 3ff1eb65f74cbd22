/*
 * Replaces the player's line-up of the given type once its size and heroes pass the checks.
 */
namespace Banners.Server;

static class BattleArrays
{
    const int Places = 15;

    [Answers(cs_request_type.change_battleArray)]
    static void Change(Player player, cs_ba lineUp)
    {
        // Zero marks an empty place: 3 heroes and 12 zeros make a valid line-up, and the zeros
        // don't count as duplicates.
        var heroes = lineUp.heros.FindAll(guid => guid != 0);
        Refusal.If(lineUp.heros.Count != Places || heroes.Count == 0 || heroes.Distinct().Count() != heroes.Count);
        Refusal.Unless(heroes.TrueForAll(guid => player.State.heros.Exists(h => h.guid == guid)), cs_error.not_have_hero);
        if (player.Server.Tables.g_player_level_k.TryGetValue(player.State.player_info.level, out var level)) Refusal.If(heroes.Count > level.hero_cnt);
        player.State.bas.RemoveAll(b => b.type == lineUp.type);
        player.State.bas.Add(lineUp);
    }
}
