/*
 * Describes npcs in three row classes, each keyed by a ushort id: appearance and placement, a hero
 * reference, and combat numbers. Sections and attachments are separate numbered fields rather than
 * arrays, so code that uses them reads each by name. Placement has only pos_x, pos_z and yaw, so a
 * height must come from somewhere else.
 */
namespace Banners;

public partial class g_npc
{
    [TableKey] public ushort id;
    public string name;
    public string bust;
    public string model;
    public ushort section0;
    public ushort section1;
    public ushort section2;
    public ushort attachment0;
    public ushort attachment1;
    public ushort attachment2;
    public ushort mount;
    public float pos_x;
    public float pos_z;
    public float yaw;
    public uint dialogue;
    public byte function_type;
    public byte is_biont;
    public string talk_sound;
}

public partial class g_npc_hero
{
    [TableKey] public ushort id;
    /// <summary>
    /// A plain field, not the key, so several rows may name the same hero with different levels and
    /// stages.
    /// </summary>
    public ushort hero_id;
    public byte hero_lvl;
    public byte hero_stage;
}

public partial class g_npc_quality
{
    [TableKey] public ushort id;
    public uint hp;
    public uint atk;
    public uint dfn;
    public uint s_dfn;
    public float tread_resist;
    public float punct_resist;
    public float bleed_resist;
    public float fire_resist;
    public float electric_resist;
    public float poison_resist;
    public float evade;
    public float evade_resist;
    public float critical;
    public float critical_resist;
    public float damage;
    public float damage_reduce;
    public float recover;
    public float motion_ratio;
    public float atk_speed_ratio;
    public float atk_dist_ratio;
    public float cure_promote;
    /// <summary>
    /// These five are whole numbers among floats; dividing one by another drops the fraction unless
    /// one side is cast first.
    /// </summary>
    public ushort force;
    public ushort intelligence;
    public ushort morality;
    public ushort lead;
    public ushort luck;
    public float prof_damage;
    public float prof_damage_reduce;
}
