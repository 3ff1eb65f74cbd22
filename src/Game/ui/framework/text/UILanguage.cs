namespace Banners;

/// <summary>The language of texts and text styles. Chosen before the first template is built.</summary>
public static class UILanguage
{
    public static void Use(World world, Localization.Lang lang)
    {
        Localization.lang = lang;
        world.Canvases.Language = lang is Localization.Lang.English ? "en" : "";
    }

    /// <summary>The system language, if it is supported.</summary>
    public static Localization.Lang OfSystem => SystemLanguage.IsEnglish ? Localization.Lang.English : Localization.Lang.Chinese;
}
