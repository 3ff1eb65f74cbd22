using System.Globalization;

namespace Banners.Tools;

/// <summary>The cutscene of any active skill at a given time: "skill-15001" or "skill-15001-0.8". There are too many for a run without names.</summary>
static class SkillShot
{
    public static Shot? Of(string name) => name.Split('-') switch
    {
        ["skill", var id] => Of(name, id, 1.3),
        ["skill", var id, var at] => Of(name, id, double.Parse(at, CultureInfo.InvariantCulture)),
        _ => null,
    };

    static PlayedShot Of(string name, string skill, double seconds) =>
        new(new(name) { IsInspected = false }, game => Cast(game, uint.Parse(skill, CultureInfo.InvariantCulture), seconds));

    /// <summary>A hero who knows the skill leads the middle lane.</summary>
    static void Cast(Playtest game, uint skill, double seconds)
    {
        var hero = GameMgr.inst.g_hero_k.Values.First(h => h.actively_skill == skill);
        var row = new g_battle_legions { hero_id = hero.id, pos = 2, quality_id = 24, hero_actively_skill_level = 1, from_hero_stat = 1 };
        var legion = new NpcHero(row).csBattleLegionInfo;
        var setup = StagedBattle.Setup(game);
        setup.off_player.legions.RemoveAll(l => l.line == legion.line && l.line_row == legion.line_row);
        setup.off_player.legions.Add(legion);

        var battle = StagedBattle.Start(game, setup);
        game.Wait(9);
        var caster = battle.offensive.legions.Find(l => l.activeSkill?.id == skill)!;
        game.Robot.WaitUntil(() =>
        {
            caster.addFury(BattleLegion.maxFury);
            battle.offensive.uiTryCastLegionActiveSkill(caster);
            return battle.display.dialog.isExec;
        }, "the cutscene");
        game.Wait(seconds);
    }
}
