/*
 * Carries traffic between the game and the host platform in both directions. Outgoing calls pass
 * from ForSDK through callAndroid to the registered IPlatform, which returns nothing; an answer
 * arrives later through receive, which looks up a handler by message name. The handler parses the
 * text, updates the account fields where needed and then raises an event or drives the current
 * GameMgr directly. createInstance has to run before ForSDK can make a call, because ForSDK throws
 * while inst is null.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Banners;

/// <summary>
/// The platform bridge: makes calls, receives their results and holds the account. It outlives managers and logins, so subscribers must unsubscribe.
/// </summary>
public sealed class SDKSystemMessage
{
    /// <summary>
    /// Keyed by the exact, case-sensitive message name that the platform sends, so renaming a key
    /// cuts off that message.
    /// </summary>
    readonly Dictionary<string, Action<string>> messages_;

    SDKSystemMessage()
    {
        // Purchases happen after the login window is gone, so results always go to the current manager.
        payEvent += (result, desc, extInfo) => GameMgr.inst.payEvent(result, desc, extInfo);
        messages_ = new()
        {
            ["_login"] = _login,
            ["_driverInfo"] = _driverInfo,
            ["_changeAccount"] = _changeAccount,
            ["_sessionInvalidListener"] = _sessionInvalidListener,
            ["_initSDK"] = _initSDK,
            ["_pay"] = _pay,
            ["_logout"] = _logout,
            ["_gameExit"] = _ => GameMgr.inst.scenes.quit(),
            ["_extendInfoSubmit_exitServer"] = _ => ForSDK.extendInfoSubmit("exitServer"),
            ["_isInstallPak"] = s => isInstallPakEvent(bool.Parse(s)),
            ["_getTextFromClipboard"] = s => { _log("_getTextFromClipboard:" + s); getTextFromClipboardEvent(s); },
            ["_share"] = s => { _log("_share:" + s); shareResultEvent(bool.Parse(s)); },
            ["_loadScene"] = s => GameMgr.inst.scenes.load(s),
            ["_functionError"] = s => _log("_functionError:" + s),
            ["_OnApplicationFocus"] = _ => { _log("_OnApplicationFocus"); applicationFocusEvent(); },
            ["_OnApplicationBack"] = _ => { _log("_OnApplicationBack"); applicationBackEvent(); },
        };
    }

    /// <summary>
    /// Looked up in the current Client on every read, so it is null until createInstance has
    /// registered a bridge there.
    /// </summary>
    public static SDKSystemMessage? inst => Client.Current.Find<SDKSystemMessage>();

    /// <summary>Creates the bridge; returns null if it already exists.</summary>
    public static SDKSystemMessage? createInstance()
    {
        if (inst is { })
        {
            _log("Not Null!!!");
            return null;
        }
        var made = new SDKSystemMessage();
        Client.Current.Set(made);
        return made;
    }

    /// <summary>
    /// The events start with an empty delegate, so a handler can raise them without a null check
    /// when nobody has subscribed.
    /// </summary>
    public event Action<SDKEnums.LoginResult, string, string> loginEvent = delegate { };
    public event Action<SDKEnums.ChangeAccount, string, string> changeAccountEvent = delegate { };
    public event Action sessionInvalidListenerEvent = delegate { };
    public event Action<SDKEnums.InitSDKResult> initSDKEvent = delegate { };
    public event Action<SDKEnums.PayResult, string, string> payEvent = delegate { };
    public event Action<bool> isInstallPakEvent = delegate { };
    public event Action<string> getTextFromClipboardEvent = delegate { };
    public event Action<bool> shareResultEvent = delegate { };
    public event Action applicationFocusEvent = delegate { };
    public event Action applicationBackEvent = delegate { };
    public event Action applicationQuitEvent = delegate { };

    public cs_channel_type channel => ForSDK.channel;

    /// <summary>The entry server's last list of servers.</summary>
    public JsonObject? serversListResult { get; set; }

    /// <summary>The description of the latest purchase that was started.</summary>
    public string currentPayInfo { get; set; } = "";

    public string uid { get; private set; } = "";
    public string token { get; private set; } = "";
    public string device_id { get; private set; } = "";

    /// <summary>The platform login must be done before the next server login.</summary>
    public bool isNeedReLoginSDK { get; private set; } = true;

    public void applicationQuit() => applicationQuitEvent();

    /// <summary>
    /// Without a registered platform the call is only logged and then dropped, so a caller must not
    /// wait for an answer that may not come.
    /// </summary>
    public void callAndroid(string method, params object[] args)
    {
        _log($"call android :{method}   params:{string.Concat(args.Select(a => Convert.ToString(a, CultureInfo.InvariantCulture) + " , "))}");
        Client.Current.Find<IPlatform>()?.call(method, args);
    }

    internal void track(string name, OrderedDictionary<string, string> values) => Client.Current.Find<IPlatform>()?.track(name, values);

    /// <summary>Handles a platform message. A malformed one is logged and ignored.</summary>
    public void receive(string message, string argument = "")
    {
        if (!messages_.TryGetValue(message, out var handle))
        {
            Log.Error($"The platform sent an unknown message: {message}");
            return;
        }
        // Events are raised synchronously inside the handler, so this also catches what a
        // subscriber throws. Subscribers after the one that threw are then not reached.
        try
        {
            handle(argument);
        }
        catch (Exception e)
        {
            Log.Error($"The platform's message {message} failed: {e.Message}");
        }
    }

    /// <summary>
    /// Expects a JSON object; the key "LoinResult" is spelled as the code reads it. Only a result
    /// of 1 signs in, and any other result reaches subscribers with an empty uid and token.
    /// </summary>
    void _login(string message)
    {
        _log("login_ :" + Secrets.mask(message));
        var answer = JsonNode.Parse(message)!.AsObject();
        var result = (SDKEnums.LoginResult)toInt(text(answer, "LoinResult"));
        if (result is SDKEnums.LoginResult.LOGIN_SUCCESS)
        {
            // Both values are read before signIn runs, so a missing one leaves the old account
            // untouched. Signing in before the event lets subscribers read the new account from
            // the bridge.
            signIn(text(answer, "uid"), text(answer, "token"));
            loginEvent(result, uid, token);
            return;
        }
        _log(text(answer, "msg"));
        loginEvent(result, "", "");
    }

    void _driverInfo(string id)
    {
        _log("driverInfo_:" + id);
        device_id = id;
    }

    /// <summary>
    /// The fields are separated by '|': "1|u7|t9" signs in as u7 with token t9, while "3" alone is
    /// enough to report a cancel. Only the first field is logged, which keeps the token out of the
    /// log.
    /// </summary>
    void _changeAccount(string resultCode)
    {
        var fields = resultCode.Split('|');
        _log("changeAccount_:" + fields[0]);
        var result = (SDKEnums.ChangeAccount)toInt(fields[0]);
        if (result is SDKEnums.ChangeAccount.LOGIN_SUCCESS)
        {
            signIn(fields[1], fields[2]);
            changeAccountEvent(result, uid, token);
        }
        else changeAccountEvent(result, "", "");
    }

    void signIn(string newUid, string newToken)
    {
        isNeedReLoginSDK = false;
        uid = newUid;
        token = newToken;
    }

    /// <summary>
    /// The account is cleared before the event, so subscribers already see an empty uid and token
    /// and know that a platform login is needed.
    /// </summary>
    void _sessionInvalidListener(string resultCode)
    {
        _log("sessionInvalidListener_:" + Secrets.mask(resultCode));
        isNeedReLoginSDK = true;
        uid = "";
        token = "";
        sessionInvalidListenerEvent();
    }

    void _initSDK(string resultCode)
    {
        _log("initSDK_:" + resultCode);
        initSDKEvent((SDKEnums.InitSDKResult)toInt(resultCode));
    }

    /// <summary>
    /// "1|desc|info" is raised as PAY_SUCCESS with the other two fields. Text that does not split
    /// into exactly three fields is raised as PAY_CANCEL with empty strings, so subscribers still
    /// hear that the purchase ended.
    /// </summary>
    void _pay(string resultCode)
    {
        _log("pay_:" + resultCode);
        var fields = resultCode.Split('|');
        if (fields.Length == 3)
        {
            payEvent((SDKEnums.PayResult)toInt(fields[0]), fields[1], fields[2]);
            return;
        }
        _log("pay resultCode Length not 3!!");
        payEvent(SDKEnums.PayResult.PAY_CANCEL, "", "");
    }

    void _logout(string str)
    {
        _log("logout_:" + str);
        // Set before relogin, so code reached from there already sees that the platform login must
        // be repeated.
        isNeedReLoginSDK = true;
        GameMgr.inst.ui.hideWaiting();
        GameMgr.inst.relogin();
    }

    /// <summary>
    /// A missing key or a JSON null throws, which ends the handler; receive logs the message.
    /// </summary>
    static string text(JsonObject o, string key) => (o[key] ?? throw new FormatException($"{key} is missing")).ToString();

    /// <summary>
    /// Text that is not an integer throws and ends up in receive's log. A number without an enum
    /// member passes the callers' casts unchanged, so subscribers can receive undefined values.
    /// </summary>
    static int toInt(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    static void _log(string? str) => Log.Message("SDK LOG Info:" + (str ?? "(null)"));
}
