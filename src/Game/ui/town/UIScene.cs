namespace Banners;

/// <summary>A full-screen scene UI below all windows, such as the town HUD. It queues events and plays them in order while no window covers it.</summary>
public partial class UIScene : UiComponent
{
    const int invalidEventIndex_ = -1;
    const string LogPrefix = "^^^^^^^^^^^^^^^^^^^";

    public UI_MainGuide? mainGuide;

    readonly List<UISceneEvent> events_ = [];
    bool isShow_, isPlayingEvents_;
    int currentPlayingEventIndex_ = invalidEventIndex_;

    /// <summary>The event queue; the first may be playing.</summary>
    public IReadOnlyList<UISceneEvent> events => events_;

    /// <summary>Pending events are sorted by type; during playback new ones are appended.</summary>
    public virtual void addEvent(bool isAfterCurrent, UISceneEventType type, object? param)
    {
        int at = !isPlayingEvents_ ? events_.FindIndex(e => e.eventType > type) : isAfterCurrent ? currentPlayingEventIndex_ + 1 : -1;
        events_.Insert(at < 0 ? events_.Count : at, new(type, param));
    }

    /// <summary>Takes waiting events away; the one that is playing stays.</summary>
    public virtual void removeAll(Predicate<UISceneEvent> match)
    {
        for (int i = events_.Count - 1; i >= 0; i--)
        {
            if (i == currentPlayingEventIndex_ || !match(events_[i])) continue;
            events_.RemoveAt(i);
            if (i < currentPlayingEventIndex_) currentPlayingEventIndex_--;
        }
    }

    /// <summary>Called when the scene UI is uncovered.</summary>
    public virtual void show()
    {
        if (isShow_) return;
        isShow_ = true;
        Log.Message($"{LogPrefix}Scene({Name}) Show.");
        playEvents();
    }

    /// <param name="isOpeningScene">
    /// Another scene UI replaces it; otherwise a window covers it, which may belong to an event. The window of an event comes back with this scene UI, and ends
    /// its event then; any other event is over.
    /// </param>
    public virtual void hide(bool isOpeningScene)
    {
        isShow_ = false;
        if (!isOpeningScene || !isPlayingEvents_ || UIWindowMgr.inst is { IsSceneEventWindowShown: true }) return;
        cacheCurrent();
    }

    void playEvents()
    {
        if (events_.Count == 0) return;
        if (isPlayingEvents_)
        {
            Log.Message(LogPrefix + "Is Playing events!!!");
            return;
        }
        isPlayingEvents_ = true;
        Log.Message($"{LogPrefix}Start scene events, count:{events_.Count}");
        playOne(0);
    }

    public virtual void setEventFinished(bool isForceGuideFinished)
    {
        if (!isPlayingEvents_)
        {
            Log.Message(LogPrefix + "setEventFinished() is called, but scene events are not playing.");
            return;
        }
        if (currentPlayingEventIndex_ >= events_.Count - 1)
        {
            Log.Message($"{LogPrefix}Finish scene events, count:{events_.Count}");
            events_.Clear();
            isPlayingEvents_ = false;
            currentPlayingEventIndex_ = invalidEventIndex_;
        }
        else if (Object.IsActiveInHierarchy && (!isForceGuideFinished || IsIdle))
            playOne(currentPlayingEventIndex_ + 1);
        else cacheCurrent();
    }

    static bool IsIdle => UIWindowMgr.inst is { isSceneCovered: false } mgr && !mgr.isForceGuiding() && !UIDlgMgr.isLoading;

    /// <summary>When idle, starts new events one frame later, so that events added together are sorted first.</summary>
    protected override void Update()
    {
        if (events_.Count > 0 && isShow_ && !isPlayingEvents_ && IsIdle) playEvents();
    }

    /// <summary>The interrupted event counts as done; the rest stay queued.</summary>
    void cacheCurrent()
    {
        events_.RemoveRange(0, currentPlayingEventIndex_ + 1);
        Log.Message($"{LogPrefix}Cache current event, before cache current event index is {currentPlayingEventIndex_}, "
            + $"after cache events count is {events_.Count}");
        isPlayingEvents_ = false;
        currentPlayingEventIndex_ = invalidEventIndex_;
    }
}
