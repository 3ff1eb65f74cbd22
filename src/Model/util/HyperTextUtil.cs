using System.Text.RegularExpressions;

namespace Banners;

/// <summary>Turns a chat message into rich text: emoji codes into pictures, names in brackets into links.</summary>
public static partial class HyperTextUtil
{
    [GeneratedRegex(@"#\[(?<emoji>\d{1,2})\]|\[(?<link>[^\[^\]]+)\]")]
    static partial Regex Marks { get; }

    /// <summary>
    /// The link object is either the thing itself, in a preview of the player's own words, or the bytes that came with
    /// the message: its kind, then its record.
    /// </summary>
    public static string? ParseHyperText(string? text, Func<string, bool> hasEmoji, object? link)
    {
        if (string.IsNullOrEmpty(text)) return ParseCall(link as byte[]);
        return Marks.Replace(text, m => m.Groups["emoji"] is { Success: true } emoji
            ? hasEmoji(emoji.Value) ? GenerateQuad(emoji.Value) : m.Value
            : LinkTo(link, m.Value, m.Groups["link"].Value));
    }

    public static string GenerateLink(string text, string name, string colour) => $"<a name=\"{name}\" class=\"{colour}\">{text}</a>";

    public static string GenerateQuad(string name) => $"<quad class=\"{name}\"/>";

    /// <summary>The record after the kind, or none when it can't be read.</summary>
    public static T? ParseLinkData<T>(byte[] bytes, int offset) where T : class, IRecord, new()
    {
        var record = new T();
        return record.deserialize(new RecordReader(bytes, offset, bytes.Length - offset)) ? record : null;
    }

    /// <summary>Messages without words call to an alliance boss or to a red packet.</summary>
    static string? ParseCall(byte[]? link)
    {
        if (link is not { Length: > 0 }) return null;
        if (link[0] == (byte)cs_chat_link_type.union_redpacket)
            return GenerateLink(StringUtil.ToLocal("social_msglink_allianceredpacket"), "AllianceRedPacket", "red");
        if (link[0] != (byte)cs_chat_link_type.union_boss || ParseLinkData<cs_uint32_double>(link, 1) is not { } team) return null;
        string boss = GameMgr.inst.g_alliance_boss_type_k.TryGetValue((byte)team.value2, out var row) ? StringUtil.ToLocal(row.boss_name) : "BOSS";
        return GenerateLink(StringUtil.ToLocal("social_msglink_allianceboss", boss), $"AllianceBossConvene={team.value1}", "red");
    }

    static string LinkTo(object? link, string raw, string name) => link switch
    {
        IComItemInfo thing when Equals(thing.GetCommonInfo(CommonInfoType.name), name) =>
            GenerateLink(raw, nameof(cs_chat_link_type.none), Colour(thing)),
        byte[] { Length: > 0 } bytes when Received(bytes) is { } thing && Equals(thing.GetCommonInfo(CommonInfoType.nameKey), name) =>
            GenerateLink($"[{StringUtil.ToLocal(name)}]", ((cs_chat_link_type)bytes[0]).ToString(), Colour(thing)),
        _ => raw,
    };

    static string Colour(IComItemInfo thing) => ColorUtil.GetColorName(ClassUtil.Parse<byte>(thing.GetCommonInfo(CommonInfoType.rarity)));

    static IComItemInfo? Received(byte[] bytes) => (cs_chat_link_type)bytes[0] switch
    {
        cs_chat_link_type.hero when ParseLinkData<cs_hero_full_info>(bytes, 1) is { } hero => new HeroState(hero),
        cs_chat_link_type.item when ParseLinkData<cs_uint16>(bytes, 1) is { } item && GameMgr.inst.g_item_k.ContainsKey(item.value) =>
            new ItemState(null, item.value),
        cs_chat_link_type.equip when ParseLinkData<cs_hero_equip>(bytes, 1) is { } equip => new HeroEquipState(null, equip),
        cs_chat_link_type.treasure when ParseLinkData<cs_hero_magic_weapon>(bytes, 1) is { } weapon => new HeroMagicWeaponState(null, weapon),
        _ => null,
    };
}
