/*
 * Turns a log record into a localized sentence. The type selects the row that holds the text key,
 * and Arguments turns the record's two strings into the values for its placeholders.
 */
using static Banners.E_g_alliance_log_type;

namespace Banners;

/// <summary>An entry of the alliance's log.</summary>
public sealed class AllianceLog(PlayerState ps, cs_alliance_log s)
{
    static GameMgr Tables => GameMgr.inst;

    public byte type => s.type;
    public g_alliance_log_type? gLog => Tables.g_alliance_log_type_k.GetValueOrDefault(type);
    public ServerTimeStamp time => new(ps, s.ts);

    /// <summary>An argument that is missing, or names no row, is left empty.</summary>
    public string content => gLog is { } row ? StringUtil.ToLocal(row.desc, [.. Arguments, "", "", ""]) : "";

    /// <summary>
    /// The strings mean different things by type: a donation's str2 is a row id that becomes an
    /// amount and a resource name. If that row is missing, the guarded case fails and the next one
    /// supplies str1 alone; content pads the rest.
    /// </summary>
    string[] Arguments => (E_g_alliance_log_type)type switch
    {
        join or leave or wishing => [s.str1],
        consent_join or kick or upgrade or downgrade or transfer or task or wish_donate => [s.str1, s.str2],
        donation when Row(Tables.g_alliance_donate_k, s.str2) is { } gift =>
            [s.str1, gift.need_res_num.ToString(), Localize(Tables.g_res_type_k.GetValueOrDefault(gift.need_res_type)?.name)],
        donation => [s.str1],
        building => [Localize(Row(Tables.g_alliance_building_type_k, s.str1)?.name), s.str2],
        red_packet => [s.str1, Row(Tables.g_alliance_red_packet_k, s.str2)?.need_res_num.ToString() ?? ""],
        salary => [s.str1, Localize(Row(Tables.g_alliance_salary_type_k, s.str2)?.name)],
        _ => [],
    };

    /// <summary>
    /// An id that is not a number gives null, just like a missing row.
    /// </summary>
    static T? Row<T>(OrderedDictionary<byte, T> table, string id) where T : class => int.TryParse(id, out int key) ? table.GetValueOrDefault((byte)key) : null;

    static string Localize(string? key) => key is null ? "" : StringUtil.ToLocal(key);
}
