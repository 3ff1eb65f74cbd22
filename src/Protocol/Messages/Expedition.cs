/*
 * Describes an expedition's progress in one cs_expedition object: the player's heroes with their
 * remaining hp and fury, the current battle index, and the rivals, each tied to a battle index of
 * its own.
 */
namespace Banners;

public partial class cs_expedition
{
    public List<cs_expedition_player_hero> heros;
    public cs_expedition_battle_index battle_index;
    public byte get_index;
    public byte is_get_final;
    public cs_timer reset_timer;
    public byte is_passed_easy;
    public cs_battle_player_info rival_battle_player_info;
    public List<cs_expedition_rival> rival_l;
}

public partial class cs_expedition_battle_field_info
{
    public cs_battle_field_info bf_info;
}

public partial class cs_expedition_battle_index
{
    public byte type;
    public byte index;
}

public partial class cs_expedition_battle_start
{
    public cs_ba ba;
}

public partial class cs_expedition_get_info
{
    public byte is_final;
}

public partial class cs_expedition_player_hero
{
    public ulong hero_guid;
    /// <summary>
    /// Signed 64-bit, as is the fury below, so a cast to uint would drop the upper half.
    /// </summary>
    public long fp_remain_hp;
    public long fp_remain_fury;
}

public partial class cs_expedition_rival
{
    public cs_expedition_battle_index battle_index;
    public cs_player_id player_info;
}
