namespace Banners;

/// <summary>
/// The big places between which the manager moves the player. The game loads scenes for them; a player without an
/// engine (a test, a robot, the server) has <see cref="NoGameScenes"/>.
/// </summary>
public interface IGameScenes
{
    /// <summary>A new manager begins: gives it what drives it each frame.</summary>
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

    /// <summary>Gives up the change that a lost link cut off.</summary>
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
