/*
 * Gathers what a player is given, in one record that other messages embed.
 */
namespace Banners;

public partial class cs_rewards
{
    public List<cs_item> items;
    public List<cs_resource> resources;
    public List<cs_hero> heros;
    public List<cs_player_equip> equipments;
    /// <summary>
    /// A single record, as is title, where most other rewards are lists: one cs_rewards can name
    /// only one of each.
    /// </summary>
    public cs_recruit_hero recruit_hero;
    public List<cs_hero_equip> hero_equips;
    public List<cs_hero_magic_weapon> hero_magic_weapons;
    public cs_title title;
    public List<cs_mount> mounts;
    public List<cs_energy> energy;
    public uint player_exp;
    public byte player_level_from;
    public byte player_level_to;
}

public partial class cs_rewards_sweep
{
    /// <summary>
    /// Keeps the rewards as separate records, not added up.
    /// </summary>
    public List<cs_rewards> rewards_l;
}

public partial class cs_total_challenge_id
{
    public uint id;
    public cs_timer timer;
}
