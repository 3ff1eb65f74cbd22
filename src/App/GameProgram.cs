using Banners.Engine;
using Banners.Server;
using Banners.Tools;

namespace Banners.App;

/// <summary>The running game: a server of its own, the client and its window. All that it keeps lies in one storage.</summary>
public sealed class GameProgram : IDisposable
{
    readonly LogFile log_;

    /// <param name="hear">Gets the log of the client and of the server: who, what, where and how bad.</param>
    /// <param name="showsErrors">For developers: after an error, the game offers its log.</param>
    public GameProgram(Storage storage, Action<string, string, string, LogKind> hear, bool showsErrors = false)
    {
        var content = CompiledContent.UpToDate();
        Server = new(content.Resources, ServerFolder(storage), language: UILanguage.OfSystem);
        Server.Logged += (text, stack, kind) => hear("server", text, stack, kind);
        World = GameClient.Make(storage, Server, content);
        World.Client.Log.Written += (text, stack, kind) => hear("client", text, stack, kind);
        log_ = new(World.Client, Path.Combine(storage.Cache, "log.txt"));
        Window = new(World, "Hundred Banners");
        using var _ = World.Client.Enter();
        World.Client.Set(WithScreen(ClientSettings.Current));
        ReportManager.Inst.AsksToShowLog = showsErrors;
        World.Scenes.Load("splash");
    }

    /// <summary>Where the local server keeps its players.</summary>
    public static string ServerFolder(Storage storage) => Path.Combine(storage.Files, "server");

    /// <summary>The card and the screen are known once there is a window.</summary>
    ClientSettings WithScreen(ClientSettings settings) => settings with
    {
        Device = settings.Device with
        {
            GraphicsName = Window.Card.Name,
            GraphicsVendor = Window.Card.Vendor,
            GraphicsMemoryMegabytes = Window.Card.MemoryMegabytes,
            MaxTextureSize = Window.Card.MaxTextureSize,
            ScreenWidth = Window.Resolution.Width,
            ScreenHeight = Window.Resolution.Height,
        },
    };

    public LocalServer Server { get; }

    public World World { get; }

    public Window Window { get; }

    public void Dispose()
    {
        using (World.Client.Enter())
        {
            GameMgr.inst?.suspend();
            SDKSystemMessage.inst?.applicationQuit();
        }
        Window.Dispose();
        log_.Dispose();
        Server.Dispose();
    }
}
