/*
 * Shows a staged battle at chosen moments, along with the help screens about it. Simple shots go
 * through Fight, which starts a battle and waits some seconds. Others keep the BattleField that
 * StagedBattle.Start returns and act on it directly, drawing lines, making heroes talk, filling
 * fury or dealing damage. ReadySkill does the common part for the two shots of a player's skill,
 * and Hero swaps a legion's hero in the setup before the battle starts.
 */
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
        // The lines below need at least three legions of the player's and two enemies. They join
        // an enemy to the first own legion, the last enemy to the second, and the third own legion
        // to an enemy.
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
        // The lines are called for directly, without waiting for a kill to bring them about.
        speaker.hudLayer!.talk(TalkMoment.Kill);
        battle.defensive.legions[0].hudLayer!.talk(TalkMoment.Killed);
        game.Wait(0.3);
    }

    /// <summary>The states that skills give, and a text over the legion that makes its last stand.</summary>
    [Shot("battle-states", IsInspected = false)]
    static void States(Playtest game)
    {
        var setup = StagedBattle.Setup(game, 10035);
        // The swap is made in the setup, before the start. The new hero takes the replaced
        // legion's place.
        setup.off_player.legions[0] = Hero(12004, setup.off_player.legions[0]);
        setup.off_player.legions[1] = Hero(13045, setup.off_player.legions[1]);
        var battle = StagedBattle.Start(game, setup);
        game.Wait(9);
        // Two of these ids are the heroes put in above; the third is not placed here, so it has to
        // come with battle 10035. The list keeps the order of the battle's legions.
        var casters = battle.legions.Where(legion => legion.info.template_id is 12004 or 13045 or 56011).ToList();
        foreach (var legion in casters)
        {
            legion.addFury(BattleLegion.maxFury);
            // The cast is tried again at every check until the fury is spent, since one try may
            // come when the skill can't be used. For a legion of the other side nothing is asked:
            // the wait lasts until it casts by itself.
            game.Robot.WaitUntil(() =>
            {
                if (legion.player.isLocal) legion.player.uiTryCastLegionActiveSkill(legion);
                return !legion.furyIsMax;
            }, "the skill");
            // The next legion gets its fury only after this cutscene, so the skills come one by
            // one.
            game.Robot.WaitUntil(() => !battle.display.dialog.isExec, "the end of the cutscene");
        }
        // The last caster is hit for three quarters of the health it has left: at 1000 the amount
        // is 750.
        casters[^1].takeDamage(casters[0], casters[^1].hp * FP.Number.fromFloat(0.75f), false, 0);
        game.Wait(0.7);
    }

    /// <summary>A hero in another legion's place.</summary>
    static cs_battle_legion_info Hero(ushort id, cs_battle_legion_info place)
    {
        byte pos = (byte)(place.line + place.line_row * 5);
        return new NpcHero(new() { hero_id = id, pos = pos, quality_id = 24, hero_actively_skill_level = 1, from_hero_stat = 1 }).csBattleLegionInfo;
    }

    /// <summary>A skill's area and description, before it is cast.</summary>
    [Shot("battle-preview", IsInspected = false)]
    static void Preview(Playtest game)
    {
        var skill = ReadySkill(game, StagedBattle.Start(game), cell => cell.bl.activeSkill!.targetType is 7 or 15 or 29);
        skill.select();
        // The selection gets time to show before the description is opened over it.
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
        // Empty cells are ruled out before isWanted, which may read the cell's legion. First
        // throws if no cell fits.
        var cell = battle.panel_bottom!.legionSkill.cells.First(cell => cell != null && isWanted(cell));
        cell.bl.addFury(BattleLegion.maxFury);
        // Full fury may not be enough at once, so the wait is for the cell itself to allow the
        // cast.
        game.Robot.WaitUntil(() => cell.isCanCast, "a skill that can be cast");
        return cell;
    }

    /// <summary>A battle for a score, with its chests along the bar.</summary>
    [Shot("battle-trial", IsInspected = false)]
    static void Trial(Playtest game)
    {
        // Takes whichever battle of this type comes first in the table, so no id is fixed here.
        var trial = GameMgr.inst.g_battle_k.Values.First(row => (E_g_battle_type)row.type is E_g_battle_type.trial_money);
        Fight(game, StagedBattle.Setup(game, trial.id), 14);
    }

    [Shot("battle-last-seconds", IsInspected = false)]
    static void LastSeconds(Playtest game)
    {
        var setup = StagedBattle.Setup(game);
        // A duration of 12 and a wait of 9 leave about 3 on the clock.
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

    /// <summary>
    /// The screen is opened exactly as for Lessons; the difference comes from the Quest value in
    /// the attribute.
    /// </summary>
    [Shot("UI_Battle_Study-locked", Quest = [2, 6])]
    static void LockedLessons(Playtest game) => Lessons(game);
}
