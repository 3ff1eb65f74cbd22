/*
 * Takes the player from the "touch to start" screen to the game. A tap fetches the server list,
 * which opens the login panel; the login button then saves the choice, has the account verified,
 * shows the loading screen and logs in, and enter starts the game or reports the failure.
 * loginUserID_ and serversListResult_ carry the results between these steps. The account comes
 * from the SDK on an SDK channel, and otherwise from the stored preferences and the development
 * panel.
 */
using System.Text.Json.Nodes;

namespace Banners;

/// <summary>The login steps from the first tap to the first game scene.</summary>
public sealed partial class UI_Login
{
    string loginUserID_ = "";
    JsonObject? serversListResult_;

    public void showUI_touchStart()
    {
        checkIsShowNotice();
        touchStart.IsActive = true;
        var hint = touchStart.FindDescendant("TouchStartDesc")!.Get<UIText>()!;
        // Otherwise a second call would leave two loops working on the same colour.
        hint.StopTweens();
        hint.ColorTo(new Color(200 / 255f, 200 / 255f, 200 / 255f, 0), 3).Ease(TouchStartDescTweenCurve).Loop(Loop.Restart);
    }

    public void OnTouchStartTouched()
    {
        if (isSDKChannel)
        {
            // The tap is used up by the SDK login. The touch screen stays active, so the player
            // has to tap again to go on.
            if (SDKSystemMessage.inst!.isNeedReLoginSDK)
            {
                ForSDK.login();
                return;
            }
            loginUserID_ = SDKSystemMessage.inst.uid;
        }
        touchStart.IsActive = false;
        requestServersList();
    }

    /// <summary>
    /// Wraps the coroutine in a plain method, so that the message boxes can take it as their
    /// callback for another try.
    /// </summary>
    public void requestServersList() => Run(doRequestServersList());

    IEnumerator<Wait> doRequestServersList()
    {
        UIDlgMgr.showWaiting(true, 1);
        // Without a remembered account the list is requested for user "0".
        if (!isSDKChannel) loginUserID_ = World.Storage.Preferences.GetText(UI_Login_DevelopmentPanel.Login_UID) is { Length: > 0 } last ? last : "0";
        var device = ClientSettings.Current.Device;
        string url = ServerParams.getURL_serverList(loginVersion, (int)ForSDK.channel, loginUserID_, SDKSystemMessage.inst!.device_id,
            device.Model, device.OperatingSystem, ClientPlatform, false);
        Log.Message("Start request servers list. URL is: " + url);
        var request = new JsonRequest(url, "Request servers list");
        yield return Wait.For(request);
        UIDlgMgr.hideWaiting();
        // An "ok" with an empty server list counts as a failure too, since there would be nothing
        // to choose.
        if (request.Result is { } reply && reply["result"]?.ToString() is "ok" && reply["servers"] is JsonArray { Count: > 0 })
        {
            SDKSystemMessage.inst!.serversListResult = serversListResult_ = reply;
            showUI_login();
            yield break;
        }
        // A request without a result and a reply without a reason both end up with the general
        // disconnect text.
        string reason = request.Result?["reason"]?.ToString() is { Length: > 0 } serverReason ? serverReason : "ui_failTips_disconnect";
        UIDlgMgr.MessageBoxImportant(requestServersList, Localization.findLocText(reason), false);
    }

    public void showUI_login()
    {
        targetServer.Show(serversListResult_!);
        loginUI.IsActive = true;
        showUI_btnNotice();
        if (!isSDKChannel) developmentPanel.showUIDInputField();
    }

    public void OnLoginBtnClicked()
    {
        if (saveChoice() is { } server) verify(server, loginUserID_, () => Run(loginGame()));
    }

    /// <summary>Keeps the chosen server and account for the next time; null if one of them is missing.</summary>
    UI_ServerList.ServerInfo? saveChoice()
    {
        // On an SDK channel the id was already set by OnTouchStartTouched; elsewhere the panel's
        // entry replaces the one used for the server list.
        if (!isSDKChannel) loginUserID_ = developmentPanel.getUID();
        if (targetServer.LoginServerInfo is not { IP.Length: > 0 } server || loginUserID_ == "")
        {
            UIDlgMgr.MessageBoxImportant(null, "Enter IP and UserID", false);
            return null;
        }
        targetServer.Save();
        if (!isSDKChannel) developmentPanel.OnButtonLogin();
        UISoundMgr.Play(UISoundPlayType.OneShotSound, "ui_Login_enter");
        return server;
    }

    static void verify(UI_ServerList.ServerInfo server, string user, Action verified) =>
        Requests.Await<bool, string>(null,
            answer => GameMgr.inst.verifyLogin(loginVersion, (ushort)server.ID, user, server.IP, ((ushort)server.Port).ToString(), answer),
            (isOk, error) =>
            {
                if (isOk) verified();
                else UIDlgMgr.MessageBoxImportant(null, error, false);
            });

    /// <summary>
    /// Waits for the loading screen before logging in, so that it is up when startGame answers;
    /// enter hides it again if the login fails.
    /// </summary>
    IEnumerator<Wait> loginGame()
    {
        Log.Message("Initialize network, connect to server, and login(create playerState).");
        yield return Run(UIDlgMgr.showLoading());
        GameMgr.inst.loginGame(startGame);
    }

    public void startGame(bool isConnected, cs_login_result result) => enter(isConnected, result, () => GameMgr.inst.startGame(false));

    /// <summary>The loading screen stays until the first scene is there.</summary>
    void enter(bool isConnected, cs_login_result result, Action begin)
    {
        // A lost connection leads back to a new server list request. A refused login just hides
        // the loading screen, which leaves the login panel for another attempt.
        if (!isConnected)
            UIDlgMgr.MessageBoxImportant(() =>
            {
                UIDlgMgr.hideLoading();
                requestServersList();
            }, "ui_failTips_disconnect");
        else if (result is not (cs_login_result.ok or cs_login_result.new_login))
            UIDlgMgr.MessageBoxImportant(UIDlgMgr.hideLoading, "ui_failTips_login_" + result);
        else
        {
            // Done only on success, because both failures return to this UI.
            Object.DestroyChildren();
            begin();
        }
    }

    /// <summary>For developers: creates an account and a role in one step. The role's name is the number, truncated to the name limit.</summary>
    public void TESTOneKeyCreateRole()
    {
        // An account id is needed here as well, though only the server is used from the choice.
        if (saveChoice() is not { } server) return;
        // Whole seconds of the game clock since year 1, an 11-digit number, so two uses within the
        // same second get the same account.
        string user = ((long)TimeSpan.FromTicks(World.Clock.Now.DateTime.Ticks).TotalSeconds).ToString();
        // Stored under the key that doRequestServersList reads, so outside the SDK channels the
        // next list is requested for the new account.
        World.Storage.Preferences.Set(UI_Login_DevelopmentPanel.Login_UID, user);
        verify(server, user, () =>
        {
            Log.Message("Login Game");
            GameMgr.inst.loginGame(OnLogin);
        });

        void OnLogin(bool isConnected, cs_login_result result)
        {
            Log.Message("Start Game");
            // Keeps the last digits, the ones that change from second to second: with a limit of
            // 6, "63912345678" becomes "345678". The limit must not exceed the number's length, or
            // the range throws.
            enter(isConnected, result, () => GameMgr.inst.TESTOneKeyStartGame(user[^TableUtil.GetGlobalVarInt(E_g_global_var.playername_char_limit)..]));
        }
    }
}
