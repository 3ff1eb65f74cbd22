/*
 * Tracks two separate activities, each driven by server messages for start, progress, rewards and
 * end. A start creates the model or refreshes the held one, and the other messages do nothing
 * while there is no model. State is changed before the event is raised, so listeners can read the
 * new values from the properties.
 */
namespace Banners;

/// <summary>The two cumulative top-up activities. Their state is null while they are not running.</summary>
public sealed partial class PlayerState
{
    /// <summary>
    /// Carries the id of the activity that ended, while its loop counterpart carries nothing. The
    /// events start as empty delegates, so they can be raised without a null check.
    /// </summary>
    public Action<uint> eventEndAccumulatePayActivity = delegate { };
    public Action eventUpdateAccumulatePayActivity = delegate { };
    public Action eventAccumulatePayActivityRewardUpdate = delegate { };
    public Action eventStartAccumulatePayActivity = delegate { };
    public Action eventUpdateLoopAccumulatePayActivity = delegate { };
    public Action eventStartLoopAccumulatePayActivity = delegate { };
    public Action eventEndLoopAccumulatePayActivity = delegate { };
    public Action eventUpdateLoopAccumulatePayActivityReward = delegate { };
    public Action eventNextGroupReward = delegate { };

    public ActivityAccumulatePay? ActivityAccumulatePay { get; private set; }
    public ActivityLoopAccumulatePay? LoopAccumulatePayActivity { get; private set; }

    public void ActivityAccumulatePayStart(cs_activity_accumulate_pay_state s)
    {
        // A repeated start keeps the same object, so references to it stay valid, and the start
        // event is raised again.
        if (ActivityAccumulatePay is { } held)
        {
            held.Update(s.activity);
            s.reward_list.ForEach(held.RewardUpdate);
        }
        else ActivityAccumulatePay = new ActivityAccumulatePay(s.activity, s.reward_list, this);
        eventStartAccumulatePayActivity();
    }

    public void ActivityAccumulatePayUpdate(cs_activity_accumulate_pay s)
    {
        // A message that comes before the start or after the end is dropped without an event.
        if (ActivityAccumulatePay is not { } held) return;
        held.Update(s);
        eventUpdateAccumulatePayActivity();
    }

    public void ActivityAccumulatePayRewardUpdate(cs_accumulate_pay_activity_reward s)
    {
        if (ActivityAccumulatePay is not { } held) return;
        held.RewardUpdate(s);
        eventAccumulatePayActivityRewardUpdate();
    }

    public void AccumulatePayActivityEnd(uint activityId)
    {
        // A second end message raises no event.
        if (ActivityAccumulatePay is null) return;
        // Cleared before the event, so listeners already find null; the id they get comes from the
        // message.
        ActivityAccumulatePay = null;
        eventEndAccumulatePayActivity(activityId);
    }

    public void ActivityLoopAccumulatePayStart(cs_start_activity_loop_accumulate_pay s)
    {
        // Same rule as for the other activity: refresh the held model, or create one, then
        // announce the start in both cases.
        if (LoopAccumulatePayActivity is { } held)
        {
            held.Update(s.activity);
            s.reward_list.ForEach(held.UpdateReward);
        }
        else LoopAccumulatePayActivity = new ActivityLoopAccumulatePay(s.activity, s.reward_list, this);
        eventStartLoopAccumulatePayActivity();
    }

    public void ActivityLoopAccumulatePayUpdate(cs_activity_loop_accumulate_pay s)
    {
        if (LoopAccumulatePayActivity is not { } held) return;
        held.Update(s);
        eventUpdateLoopAccumulatePayActivity();
    }

    public void ActivityLoopAccumulatePayRewardUpdate(cs_loop_accumulate_activity_reward s)
    {
        if (LoopAccumulatePayActivity is not { } held) return;
        held.UpdateReward(s);
        eventUpdateLoopAccumulatePayActivityReward();
    }

    public void ActivityLoopAccumulatePayRewardNextGroup(cs_loop_accumulate_activity_reward_list s)
    {
        if (LoopAccumulatePayActivity is not { } held) return;
        // Takes the whole list of the next group, whereas UpdateReward takes a single reward.
        held.NextGroup(s);
        eventNextGroupReward();
    }

    public void ActivityLoopAccumulatePayEnd(cs_activity_loop_accumulate_pay s)
    {
        // The arrival of the message is enough to end the activity; its content is not read.
        if (LoopAccumulatePayActivity is null) return;
        LoopAccumulatePayActivity = null;
        eventEndLoopAccumulatePayActivity();
    }
}
