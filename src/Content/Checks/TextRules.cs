using System.Text.RegularExpressions;

namespace Banners.Content;

/// <summary>Every text exists in both languages, with the same format placeholders.</summary>
sealed partial class LanguageRule : IContentRule
{
    public void Check(ContentCheck content)
    {
        foreach (var (text, location) in content.Rows<loc_text>())
        {
            content.Require(text.chinese != "" && text.english != "", location, $"'{text.id}' lacks a language");
            content.Require(Placeholders(text.chinese).SetEquals(Placeholders(text.english)), location,
                $"'{text.id}' has different placeholders in English and Chinese");
        }
    }

    static HashSet<string> Placeholders(string text) => [.. Placeholder().Matches(text).Select(m => m.Value)];

    [GeneratedRegex(@"\{\d+\}")]
    private static partial Regex Placeholder();
}

/// <summary>
/// If some row of a column holds a text key, all rows must. Exceptions: some icons are named like the texts beside them, and settings mix keys with other
/// values. A hero's battle line may be any of the common ones.
/// </summary>
sealed class TextKeyRule : IContentRule
{
    public void Check(ContentCheck content)
    {
        var keys = content.Rows<loc_text>().Select(t => t.Row.id).ToHashSet();
        foreach (string table in content.Sources.Tables.Where(t => t is not (nameof(loc_text) or nameof(g_global_var))))
            foreach (var column in content.Sources.Format(table).Columns.Where(c => c.FieldType == typeof(string) && c.Name != "icon"))
            {
                var values = content.Sources.Rows(table).Select(r => (Key: (string)column.GetValue(r.Row)!, r.Location))
                    .Where(v => v.Key is not ("" or HeroCompletion.AnyLine)).ToList();
                if (!values.Exists(v => keys.Contains(v.Key))) continue;
                foreach (var (key, location) in values.Where(v => !keys.Contains(v.Key)))
                    content.ReportError(location, $"{table}.{column.Name}: there is no text '{key}'");
            }
    }
}

/// <summary>Texts whose keys the game composes at run time exist.</summary>
sealed class TextFamilyRule : IContentRule
{
    public void Check(ContentCheck content)
    {
        var keys = content.Rows<loc_text>().Select(t => t.Row.id).ToHashSet();
        void require(string key)
        {
            if (!keys.Contains(key)) content.ReportError("loc_text", $"there is no text '{key}'");
        }
        foreach (string function in Enum.GetNames<E_g_function>()) require("ui_functionName_" + function);
        foreach (string property in Enum.GetNames<E_g_battle_prop>()) require("ui_battle_prop_" + property);
        foreach (var (vip, _) in content.Rows<g_vip>()) require("ui_vip_" + vip.level);
        foreach (var (hero, _) in content.Rows<g_hero>())
        {
            require($"hero_name_{hero.id}");
            if (hero.isNPC != 0 || hero.type == (byte)E_g_hero_type.skill) continue;
            if (hero.type == (byte)E_g_hero_type.normal) require($"P_H_{hero.id}_desc");
            require($"P_H_{hero.id}_desc_tips");
        }
        foreach (var (guide, _) in content.Rows<g_guide>())
            foreach (string family in (string[])["guide_name_", "guide_desc_", "guide_desc_main_ui_"]) require($"{family}{guide.stage}{guide.index:00}");
    }
}
