/*
 * Looks for battles that would fail at run time because of a bad reference. Armies are grouped by
 * id once; each battle is then checked for its map, its enemies, its scene script and its
 * reinforcements. Separate passes over the armies and skills follow, so that rows which no battle
 * uses are checked too.
 */
using Banners.FPLua;

namespace Banners.Content;

/// <summary>Checks each battle's references to its field, armies and scripts.</summary>
sealed class BattleRule : IContentRule
{
    public void Check(ContentCheck content)
    {
        // A lookup gives an empty sequence for an unknown id, so a battle that names a missing
        // army is reported as having no enemies.
        var legions = content.Rows<g_battle_legions>().ToLookup(l => l.Row.id);
        // Battles 9001 to 9099 may have no army, provided that their hero_legions_id is 0.
        bool modes(g_battle battle) => battle.hero_legions_id == 0 && battle.id is > 9000 and < 9100;
        foreach (var (battle, location) in content.Rows<g_battle>())
        {
            content.Require(BattleMaps.All.Contains(battle.map), location, $"battle {battle.id} names the map '{battle.map}', which does not exist");
            content.Require(modes(battle) || legions[battle.hero_legions_id].Any(l => l.Row.pos < 15),
                location, $"battle {battle.id} has no enemies");
            Script(content, location, "scene", battle.script);

            // Slots 0 to 14 count as the battle's enemies and slots from 15 on as reinforcements:
            // an army with only slot 15 filled has reserves but still "no enemies".
            var reserves = legions[battle.hero_legions_id].Where(l => l.Row.pos >= 15).ToList();
            content.Require(reserves.Count == 0 || battle.script != "", location, $"battle {battle.id} has reinforcements but no script that calls them");
            foreach (var kind in reserves.GroupBy(l => l.Row.hero_id).Where(k => k.Count() > 1))
                content.ReportError(kind.Last().Place,
                    $"g_battle_legions {battle.hero_legions_id}: scripts call one reinforcement of a kind, so the second {kind.Key} never comes");
        }
        foreach (var group in legions)
            foreach (var box in group.GroupBy(l => l.Row.pos).Where(b => b.Count() > 1))
                content.ReportError(box.Last().Place, $"g_battle_legions {group.Key}: two legions share slot {box.Key}");
        foreach (var (legion, location) in content.Rows<g_battle_legions>())
            content.Require(legion.quality_id != 0, location, $"g_battle_legions {legion.id}, {legion.index} has no quality");
        foreach (var (skill, location) in content.Rows<g_hero_skill>())
        {
            Script(content, location, "skill", skill.script);
            if (skill is { select_target_type: not 0, is_lead_in_skill: 0 }) Script(content, location, "show", $"{skill.id}.lua");
        }
    }

    /// <summary>
    /// An empty name passes, and so does any name if the script folder itself doesn't exist.
    /// </summary>
    static void Script(ContentCheck content, SourceLocation location, string folder, string script)
    {
        string path = Path.Combine(content.Folders.Sources, "scripts", folder);
        if (script != "" && Directory.Exists(path) && !File.Exists(Path.Combine(path, LuaFile.GetFilePath(script))))
            content.ReportError(location, $"there is no script content/scripts/{folder}/{script}");
    }
}
