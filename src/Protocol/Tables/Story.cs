/*
 * Declares data rows without behaviour: g_story_battle is keyed by stage_id and index together,
 * g_story_stage by id.
 */
namespace Banners;

public partial class g_story_battle
{
    [TableKey] public byte stage_id;
    [TableKey] public byte index;
    public byte isElite;
    public byte daily_times;
    public ushort battle_id;
    public string rhomb_icon;
    public string icon;
    public ushort need_energy;
    /// <summary>
    /// This and the next field have the same types as the key pair stage_id and index, so together
    /// they can hold a battle's key.
    /// </summary>
    public byte elite_need_stage_id;
    public byte elite_need_stage_index;
    public uint rewards_id_first;
    public uint separateRandom_id;
    public uint box_reward_id;
    public ushort npc_hero_id;
    public byte is_boss;
}

public partial class g_story_stage
{
    [TableKey] public byte id;
    public string name;
    public string guide_icon;
    public byte need_player_level;
    public uint rewards1_id;
    /// <summary>
    /// The reward and star pairs are separate fields, so adding a fourth box means new fields and
    /// not a longer list.
    /// </summary>
    public byte box1_need_star;
    public uint rewards2_id;
    public byte box2_need_star;
    public uint rewards3_id;
    public byte box3_need_star;
    public uint elite_rewards1_id;
    public byte elite_box1_need_star;
    public uint elite_rewards2_id;
    public byte elite_box2_need_star;
    public uint elite_rewards3_id;
    public byte elite_box3_need_star;
}
