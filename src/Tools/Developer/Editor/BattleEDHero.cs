using Banners.Engine;

namespace Banners.Tools;

/// <summary>A hero as a developer sets him up; id 0 is an empty slot.</summary>
[Template]
public sealed class BattleEDHero
{
    /// <summary>In the first slot the hero's own skill, in the others none.</summary>
    public const uint NoSkillGiven = uint.MaxValue;

    public int id;
    public byte level = 1, stage = 1, profession_level = 1, actively_level = 1;
    public uint passively_skill0 = NoSkillGiven;
    public byte passively_skill0_level = 1;
    public uint passively_skill1 = NoSkillGiven;
    public byte passively_skill1_level = 1;
    public uint passively_skill2 = NoSkillGiven;
    public byte passively_skill2_level = 1;
    public BattleEDHeroEquip equip1 = new(), equip2 = new(), equip3 = new(), equip4 = new();
    public BattleEdHeroTreasure treasure1 = new(), treasure2 = new();
    public bool hero_isShowkilledAnim;

    /// <summary>Speed and sprites come from the unit's table row instead of the fields below.</summary>
    public bool soldier_loadDB = true;

    public byte soldier_column, soldier_num;
    public bool use_sprite;
    public float move_speed;
    public string? npcHeroName, npcHeroIcon, npcSoldierModel;
}

[Template]
public sealed class BattleEDHeroEquip
{
    public ushort id;
    public byte level = 1, inlay = 1;
    public uint cultivate_critical, cultivate_critical_resist, cultivate_evade, cultivate_evade_resist;
}

[Template]
public sealed class BattleEdHeroTreasure
{
    public ushort id;
    public byte level = 1, stage;
}

[Template]
public sealed class BattleEDPlayerSkill
{
    public byte id, level;
}

/// <summary>The hero of a legion's table row.</summary>
public sealed class BattleEDHeroState_NPC(g_battle_legions row)
{
    public int heroID = row.hero_id;
    public byte level = 1, stage = 1;
    public uint actively_skill_id = row.hero_actively_skill_id;
    public byte actively_level = row.hero_actively_skill_level;
    public uint passively_skill0_id = row.hero_passively_skill0_id;
    public uint passively_skill1_id = row.hero_passively_skill1_id;
    public uint passively_skill2_id = row.hero_passively_skill2_id;
    public byte passively_skill0_level = 1, passively_skill1_level = 1, passively_skill2_level = 1;
    public bool hero_isShowkilledAnim = row.hero_isShowkilledAnim == 1;
    public string npcHeroName = row.hero_name, npcHeroIcon = row.hero_icon, npcSoldierModel = row.soldier_model;
}
