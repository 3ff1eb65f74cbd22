/*
 * Offers the rarities and special cards for automatic selection in a pick box, and reads back
 * whether a rarity is chosen. Both sides build on the same namePrefix.
 */
namespace Banners;

/// <summary>The rarities that a window's automatic selection may take.</summary>
public static partial class SettingUtil
{
    public static void OpenAutoChoiceSettings(string namePrefix, byte startRarity, byte endRarity, bool showEducated, string educatedKey, bool showSpecialCard)
    {
        var rarities = WarningUtil.GetRarityPickDatas(namePrefix, CollectionUtil.SeqUInt8(startRarity, endRarity));
        // An option that isn't offered stays null and still takes its slot in SpecialDatas.
        var educated = showEducated ? new PickData(namePrefix + EducatedStr, StringUtil.ToLocal(educatedKey), "#ffffff") : null;
        var special = showSpecialCard ? new PickData(HeroRecycle_AutoChocie_SpecialCard, StringUtil.ToLocal("ui_special_card_name"), "#ffffff") : null;
        GameMgr.inst.ui.open("UI_PickBox", new UI_PickBox_Data { PickDatas = rarities, SpecialDatas = [educated, special] });
    }

    /// <summary>
    /// A rarity that was never set counts as not chosen.
    /// </summary>
    public static bool IsAutoChosen(string namePrefix, byte rarity) => Get<bool>(namePrefix + ColorUtil.GetColorName(rarity));
}
