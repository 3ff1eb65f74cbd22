namespace Banners;

/// <summary>Turns text keys into the texts of the current language.</summary>
public sealed class Localization
{
    public enum Lang { Chinese = 0, English = 1 }

    Lang lang_;
    OrderedDictionary<string, loc_text>? texts_;

    static Localization Current
    {
        get
        {
            if (Client.Current.Find<Localization>() is { } known) return known;
            var made = new Localization();
            Client.Current.Set(made);
            return made;
        }
    }

    public static Lang lang { get => Current.lang_; set => Current.lang_ = value; }

    /// <summary>The texts of the newest manager, so that a new login sees the texts that came with it.</summary>
    public static OrderedDictionary<string, loc_text> loc_text { get => Current.texts_ ?? Unbound(); set => Current.texts_ = value; }

    public static bool containsKey(string key) => loc_text.ContainsKey(key);

    public static string findLocText(string? key)
    {
        if (key is null) return "NULL";
        if (!loc_text.TryGetValue(key, out var row)) return $"Key \"{key}\" Not Found";
        return lang is Lang.Chinese ? row.chinese : row.english;
    }

    static OrderedDictionary<string, loc_text> Unbound()
    {
        Log.Error("loc_text_k uninitialized!!!");
        return Current.texts_ = [];
    }
}
