/*
 * Identifies an achievement by two bytes and pairs it with a reward flag.
 */
namespace Banners;

public partial class cs_achievement
{
    public byte type;
    public byte index;
}

public partial class cs_achievement_info
{
    public cs_achievement achievement;
    public bool got_rewards;
}
