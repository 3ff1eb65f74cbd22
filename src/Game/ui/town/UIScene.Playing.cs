/*
 * Turns one queued event into a window, guide, cutscene or move. playOne marks the event as
 * current and calls play, whose result says whether something will report the end later through
 * setEventFinished. On false or an exception, playOne calls setEventFinished itself, which starts
 * the next event or ends playback, so the queue does not stall.
 */
namespace Banners;

/// <summary>Playback of each event type. The presenter reports completion; an event that cannot be shown completes immediately.</summary>
public partial class UIScene
{
    void playOne(int i)
    {
        // Set before play, because a presenter may finish the event while play is still running,
        // and setEventFinished works from this index.
        currentPlayingEventIndex_ = i;
        var e = events_[i];
        Log.Message($"{LogPrefix}Play event:{e.eventType}");
        bool isShown = false;
        try
        {
            isShown = play(e);
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
        // Skips the call if the event already ended inside play. The index alone is not enough: if
        // event 0 was dropped and playback restarted, the index is 0 again but events_[0] is
        // another event. Checking isPlayingEvents_ first keeps the lookup off a cleared list.
        if (!isShown && isPlayingEvents_ && currentPlayingEventIndex_ == i && events_[i] == e) setEventFinished(false);
    }

    /// <summary>False if nothing will report the event's end.</summary>
    bool play(UISceneEvent e)
    {
        switch (e.eventType)
        {
            case UISceneEventType.title_new:
                return openWindow("UI_FlyRwd", e.param as UI_FlyRwd_Data);
            case UISceneEventType.function_unlocked:
                // Unboxing needs exactly a byte; null or a boxed int throws, and playOne logs that
                // and moves on.
                return openWindow("UI_FlyRwd", new UI_FlyRwd_Data((byte)e.param!));
            case UISceneEventType.guide_talk_when_finish or UISceneEventType.guide_talk_when_start:
                return openWindow("UI_Talk", new UI_Talk_TalkData((uint)e.param!));
            case UISceneEventType.guide_loot_by_npc_and_talk:
                return openWindow("UI_Loot", e.param as OpenData);
            case UISceneEventType.pay_push:
                // The array holds the window name, then optionally its data; without usable data
                // the window gets a new OpenData.
                return e.param is object?[] { Length: > 0 } offer && openWindow(offer[0]?.ToString() ?? "", offer.ElementAtOrDefault(1) as OpenData ?? new());
            case UISceneEventType.function_unlocked_guide or UISceneEventType.guide_force
                or UISceneEventType.guide_force_after_talk_start or UISceneEventType.mount_first:
                if (UIWindowMgr.inst is not { forceGuideMgr: { } guide }) return false;
                guide.start((string)e.param!);
                return true;
            case UISceneEventType.guid_cg or UISceneEventType.guide_new_stage_cg:
                Run(playCutscene((string)e.param!, isNotHide: e.eventType is UISceneEventType.guid_cg));
                return true;
            case UISceneEventType.guide_new_stage:
                UIWindowMgr.ShowCustomHideTips("UI_GuideNewStage", new UI_GuideNewStage_Data((byte)e.param!));
                // False although the tip is shown: the queue goes on without waiting for it.
                return false;
            case UISceneEventType.guide_new_guide:
                return mainGuide is { } button && button.playAnimator();
            case UISceneEventType.go_to_mysteryShop:
                if (Room.inst is { } room && room.isNpcExist((ushort)e.param!)) room.moveToNpc((ushort)e.param!, false);
                return false;
            default:
                Log.Error($"Unknown event:{e.eventType}");
                return false;
        }
    }

    /// <summary>The town's first event starts before its cutscene player exists, and behind the loading screen.</summary>
    IEnumerator<Wait> playCutscene(string name, bool isNotHide)
    {
        yield return Wait.Frame;
        yield return Wait.For(() => !UIDlgMgr.isLoading);
        // play has already returned true for this event, so without a player the coroutine must
        // end it itself.
        if (Client.Current.Find<IGameCG>() is { } player) player.Show(name, isCreateRole: false, isSceneEvent: true, isNotHide);
        else setEventFinished(false);
    }

    static bool openWindow(string name, OpenData? data)
    {
        // Callers cast with "as", so a parameter of the wrong type also arrives as null and its
        // event is skipped.
        if (data is null) return false;
        UIWindowMgr.open_sceneEventWindow(name, data);
        return true;
    }
}
