/*
 * Describes an alliance and what belongs to it, from members and buildings to boss teams and
 * auctions. cs_alliance is the root: its info holds the single values, and its lists hold the
 * rest. cs_alliance_brief does not refer to cs_alliance_info but repeats some of its fields, so
 * the two are filled separately. Small classes such as cs_alliance_boss_team_join carry just the
 * id or type a request needs. The enums are stored as ushort, and a field left unset reads as the
 * member numbered 0, which has a real meaning in each of them.
 */
namespace Banners;

public partial class cs_alliance
{
    public cs_alliance_info info;
    public List<cs_alliance_mb> members;
    public List<cs_alliance_req> requests;
    public List<cs_alliance_task> tasks;
    public List<cs_alliance_red_packet> packets;
    public List<cs_alliance_building> buildings;
    public List<cs_alliance_wishing> wishing_list;
    public List<cs_alliance_log> logs;
}

public partial class cs_alliance_boss_auction_buy
{
    public ulong id;
    public cs_alliance_boss_auction_type type;
    public cs_alliance_boss_auction_buy_type buy_type;
    public uint price;
}

public partial class cs_alliance_boss_auction_buy_resp
{
    public cs_rewards rewards;
    public uint cur_bid_price;
}

public partial class cs_alliance_boss_auction_goods
{
    public ulong id;
    public byte reward_type;
    public uint reward_id;
    public uint reward_num;
    /// <summary>
    /// There is one price for each value of cs_alliance_boss_auction_buy_type, fix and bid; can_bid
    /// is a separate flag and does not follow from the prices.
    /// </summary>
    public uint fix_price;
    public uint bid_price;
    public bool is_mine;
    public cs_timer timer;
    public bool can_bid;
}

public partial class cs_alliance_boss_auction_goods_get
{
    public cs_alliance_boss_auction_type type;
}

public partial class cs_alliance_boss_auction_goods_list
{
    public List<cs_alliance_boss_auction_goods> list;
}

public partial class cs_alliance_boss_team
{
    public uint alliance_id;
    public uint team_id;
    public byte boss_type;
    public List<cs_alliance_boss_team_member> members;
    public cs_alliance_boss_team_status status;
    public cs_rewards rewards;
    public cs_timer timer;
}

public partial class cs_alliance_boss_team_join
{
    public uint team_id;
}

public partial class cs_alliance_boss_team_kick
{
    /// <summary>
    /// Names the player without the team, while cs_alliance_boss_team_join names the team without
    /// the player.
    /// </summary>
    public uint player_id;
}

public partial class cs_alliance_boss_team_list
{
    public List<cs_alliance_boss_team> l;
}

public partial class cs_alliance_boss_team_member
{
    /// <summary>
    /// Has the type of the id in cs_alliance_boss_team_kick, so a kick can be matched to a member
    /// without looking into player.
    /// </summary>
    public uint player_id;
    public cs_player_id player;
    public byte star;
    public cs_alliance_boss_team_member_battle_status battle_status;
    /// <summary>
    /// This and is_ready are bytes, not bool like can_reward. C# does not accept a byte as a
    /// condition, so compare them with 0.
    /// </summary>
    public byte is_read;
    public byte is_ready;
    public bool can_reward;
}

public partial class cs_alliance_brief
{
    public uint guid;
    public string name;
    public byte level;
    /// <summary>
    /// A count of its own, not taken from members, so changing that list leaves it as it was.
    /// </summary>
    public byte member_num;
    public byte member_max;
    public List<cs_alliance_mb> members;
    public cs_to_join join_state;
    public byte need_player_level;
    public string declaration;
    public uint power;
    public uint active;
}

public partial class cs_alliance_building
{
    public byte building_id;
    public byte level;
}

public partial class cs_alliance_create
{
    [Max(32)] public string name;
    /// <summary>
    /// The same limit of 512 stands on declaration in cs_alliance_join_change. Change both
    /// together, so that a text allowed at creation is still allowed when it is edited.
    /// </summary>
    [Max(512)] public string declaration;
}

public partial class cs_alliance_flag
{
    public byte id;
    /// <summary>
    /// Limited to 4, while the name in cs_alliance_create may have 32, so a longer alliance name
    /// does not fit here.
    /// </summary>
    [Max(4)] public string name;
}

public partial class cs_alliance_id
{
    public uint id;
    public string name;
}

public partial class cs_alliance_info
{
    public uint guid;
    public string name;
    public cs_alliance_flag flag;
    public string announcement;
    public string declaration;
    public uint desc_ts;
    public byte member_max;
    public byte level;
    public cs_to_join join_state;
    public byte need_player_level;
    /// <summary>
    /// Signed, unlike the uint values in this class, so it can go below zero. Arrears are told by
    /// status, which has to be set along with it.
    /// </summary>
    public int funds;
    public cs_alliance_status status;
    public byte task_round;
    public cs_timer timer;
}

public partial class cs_alliance_join_change
{
    public cs_to_join join_state;
    public byte need_player_level;
    [Max(512)] public string declaration;
}

public partial class cs_alliance_list
{
    public List<cs_alliance_brief> alliances;
}

public partial class cs_alliance_log
{
    public byte type;
    /// <summary>
    /// Six separate strings instead of a list, so code that uses them names each one, and a seventh
    /// value would need a new field.
    /// </summary>
    public string str1;
    public string str2;
    public string str3;
    public string str4;
    public string str5;
    public string str6;
    public uint ts;
}

public partial class cs_alliance_mb
{
    public cs_player_id player_id;
    public byte rank;
    public uint offline_ts;
    public bool is_online;
    public cs_timer refresh_timer;
    public uint active;
    public uint contribution;
    public uint cur_active;
    public byte task_type;
    public uint task_value;
}

public partial class cs_alliance_member_active
{
    public uint guid;
    public byte active_id;
    public byte box_id;
    public byte times;
    public cs_timer timer;
}

public partial class cs_alliance_member_brief
{
    public cs_player_id id_info;
    public byte rank;
    public bool is_online;
}

public partial class cs_alliance_member_data
{
    public List<cs_alliance_member_active> actives;
    public cs_alliance_member_shops shops;
    public List<cs_alliance_member_salary> salarys;
    public List<cs_alliance_member_task_box> task_boxes;
}

public partial class cs_alliance_member_salary
{
    public byte type;
    public byte times;
    public cs_timer timer;
    public bool is_get;
}

public partial class cs_alliance_member_shop
{
    public ulong guid;
    public byte reward_type;
    public uint reward_id;
    public uint reward_num;
    public byte need_res_type;
    public uint need_res_num;
    public bool is_buy;
}

public partial class cs_alliance_member_shops
{
    public List<cs_alliance_member_shop> shops;
    public cs_timer timer;
}

public partial class cs_alliance_member_task_box
{
    public byte round;
    public bool is_reward;
    public cs_timer timer;
}

public partial class cs_alliance_red_packet
{
    public uint guid;
    public byte packet_id;
    public cs_player_id player_id;
    public cs_timer timer;
    /// <summary>
    /// Each entry repeats the packet's guid in packet_guid, so an entry handled on its own can
    /// still be matched to its packet.
    /// </summary>
    public List<cs_alliance_red_packet_info> info_list;
    public cs_alliance_red_packet_state state;
}

public partial class cs_alliance_red_packet_info
{
    public uint packet_guid;
    public byte times;
    public cs_player_id player_id;
    public uint num;
}

public partial class cs_alliance_req
{
    public uint guid;
    public cs_player_id player_id;
    public uint ts;
}

public partial class cs_alliance_task
{
    public byte task_id;
    public byte times;
}

public partial class cs_alliance_wishing
{
    public uint guid;
    public cs_player_id player_id;
    public ushort item_id;
    public cs_timer timer;
    /// <summary>
    /// Bare uint values, whereas player_id above is a cs_player_id. A list does not keep out
    /// duplicates, so its length is the number of entries, not surely of different players.
    /// </summary>
    public List<uint> donate_players;
}

public partial class cs_alliance_wishing_req
{
    public uint player_id;
    public ushort item_id;
}

public enum cs_alliance_boss_auction_buy_type : ushort
{
    fix = 0,
    bid = 1,
}

public enum cs_alliance_boss_auction_type : ushort
{
    alliance = 0,
    world = 1,
}

public enum cs_alliance_boss_team_member_battle_status : ushort
{
    normal = 0,
    offline = 1,
    timeout = 2,
    failed = 3,
}

public enum cs_alliance_boss_team_status : ushort
{
    wait = 0,
    ready = 1,
    battle = 2,
    final = 3,
}

public enum cs_alliance_red_packet_state : ushort
{
    open = 0,
    close = 1,
    timeout = 2,
}

/// <summary>
/// With arrears as 0, an info built without a status reads as in arrears; a sound alliance needs
/// health, 1, set explicitly.
/// </summary>
public enum cs_alliance_status : ushort
{
    arrears = 0,
    health = 1,
}

/// <summary>
/// An unset join_state reads as can_join, so a closed alliance has to be given cannot_join, 2,
/// explicitly.
/// </summary>
public enum cs_to_join : ushort
{
    can_join = 0,
    need_request = 1,
    cannot_join = 2,
}
