namespace Banners.Tools;

static class BattleShots
{
    [Shot("battle-opening", IsInspected = false)]
    static void Opening(Playtest game) => Fight(game, StagedBattle.Setup(game), 0.9);

    [Shot("battle-march", IsInspected = false)]
    static void March(Playtest game)
    {
        var battle = StagedBattle.Start(game);
        game.Wait(3.3);
        var own = battle.offensive.legions;
        var enemies = battle.defensive.legions;
        battle.display.hud.createLine(enemies[0].pos2D, own[0]);
        battle.display.hud.createTurnLine(enemies[^1].pos2D, own[1]);
        battle.display.hud.createLine(own[2].pos2D, enemies[1]);
        game.Wait(1);
    }

    [Shot("battle-fight", IsInspected = false)]
    static void Melee(Playtest game) => Fight(game, StagedBattle.Setup(game), 12);

    /// <summary>A hero of either side speaks, in the middle of a melee.</summary>
    [Shot("battle-speech", IsInspected = false)]
    static void Speech(Playtest game)
    {
        var battle = StagedBattle.Start(game);
        game.Wait(12);
        var speaker = battle.offensive.legions[0];
        speaker.hudLayer!.talk(TalkMoment.Kill);
        battle.defensive.legions[0].hudLayer!.talk(TalkMoment.Killed);
        game.Wait(0.3);
    }

    /// <summary>A skill's area and description, before it is cast.</summary>
    [Shot("battle-preview", IsInspected = false)]
    static void Preview(Playtest game)
    {
        var skill = ReadySkill(game, StagedBattle.Start(game), cell => cell.bl.activeSkill!.targetType is 7 or 15 or 29);
        skill.select();
        game.Wait(0.6);
        skill.DescShowTips();
    }

    /// <summary>A skill's announcement and cutscene.</summary>
    [Shot("battle-skill", IsInspected = false)]
    static void Casting(Playtest game)
    {
        var skill = ReadySkill(game, StagedBattle.Start(game), _ => true);
        skill.bl.player.uiTryCastLegionActiveSkill(skill.bl);
        game.Wait(0.7);
    }

    static BattleInputPanel_LegionsSkill_Cell ReadySkill(Playtest game, BattleField battle, Func<BattleInputPanel_LegionsSkill_Cell, bool> isWanted)
    {
        game.Wait(8);
        var cell = battle.panel_bottom!.legionSkill.cells.First(cell => cell != null && isWanted(cell));
        cell.bl.addFury(BattleLegion.maxFury);
        game.Robot.WaitUntil(() => cell.isCanCast, "a skill that can be cast");
        return cell;
    }

    /// <summary>A battle for a score, with its chests along the bar.</summary>
    [Shot("battle-trial", IsInspected = false)]
    static void Trial(Playtest game)
    {
        var trial = GameMgr.inst.g_battle_k.Values.First(row => (E_g_battle_type)row.type is E_g_battle_type.trial_money);
        Fight(game, StagedBattle.Setup(game, trial.id), 14);
    }

    [Shot("battle-last-seconds", IsInspected = false)]
    static void LastSeconds(Playtest game)
    {
        var setup = StagedBattle.Setup(game);
        setup.duration = 12;
        Fight(game, setup, 9);
    }

    static void Fight(Playtest game, cs_battle_field_info setup, double seconds)
    {
        StagedBattle.Start(game, setup);
        game.Wait(seconds);
    }

    [Shot("UI_BuffDescription")]
    static void StatusEffects(Playtest game) => game.Open("UI_BuffDescription");

    [Shot("UI_LegionDescription")]
    static void TroopTypes(Playtest game) => game.Open("UI_LegionDescription");

    [Shot("UI_Battle_Study")]
    static void Lessons(Playtest game) => game.Open("UI_Battle_Study", new UI_Battle_Study_Data());

    [Shot("UI_Battle_Study-locked", Quest = [2, 6])]
    static void LockedLessons(Playtest game) => Lessons(game);
}
