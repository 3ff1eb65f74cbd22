namespace Banners;

/// <summary>The people the player follows, shields or talks with.</summary>
public sealed class SocialState(PlayerState ps, List<cs_related_player> relations)
{
    readonly PlayerState ps_ = ps;
    readonly List<cs_related_player> relations_ = relations;
}
