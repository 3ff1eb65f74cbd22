namespace Banners;

/// <summary>The forced tutorial. Lives under the window manager.</summary>
public interface IForceGuide
{
    bool isProcessing { get; }
    void start(string methodName);
    void stop();
}

/// <summary>The chat panel, which slides in above the windows that are open then. Found through <see cref="Client.Find{T}"/>.</summary>
public interface IGroupChat
{
    bool isShowing { get; }
    int sortingOrder { get; set; }
    void Hide();

    /// <summary>Slides the panel in on this channel.</summary>
    void Show(cs_groupchat_channel channel);
}

/// <summary>A voice message that is being recorded. Found through <see cref="Client.Find{T}"/>.</summary>
public interface IVoiceRecording
{
    void CancelRecord();
}

/// <summary>Plays cutscenes. Found through <see cref="Client.Find{T}"/>.</summary>
public interface IGameCG
{
    /// <param name="isCreateRole">Leaves sounds and canvases as they are.</param>
    /// <param name="isSceneEvent">The town's event queue goes on when it has ended.</param>
    /// <param name="isNotHide">The last image stays until it is tapped.</param>
    void Show(string cgName, bool isCreateRole = false, bool isSceneEvent = false, bool isNotHide = false);

    void hide();
}

/// <summary>The marquee of server-wide announcements. Found through <see cref="Client.Find{T}"/>.</summary>
public interface IWorldMessages
{
    void addMessage(cs_world_msg msg, float waitTimeShow);
    void MoveToTop();
    void MoveToCenter();
}

/// <summary>The barrage: players' messages that scroll across everyone's screen. Found through <see cref="Client.Find{T}"/>.</summary>
public interface IBarrage
{
    void OnReceiveBarrage(cs_world_msg msg);
}

/// <summary>The arena's window, while it is open. Found through <see cref="Client.Find{T}"/>.</summary>
public interface IArenaRivals
{
    void refresh();
}

/// <summary>Marks the water reflection, which is disabled together with the main camera.</summary>
public interface IWaterReflection;
