namespace Banners;

/// <summary>Turns text keys into the texts of the current language.</summary>
public sealed class Localization
{
    public enum Lang { Chinese = 0, English = 1 }

    static Localization Current => Client.Current.Find<Localization>() ?? Make();

    static Localization Make()
    {
        var made = new Localization();
        Client.Current.Set(made);
        return made;
    }

    Lang lang_;
    OrderedDictionary<string, loc_text> texts_ = [];

    public static Lang lang { get => Current.lang_; set => Current.lang_ = value; }

    public static OrderedDictionary<string, loc_text> loc_text { get => Current.texts_; set => Current.texts_ = value; }

    public static bool containsKey(string key) => loc_text.ContainsKey(key);

    public static string findLocText(string? key)
    {
        if (key is null) return "NULL";
        if (!loc_text.TryGetValue(key, out var row)) return $"Key \"{key}\" Not Found";
        return lang is Lang.Chinese ? row.chinese : row.english;
    }
}
