namespace Banners;

/// <summary>Alliances as a search lists them.</summary>
public sealed class AllianceList(cs_alliance_list s)
{
    public List<AllianceBrief> alliances { get; } = s.alliances.ConvertAll(a => new AllianceBrief(a));
}

public sealed class AllianceBrief(cs_alliance_brief s)
{
    public cs_alliance_brief raw => s;
}
