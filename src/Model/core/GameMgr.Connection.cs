using System.Globalization;
using System.Net.Sockets;

namespace Banners;

/// <summary>The game server connection: connecting, login and the message pump.</summary>
public partial class GameMgr
{
    /// <summary>How long a connected server may take to answer the login, in real seconds.</summary>
    const double LoginAnswerTime = 30;

    string version_ = "", userid_ = "", session_ = "", serverAddr_ = "", serverPort_ = "";
    ushort serverID_;
    FrameLink? link_;
    Coroutine? pump_;

    /// <summary>The last login response; null while one is pending.</summary>
    cs_login_result login_;

    /// <summary>There is no valid player model, so every incoming frame is treated as a login response.</summary>
    bool isPSCorrupt_ = true;

    public bool isConnected => link_ is { isConnected: true };

    static INetwork Network => Client.Current.Find<INetwork>() ?? throw new InvalidOperationException("This client has no network.");

    /// <summary>Connects in up to six attempts, sends the login record and waits for its answer.</summary>
    IEnumerator<Wait> doConnect()
    {
        login_ = cs_login_result.none;
        Log.Message($"connecting game server {serverAddr_} {serverPort_}");
        for (int retry = 5; ; retry--)
        {
            link_?.Dispose();
            link_ = null;
            yield return start(tryConnect());
            if (isConnected) break;
            if (retry == 0)
            {
                login_ = cs_login_result.session_timeout;
                yield break;
            }
            Log.Message("connecting game server failed.");
            yield return Wait.Game(3);
            Log.Message("reconnecting game server.");
        }
        Log.Message("game server connected.");
        pendingReqs_.Clear();
        sendLogin();

        double due = Client.Current.Clock.RealTime + LoginAnswerTime;
        while (true)
        {
            link_!.receive(false, msgReceived);
            link_.flushSendBuf();
            if (!isConnected || login_ is not cs_login_result.none) yield break;
            if (Client.Current.Clock.RealTime >= due)
            {
                Log.Warning("The game server does not answer the login.");
                link_.Dispose();
                yield break;
            }
            yield return Wait.Frame;
        }
    }

    /// <summary>Closes the connection; the pump reports it as lost.</summary>
    public void disconnect() => link_?.Dispose();

    IEnumerator<Wait> tryConnect()
    {
        bool isIpv6 = false;
        yield return start(_checkIpV6(answer => isIpv6 = answer, 3));
        if (!int.TryParse(serverPort_, NumberStyles.None, CultureInfo.InvariantCulture, out int port))
        {
            Log.Error($"'{serverPort_}' is not a port.");
            yield break;
        }
        var connecting = Network.Connect(serverAddr_, port, isIpv6 ? AddressFamily.InterNetworkV6 : AddressFamily.InterNetwork);
        try
        {
            yield return Wait.For(connecting);
            if (connecting.IsCompletedSuccessfully) link_ = new(connecting.Result);
            else Log.Message($"connect failed: {connecting.Exception?.InnerException?.Message}");
        }
        finally
        {
            // Cancelled meanwhile: dispose the connection if it still completes.
            if (link_ is null) connecting.ContinueWith(t => t.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
        }
    }

    /// <summary>Checks whether a fixed host's first address is IPv6; no answer counts as no.</summary>
    IEnumerator<Wait> _checkIpV6(Action<bool> cb, int retry)
    {
        Log.Message("check ipv6");
        for (; retry >= 0; retry--)
        {
            var resolving = Network.Resolve(ClientSettings.Current.ProbeHost);
            yield return Wait.For(resolving);
            if (resolving is { IsCompletedSuccessfully: true, Result: [var first, ..] })
            {
                Log.Message($"address family {first.AddressFamily}, ip {first}");
                cb(first.AddressFamily is AddressFamily.InterNetworkV6);
                yield break;
            }
            Log.Warning($"No address for {ClientSettings.Current.ProbeHost}: {resolving.Exception?.InnerException?.Message}");
        }
        cb(false);
    }

    void sendLogin()
    {
        var settings = ClientSettings.Current;
        List<byte> msg = [];
        serializeRecord(new cs_login_info
        {
            version = version_,
            server_id = serverID_,
            channel = settings.Channel,
            userid = userid_,
            deviceid = SDKSystemMessage.inst?.device_id ?? "",
            os_version = settings.Device.OperatingSystem,
            model = settings.Device.Model,
            session = session_,
        }, msg);
        send(msg);
    }

    /// <summary>Sends and receives messages every frame until the connection is lost, then reports the loss.</summary>
    IEnumerator<Wait> doStartNetwork()
    {
        while (true)
        {
            link_?.receive(false, msgReceived);
            link_?.flushSendBuf();
            if (!isConnected)
            {
                isPSCorrupt_ = true;
                yield return Wait.For(() => isLinkMissed);
                discCB();
                yield break;
            }
            yield return Wait.Frame;
        }
    }

    /// <summary>Messages sent while disconnected are dropped.</summary>
    void send(List<byte> msg) => link_?.fillSendBuf(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(msg));
}
