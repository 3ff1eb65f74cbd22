using System.Collections.Frozen;

namespace Banners;

/// <summary>Replaces the player's portrait with a photo. The platform takes or picks and crops it, and answers to this window by its name.</summary>
public sealed class UI_TakePhotoOrPick : UI_HalfScreenWindow
{
    public sealed class OD : OpenData;

    /// <summary>The platform's failures, each also the key of its message.</summary>
    static readonly FrozenSet<string> failures_ =
    [
        "TakePhoto_AppNotFound_Camera", "TakePhoto_AppNotFound_Pick", "TakePhoto_AppNotFound_Crop", "TakePhoto_CannotFound", "TakePhoto_Failed",
        "TakePhoto_SaveFailed", "TakePhoto_CropedNotFound", "TakePhoto_CropFailed", "TakePhoto_PickedNotFound", "TakePhoto_PickFailed",
        "NoCameraPermission", "NoPhotoLibraryPermission",
    ];

    public UI_PlayerIconWrapper PlayerIcon = null!;

    void OnOpen(OD? _ = null)
    {
        Object.Name = nameof(UI_TakePhotoOrPick);
        PlayerIcon.initializeSelf();
    }

    public void onButtonClick_takePhoto()
    {
        UIDlgMgr.showWaiting();
        ForSDK.takePhoto();
    }

    public void onButtonClick_pickPhoto()
    {
        UIDlgMgr.showWaiting();
        ForSDK.pickPhoto();
    }

    public void takePhoto_failed(string content)
    {
        UIDlgMgr.hideWaiting();
        if (failures_.Contains(content)) UIDlgMgr.showMessage(content);
        else Log.Error("javaMessage unknown message:" + content);
    }

    public void takePhoto_success(string content)
    {
        Log.Message("takePhoto_success");
        UIDlgMgr.hideWaiting();
        if (loadCropedPhoto() is { } png && UI_PlayerIcon.Decode(UI_PlayerIcon.PhotoName_Croped, png) is { } picture) upload(png, picture);
        else Log.Error("UI_TakePhotoOrPick.doLoadCropedPhoto failed");
    }

    static byte[]? loadCropedPhoto()
    {
        try
        {
            return File.ReadAllBytes(Path.Combine(ClientSettings.Current.DataFolder, UI_PlayerIcon.PhotoName_Croped));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    void upload(byte[] png, Texture picture)
    {
        var player = GameMgr.inst.playerState;
        // Without an owner: the portraits on the screen need the new image even if this window has been closed meanwhile.
        Requests.Await<bool>(null, answer => player.PlayerIconChange(png, answer), isOk =>
        {
            if (!isOk)
            {
                UIDlgMgr.showMessage("TakePhoto_CustomFailed");
                return;
            }
            UI_PlayerIcon.CacheOwn(picture, player.playerIconIndex_check);
            if (!IsDestroyed) close();
            UIDlgMgr.messageBox(null, "TakePhoto_CustomSuccess");
        });
    }
}
