using System.Globalization;
using System.Text;

namespace Banners;

/// <summary>Posts every logged error to the log server, with device info and the running battle. Runs on the logging thread and never blocks.</summary>
public sealed partial class ReportManager
{
    /// <summary>Limit of concurrent reports; further errors are dropped.</summary>
    const int MaxInFlight = 4;

    readonly Client client_ = Client.Current;
    readonly ThreadLocal<bool> isReporting_ = new();
    int inFlight_;
    bool _alreadyAsk;

    ReportManager() => client_.Log.Written += ReportLog;

    public static ReportManager Inst => Client.Current.Get(() => new ReportManager());

    /// <summary>Reports are sent from release builds too.</summary>
    public bool DebugMode { get; set; }

    /// <summary>For developers: after an error, the game offers to show its log.</summary>
    public bool AsksToShowLog { get; set; }

    /// <summary>Raised for every log line, before it is reported.</summary>
    public event Action<string, string, LogKind> logMessageReceived = delegate { };

    public void Destroy() => client_.Log.Written -= ReportLog;

    void ReportLog(string condition, string stackTrace, LogKind type)
    {
        logMessageReceived(condition, stackTrace, type);
        if (type is not (LogKind.Error or LogKind.Exception) || isReporting_.Value) return;
        // Re-entrancy guard: an error while reporting must not trigger another report.
        isReporting_.Value = true;
        try
        {
            if (DebugMode || client_.Log.IsDebug) ReportLog(condition, stackTrace);
        }
        catch (Exception e)
        {
            client_.Log.Write(LogKind.Warning, $"An error was not reported: {e.Message}");
        }
        finally
        {
            isReporting_.Value = false;
        }
        if (AsksToShowLog && !_alreadyAsk) AskToShowLog();
    }

    /// <summary>Message boxes belong to the main thread, so the question waits for the next frame.</summary>
    void AskToShowLog()
    {
        if (Client.CurrentOrNull != client_) return;
        _alreadyAsk = true;
        client_.Coroutines.Start(ask());

        IEnumerator<Wait> ask()
        {
            yield return Wait.Frame;
            // The error may belong to a step that has failed, whose box offers to try again.
            var ui = client_.Find<IGameUi>();
            yield return Wait.For(() => ui is not { isOpenMessageBoxImportant: true });
            ui?.messageBoxImportant(() =>
            {
                _alreadyAsk = false;
                ui.showLog();
            }, "ui_exception_quit_ask");
        }
    }

    public void ReportLog(string message, string stack)
    {
        using var _ = client_.Enter();
        var settings = ClientSettings.Current;
        var device = settings.Device;
        var form = new Form();
        form.AddField("timestamp", client_.Clock.Now.ToString("G", CultureInfo.InvariantCulture));
        form.AddField("version", settings.Version);
        form.AddField("message", Secrets.mask(message));
        form.AddField("stack", stack);
        form.AddField("playerId", client_.Find<GameMgr>()?.playerState?.playerId ?? 0);
        form.AddField("platform", device.Platform);
        form.AddField("deviceName", device.Name);
        form.AddField("deviceType", device.Type);
        form.AddField("deviceId", SDKSystemMessage.inst?.device_id ?? device.Id);
        form.AddField("operatingSystem", device.OperatingSystem);
        form.AddField("language", Localization.lang.ToString());
        form.AddField("systemMemorySize", device.MemoryMegabytes);
        form.AddField("processorCount", device.ProcessorCount);
        form.AddField("processorType", device.ProcessorType);
        form.AddField("resolutionWidth", device.ScreenWidth);
        form.AddField("resolutionHeight", device.ScreenHeight);
        form.AddField("graphicsDeviceName", device.GraphicsName);
        form.AddField("graphicsDeviceVendor", device.GraphicsVendor);
        form.AddField("graphicsMemorySize", device.GraphicsMemoryMegabytes);
        form.AddField("graphicsFillRate", device.GraphicsFillRate);
        form.AddField("maxTextureSize", device.MaxTextureSize);
        form.AddField("sceneName", client_.Find<IGameScenes>()?.sceneName ?? "");
        form.AddField("engineVersion", device.EngineVersion);
        form.AddField("bf_info", BattleField.inst);
        SendReport(form);
    }

    public void SendReport(Form form)
    {
        if (client_.Find<INetwork>() is not { } network) return;
        if (Interlocked.Increment(ref inFlight_) > MaxInFlight) Interlocked.Decrement(ref inFlight_);
        else _ = send(network.Http, form.ToString(), ServerParams.logReportAddr);
    }

    async Task send(HttpClient http, string text, string url)
    {
        try
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, url) { Content = new ByteArrayContent(Encoding.UTF8.GetBytes(text)) };
            request.Headers.ConnectionClose = true;
            request.Content.Headers.TryAddWithoutValidation("Content-Type", "application/x-www-from-data");
            using var _ = await http.SendAsync(request).ConfigureAwait(false);
        }
        catch (Exception e)
        {
            client_.Log.Write(LogKind.Warning, e.Message);
        }
        finally
        {
            Interlocked.Decrement(ref inFlight_);
        }
    }
}
