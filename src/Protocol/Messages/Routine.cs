/*
 * Carries the progress of routines and the rewards for a routine score.
 */
namespace Banners;

public partial class cs_routine
{
    public byte routine_type;
    public byte box_id;
    public uint count;
    public bool is_get;
    public cs_timer timer;
}

public partial class cs_routine_reward
{
    public uint routine_score;
    public cs_rewards rwds;
}
