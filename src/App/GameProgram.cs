using Banners.Content;
using Banners.Engine;
using Banners.Server;

namespace Banners.App;

/// <summary>The running game: the client, its window and, unless it joins a remote server, a local one. All its files are in one storage.</summary>
public sealed class GameProgram : IDisposable
{
    /// <summary>Resources to dispose, in reverse order of opening.</summary>
    readonly Stack<IDisposable> owned_ = [];

    /// <param name="onMessage">Receives client and server log entries: source, message, stack trace and severity.</param>
    /// <exception cref="FolderInUseException">Another instance of the game is using this save or this account.</exception>
    public GameProgram(Storage storage, Action<string, string, string, LogKind> onMessage, ProgramOptions? options = null)
    {
        options ??= new();
        try
        {
            var content = CompiledContent.EnsureCompiled();
            SaveLinks.Refuse(storage.Files);
            SaveLinks.Refuse(storage.Cache);
            // Each account has its own preferences, chat history and log, so that two can play at once.
            var own = options.Account is { } name ? new Storage(Path.Combine(storage.Files, "accounts", name)) { SharedCache = storage.Cache } : storage;
            Own(new FolderLock(own.Files));
            ShippedResources.Install(content.Resources, Path.Combine(own.Files, "resources"), hasOwnServer: options.Server is null);
            if (options.Server is null) Server = OpenServer(content, storage, onMessage);
            var account = LoadAccount(own, options.Account);
            if (options.HasDeveloperLogin) Server?.Do(() => Server.Game.LoginSessions.AllowsEmptyToken = true);
            var serverStart = Server?.Run();
            var (host, port) = options.Server is { } remote ? (remote.Host, remote.Port) : ("127.0.0.1", Server!.WebPort);

            World = GameClient.Make(own, content, new(), new TcpNetwork(), Configure, account: account);
            if (serverStart is not null) World.Client.Set(new StartupWork(serverStart));
            World.Client.Log.IsDebug = options.ShowsErrors;
            World.Client.Log.Written += (text, stack, kind) => onMessage("client", text, stack, kind);
            Own(new LogFile(World.Client, Path.Combine(storage.Cache, options.Account is null ? "log.txt" : $"log-{options.Account}.txt")));
            Window = Own(OpenWindow(World, options.Account));

            ClientSettings Configure(ClientSettings settings) =>
                settings.WithServer(host, port) with { Channel = options.HasDeveloperLogin ? cs_channel_type.none : settings.Channel };
        }
        catch
        {
            CloseAll();
            throw;
        }
        using var _ = World.Client.Enter();
        World.Client.Set(WithScreen(ClientSettings.Current));
        ReportManager.Inst.AsksToShowLog = options.ShowsErrors;
        World.Scenes.Load("splash");
        Task.Run(CodePreparation.Run);
        if (Server is { }) World.On(Phase.EndOfFrame, new SaveMonitor(World, Server).Update);
    }

    T Own<T>(T opened) where T : IDisposable
    {
        owned_.Push(opened);
        return opened;
    }

    LocalServer OpenServer(ContentFolders content, Storage storage, Action<string, string, string, LogKind> onMessage)
    {
        var server = Own(new LocalServer(content.Resources, ServerFolder(storage)) { Language = UILanguage.OfSystem, Version = content.Version });
        server.Logged += (text, stack, kind) => onMessage("server", text, stack, kind);
        server.Open();
        return server.Failure is { } cause ? throw new IOException(cause) : server;
    }

    PlatformAccount LoadAccount(Storage storage, string? name)
    {
        string id = name ?? new SystemInfo(storage.Preferences).Id;
        if (name is null) Server?.Do(() => id = SavedAccount.Owner(Server.Game.Store.Peek<Accounts>("accounts"), id));
        var account = SavedAccount.Load(Path.Combine(storage.Files, "account"), id);
        Server?.Trust(account.Id, account.Secret);
        return account;
    }

    /// <summary>With the game's name and seal, and the name of an account that isn't the save's own.</summary>
    static Window OpenWindow(World world, string? account = null)
    {
        using var _ = world.Client.Enter();
        Localization.loc_text = BuiltInTexts.Read(world.Assets);
        string name = Localization.findLocText("ui_game_name");
        // X11 desktops keep the title with which the window opens as the program's name, and read it as Latin-1.
        var window = new Window(world, "Hundred Banners");
        window.SetTitle(account is null ? name : $"{name} - {account}", world.Assets.Get<Texture>("login/seal"));
        return window;
    }

    /// <summary>Shows a fatal startup error in a window of its own until it is confirmed. Touches no save.</summary>
    public static void ShowFatalError(string text, params object[] args)
    {
        var world = GameClient.Make(new Storage(), CompiledContent.EnsureCompiled(), new(), new TcpNetwork(), settings => settings);
        using var window = OpenWindow(world);
        using (world.Client.Enter()) UIDlgMgr.MessageBoxSystem(world.Desktop.Quit, text, true, args);
        window.Run();
        Directory.Delete(Path.GetDirectoryName(world.Storage.Files)!, recursive: true);
    }

    /// <summary>Where the local server keeps its players.</summary>
    public static string ServerFolder(Storage storage) => Path.Combine(storage.Files, "server");

    /// <summary>Adds the GPU and screen resolution, which are known once a window is open.</summary>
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

    /// <summary>Null when the game has joined another server.</summary>
    public LocalServer? Server { get; }

    public World World { get; }

    public Window Window { get; }

    public void Dispose()
    {
        using (World.Client.Enter())
        {
            GameMgr.inst?.suspend();
            SDKSystemMessage.inst?.applicationQuit();
        }
        CloseAll();
    }

    void CloseAll()
    {
        while (owned_.TryPop(out var opened)) opened.Dispose();
    }
}
