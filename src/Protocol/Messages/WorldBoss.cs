/*
 * Carries the state of the world boss event, its battles, scores and reports. cs_worldBoss_state
 * is the largest: it holds the bosses and three lists of cs_worldBoss_player_score, plus a single
 * one for the player's own score.
 */
namespace Banners;

public partial class cs_worldBoss
{
    public byte id;
    public uint max_score;
    /// <summary>
    /// Unsigned, so taking off more than is left wraps in unchecked arithmetic: 100 - 150 gives
    /// 4294967246.
    /// </summary>
    public uint surplus_score;
    public cs_player_id player_id;
    public bool is_lock;
    public bool is_sweep;
}

public partial class cs_worldBoss_battle_result
{
    public cs_rewards battle_rwd;
    public cs_rewards kill_rwd;
}

public partial class cs_worldBoss_battle_start
{
    public byte boss_id;
    public cs_ba battleArray;
}

public partial class cs_worldBoss_player_score
{
    public cs_player_id player_id;
    public uint score;
    public uint rank;
}

public partial class cs_worldBoss_rank_list
{
    public List<cs_worldBoss_player_score> list;
}

public partial class cs_worldBoss_report
{
    public byte boss_id;
    public uint score;
    public cs_timer timer;
}

public partial class cs_worldBoss_reports
{
    public List<cs_worldBoss_report> reports;
}

public partial class cs_worldBoss_state
{
    public bool is_open;
    public cs_timer open_timer;
    public cs_worldBoss_status state;
    public List<cs_worldBoss> bosses;
    public cs_timer timer;
    /// <summary>
    /// The type does not hold the list to three: it has no Max mark.
    /// </summary>
    public List<cs_worldBoss_player_score> top_three;
    public cs_worldBoss_player_score mine;
    public uint dur;
    public List<cs_worldBoss_player_score> luckyList;
}

public partial class cs_worldBoss_timer
{
    public bool activity_is_open;
    public cs_timer activity_open_timer;
    /// <summary>
    /// A second flag with its own timer, separate from activity_is_open.
    /// </summary>
    public bool isOpen;
    public cs_timer timer;
}

public partial class cs_worldBoss_times
{
    public byte times;
    public cs_timer timer;
}

public enum cs_worldBoss_status : ushort
{
    start = 0,
    end = 1,
    audit = 2,
}
