/*
 * Holds the messages of player-versus-player play: finding a match, banning and picking heroes,
 * running a battle frame by frame, and reporting results, boxes and rankings. The types carry only
 * data and nest in one another: cs_pvp_info lists cs_pvp_timer and cs_pvp_box, and cs_pvp_ranks
 * lists cs_pvp_show_info. The declared order of the fields is their order on the wire, so moving,
 * adding or retyping one changes what both sides must read, and with it the text from
 * RecordShape.Of.
 */
namespace Banners;

public partial class cs_challenge_response
{
    public cs_player_id id;
    public bool accept;
    public cs_error reason;
}

public partial class cs_pvp
{
    public byte level;
    public uint score;
}

public partial class cs_pvp_battle_result
{
    public short prestige_rwd;
    /// <summary>
    /// Two bytes, while cs_pvp_box.box_id has four: an id above 65535 does not fit here.
    /// </summary>
    public ushort box_id;
    public cs_battle_result_type type;
}

public partial class cs_pvp_box
{
    public uint box_id;
    public uint guid;
    public byte position;
    public uint unlock_ts;
    public cs_timer timer;
}

public partial class cs_pvp_bp_ban
{
    public byte number;
    public uint endTs;
    public byte roomStateMachine;
}

public partial class cs_pvp_bp_banedHeros
{
    public List<cs_ba_index> indexes;
}

public partial class cs_pvp_bp_pick
{
    public bool isOff;
    public byte number;
    public uint endTs;
    public byte roomStateMachine;
}

public partial class cs_pvp_bp_selectedHeros
{
    public List<cs_ba_hero> heros;
}

public partial class cs_pvp_bp_skip
{
    public byte roomStateMachine;
}

public partial class cs_pvp_finish
{
    public bool isWin;
    /// <summary>
    /// Signed, unlike cs_pvp.score, so a loss of points can be sent.
    /// </summary>
    public int scoreDelta;
}

public partial class cs_pvp_info
{
    public ushort post;
    public uint prestige;
    public uint win_times;
    public uint total_times;
    public uint successive_times;
    public List<cs_pvp_timer> open_timer;
    public List<cs_pvp_timer> double_timer;
    public List<cs_pvp_box> boxes;
}

public partial class cs_pvp_matchResult
{
    public cs_player_id rival;
    public cs_pvp rivalPvp;
    public bool isOff;
}

public partial class cs_pvp_match_result
{
    /// <summary>
    /// Records are created by the name of their type, so only exact spelling tells this type from
    /// cs_pvp_matchResult, which has other fields.
    /// </summary>
    public cs_pvp_match_result_type type;
    public cs_battle_pvp_info battle_info;
}

public partial class cs_pvp_player_info
{
    public ushort post;
    public uint prestige;
    public uint win_times;
    public uint total_times;
    public uint successive_times;
}

public partial class cs_pvp_rank
{
    public List<cs_pvp_rank_player> players;
    public uint rank;
}

public partial class cs_pvp_rank_player
{
    public cs_player_id player;
    public cs_pvp info;
    public uint rank;
}

public partial class cs_pvp_ranks
{
    public List<cs_pvp_show_info> ranks;
    public bool exists_next;
}

public partial class cs_pvp_show_info
{
    public ushort server_id;
    public cs_player_id id;
    public ushort post;
    public uint prestige;
    /// <summary>
    /// Comes before win_times here but after it in cs_pvp_info. Both are uint, so a mix-up is read
    /// without an error.
    /// </summary>
    public uint total_times;
    public uint win_times;
    public uint successive_times;
    public ushort rank;
}

public partial class cs_pvp_timer
{
    public cs_timer start_timer;
    public cs_timer end_timer;
}

public partial class cs_rtspvp_canExecuteNextFrame
{
    public uint frameId_next;
    public cs_battle_hero hero_off;
    public cs_battle_hero hero_def;
}

public partial class cs_rtspvp_frameExecuted
{
    public uint frameId_executed;
    public cs_battle_hero hero;
}

/// <summary>
/// Two bytes on the wire. Reading keeps a value above 2 as it is, and a record whose field was not
/// reached still says ok, the value 0.
/// </summary>
public enum cs_pvp_match_result_type : ushort
{
    ok = 0,
    timeout = 1,
    invalid = 2,
}
