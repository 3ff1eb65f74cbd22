/*
 * Fills a window that tells where an item, resource or kind of thing can be obtained. OnOpen takes
 * the id and an optional second number from the arguments, and InitTopTips picks the heading: the
 * item display, or a sentence from TitleFor. The sources found then each get a copy of SourceCell,
 * and NoSource shows when there are none.
 */
using System.Globalization;

namespace Banners;

/// <summary>Lists the sources of an item or resource.</summary>
public sealed class UI_SourceTrace : UI_HalfScreenWindow
{
    /// <summary>Shows the item; whole categories are shown as a line of text.</summary>
    public UIItem ItemDetails = null!;
    public UIText TopTips = null!;
    public SceneObject MoreThanThreeGrid = null!, NoSource = null!;
    public UI_SourceCell SourceCell = null!;

    void OnOpen(UI_SourceTrace_Data data)
    {
        // An argument that was not passed reads as 0, so a caller may give the trace type alone;
        // id 0 then means the whole category.
        int Argument(int i) => i < data.Arguments.Length ? Convert.ToInt32(data.Arguments[i], CultureInfo.InvariantCulture) : 0;
        ushort id = (ushort)Argument(0);
        InitTopTips(data.TraceType, id);
        var sources = TraceSources.Find(data.TraceType, id, (E_g_hero_equip_type)Argument(1));
        foreach (var source in sources) SourceCell.Copy(MoreThanThreeGrid, isActive: true).Initialize(source);
        NoSource.IsActive = sources.Count == 0;
    }

    void InitTopTips(E_g_trace_type type, ushort id)
    {
        // Two types depend on the id: hero_piece with id 12 shows item 12, but with id 0 it fails
        // the guard, falls to null and gets a line of text.
        E_g_reward_type? rewardType = type switch
        {
            E_g_trace_type.item => E_g_reward_type.item,
            E_g_trace_type.resource => E_g_reward_type.resource,
            E_g_trace_type.hero_equip_special => E_g_reward_type.hero_equip,
            E_g_trace_type.hero_special => E_g_reward_type.hero,
            E_g_trace_type.hero_treasure when id != 0 => E_g_reward_type.hero_magic_weapon,
            E_g_trace_type.hero_piece when id != 0 => E_g_reward_type.item,
            _ => null,
        };
        ItemDetails.Object.IsActive = rewardType is { };
        TopTips.Object.IsActive = rewardType is null;
        if (rewardType is { } kind) ItemDetails.InitByReward(kind, id);
        else TopTips.PlainText = TitleFor(type, id);
    }

    /// <summary>
    /// hero_treasure and hero_piece come here only with id 0. Only item_type uses the id, whose
    /// enum name completes the localisation key; a type without an arm gives an empty line.
    /// </summary>
    static string TitleFor(E_g_trace_type type, ushort id) => type switch
    {
        E_g_trace_type.item_type => StringUtil.ToLocal("ui_trace_topTips_get", StringUtil.ToLocal("ui_itemType_" + (E_g_item_type)id)),
        E_g_trace_type.hero_equip_canEquip_green => Promote("ui_com_hero_equip", "ui_trace_topTips_heroPower"),
        E_g_trace_type.hero_treasure => Promote("ui_com_hero_treasure", "ui_trace_topTips_heroPower"),
        E_g_trace_type.exp_hero => Promote("ui_trace_topTips_heroCard", "ui_trace_topTips_heroLevel"),
        E_g_trace_type.hero => StringUtil.ToLocal("ui_trace_topTips_normal", StringUtil.ToLocal("ui_trace_topTips_heroCard")),
        E_g_trace_type.hero_piece => StringUtil.ToLocal("ui_trace_topTips_heropiece"),
        E_g_trace_type.player_exp => Promote("ui_trace_topTips_playerExp", "ui_trace_topTips_playerLevel"),
        _ => "",
    };

    static string Promote(string what, string forWhat) => StringUtil.ToLocal("ui_trace_topTips_promote", StringUtil.ToLocal(what), StringUtil.ToLocal(forWhat));
}
