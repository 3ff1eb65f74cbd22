/*
 * Carries ranking lists of players, alliances and activities, along with the requests for a page
 * of a list and for worship. Rank columns differ in width, so a value may not fit when it is
 * copied between these types.
 */
namespace Banners;

public partial class cs_rank
{
    public cs_player_id player_id;
    public ushort star;
    public uint score;
    public byte climb_num;
    /// <summary>
    /// Ends at 255, as does mine_rank in cs_rank_list; cs_rank_alliance.rank reaches 65535.
    /// </summary>
    public byte rank;
}

public partial class cs_rank_activity_info
{
    public byte activityId;
    public cs_activity_rank player_rank;
    public List<cs_activity_rank> ranks;
}

public partial class cs_rank_activity_state
{
    public cs_activity_rank_state power_activi_state;
    public cs_activity_rank_state level_activi_state;
    public cs_activity_rank_state alliance_activi_state;
}

public partial class cs_rank_alliance
{
    public uint power;
    public byte level;
    public byte alliance_guid;
    public ushort rank;
    /// <summary>
    /// The limit counts bytes, not characters: ten characters of three bytes (30) are accepted,
    /// eleven (33) make the read fail.
    /// </summary>
    [Max(32)] public string name;
}

public partial class cs_rank_alliance_list
{
    public cs_rank_alliance myalliance_list;
    public List<cs_rank_alliance> rank_list;
}

public partial class cs_rank_list
{
    public List<cs_rank> ranks;
    public bool exists_next;
    public byte mine_rank;
    public uint mine_worldBoss_score;
}

public partial class cs_rank_req
{
    public byte type;
    public byte page;
}

public partial class cs_rank_worship
{
    public byte type;
    public uint player_id;
}

public partial class cs_rank_worship_list
{
    public List<cs_uint32_double> worship_players;
}
