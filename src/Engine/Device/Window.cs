using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Banners.Engine;

/// <summary>The native window: runs the main loop of its world, feeds it input and gives it a graphics device.</summary>
public sealed class Window : IDisposable
{
    readonly World world_;
    readonly GlDevice device_;
    readonly WindowInput input_;
    readonly AudioOutput sound_;
    readonly PosixSignalRegistration terminated_, interrupted_;
    readonly long start_ = Stopwatch.GetTimestamp();
    double now_, due_;
    bool isCloseRequested_;

    /// <param name="isSmooth">Multisample anti-aliasing; by default only on a GPU, since it halves the speed of software rendering.</param>
    public Window(World world, string title, int width = 1136, int height = 640, bool? isSmooth = null)
    {
        world_ = world;
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        bool hasCard = !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri");
        // Otherwise the loop stops while the window is minimized, and the player misses what the server sends.
        Raylib.SetConfigFlags(ConfigFlags.AlwaysRunWindow | ConfigFlags.ResizableWindow | (isSmooth ?? hasCard ? ConfigFlags.Msaa4xHint : 0));
        // It ends here, because it changes environment variables and the sound's thread reads them.
        using (new Screen()) Raylib.InitWindow(width, height, title);
        if (!Raylib.IsWindowReady()) throw new NoWindowException(Screen.NoOpenGL);
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(width / 2, height / 2);
        using var _ = world.Client.Enter();
        world.Device = device_ = new GlDevice(world.Clock);
        world.Desktop = new WindowDesktop();
        terminated_ = PosixSignalRegistration.Create(PosixSignal.SIGTERM, RequestClose);
        interrupted_ = PosixSignalRegistration.Create(PosixSignal.SIGINT, RequestClose);
        input_ = new WindowInput(world.Input);
        sound_ = new AudioOutput(world.Sounds.Mixer);
        Card = GpuInfo.Read();
        world.Stage.HasEffects = Environment.GetEnvironmentVariable("BANNERS_EFFECTS") is { } wanted ? wanted == "on" : !Card.IsSoftware;
        int monitor = Raylib.GetCurrentMonitor();
        Resolution = (Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
    }

    public GraphicsCard Card { get; }

    /// <summary>The size of the whole screen, in pixels.</summary>
    public (int Width, int Height) Resolution { get; }

    /// <summary>Frame rate limit; 0 for unlimited.</summary>
    public int TargetFrameRate { get; set; } = 30;

    /// <summary>A fixed time step in seconds; frames then run without a frame rate limit.</summary>
    public double? FixedStep { get; init; }

    /// <summary>True once the player has closed the window or the program has quit.</summary>
    public bool IsClosed { get; private set; }

    /// <summary>Changes the text and the icon in the title bar and the task list.</summary>
    public void SetTitle(string title, Texture icon)
    {
        Raylib.SetWindowTitle(title);
        var image = Raylib.LoadImageFromMemory(".png", ImageEncoder.Png(icon.Width, icon.Height, icon.Pixels, isPremultiplied: true));
        Raylib.SetWindowIcon(image);
        Raylib.UnloadImage(image);
    }

    /// <summary>Steps the world until the player closes the window. Tools and tests step it themselves, in a window of the size that they asked for.</summary>
    public void Run()
    {
        FitScale();
        while (Step()) { }
    }

    /// <summary>On a screen with small pixels, enlarges the window as much as the system enlarges its text, as far as it fits.</summary>
    static void FitScale()
    {
        // There, sizes are in points already.
        if (OperatingSystem.IsMacOS()) return;
        int monitor = Raylib.GetCurrentMonitor();
        var room = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        var size = new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        // The rest is for the title bar and the task list.
        float scale = Math.Min(Raylib.GetWindowScaleDPI().X, 0.9f * Math.Min(room.X / size.X, room.Y / size.Y));
        if (scale <= 1) return;
        size *= scale;
        Raylib.SetWindowMinSize((int)size.X / 2, (int)size.Y / 2);
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        var corner = Raylib.GetMonitorPosition(monitor) + (room - size) / 2;
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
    }

    /// <summary>One frame; false once the window has been closed.</summary>
    public bool Step()
    {
        if (IsClosed) return false;
        Wait();
        double before = now_;
        now_ = Elapsed;
        Poll();
        // Tools that set the time step take pictures, even of a minimized window.
        world_.IsHidden = FixedStep is null && Raylib.IsWindowMinimized();
        world_.Step(FixedStep ?? now_ - before);
        device_.Present();
        IsClosed = isCloseRequested_ || world_.Desktop.IsQuitting;
        return !IsClosed;
    }

    double Elapsed => Stopwatch.GetElapsedTime(start_).TotalSeconds;

    /// <summary>
    /// Sleeps until the next frame is due, polling input repeatedly: without X11, a click that begins and ends between two polls is lost. A late frame delays
    /// the following ones; there is no catching up.
    /// </summary>
    void Wait()
    {
        if (TargetFrameRate <= 0 || FixedStep is not null) return;
        due_ = Math.Max(due_ + (Raylib.IsWindowMinimized() ? Clock.MaxFrameSeconds : 1.0 / TargetFrameRate), Elapsed);
        for (double left = due_ - Elapsed; left > 0; left = due_ - Elapsed)
        {
            Thread.Sleep(TimeSpan.FromSeconds(Math.Min(left, 0.004)));
            Poll();
            // A restored window is drawn at once.
            if (world_.IsHidden && !Raylib.IsWindowMinimized()) due_ = 0;
        }
    }

    void Poll()
    {
        Raylib.PollInputEvents();
        input_.Feed();
        // Raylib forgets the request at its next poll.
        isCloseRequested_ |= Raylib.WindowShouldClose();
    }

    /// <summary>Shuts down cleanly after the current frame.</summary>
    void RequestClose(PosixSignalContext signal)
    {
        signal.Cancel = true;
        world_.Desktop.Quit();
    }

    public void Dispose()
    {
        IsClosed = true;
        world_.End();
        terminated_.Dispose();
        interrupted_.Dispose();
        input_.Dispose();
        sound_.Dispose();
        world_.Device = new NoGraphicsDevice(world_.Device.Width, world_.Device.Height);
        Raylib.CloseWindow();
    }
}
