namespace Banners.Server;

/// <summary>
/// Beginning battles of the story. That uses up energy and one of the day's attempts, and the line-up is kept for the next.
/// </summary>
static class StoryBattles
{
    [Answers(cs_request_type.story_battle_start)]
    static cs_battle_field_info Start(Player player, cs_story_battle_start order)
    {
        var (model, lineUp) = (player.Model(), order.battleArray);
        var battle = model.storyBattleStates.GetValueOrDefault(GameMgr.combineIndex(order.index.stage_id, order.index.index));
        Refusal.Unless(lineUp.type is cs_ba_type.offensive && lineUp.heros.Count == BattleSetup.Boxes);
        Refusal.Unless(battle?.canBattle(lineUp, order.npc_hero_pos) is StoryBattleState.E_CanBattle.none);

        var setup = BattleSetup.Make(battle.battleInfo, E_g_battle_type.story_battle, player.Server.Random);
        setup.off_player = BattleSetup.PlayerSide(model, lineUp);
        if (battle.isShowNpcHero)
        {
            Refusal.Unless(order.npc_hero_pos < BattleSetup.Boxes && lineUp.heros[order.npc_hero_pos] == 0);
            setup.off_player.legions.Add(LegionBuilder.Make(battle.npcHeroState, order.npc_hero_pos));
        }
        player.State.bas.RemoveAll(b => b.type == lineUp.type);
        player.State.bas.Add(lineUp);
        player.PayEnergy(E_g_energy_type.pve, battle.battle.need_energy);
        CountAttempt(player, order.index);
        return BattleUnderWay.Begin(player, setup, order.index.stage_id, order.index.index);
    }

    static void CountAttempt(Player player, cs_story_battle_index index)
    {
        if (player.State.story_battls.Find(b => b.battle_index.stage_id == index.stage_id && b.battle_index.index == index.index) is not { } battle) return;
        if (player.IsOver(battle.timer)) (battle.daily_times, battle.timer) = (0, player.RestOfDay());
        if (battle.daily_times < byte.MaxValue) battle.daily_times++;
    }
}
