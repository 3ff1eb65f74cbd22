namespace Banners;

/// <summary>
/// All that the models ask of the interface. The game's windows stand behind it; tests, tools and the server use
/// <see cref="NoGameUi"/>.
/// </summary>
public interface IGameUi
{
    void open(string window, OpenData? openData = null);
    void closeAll();

    /// <summary>A floating message; with translate, content is a text key.</summary>
    void showMessage(string content, bool translate = true, params object[] args);

    void messageBox(Action? callback, string content, bool isLoc = true, params object[] args);
    void messageBoxYN(Action<bool> callback, string content, bool isLoc = true, params object[] args);

    /// <summary>Blocks all touches until <see cref="hideWaiting"/>.</summary>
    void showWaiting(bool isDelay = false, float delayTime = 0);
    void hideWaiting();
}

public sealed class NoGameUi : IGameUi
{
    public void open(string window, OpenData? openData = null) { }
    public void closeAll() { }
    public void showMessage(string content, bool translate = true, params object[] args) { }
    public void messageBox(Action? callback, string content, bool isLoc = true, params object[] args) => callback?.Invoke();
    public void messageBoxYN(Action<bool> callback, string content, bool isLoc = true, params object[] args) => callback(true);
    public void showWaiting(bool isDelay = false, float delayTime = 0) { }
    public void hideWaiting() { }
}
