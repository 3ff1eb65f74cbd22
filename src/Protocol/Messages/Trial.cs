/*
 * Carries trials and their rankings, where a trial is named by type and index together.
 */
namespace Banners;

public partial class cs_trial
{
    public byte type;
    public byte index;
}

public partial class cs_trial_rank
{
    public cs_player_id player_id;
    public float value;
    public ushort frame_count;
    public byte rank;
}

public partial class cs_trial_ranks
{
    public byte type;
    public byte index;
    public List<cs_trial_rank> ranks;
}
