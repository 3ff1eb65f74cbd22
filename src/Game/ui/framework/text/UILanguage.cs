namespace Banners;

/// <summary>The language of texts and of their looks. It is chosen before the first template is built.</summary>
public static class UILanguage
{
    public static void Use(World world, Localization.Lang lang)
    {
        Localization.lang = lang;
        world.Canvases.Language = lang is Localization.Lang.English ? "en" : "";
    }

    /// <summary>The one that the player's system speaks, if it is one of ours.</summary>
    public static Localization.Lang OfSystem => SystemLanguage.IsEnglish ? Localization.Lang.English : Localization.Lang.Chinese;
}
