namespace Banners;

/// <summary>The secret is the token that authenticates the account to a server.</summary>
public sealed record PlatformAccount(string Id, string Secret);

/// <summary>
/// The desktop replacement for the phone's platform SDK: a given account, simulated purchases confirmed in a message box, and portraits from the user's
/// Pictures folder. Answers arrive in a later frame, as from a real SDK.
/// </summary>
public sealed class DesktopPlatform(World world, PlatformAccount account) : IPlatform
{
    /// <summary>The folder whose images are offered as portraits.</summary>
    public string PicturesFolder { get; set; } = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify);

    public void call(string method, object[] args)
    {
        switch (method)
        {
            case "getDirveInfo": Answer("_driverInfo", new SystemInfo(world.Storage.Preferences).Id); break;
            case "login": Answer("_login", $$"""{"LoinResult":1,"uid":"{{account.Id}}","token":"{{account.Secret}}","msg":""}"""); break;
            case "logout": Answer("_logout", ""); break;
            case "bindUser": GameMgr.inst.ui.messageBox(null, "ui_bind_standIn", true, account.Id); break;
            case "gameExit": Answer("_gameExit", ""); break;
            case "pay": AskToPay(product: (string)args[9], hundredths: (long)args[7], extendInfo: (string)args[^1]); break;
            case "IsInstallPak": Answer("_isInstallPak", "true"); break;
            case "SocialShare": Answer("_share", File.Exists((string)args[1]) ? "true" : "false"); break;
            case "copyTextToClipboard": world.Desktop.Clipboard = (string)args[0]; break;
            case "getTextFromClipboard": Answer("_getTextFromClipboard", world.Desktop.Clipboard); break;
            case "takePhoto": AnswerPhoto("TakePhoto_AppNotFound_Camera"); break;
            case "pickPhoto": OpenGallery(); break;
        }
    }

    public void track(string name, OrderedDictionary<string, string> values) => Log.Message($"tracked {name}");

    /// <summary>Replaces the platform's payment screen. The waiting overlay is suspended meanwhile, or it would time out.</summary>
    void AskToPay(string product, long hundredths, string extendInfo)
    {
        var ui = GameMgr.inst.ui;
        ui.hideWaiting();
        ui.messageBoxYNSystem(isConfirmed =>
        {
            ui.showWaiting(true, 1);
            Answer("_pay", isConfirmed
                ? $"{(int)SDKEnums.PayResult.PAY_SUCCESS}|ok|{extendInfo}"
                : $"{(int)SDKEnums.PayResult.PAY_CANCEL}|cancelled|{extendInfo}");
        }, "ui_pay_standIn", true, product, StringUtil.Hundredths(hundredths));
    }

    void Answer(string message, string argument) => NextFrame(() => SDKSystemMessage.inst?.receive(message, argument));

    /// <summary>Sends the result to the photo window, found by object name.</summary>
    void AnswerPhoto(string? failure) => NextFrame(() =>
    {
        if (world.Scenes.Find("UI_TakePhotoOrPick") is { IsDestroyed: false } window)
            window.Send(failure is null ? "takePhoto_success" : "takePhoto_failed", failure ?? "");
    });

    void NextFrame(Action answer)
    {
        world.Client.Coroutines.Start(run());

        IEnumerator<Wait> run()
        {
            yield return Wait.Frame;
            answer();
        }
    }

    /// <summary>The waiting overlay is suspended while the player chooses. Closing the gallery is not a failure, so no answer is sent then.</summary>
    void OpenGallery()
    {
        GameMgr.inst.ui.hideWaiting();
        GameMgr.inst.ui.open(nameof(UI_PicturePicker), new UI_PicturePicker.Data(PicturesFolder, png => AnswerPhoto(Save(png))));
    }

    /// <summary>Null on success, else the reason.</summary>
    static string? Save(byte[] png)
    {
        try
        {
            File.WriteAllBytes(Path.Combine(ClientSettings.Current.DataFolder, UI_PlayerIcon.PhotoName_Croped), png);
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return "TakePhoto_SaveFailed";
        }
    }
}
