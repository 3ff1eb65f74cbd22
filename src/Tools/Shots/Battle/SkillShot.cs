using System.Globalization;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>The cutscene of any active skill at a given time: "skill-15001" or "skill-15001-0.8". There are too many for a run without names.</summary>
sealed class SkillShot(string name, uint skill, double seconds) : BattleShot(name, int.MaxValue)
{
    const int Cast = 330;

    readonly IGraphicsDevice nothing_ = new NoGraphicsDevice();
    IGraphicsDevice? device_;
    double since_ = -1;

    public static IShot? Of(string name) => name.Split('-') switch
    {
        ["skill", var id] => new SkillShot(name, uint.Parse(id, CultureInfo.InvariantCulture), 1.3),
        ["skill", var id, var at] => new SkillShot(name, uint.Parse(id, CultureInfo.InvariantCulture), double.Parse(at, CultureInfo.InvariantCulture)),
        _ => null,
    };

    /// <summary>The hero with the skill leads the middle lane.</summary>
    protected override void Edit(cs_battle_field_info info)
    {
        var hero = GameMgr.inst.g_hero_k.Values.First(h => h.actively_skill == skill);
        var legion = new NpcHero(new g_battle_legions { hero_id = hero.id, pos = 2, quality_id = 24,
            hero_actively_skill_level = 1, from_hero_stat = 1 }).csBattleLegionInfo;
        info.off_player.legions.RemoveAll(l => l.line == legion.line && l.line_row == legion.line_row);
        info.off_player.legions.Add(legion);
    }

    protected override void Act(int frame)
    {
        var world = World.Current;
        var clock = World.Current.Clock;
        device_ ??= world.Device;
        // Only the last frames are worth drawing.
        world.Device = since_ >= 0 && clock.Time > since_ + seconds - 0.2 ? device_ : nothing_;
        if (frame < Cast || since_ >= 0) return;
        var caster = battle.offensive.legions.Find(l => l.activeSkill?.id == skill)!;
        caster.addFury(BattleLegion.maxFury);
        battle.offensive.uiTryCastLegionActiveSkill(caster);
        if (battle.display.dialog.isExec) since_ = clock.Time;
    }

    protected override bool IsOver(int frame) => since_ >= 0 && World.Current.Clock.Time >= since_ + seconds;
}
