/*
 * Carries story battles: their progress, start, sweep and stage bonuses.
 */
namespace Banners;

public partial class cs_story_battle
{
    public cs_story_battle_index battle_index;
    public byte star;
    public byte daily_times;
    public cs_timer timer;
}

public partial class cs_story_battle_index
{
    /// <summary>
    /// Stage and index name a battle only together. cs_story_battle, its start and its sweep all
    /// begin with this record.
    /// </summary>
    public byte stage_id;
    public byte index;
}

public partial class cs_story_battle_start
{
    public cs_story_battle_index index;
    public cs_ba battleArray;
    public byte npc_hero_pos;
}

public partial class cs_story_battle_sweep
{
    public cs_story_battle_index index;
    public byte count;
}

public partial class cs_story_stage_bonus
{
    public byte stage_id;
    public byte slot;
    public bool is_elite;
}
