/*
 * Describes the guided progress of a player: ordered guide entries grouped into stages and
 * dossiers, forced guide steps, advice on getting stronger, and traces that lead to a place in the
 * game. A g_guide row is found by stage and index; its stage leads to g_guide_stage, whose dossier
 * leads to g_guide_dossier. A g_trace row joins a trace type with a target, and the target names a
 * function by number.
 */
namespace Banners;

public partial class g_guide
{
    [TableKey] public byte stage;
    /// <summary>
    /// Index is unique only within a stage, so both parts are needed to find a guide entry.
    /// </summary>
    [TableKey] public ushort index;
    public string icon;
    public byte type;
    public byte need_player_level;
    public int value0;
    public int value1;
    public uint talk_when_start;
    public uint talk_when_finish;
    /// <summary>
    /// Three slots for creating and three for destroying at the start. A fourth npc needs a new
    /// field, as a row cannot hold a list.
    /// </summary>
    public ushort npc_id0_to_create_when_start;
    public ushort npc_id1_to_create_when_start;
    public ushort npc_id2_to_create_when_start;
    public ushort npc_id0_to_destroy_when_start;
    public ushort npc_id1_to_destroy_when_start;
    public ushort npc_id2_to_destroy_when_start;
    public uint box_rewards_id;
    public byte rwd_story_stage_id;
    public uint rewards_id;
    /// <summary>
    /// One step for after the start and one for after the finish, both with the width of
    /// g_guide_step.id. E_g_guide_step has no name for 0.
    /// </summary>
    public byte forceguide_step_afterstart;
    public byte forceguide_step_afterfinish;
    public string play_gamecg_afterfinish;
}

public partial class g_guide_dossier
{
    [TableKey] public byte dossier;
    public string name;
}

public partial class g_guide_stage
{
    [TableKey] public byte stage;
    public byte level;
    public byte dossier;
    public string name;
    public string rwd_name;
    public string rwd_icon;
    /// <summary>
    /// Has the width of g_battle_global_buff.id, whose properties are in turn spread over the rows
    /// of g_battle_global_buff_property.
    /// </summary>
    public uint rwd_battle_global_buff0;
    public uint rwd_battle_global_buff1;
    public uint rwd_battle_global_buff2;
    public string current_mask_name;
    public string world_map_icon;
    public string new_stage_CG;
}

public partial class g_guide_step
{
    [TableKey] public byte id;
    public string code_name;
    public string desc;
}

public partial class g_guide_type
{
    [TableKey] public byte id;
    public string code_name;
    public string desc;
    public string icon_main_ui;
}

public partial class g_strong_way
{
    [TableKey] public byte id;
    public byte type;
    /// <summary>
    /// Read it by type: E_g_strong_way_type has function as 1 and need_level as 2, so the same 20
    /// means different things in two rows.
    /// </summary>
    public byte value;
    public string name;
    public string icon;
    public string desc;
}

public partial class g_strong_way_type
{
    [TableKey] public byte id;
    public string code_name;
}

public partial class g_trace
{
    [TableKey] public ushort id;
    public byte trace_type;
    public ushort argument;
    public byte target;
    public string desc;
}

public partial class g_trace_target
{
    [TableKey] public byte id;
    public string code_name;
    /// <summary>
    /// Bridges two numberings: climb is 5 as a trace target but 142 in E_g_function, so the target
    /// id cannot stand in for this field.
    /// </summary>
    public byte function;
    public string remark;
}

public partial class g_trace_type
{
    public byte id;
    public string code_name;
    public string remark;
}

/// <summary>
/// Values 2 to 8, 16 and 18 have no name, so do not loop from the first to the last and expect a
/// step at each number.
/// </summary>
public enum E_g_guide_step : int
{
    ClickMainGuide = 1,
    GetGuideBox = 9,
    HeroTrain = 10,
    HeroBreach = 11,
    HeroEquipIntensify = 12,
    HeroEquipInlay = 13,
    RecruitHero = 14,
    CompoundHero = 15,
    EnterArena = 17,
    EnterTrial = 19,
    Talent_DarwCard = 20,
    Rob = 21,
    Battle_Study = 22,
    FirstBattleGuide = 23,
    FirstEliteBattleGuide = 24,
    Skill = 25,
    FistOpenBattleStudyWindow = 26,
    SkillUpgradeOne = 27,
    ReplaceHero = 28,
    Alliance = 29,
}

public enum E_g_guide_type : int
{
    battle = 1,
    npc = 2,
    study = 3,
}

public enum E_g_strong_way_type : int
{
    function = 1,
    need_level = 2,
}

/// <summary>
/// Runs from 1 to 33 with 30 left out.
/// </summary>
public enum E_g_trace_target : int
{
    storyBattle_top = 1,
    storyBattle_search = 2,
    eliteBattle_top = 3,
    eliteBattle_search = 4,
    climb = 5,
    expedition = 6,
    trial_money = 7,
    mall = 8,
    activity_salary = 9,
    activity_routine = 10,
    juezhan_shop = 11,
    rob = 12,
    talent = 13,
    auction = 14,
    generals_piece = 15,
    drawCard_diamond_search = 16,
    drawCard_diamondReal_search = 17,
    arena = 18,
    trial_treasure = 19,
    trial_exp = 20,
    hero_explode = 21,
    alliance_shop = 22,
    world_boss = 23,
    alliance_task_box = 24,
    alliance_auction = 25,
    store_recruit = 26,
    recycle = 27,
    recharge = 28,
    alliance_task = 29,
    juezhan = 31,
    store_mystic = 32,
    store_equip = 33,
}

public enum E_g_trace_type : int
{
    item = 1,
    item_type = 2,
    resource = 3,
    hero_equip_canEquip_green = 4,
    hero_treasure = 5,
    hero_equip_special = 6,
    exp_hero = 7,
    hero = 8,
    hero_special = 9,
    hero_piece = 10,
    player_exp = 11,
}
