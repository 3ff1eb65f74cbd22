namespace Banners;

/// <summary>The social window. Its only tab so far is the mailbox.</summary>
public sealed class UI_Social : UI_FullScreenWindow
{
    void OnOpen(UI_Social_TabData? _ = null) => SetTitle(E_g_function.mail);
}
