/*
 * Carries the robbing of magic weapon pieces: choosing a target, sweeping it, and the rewards and
 * reports that follow.
 */
namespace Banners;

public partial class cs_rob
{
    public uint ts_antiEnd;
}

public partial class cs_rob_anti
{
    public byte type;
}

public partial class cs_rob_piece
{
    public ushort magicWeaponId;
    public byte pieceIndex;
}

public partial class cs_rob_report
{
    public cs_player_id target_player_id;
    public bool is_robber;
    public bool is_win;
    public ushort piece_item_id;
    public uint ts;
}

public partial class cs_rob_rewards
{
    public cs_rewards rewards;
    /// <summary>
    /// A list beside the single rewards record, so a total has to add up both.
    /// </summary>
    public List<cs_rewards> rewards_box;
}

public partial class cs_rob_sweep
{
    public cs_rob_targetIndex target;
    public byte count;
}

public partial class cs_rob_target
{
    public cs_player_id playerInfo;
    public byte npc_hero_num;
    public byte npc_hero_index;
}

public partial class cs_rob_targetIndex
{
    /// <summary>
    /// The same two columns as in cs_rob_target, so a listed target can be named again in a
    /// request, here together with the wanted piece.
    /// </summary>
    public byte npc_hero_num;
    public byte npc_hero_index;
    public uint player_id;
    public cs_rob_piece piece;
}

public partial class cs_rob_targetInfo
{
    public List<ushort> heros;
    public cs_ba_tips tips;
}

public partial class cs_rob_targetsList
{
    public List<cs_rob_target> targets;
}
