namespace Banners;

/// <summary>Equipment that the climbing tower offers for a short time.</summary>
public sealed class ClimbRecommendEquip(cs_climb_recommend_equip s, PlayerState ps)
{
    public cs_climb_recommend_equip raw => s;
    public ServerTimer timer { get; } = new(ps, s.timer);
}
