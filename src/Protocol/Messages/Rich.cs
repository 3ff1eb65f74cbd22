/*
 * Carries the players, heroes, bets and clashes of a contest that is divided into circles; bets
 * name a player and a circle.
 */
namespace Banners;

public partial class cs_rich_man_pk_ba
{
    /// <summary>
    /// A plain number, while the field of the same name in cs_rich_man_pk_player is a whole
    /// cs_player_id record.
    /// </summary>
    public uint player_id;
    public List<cs_rich_man_pk_hero> heros;
    public ushort rank;
}

public partial class cs_rich_man_pk_bet
{
    public byte circle;
    public uint bet_player_id;
}

public partial class cs_rich_man_pk_bet_count
{
    public byte circle;
    public uint player_id;
    public uint bet_cnt;
}

public partial class cs_rich_man_pk_bet_count_l
{
    public List<cs_rich_man_pk_bet_count> l;
}

public partial class cs_rich_man_pk_bet_info
{
    /// <summary>
    /// Stands before circle, the reverse of cs_rich_man_pk_bet, so the bytes of one cannot be read
    /// as the other.
    /// </summary>
    public uint bet_player_id;
    public byte circle;
    public cs_timer timer;
}

public partial class cs_rich_man_pk_clash
{
    public cs_rich_man_pk_player rich_player_1;
    public cs_rich_man_pk_player rich_player_2;
    public byte circle;
    /// <summary>
    /// A number, not a flag.
    /// </summary>
    public uint win;
    public ulong replay_id;
    public byte pos;
}

public partial class cs_rich_man_pk_clash_l
{
    public List<cs_rich_man_pk_clash> clash_l;
}

public partial class cs_rich_man_pk_hero
{
    public ushort id;
    public byte level;
    public byte stage;
    public uint power;
}

public partial class cs_rich_man_pk_player
{
    public cs_player_id player_id;
    public uint bet_cnt;
}
