namespace Banners.Server;

/// <summary>Progress in the main quest.</summary>
static class Guide
{
    [HandlesRequest(cs_request_type.guide_talk_complete, MayRefuse = "sent whatever the current guide step is")]
    static cs_rewards EndTalk(Player player)
    {
        Refusal.Unless(player.Model().curGuideState?.canTalkComplete is GuideState.E_CanTalkComplete.OK);
        return Advance(player);
    }

    /// <summary>The client reports every lesson, including replays that complete no step.</summary>
    [HandlesRequest(cs_request_type.guide_study_complete)]
    static void EndLesson(Player player)
    {
        if (player.Model().curGuideState is { type: E_g_guide_type.study, isEnoughPlayerLevel: true }) Advance(player);
    }

    /// <summary>Ends the current step with its rewards and goes on to the next; after the last one the guide is done.</summary>
    public static cs_rewards Advance(Player player)
    {
        var step = player.Model().curGuideState;
        Refusal.If(step is null);
        player.State.guide.current_index = step.next is { } next ? new() { guide_stage = next.stage, index = next.index } : new();
        LimitedOffers.OfferAfter(player, step);
        return player.GrantOrMail(RwdUtil.RwdId2CSRwds(step.guide.rewards_id));
    }
}
