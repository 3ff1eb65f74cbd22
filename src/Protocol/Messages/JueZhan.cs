/*
 * Describes a contest between camps. cs_jueZhan gathers the camps, battlefields, events, messages
 * and ranks of one contest, while cs_jueZhan_mgr holds the overall state, timer, current day and
 * winning camp. Separate classes carry a player's own standing, battle reports, rewards, shop
 * goods and rank pages. Byte ids for contest, battlefield and camp tie these objects together.
 */
namespace Banners;

public partial class cs_jueZhan
{
    public byte id;
    public List<cs_jueZhan_camp> camps;
    public List<cs_jueZhan_battlefield> battlefields;
    public List<cs_jueZhan_battlefield_event> events;
    public List<cs_jueZhan_msg> msgs;
    public cs_jueZhan_ranks ranks;
}

public partial class cs_jueZhan_battle_info
{
    public cs_juezhan_rival_type rival_type;
    public cs_battle_field_info info;
}

public partial class cs_jueZhan_battle_start
{
    public bool isFully;
    public cs_ba battleArray;
}

public partial class cs_jueZhan_battlefield
{
    public byte id;
    public cs_jueZhan_state state;
    public List<cs_jueZhan_battlefield_camp> camps_info;
    public byte last_camp_id;
}

public partial class cs_jueZhan_battlefield_camp
{
    public byte camp_id;
    public uint join_num;
    public uint score;
    public byte win_times;
    public byte fail_times;
    public uint provoked_num;
}

public partial class cs_jueZhan_battlefield_event
{
    public byte id;
    /// <summary>
    /// The trailing underscore is there because event is a C# keyword.
    /// </summary>
    public cs_jueZhan_event event_;
    public uint ts;
}

public partial class cs_jueZhan_battlefield_rank
{
    public byte id;
    public List<cs_jueZhan_daily_rank> ranks;
}

public partial class cs_jueZhan_battlefield_score
{
    public byte id;
    public uint score;
}

public partial class cs_jueZhan_battlefield_update
{
    /// <summary>
    /// The battlefield object holds only its own id, so the contest it belongs to has to be named
    /// here.
    /// </summary>
    public byte jueZhanId;
    public cs_jueZhan_battlefield battlefield;
}

public partial class cs_jueZhan_camp
{
    public byte id;
    public uint join_num;
}

public partial class cs_jueZhan_camp_rank
{
    public byte camp_id;
    public byte fail_times;
    public List<cs_jueZhan_player_rank> ranks;
}

public partial class cs_jueZhan_daily_rank
{
    public byte day;
    public List<cs_jueZhan_camp_rank> camps_rank;
    public uint last_ref_ts;
}

public partial class cs_jueZhan_event
{
    public byte type;
    public byte camp1_id;
    public byte camp2_id;
    public string player_name;
}

public partial class cs_jueZhan_mgr
{
    public byte win_camp;
    public cs_jueZhan_state state;
    public cs_timer timer;
    public byte cur_day;
    public List<byte> id_list;
}

public partial class cs_jueZhan_msg
{
    public byte juezhanId;
    public byte battlefield_id;
    public byte type;
    public cs_player_id player_id;
    /// <summary>
    /// A byte, where cs_jueZhan_battle_info uses the cs_juezhan_rival_type enum, so comparing the
    /// two needs a cast: 1 becomes player.
    /// </summary>
    public byte rival_type;
    public cs_player_id rival_id;
    public byte camp_id;
    public byte win_times;
    public uint ts;
}

public partial class cs_jueZhan_player_info
{
    public byte jueZhan_id;
    public byte camp_id;
    public byte battlefield_id;
    public bool is_provoked;
    public bool is_fully;
    public bool is_rwds;
    public cs_timer battle_timer;
    /// <summary>
    /// Scores by battlefield id, kept apart from the single score below; changing one does not
    /// change the other.
    /// </summary>
    public List<cs_jueZhan_battlefield_score> score_list;
    public uint score;
}

public partial class cs_jueZhan_player_rank
{
    public cs_player_id player_id;
    public uint score;
    /// <summary>
    /// One byte, so a rank above 255 does not fit; the same holds for mine_rank in cs_jueZhan_rank.
    /// </summary>
    public byte rank;
    public uint win_times;
    public uint total_times;
}

public partial class cs_jueZhan_rank
{
    public List<cs_jueZhan_player_rank> ranks;
    public byte mine_rank;
    /// <summary>
    /// Tells whether more entries follow those in ranks; further ones are asked for by page through
    /// cs_jueZhan_rank_request.
    /// </summary>
    public bool exists_next;
}

public partial class cs_jueZhan_rank_request
{
    public byte jueZhan_id;
    public byte camp_id;
    public byte page;
}

public partial class cs_jueZhan_ranks
{
    public List<cs_jueZhan_camp_rank> camp_ranks;
    /// <summary>
    /// Two levels deeper than camp_ranks: a battlefield holds days, a day holds camps, and a camp
    /// holds players, whereas camp_ranks starts at the camp.
    /// </summary>
    public List<cs_jueZhan_battlefield_rank> battlefield_ranks;
}

public partial class cs_jueZhan_report
{
    public cs_player_id player_id;
    public byte rival_type;
    /// <summary>
    /// A bare uint, unlike the cs_player_id used for rival_id in cs_jueZhan_msg, so it gives no
    /// name or level.
    /// </summary>
    public uint rival_id;
    public byte rival_camp_id;
    public cs_battle_result_type type;
    public ulong replay_id;
    public bool is_win;
    public byte day;
    public uint ts;
}

public partial class cs_jueZhan_reports
{
    public List<cs_jueZhan_report> reports;
}

public partial class cs_jueZhan_reward
{
    /// <summary>
    /// Has three outcomes, including draw, which the bool is_win in cs_jueZhan_report cannot
    /// express.
    /// </summary>
    public cs_jueZhan_battle_type result;
    public bool is_doubleTime;
    /// <summary>
    /// A float, while the battlefield, player and rank scores are uint, so adding it to those needs
    /// an explicit conversion that drops any fraction.
    /// </summary>
    public float score;
    public ulong replay_id;
    public cs_juezhan_rival_type rival_type;
    public uint rival_id;
    public string rival_name;
    public byte rival_camp;
}

public partial class cs_jueZhan_rival_info
{
    public cs_juezhan_rival_type type;
    public ushort battle_id;
    public cs_battle_player_info player_info;
    public uint power;
}

public partial class cs_jueZhan_rwds
{
    public List<cs_jueZhan_reward> rwds;
}

public partial class cs_jueZhan_shop
{
    public ulong guid;
    /// <summary>
    /// The reward fields say what is sold, and the need_res fields below say which resource pays
    /// for it and how much.
    /// </summary>
    public byte reward_type;
    public uint reward_id;
    public uint reward_num;
    public byte need_res_type;
    public uint need_res_num;
    public bool is_buy;
}

public partial class cs_jueZhan_shops
{
    public List<cs_jueZhan_shop> shops;
    /// <summary>
    /// One timer covers the whole list; the single goods have none.
    /// </summary>
    public cs_timer timer;
}

public partial class cs_juezhan_battele_result
{
    public cs_player_id rival_Id;
    public byte rival_type;
    public byte winTimes;
    public bool is_win;
    public uint ts;
    public string icon;
}

/// <summary>
/// win is 0, so a result that is never set reads as win.
/// </summary>
public enum cs_jueZhan_battle_type : ushort
{
    win = 0,
    fail = 1,
    draw = 2,
}

/// <summary>
/// open is 0, so a state that is never set reads as open.
/// </summary>
public enum cs_jueZhan_state : ushort
{
    open = 0,
    close = 1,
    truce = 2,
}

public enum cs_juezhan_rival_type : ushort
{
    npc = 0,
    player = 1,
    mirror = 2,
}
