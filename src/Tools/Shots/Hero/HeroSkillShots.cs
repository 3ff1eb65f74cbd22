/*
 * Shows learning and levelling a hero's passive skill, mostly by following a path of taps from the
 * hero's details. Where a picture needs special data, the method changes the player's state on the
 * server first and opens the window afterwards. Guarantees builds on NoTeacher, and Learned opens
 * its feedback window directly from two copies of the champion.
 */
namespace Banners.Tools;

static class HeroSkillShots
{
    /// <summary>
    /// Names of the objects to tap, in the order the paths use them: the tab, the learn button, the
    /// slot for a teacher, then a hero in the picker.
    /// </summary>
    public const string SkillTab = "<ForceGuide>HeroSkill", Learn = "<ForceGuide>HeroSkillAttend", AddTeacher = "<ForceGuide>Add";
    public const string Teacher = "UI_HeroSelect/Sheet";

    [Shot("UI_HeroSelect-teachers")]
    static void Teachers(Playtest game)
    {
        // From the sixth on, levels have names.
        game.OnServer(player =>
        {
            // Slots with id 0 hold no skill and are left out, so they don't use up a level in the
            // cycle below.
            var skills = player.State.heros.SelectMany(hero => hero.passively_skill_l).Where(s => s.skill_id != 0);
            // Levels run from 10 down to 1 and start again: index 0 gets 10, index 9 gets 1, index
            // 10 gets 10.
            foreach (var (i, skill) in skills.Index()) skill.skill_level = (byte)(10 - i % 10);
        });
        game.FromDetails(SkillTab, Learn, AddTeacher);
    }

    [Shot("UI_HeroPassivelySkill")]
    static void Learning(Playtest game) => game.FromDetails(SkillTab, Learn, AddTeacher, Teacher);

    [Shot("UI_HeroPassivelySkill-empty")]
    static void NoTeacher(Playtest game) => game.FromDetails(SkillTab, Learn);

    [Shot("UI_HeroPassivelySkill-guarantees")]
    static void Guarantees(Playtest game)
    {
        // Distinct because heroes can share a skill, and each entry below should be for a
        // different one.
        var skills = game.Model.OnLegionHeros.Select(h => h.heroStat.passively_skill).Where(id => id != 0).Distinct().ToList();
        ulong pupil = game.Champion().hero_guid;
        // Up to eight entries, with level and guarantee rising together: the first has level 3 and
        // value 10, the eighth level 10 and value 80.
        game.OnServer(player => player.Hero(pupil).passivelySkillsGuaranteeReplace.AddRange(
            skills.Take(8).Select((id, i) =>
                new cs_hero_skill_guarantee { skill_id = id, skill_level = (uint)i + 3, guarantee_value = (ushort)(10 + 10 * i) })));
        NoTeacher(game);
    }

    [Shot("UI_HeroPassivelySkillUpDate")]
    static void LevellingUp(Playtest game)
    {
        // Adds a hero with the champion's own hero_id before the path starts, so that the picker
        // has one to offer as teacher.
        game.OnServer(player => player.ReceiveHero(game.Champion().hero_id));
        game.FromDetails(SkillTab, "LevelUp", AddTeacher, Teacher);
    }

    [Shot("UI_HeropassivelySkillFile")]
    static void Archive(Playtest game) => game.FromDetails(SkillTab, Learn, "<ForceGuide>Archive");

    [Shot("UI_StrongFeedback-skill")]
    static void Learned(Playtest game)
    {
        // The copy has to be taken before the level goes up, since the feedback compares the two
        // states.
        var before = game.Champion().Copy();
        game.OnServer(player => player.Hero(before.hero_guid).PassiveSkills[0].skill_level++);
        game.Open("UI_StrongFeedback", new UI_StrongFeedback.HeroSkillLvUp(before, game.Champion().Copy(), 1));
        game.Wait(1.5);
    }
}
