namespace Banners;

/// <summary>Texts of the game: by key, with arguments, and put together from parts.</summary>
public static partial class StringUtil
{
    public static string ToLocal(string? key) => Localization.findLocText(key);

    /// <summary>The width of a text: Chinese characters count twice.</summary>
    public static int GetCharLength(string text) => text.Sum(c => c > 0x7E ? 2 : 1);
}
