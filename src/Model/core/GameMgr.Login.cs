using System.Text.Json.Nodes;

namespace Banners;

/// <summary>The login verification: the entry server turns the platform's login into a session.</summary>
public partial class GameMgr
{
    public const string ClientPlatform = "desktop";

    /// <summary>Keeps the chosen server and account, and verifies them. The callback gets the text of a failure.</summary>
    public void verifyLogin(string version, ushort serverID, string userid, string svAddr, string svPort, Action<bool, string> cb)
    {
        version_ = version;
        serverID_ = serverID;
        userid_ = userid;
        serverAddr_ = svAddr;
        serverPort_ = svPort;
        verifyLogin(cb);
    }

    /// <summary>Verifies what was chosen last, for a restart.</summary>
    void verifyLogin(Action<bool, string> cb) => start(doVerifyLogin(cb));

    IEnumerator<Wait> doVerifyLogin(Action<bool, string> cb)
    {
        string url = ServerParams.getURL_verify(version_, serverID_, userid_, (int)ForSDK.channel, SDKSystemMessage.inst?.token, ClientPlatform, false);
        Log.Message("Start verigy login. URL is: " + Secrets.mask(url));
        var request = new JsonRequest(url);
        yield return Wait.For(request);
        string failure = "ui_failTips_disconnect";
        if (request.Result is { } answer)
        {
            string? result = text(answer, "result");
            if (result is "ok" && text(answer, "session") is { } session)
            {
                if (text(answer, "is_new") is "1") ForSDK.extendInfoSubmit("register");
                session_ = session;
                cb(true, "");
                yield break;
            }
            failure = text(answer, "reason") ?? failure;
        }
        cb(false, Localization.findLocText(failure));
    }

    static string? text(JsonObject answer, string key) => answer[key]?.ToString();
}
