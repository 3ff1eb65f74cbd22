/*
 * Fills the login texts, starts the music and then runs a chain of steps that call one another:
 * client version check, resource check, optional resource update, game start. StartLogin is the
 * entry, and showUI_touchStart is handed on as the callback that ends the chain. A step that fails
 * hands itself to Retry, so the player repeats that step and not the whole chain.
 */
using System.Globalization;

namespace Banners;

/// <summary>Version check, resource update and table loading, all before the player's first tap.</summary>
public sealed partial class UI_Login
{
    const float Megabyte = 1024 * 1024;

    static void Retry(Action step) => UIDlgMgr.MessageBoxImportant(step, "ui_failTips_disconnect");

    public void StartLogin()
    {
        version.format("ui_login_version", true, loginVersion);
        CopyRightText.TranslateText = "ui_login_copyright";
        TrademarksText.TranslateText = "ui_login_trademarks";
        UISoundMgr.Play(UISoundPlayType.Music, "BGM_Login", true);
        checkClientVersion();
    }

    public void checkClientVersion()
    {
        UIDlgMgr.showWaiting(true, 1);
        Run(check());

        IEnumerator<Wait> check()
        {
            var device = ClientSettings.Current.Device;
            string url = ServerParams.getURL_version(loginVersion, (int)ForSDK.channel, SDKSystemMessage.inst!.device_id,
                device.Model, device.OperatingSystem, ClientPlatform, false);
            Log.Message("Start check client version. URL is: " + url);
            var request = new JsonRequest(url, "Check client version");
            yield return Wait.For(request);
            // Taken down before the result is examined, so the dialogs and the next step start
            // without the waiting display.
            UIDlgMgr.hideWaiting();
            // A missing result or field gives null and lands in the default branch, as does an
            // unknown word, so the login goes on for "ok" alone.
            switch (request.Result?["result"]?.ToString())
            {
                case "ok":
                    checkResourcesVersion();
                    break;
                case "error":
                    updateClient(request.Result["reason"]?.ToString() ?? "");
                    break;
                default:
                    Log.Error("Check client version result error！！！");
                    Retry(checkClientVersion);
                    break;
            }
        }
    }

    /// <summary>Only web URLs are opened, because the OS would also launch programs and files.</summary>
    public void updateClient(string url)
    {
        // && binds tighter than ||, so this rejects text that isn't an absolute URI, including the
        // empty string passed for a missing reason, and then other schemes than the two for the
        // web.
        if (!Uri.TryCreate(url, UriKind.Absolute, out var page) || page.Scheme != Uri.UriSchemeHttp && page.Scheme != Uri.UriSchemeHttps)
        {
            Log.Error($"'{url}' is not a valid update URL.");
            Retry(checkClientVersion);
            return;
        }
        UIDlgMgr.MessageBoxImportant(() =>
        {
            GameMgr.inst.ui.openWebPage(page);
            GameMgr.inst.scenes.quit();
        }, "ui_failTips_login_version_error");
    }

    public void checkResourcesVersion()
    {
        resourcesUpdatePne.Object.IsActive = true;
        ResourceMgr.Inst.CheckUpdate(result =>
        {
            if (result is ResourceCheckResult.Exception) Retry(checkResourcesVersion);
            else if (result is ResourceCheckResult.NoNeed) initGame();
            else
            {
                // Bytes to megabytes: 5242880 gives "5.00". The invariant culture keeps the
                // decimal point the same in all locales.
                string size = (ResourceMgr.Inst.ResourcesPackageSize / Megabyte).ToString("0.00", CultureInfo.InvariantCulture);
                UIDlgMgr.MessageBoxImportant(updateResources, "ui_login_needUpdateResources", true, size);
            }
        });
    }

    public void updateResources() => ResourceMgr.Inst.UpdateResource(isDone =>
    {
        if (isDone) initGame();
        else Retry(updateResources);
    });

    public void initGame()
    {
        Log.Message("Start game.");
        // The panel has been active since checkResourcesVersion, through retries and the update
        // too; both ways to this step hide it here.
        resourcesUpdatePne.Object.IsActive = false;
        GameMgr.inst.initGame(showUI_touchStart);
    }
}
