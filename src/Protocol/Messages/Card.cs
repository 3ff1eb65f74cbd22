/*
 * Holds a draw's type byte and flag, and separately its rewards with a one-byte guarantee value.
 */
namespace Banners;

public partial class cs_draw
{
    public byte type;
    public bool is_more;
}

public partial class cs_draw_rewards
{
    public cs_rewards rewards;
    public byte draw_guaranteed;
}
