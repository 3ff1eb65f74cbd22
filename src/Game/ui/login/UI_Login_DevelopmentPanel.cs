/*
 * Keeps the developer's user id in the preferences: showUIDInputField reveals the field with the
 * last id, and OnButtonLogin stores what it holds.
 */
namespace Banners;

/// <summary>Asks developers for a user id where no platform knows the account.</summary>
public sealed class UI_Login_DevelopmentPanel : UiComponent
{
    public const string Login_UID = "Login_UID";

    public UIText Revision = null!;
    public InputField userIDInputField = null!;

    protected override void Created()
    {
        userIDInputField.Object.Parent!.IsActive = false;
        // Shows what follows the last dot: 1.2.345 gives 345, and a version without dots appears
        // whole.
        Revision.PlainText = "SVN Revision: " + UI_Login.loginVersion.Split('.')[^1];
    }

    public string getUID() => userIDInputField.Value;

    public void OnButtonLogin()
    {
        // An empty field leaves the stored id as it was.
        if (getUID() != "") World.Storage.Preferences.Set(Login_UID, getUID());
    }

    public void showUIDInputField()
    {
        userIDInputField.Object.Parent!.IsActive = true;
        if (World.Storage.Preferences.GetText(Login_UID) is { Length: > 0 } last) userIDInputField.Value = last;
    }
}
