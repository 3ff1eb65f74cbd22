/*
 * Makes players who are earlier or later in the game than the sample player. Young creates an
 * account and really plays the story, so its state is what play leads to. Complete instead writes
 * the highest values of the tables into an existing player, who needs an offensive line-up.
 */
using Banners.Server;

namespace Banners.Tools;

/// <summary>Players who are at another point of the game than the sample player. Call these inside a transaction of the server.</summary>
static class PlayerStages
{
    /// <summary>A new account that has played the story up to a level.</summary>
    public static Player Young(GameServer server, string account, string name, byte level)
    {
        var player = NewPlayer.Make(server, new() { userid = account, server_id = 1 });
        player.State.player_info.name = name;
        server.Accounts.ByName[name] = player.Id;
        var story = new StoryPlayer(player, new(level), draws: true);
        while (story.Model.playerInfo.level < level)
        {
            // Refilled on each round, so that the battles don't run out of energy before the level
            // is reached.
            player.ReceiveEnergy(E_g_energy_type.pve, 100);
            var model = story.Model;
            // With no guide step, or one that needs a higher level, he gains experience by
            // sweeping the last ordinary battle won with three stars. Otherwise the step comes
            // first, since it carries the story on.
            if (model.curGuideState is not { isEnoughPlayerLevel: true } step)
                story.Sweep(model.storyBattleStates.Values.Last(b => b is { isElite: false, star: 3 }));
            else if (step.type is not E_g_guide_type.battle) story.Finish(step);
            else
            {
                story.Prepare();
                story.Play(model.storyBattleStates[GameMgr.combineIndex((uint)step.guide.value0, (uint)step.guide.value1)]);
            }
        }
        return player;
    }

    /// <summary>Brings the sample player, his heroes and all that they wear to the last level and stage.</summary>
    public static void Complete(Player player)
    {
        var state = player.State;
        var tables = player.Server.Tables;
        byte level = state.player_info.level = tables.g_player_level_k.Keys.Max();
        state.player_exp = 0;
        foreach (var hero in state.heros.Where(h => tables.g_hero_k[h.id].type == (byte)E_g_hero_type.normal))
        {
            // Heroes have a level table of their own: if it ended at 50 and the player's at 60,
            // they would get 50.
            hero.level = Math.Min(level, tables.g_hero_level_k.Keys.Max());
            hero.exp = 0;
            // A hero without rows in the stage table gets stage 0, where Max alone would throw.
            hero.stage = tables.g_hero_stage_k.Values.Where(row => row.hero_id == hero.id).Select(row => row.stage).DefaultIfEmpty().Max();
        }
        // Empty boxes of the line-up hold 0 and are skipped.
        foreach (ulong guid in state.bas.Find(b => b.type is cs_ba_type.offensive)!.heros.Where(guid => guid != 0))
            if (player.Hero(guid).canGhostWear() is HeroState.E_CanGhostWear.OK)
                player.Request(cs_request_type.hero_equip_ghost_wear, new cs_ulong { ul = guid });
        foreach (var piece in state.hero_equip_l)
        {
            piece.level = level;
            piece.inlay_level = tables.g_hero_equip_inlay_k.Values.Where(row => row.equip_id == piece.id).Select(row => row.level).DefaultIfEmpty().Max();
        }
        foreach (var treasure in state.hero_magic_weapon_l)
        {
            treasure.level = level;
            var stages = tables.g_hero_magic_weapon_upgrade_k.Values.Where(row => row.weapon_id == treasure.id);
            treasure.stage = stages.Select(row => row.stage).DefaultIfEmpty().Max();
        }
    }
}
