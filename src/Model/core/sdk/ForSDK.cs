namespace Banners;

/// <summary>The platform's services by name, with their arguments in the order that the platform expects.</summary>
public static partial class ForSDK
{
    /// <summary>The publishing channel; one other than none has a platform that does the account login.</summary>
    public static cs_channel_type channel => ClientSettings.Current.Channel;

    static SDKSystemMessage Bridge => SDKSystemMessage.inst ?? throw new InvalidOperationException("The platform bridge does not exist yet.");

    public static void getDirveInfo() => Bridge.callAndroid("getDirveInfo");
    public static void login() => Bridge.callAndroid("login");
    public static void logout() => Bridge.callAndroid("logout");
    public static void bindUser() => Bridge.callAndroid("bindUser");
    public static void showFloatView() => Bridge.callAndroid("showFloatView");
    public static void closeFloatView() => Bridge.callAndroid("closeFloatView");
    public static void gameExit() => Bridge.callAndroid("gameExit");
    public static void IsInstallPak(string packageName) => Bridge.callAndroid("IsInstallPak", packageName);
    public static void SocialShare(int type, string path, string title) => Bridge.callAndroid("SocialShare", type, path, title);
    public static void SocialInvite(string linkUrl, string imgUrl) => Bridge.callAndroid("SocialInvite", linkUrl, imgUrl);
    public static void pickPhoto() => Bridge.callAndroid("pickPhoto");
    public static void takePhoto() => Bridge.callAndroid("takePhoto");
    public static void copyTextToClipboard(string s) => Bridge.callAndroid("copyTextToClipboard", s);
    public static void getTextFromClipboard() => Bridge.callAndroid("getTextFromClipboard");

    // This channel's platform has no such services.
    public static void initSDK() { }
    public static void getAnnouncementInfo() { }
    public static void checkUnfinishOrders() { }
    /// <summary>Nothing calls it.</summary>
    public static void finishOrders(string extInfo) { }

    public static bool CanShare() => true;
}
