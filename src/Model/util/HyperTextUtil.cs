using System.Text.RegularExpressions;

namespace Banners;

/// <summary>Turns a chat message into rich text: emoji codes into icons, names in brackets into links.</summary>
public static partial class HyperTextUtil
{
    public const string RedPacketLink = "AllianceRedPacket", BossTeamLink = "AllianceBossConvene";

    /// <summary>More than any client lets its player write.</summary>
    const int MaxTextLength = 200;

    [GeneratedRegex(@"\[[NST]\]|\p{Cc}|[\u2028\u2029\uFFFC]")]
    static partial Regex Breaks { get; }

    [GeneratedRegex(@"#\[(?<emoji>\d{1,2})\]|\[(?<link>[^\[^\]]+)\]")]
    static partial Regex Marks { get; }

    /// <summary>Sanitizes another player's text or name for a label: no markup, no line breaks, limited length.</summary>
    public static string Sanitize(string text)
    {
        if (text.Length > MaxTextLength) text = text[..(char.IsHighSurrogate(text[MaxTextLength - 1]) ? MaxTextLength - 1 : MaxTextLength)] + "…";
        return WithoutTags(Breaks.Replace(text, " "));
    }

    public static string WithoutTags(string text) => text.Replace('<', '〈').Replace('>', '〉');

    /// <summary>The link is either the object itself, when previewing the player's own message, or the received bytes: its type, then its record.</summary>
    /// <param name="emojiSize">0 for the size of the text.</param>
    public static string? ParseHyperText(string? text, Func<string, bool> hasEmoji, object? link, int emojiSize = 0)
    {
        if (string.IsNullOrEmpty(text)) return ParseCall(link as byte[]);
        return Marks.Replace(Sanitize(text), m => m.Groups["emoji"] is { Success: true } emoji
            ? hasEmoji(emoji.Value) ? Emoji(emoji.Value) : m.Value
            : LinkTo(link, m.Value, m.Groups["link"].Value));

        string Emoji(string name) => emojiSize > 0 ? StringUtil.ToSize(GenerateQuad(name), emojiSize) : GenerateQuad(name);
    }

    public static string GenerateLink(string text, string name, string colour) => $"<a name=\"{name}\" class=\"{colour}\">{text}</a>";

    public static string GenerateQuad(string name) => $"<quad class=\"{name}\"/>";

    /// <summary>The record after the kind, or none when it can't be read.</summary>
    public static T? ParseLinkData<T>(byte[] bytes, int offset) where T : class, IRecord, new()
    {
        var record = new T();
        return record.deserialize(new RecordReader(bytes, offset, bytes.Length - offset)) ? record : null;
    }

    /// <summary>Messages without text are invitations to an alliance boss or a red packet.</summary>
    static string? ParseCall(byte[]? link)
    {
        if (link is not { Length: > 0 }) return null;
        if (link[0] == (byte)cs_chat_link_type.union_redpacket)
            return GenerateLink(StringUtil.ToLocal("social_msglink_allianceredpacket"), RedPacketLink, "red");
        if (link[0] != (byte)cs_chat_link_type.union_boss || ParseLinkData<cs_uint32_double>(link, 1) is not { } team) return null;
        string boss = GameMgr.inst.g_alliance_boss_type_k.TryGetValue((byte)team.value2, out var row) ? StringUtil.ToLocal(row.boss_name) : "BOSS";
        return GenerateLink(StringUtil.ToLocal("social_msglink_allianceboss", boss), $"{BossTeamLink}={team.value1}", "red");
    }

    static string LinkTo(object? link, string raw, string name) => link switch
    {
        IComItemInfo item when Equals(item.GetCommonInfo(CommonInfoType.name), name) =>
            GenerateLink(raw, nameof(cs_chat_link_type.none), Colour(item)),
        byte[] { Length: > 0 } bytes when ChatLinks.Read(bytes) is { } item && Equals(item.GetCommonInfo(CommonInfoType.nameKey), name) =>
            GenerateLink($"[{StringUtil.ToLocal(name)}]", ((cs_chat_link_type)bytes[0]).ToString(), Colour(item)),
        _ => raw,
    };

    static string Colour(IComItemInfo item) => ColorUtil.GetColorName(ClassUtil.Parse<byte>(item.GetCommonInfo(CommonInfoType.rarity)));
}
