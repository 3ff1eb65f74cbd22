namespace Banners;

/// <summary>
/// Scene transitions as the manager sees them. The game loads real scenes; headless clients (tests, robots, the server) use <see cref="NoGameScenes"/>.
/// </summary>
public interface IGameScenes
{
    /// <summary>Attaches a new manager to the per-frame driver.</summary>
    void attach(GameMgr mgr);

    bool isMainUILoaded { get; }

    /// <summary>The battle was entered from the world map, and leads back there.</summary>
    bool isBackWorldMap => false;

    /// <summary>The scene that was loaded last, for reports.</summary>
    string sceneName => "";

    void enterHomeTown(EnterSceneCB? cb = null);
    void enterHomeTownAndMainUI();
    void loadFirstBattle();
    void loadCreateRole();
    void initWorldMap(Action? entered = null) => entered?.Invoke();

    /// <summary>Cancels a transition interrupted by a disconnect.</summary>
    void abandon();

    /// <summary>Loads a scene in place of all others, for the platform.</summary>
    void load(string scene) { }

    /// <summary>Ends the program.</summary>
    void quit() { }

    /// <summary>Takes everything down and loads the login scene, which makes a new manager.</summary>
    void relogin();
}

public sealed class NoGameScenes : IGameScenes
{
    public void attach(GameMgr mgr) { }
    public bool isMainUILoaded => true;
    public void enterHomeTown(EnterSceneCB? cb = null) { }
    public void enterHomeTownAndMainUI() { }
    public void loadFirstBattle() { }
    public void loadCreateRole() { }
    public void abandon() { }
    public void relogin() { }
}
