/*
 * Checks the art catalog of the content sources in two passes. First it reports the catalog's own
 * problems and each entry whose recipe can't be drawn. Then it walks the table columns listed in
 * pictures_ and looks up each picture name in the set that belongs to the column. Faults are
 * collected in the ContentCheck, so one bad row doesn't hide the next.
 */
using Banners.Engine;
using Banners.Engine.Art;

namespace Banners.Tools;

/// <summary>Every line of the art files can be rendered, and every sprite that a table names exists.</summary>
sealed class ArtRule : IContentRule
{
    /// <summary>
    /// A column may stand here twice, as g_hero.icon does; its names must then exist in both sets.
    /// </summary>
    static readonly (string Table, string Column, string Set)[] pictures_ =
    [
        ("g_hero", "icon", "heroes"), ("g_hero", "icon", "UI/HeroPortrait_337424"), ("g_npc", "bust", "UI/HeroPortrait_337424"),
        ("g_role_info", "player_icon", "UI/HeroPortrait_337424"),
        ("g_item", "icon", "items"), ("g_hero_equip", "icon", "items"), ("g_hero_magic_weapon", "icon", "items"), ("g_player_equipment", "icon", "items"),
        ("g_res_type", "icon", "resources"), ("g_energy_type", "icon", "resources"),
        ("g_hero_skill", "icon", "skills"), ("g_hero_genius_template", "icon", "talents"),
        ("g_hero_skill_buff_description", "icon", "buffs"), ("g_profession", "icon", "professions"),
        ("g_faction", "icon", "factions"), ("g_function_display", "icon", "functions"),
        ("g_activity_type", "icon", "activities"), ("g_achievement_type", "icon", "activities"),
        ("g_title", "icon", "titles"), ("g_pvp_box_type", "icon", "boxes"),
        ("g_alliance_building_type", "icon", "UI/Alliance/AllianceBuilding"), ("g_alliance_flag", "icon", "alliance"),
    ];

    public void Check(ContentCheck content)
    {
        var files = new AssetFiles();
        files.Add(content.Folders.Sources);
        var art = new ArtCatalog(files);
        foreach (string problem in art.Problems) content.ReportError(problem);
        foreach (var entry in art.Sets.SelectMany(s => art.Find(s)!))
            if (!entry.CanBeDrawn) content.ReportError($"{entry.Location}: there is no recipe '{entry.Recipe}'");
        foreach (var (table, column, set) in pictures_)
        {
            // A column that the table's format lacks throws here and ends the check, so renaming
            // one means changing pictures_ too.
            var field = content.Sources.Format(table).Columns.First(c => c.Name == column);
            // A null or empty name means no picture and passes. Items may also borrow a hero's
            // picture: icon "x" of g_item holds if either "items" or "heroes" has it.
            foreach (var row in content.Sources.Rows(table))
                if (field.GetValue(row.Row) is string { Length: > 0 } name && !Has(art, set, name) && !(set == "items" && Has(art, "heroes", name)))
                    content.ReportError(row.Location, $"{table}.{column}: there is no sprite '{set}/{name}'");
        }
    }

    /// <summary>
    /// A name counts if "set/name" is itself a set, or if the set has an entry of that name.
    /// </summary>
    static bool Has(ArtCatalog art, string set, string name) =>
        art.Find($"{set}/{name}") is not null || art.Find(set) is { } entries && entries.Any(e => e.Name == name);
}
