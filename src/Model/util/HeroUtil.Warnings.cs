namespace Banners;

/// <summary>Asks before valuable heroes are consumed.</summary>
public static partial class HeroUtil
{
    /// <summary>The heroes' guids and the warnings that apply. Experience heroes cause no warning.</summary>
    public static List<ulong> GetGuidAndWraningArgs(IReadOnlyCollection<HeroState> heros, out bool hasGold, out bool hasPurple, out bool hasEducated)
    {
        var valuable = heros.Where(h => h.heroStat.type != (byte)E_g_hero_type.exp).ToList();
        hasGold = valuable.Exists(h => h.rarity == 5);
        hasPurple = valuable.Exists(h => h.rarity == 4);
        hasEducated = valuable.Exists(h => h.rarity >= 3 && h.HasEducated);
        return [.. heros.Select(h => h.hero_guid)];
    }

    public static void DestroyWarning<T>(Action<T>? callback, DlgTypeWithIgnore rarityType, DlgTypeWithIgnore educateType,
        bool hasGold, bool hasPurple, bool hasEducated, T state) =>
        WarningUtil.DestroyWarning(() => callback?.Invoke(state), 0,
            new WarningData(hasGold || hasPurple, $"ui_warning_{rarityType}_{(hasGold ? "gold" : "purple")}", rarityType),
            new WarningData(hasEducated, $"ui_warning_{educateType}", educateType));

    public static void OpenAutoChoiceOption(string key, bool showSpecialCard) =>
        SettingUtil.OpenAutoChoiceSettings(key, 1, 5, true, "ui_autoChoice_hero_hasEducate", showSpecialCard);

    public static void HeroSound(HeroState? h, bool isBattle)
    {
        string voice = h is null ? "" : isBattle ? h.heroStat.voice_lineup : h.heroStat.voice_desc;
        if (voice != "") GameMgr.inst.ui.playSound(UISoundPlayType.UniqueSound, voice);
    }
}
