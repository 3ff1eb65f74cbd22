namespace Banners;

/// <summary>A box that is on offer for a short time.</summary>
public sealed class LimitTimeBox(cs_limit_time_box s, PlayerState ps)
{
    public E_g_limit_time_box id => (E_g_limit_time_box)s.box_id;
    public ServerTimer Timer { get; } = new(ps, s.timer);
    public bool Bought => s.is_buy;

    public void update(cs_limit_time_box record) => s = record;
}
