namespace Banners;

/// <summary>The people the player follows, shields or talks with.</summary>
public sealed class SocialState(PlayerState ps, List<cs_related_player> relations)
{
    readonly PlayerState ps_ = ps;
    readonly List<cs_related_player> relations_ = relations;

    /// <summary>A message to the whole world, for the chat's system channel.</summary>
    public Action<cs_world_msg> OnWorldMsgReceive = delegate { };

    public void ReceiveWorldMsg(cs_world_msg msg) => OnWorldMsgReceive(msg);
}
