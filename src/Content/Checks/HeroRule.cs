/*
 * Checks that the rows for heroes, professions and stats fit together, and reports each mismatch
 * at the row that causes it. HeroRule first gathers the names and ids that heroes refer to, then
 * tests each hero against them, and last each profession's soldiers, whose models come from the
 * same set. StrengthRule works on its own and bounds the products of stats. Neither keeps anything
 * between calls.
 */
namespace Banners.Content;

/// <summary>What a hero needs before he can be shown, trained and led into battle.</summary>
sealed class HeroRule : IContentRule
{
    public void Check(ContentCheck content)
    {
        var models = content.Rows<g_battle_unit_model>().Select(m => m.Row.name).ToHashSet();
        var formations = content.Rows<g_profession_formation>().Select(f => (f.Row.prefession_id, f.Row.hero_rarity)).ToHashSet();
        // Only rows of level 1 go in, so a skill whose levels begin at 2 counts as missing.
        var skills = content.Rows<g_hero_skill_level>().Where(s => s.Row.level == 1).Select(s => s.Row.id).ToHashSet();
        var items = content.Rows<g_item>().ToDictionary(i => i.Row.id, i => i.Row);
        foreach (var (hero, location) in content.Rows<g_hero>())
        {
            content.Require(hero is { prof: > 0, init_rarity: > 0, aptitude_id: > 0, atk_interval: > 0 }, location,
                $"hero {hero.id} lacks a profession, rarity, aptitude or attack interval");
            // The hero manual counts whoever has its faction, and doesn't show training cards.
            content.Require(hero.faction > 0 == hero.type is (byte)E_g_hero_type.normal, location,
                $"hero {hero.id}: a fighter belongs to a faction, a training card to none");
            content.Require(models.Contains(hero.model), location, $"hero {hero.id}: there is no g_battle_unit_model '{hero.model}'");
            content.Require(formations.Contains((hero.prof, hero.init_rarity)), location, $"hero {hero.id}: his profession has no formation for his rarity");
            foreach (uint skill in (uint[])[hero.actively_skill, hero.passively_skill])
                content.Require(skill == 0 || skills.Contains(skill), location, $"hero {hero.id}: skill {skill} has no level 1");
            // The rule runs both ways: a normal hero who is no NPC needs an item of type
            // hero_piece under his own id, and for anyone else that id must be free among the
            // items. TryGetValue leaves item null when it is.
            bool hasSoul = hero is { isNPC: 0, type: (byte)E_g_hero_type.normal };
            bool isSoul = items.TryGetValue(hero.id, out var item) && item.type == (byte)E_g_item_type.hero_piece;
            content.Require(hasSoul ? isSoul : item is null, location,
                hasSoul ? $"hero {hero.id} has no soul: an item with his id" : $"item {hero.id} has a hero's id");
        }
        // Infantry sets the reach for all who fight hand to hand. Without an infantry row it is 0,
        // which lies outside the permitted 1 to 200, so no such profession could pass both checks.
        float reach = content.Rows<g_profession>().FirstOrDefault(p => p.Row.id == (byte)E_g_profession.infantry).Row?.atk_dist ?? 0;
        foreach (var (profession, location) in content.Rows<g_profession>())
        {
            // The column holds only a stem: soldier_model "x" needs the models "x_Male" and
            // "x_Female".
            foreach (string gender in (string[])["_Male", "_Female"])
                content.Require(models.Contains(profession.soldier_model + gender), location,
                    $"there is no g_battle_unit_model '{profession.soldier_model + gender}'");
            bool shoots = (E_g_profession)profession.id is E_g_profession.archer or E_g_profession.trebuchet
                or E_g_profession.alchemist or E_g_profession.medic;
            content.Require(!shoots || profession is { proj_speed: > 0, proj_interval: > 0, proj_speed_volley: > 0, proj_interval_volley: > 0 },
                location, "soldiers who shoot need a speed and an interval");
            content.Require(profession is { motion: > 0 and <= 50, atk_dist: >= 1 and <= 200, atk_speed: > 0 and <= 5 },
                location, "motion, attack distance or speed is out of the battle's range");
            // The one with the longer reach would strike first, from where the other can't strike back.
            content.Require(shoots || profession.atk_dist == reach, location, $"soldiers who fight hand to hand need the same attack distance: {reach}");
        }
    }
}

/// <summary>Stats stay within 524,288, the largest safe factor of a fixed-point product in the battle.</summary>
sealed class StrengthRule : IContentRule
{
    const float MaxStat = 524_288;

    public void Check(ContentCheck content)
    {
        var aptitudes = content.Rows<g_hero_aptitude>().Select(a => a.Row).ToList();
        // The largest ratios may come from different aptitudes, so the products below are an upper
        // bound for every hero. Max throws if the table is empty.
        float hp = aptitudes.Max(a => a.hp_ratio), atk = aptitudes.Max(a => a.atk_ratio);
        float skill = content.Rows<g_hero_skill_level>().Where(s => s.Row.n1 < 10).Max(s => s.Row.n1);
        // With an attack of 100,000, a ratio of 2 and a skill factor of 2.5 the product is 500,000
        // and passes; a factor of 3 gives 600,000 and is reported.
        foreach (var (quality, location) in content.Rows<g_npc_quality>())
            content.Require(quality.hp * hp < MaxStat && quality.atk * atk * skill < MaxStat, location,
                $"g_npc_quality {quality.id} exceeds the battle's number range");
    }
}
