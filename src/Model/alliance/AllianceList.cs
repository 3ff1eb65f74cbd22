/*
 * Wraps the server's alliance summaries for reading. AllianceList turns each record into an
 * AllianceBrief, whose properties pass on the record's fields and keep no state of their own.
 */
namespace Banners;

/// <summary>Alliances as the list or a search returns them.</summary>
public sealed class AllianceList(cs_alliance_list s)
{
    /// <summary>
    /// Converted once, in the order of the record; an alliance added to the record afterwards does
    /// not show up here.
    /// </summary>
    public readonly List<AllianceBrief> briefs = s.alliances.ConvertAll(a => new AllianceBrief(a));
}

/// <summary>An alliance's public summary.</summary>
public sealed class AllianceBrief(cs_alliance_brief b)
{
    public uint guid => b.guid;
    public string name => b.name;
    public byte level => b.level;
    public byte memberNum => b.member_num;
    public byte memberMax => b.member_max;
    public List<cs_alliance_mb> members => b.members;
    public cs_to_join joinState => b.join_state;
    public byte need_player_level => b.need_player_level;
    public string declaration => b.declaration;
    public uint power => b.power;
    public uint active => b.active;
}

/// <summary>Nothing uses it.</summary>
public sealed class AllianceID(cs_alliance_id s)
{
    public uint id => s.id;
    public string name => s.name;
    public bool isValid => id != 0;
}
