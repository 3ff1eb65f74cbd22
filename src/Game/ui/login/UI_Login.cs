namespace Banners;

/// <summary>
/// The login flow from the title screen into the game. Each network step continues to the next or shows a retry dialog. The controller outlives its screen
/// and listens to the platform until the next login.
/// </summary>
public sealed partial class UI_Login : Component
{
    /// <summary>All UI that contains text; inactive until the texts are loaded.</summary>
    public SceneObject screen = null!;

    public UI_Login_DevelopmentPanel developmentPanel = null!;
    public UIText version = null!;
    public UIText CopyRightText = null!, TrademarksText = null!;
    public SceneObject touchStart = null!;
    public UI_ResourcesUpdateProgress resourcesUpdatePne = null!;
    public SceneObject loginUI = null!;
    public UI_Login_Server targetServer = null!;
    public UIAwakeLoad notice = null!;
    public SceneObject btnNotice = null!;

    /// <summary>How the hint to touch the screen blinks.</summary>
    public Curve TouchStartDescTweenCurve = Ease.Linear;

    SDKSystemMessage? sdk_;

    public static string loginVersion => ClientSettings.Current.Version;

    public static string ClientPlatform => GameMgr.ClientPlatform;

    public static string PayChannel => "STANDARD";

    /// <summary>Accounts come from the platform; without one, the developer panel asks for a user id.</summary>
    public static bool isSDKChannel => ForSDK.channel is not cs_channel_type.none;

    protected override void Created()
    {
        foreach (var panel in (ReadOnlySpan<SceneObject>)[developmentPanel.Object, resourcesUpdatePne.Object, touchStart, loginUI, notice.Object, btnNotice])
            panel.IsActive = false;
    }

    protected override void Started() => Run(Begin());

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Frame;
        yield return Wait.Frame;
        var game = GameMgr.createInstance();
        game.loadTables_localText(BuiltInTexts.Read(World.Assets));
        initializeUI();
        SDKSystemMessage.createInstance();
        ForSDK.getAnnouncementInfo();
        ForSDK.getDirveInfo();
        Listen(SDKSystemMessage.inst!);
        StartLogin();
    }

    void initializeUI()
    {
        developmentPanel.Object.IsActive = !isSDKChannel;
        screen.IsActive = true;
    }

    /// <summary>Purchase results are handled by the bridge itself, as long as there is a manager.</summary>
    void Listen(SDKSystemMessage sdk)
    {
        sdk_ = sdk;
        sdk.initSDKEvent += initSDKEvent;
        sdk.loginEvent += loginEvent;
        sdk.changeAccountEvent += changeAccountEvent;
        sdk.sessionInvalidListenerEvent += sessionInvalidListenerEvent;
    }

    protected override void Destroyed()
    {
        if (sdk_ is not { } sdk) return;
        sdk.initSDKEvent -= initSDKEvent;
        sdk.loginEvent -= loginEvent;
        sdk.changeAccountEvent -= changeAccountEvent;
        sdk.sessionInvalidListenerEvent -= sessionInvalidListenerEvent;
    }

    void initSDKEvent(SDKEnums.InitSDKResult result) => Log.Message($"SDK初始化结果：{result}");

    /// <summary>After a failure the screen still waits for a touch, which tries again.</summary>
    void loginEvent(SDKEnums.LoginResult result, string uid, string token)
    {
        if (result is not SDKEnums.LoginResult.LOGIN_SUCCESS)
        {
            UIDlgMgr.MessageBoxImportant(null, "ui_failTips_sdk_login_error");
            return;
        }
        ForSDK.showFloatView();
        if (touchStart == null) return;
        loginUserID_ = uid;
        touchStart.IsActive = false;
        requestServersList();
    }

    void changeAccountEvent(SDKEnums.ChangeAccount result, string uid, string token)
    {
        if (result is SDKEnums.ChangeAccount.LOGIN_SUCCESS) GameMgr.inst.relogin();
    }

    void sessionInvalidListenerEvent()
    {
        Log.Message("SDK session become invalid.");
        UIDlgMgr.MessageBoxImportant(GameMgr.inst.relogin, "ui_failTips_sdk_token_error");
    }
}
