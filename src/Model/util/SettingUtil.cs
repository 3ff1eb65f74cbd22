using System.Globalization;

namespace Banners;

/// <summary>Local device settings. The type is part of the key, so one name can hold a value of each type.</summary>
public static partial class SettingUtil
{
    public const string EducatedStr = "Educated";
    public const string ChatBriefDisplayChannel = "ChatBriefDisplayChannel_";
    public const string ChatAutoPlayVoiceChannel = "ChatAutoPlayVoiceChannel";
    public const string Chat_AutoV2T = "Chat_AutoV2T";
    public const string System_Music = "System_Music";
    public const string System_Sound = "System_Sound";
    public const string HeroEquipRecycle_AutoChoice = "HeroEquipRecycle_AutoChoice_";
    public const string HeroEquipPieceRecycle_AutoChoice = "HeroEquipPieceRecycle_AutoChoice_";
    public const string HeroRecycle_AutoChocie = "HeroRecycle_AutoChocie_";
    public const string HeroRecycle_AutoChocie_SpecialCard = "HeroRecycle_AutoChocie_SpecialCard";
    public const string HeroPieceRecycle_AutoChocie = "HerPieceRecycle_AutoChocie_";
    public const string HeroTreasureRecycle_AutoChoice = "HeroTreasureRecycle_AutoChoice_";
    public const string HeroPromote_AutoChoice = "HeroTrain_AutoChoice_";
    public const string HeroPromote_AutoChoice_Educated = "HeroTrain_AutoChoice_Educated";
    public const string HeroTreasurePromote_AutoChoice = "HeroTreasurePromote_AutoChoice";

    static readonly string[] On =
    [
        ChatBriefDisplayChannel + cs_groupchat_channel.system, ChatBriefDisplayChannel + cs_groupchat_channel.world,
        ChatBriefDisplayChannel + cs_groupchat_channel.union, Chat_AutoV2T,
        HeroEquipRecycle_AutoChoice + "green", HeroEquipPieceRecycle_AutoChoice + "blue",
        HeroRecycle_AutoChocie + "white", HeroRecycle_AutoChocie + "green", HeroPieceRecycle_AutoChocie + "blue",
        HeroTreasureRecycle_AutoChoice + "blue", HeroTreasureRecycle_AutoChoice + "purple", HeroTreasureRecycle_AutoChoice + "gold",
        HeroTreasureRecycle_AutoChoice + EducatedStr, HeroPromote_AutoChoice + "white", HeroPromote_AutoChoice + "green", HeroPromote_AutoChoice_Educated,
    ];

    public static void Set<T>(string name, T value) where T : IParsable<T> => Store.Set(Key<T>(name), Text(value));

    /// <summary>False when the player, or an earlier run, has set it already.</summary>
    public static bool SetIfNotExist<T>(string name, T value) where T : IParsable<T> => SetIfNotExist(Store, name, value);

    /// <summary>Returns the default for a missing or unparsable value.</summary>
    public static T? Get<T>(string name) where T : IParsable<T> =>
        T.TryParse(Store.Get(Key<T>(name)), CultureInfo.InvariantCulture, out var value) ? value : default;

    /// <summary>A flag under its bare name, stored as 1 or 0. It is not the same setting as <c>Set&lt;bool&gt;</c> of that name. Nothing calls it.</summary>
    public static void SetBool(string name, bool value) => Store.Set(name, value ? "1" : "0");

    public static bool GetBool(string name) => Store.Get(name) is "1"; // Nothing calls it.

    static bool SetIfNotExist<T>(IPreferences store, string name, T value) where T : IParsable<T>
    {
        if (store.Get(Key<T>(name)) is not null) return false;
        store.Set(Key<T>(name), Text(value));
        return true;
    }

    static string Key<T>(string name) => $"{name}_{Type.GetTypeCode(typeof(T))}";

    static string Text<T>(T value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    /// <summary>The preferences store; missing defaults are filled in on first use.</summary>
    static IPreferences Store
    {
        get
        {
            if (Client.Current.Find<FilledStore>() is { } filled) return filled.Preferences;
            var store = IPreferences.Current;
            Client.Current.Set(new FilledStore(store));
            foreach (string name in On) SetIfNotExist(store, name, true);
            SetIfNotExist(store, ChatAutoPlayVoiceChannel, (byte)cs_groupchat_channel.union);
            return store;
        }
    }

    sealed record FilledStore(IPreferences Preferences);
}
