/*
 * Carries arena ranks, opponents, fights and reports. A fight is started with a rival, a rank and
 * a cs_ba line-up, and its result nests a cs_arena_rank_update, so rewards can sit both in the
 * result and in rank.rwds.
 */
namespace Banners;

public partial class cs_arena_battle_result
{
    public cs_rewards rewards;
    public cs_arena_rank_update rank;
}

public partial class cs_arena_battle_start
{
    public uint rival;
    public uint rank;
    public cs_ba battleArray;
}

public partial class cs_arena_desc
{
    public cs_player_id rivalPlayerId;
    public List<cs_hero> heros;
    public cs_ba_tips tips;
}

public partial class cs_arena_rank
{
    public cs_player_id player_id;
    public uint rank;
    /// <summary>
    /// powers is a separate list of bare numbers, linked to the heroes by position alone, so
    /// sorting or removing here has to be repeated there.
    /// </summary>
    public List<cs_hero_full_info> heros;

    /// <summary>Of each hero, with the bonuses that come from his owner.</summary>
    public List<uint> powers;
}

public partial class cs_arena_rank_info
{
    public uint highest_rank;
    public uint rank;
}

public partial class cs_arena_rank_list
{
    public List<cs_arena_rank> rank_list;
    public bool exists_next;
}

public partial class cs_arena_rank_update
{
    public int rank;
    public uint highest_rank;
    public cs_rewards rwds;
}

public partial class cs_arena_report
{
    public ulong guid;
    public cs_player_id rival_player_id;
    public bool win;
    public uint rank;
    /// <summary>
    /// Unsigned, so it cannot show by its sign whether the rank rose or fell.
    /// </summary>
    public uint change_rank;
    public uint ts;
    public ulong replay_id;
    public bool isRevenge;
}

public partial class cs_arena_revenge
{
    public ulong guid;
    public cs_ba battleArray;
}
