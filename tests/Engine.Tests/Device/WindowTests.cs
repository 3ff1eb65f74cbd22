/*
 * Opens real windows on an X screen and checks what reaches the world and what reaches the pixels.
 * Drawing tests go through Show, which steps a window, draws in the update phase and reads the
 * screen at the end of the frame into a Picture. Input tests send keys and clicks with xdotool to
 * a window found by its title, then step until the world has heard them. WindowManager,
 * SilentInputMethod and VirtualScreen supply the surroundings that a plain test screen lacks.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Banners.Engine.Tests;

public class WindowTests : TestWorld
{
    const int Width = 200, Height = 100;

    static readonly Color red_ = new(1, 0, 0), green_ = new(0, 1, 0), blue_ = new(0, 0, 1);

    /// <summary>An unlit material, so that colours come out unchanged.</summary>
    static readonly Material plain_ = new("glow");

    readonly Camera camera_;

    public WindowTests()
    {
        // xUnit constructs the class anew for each test, so a test may change this camera freely.
        // Half a height of 1 in a window of 200 × 100 makes 50 pixels per unit: the point (X, Y)
        // is at pixel ((X + 2) * 50, (1 - Y) * 50).
        camera_ = new SceneObject("camera").Add<Camera>();
        camera_.Object.Position = new(0, 0, -10);
        camera_.IsOrthographic = true;
        camera_.HalfHeight = 1;
        camera_.Clear = ClearMode.Color;
    }

    /// <summary>Renders frames in a 200 × 100 window whose camera sees (-2, -1) to (2, 1), and reads back the last.</summary>
    Picture Show(Action drawing, int frames = 2)
    {
        using var window = new Window(World, "Test", Width, Height) { TargetFrameRate = 0 };
        Picture? picture = null;
        World.On(Phase.Update, drawing);
        // Each frame replaces the picture, so only the last is returned. The reading has to happen
        // inside the frame, while the window is open.
        World.On(Phase.EndOfFrame, () => picture = new(World.Device.ReadScreen(), Width));
        for (int i = 0; i < frames; i++) window.Step();
        return picture!;
    }

    /// <summary>
    /// Four bytes a pixel, row by row from the top: in a width of 200, pixel (50, 25) starts at
    /// byte (25 * 200 + 50) * 4 = 20200.
    /// </summary>
    sealed record Picture(byte[] Pixels, int Width)
    {
        /// <summary>The colour at a point from the top left.</summary>
        public Color this[int x, int y] => new Color(At(x, y, 0), At(x, y, 1), At(x, y, 2), At(x, y, 3));

        /// <summary>
        /// Rounded to hundredths, so that 255 equals 1 exactly and neighbouring byte values mostly
        /// compare as equal.
        /// </summary>
        float At(int x, int y, int channel) => MathF.Round(Pixels[(y * Width + x) * 4 + channel] / 255f, 2);
    }

    /// <summary>
    /// One unit wide around the origin, its corners clockwise for a camera that looks along +z;
    /// seen from behind it is culled.
    /// </summary>
    static Mesh Square(Color color) =>
        new MeshBuilder().Paint(color).Add(new(-0.5f, -0.5f, 0), new(-0.5f, 0.5f, 0), new(0.5f, 0.5f, 0), new(0.5f, -0.5f, 0)).Build("square");

    static Matrix4x4 At(float x, float y, float z = 0) => Matrix4x4.CreateTranslation(x, y, z);

    [ScreenFact]
    public void Clicks_and_turns_of_the_wheel_between_two_polls_all_count()
    {
        // The process id keeps a test run from finding the window of another on the same screen.
        string title = $"Clicks {Environment.ProcessId}";
        using var window = new Window(World, title, Width, Height) { TargetFrameRate = 0 };
        List<(InputKind, Vector2)> heard = [];
        // Moves are left out, since only presses, releases and turns are counted here.
        World.On(Phase.Update, () => heard.AddRange(World.Input.Events.Where(e => e.Kind is not InputKind.Move).Select(e => (e.Kind, e.Delta))));
        window.Step();

        // In xdotool %1 is the first window of the preceding search.
        string[] three = ["click", "--window", "%1", "--repeat", "3", "--delay", "0"], one = ["click", "--window", "%1", "--delay", "0"];
        // X reports the wheel as buttons: 4 is up, 5 down, 6 left and 7 right. Three clicks give 6
        // events and the turns 3 + 1 + 1 + 1, which makes the 12 awaited below.
        Send(title, [.. three, "1", .. three, "4", .. one, "5", .. one, "6", .. one, "7"]);
        StepUntil(window, () => heard.Count >= 12);

        (InputKind, Vector2)[] click = [(InputKind.Down, default), (InputKind.Up, default)];
        Vector2 up = new(0, 1), down = new(0, -1), left = new(-1, 0), right = new(1, 0);
        Assert.Equal([.. click, .. click, .. click, .. new[] { up, up, up, down, left, right }.Select(turn => (InputKind.Wheel, turn))], heard);
    }

    static void StepUntil(Window window, Func<bool> isDone)
    {
        // Gives up after 2000 frames, at least 10 seconds, without failing; the caller's
        // assertions must notice that.
        for (int frame = 0; frame < 2000 && !isDone(); frame++)
        {
            window.Step();
            Thread.Sleep(5);
        }
    }

    /// <summary>
    /// Sends input to this window only, wherever the pointer is and whatever else is on the screen. The search fails, before any input, when another program's
    /// window closes while it walks the tree.
    /// </summary>
    static void Send(string title, params string[] input)
    {
        for (int attempt = 0; attempt < 20; attempt++)
        {
            using var sender = Process.Start("xdotool", ["search", "--name", title, .. input]);
            sender.WaitForExit();
            // Stops at the first success, because another round would send the input twice.
            if (sender.ExitCode == 0) break;
        }
    }

    /// <summary>A slow frame gets them all at once.</summary>
    [ScreenFact]
    public void Text_keeps_its_place_between_the_keys_of_a_frame()
    {
        string title = $"Keys {Environment.ProcessId}", heard = "";
        using var window = new Window(World, title, Width, Height) { TargetFrameRate = 0 };
        // Collects text and a few keys in the order of the events. The key press of a letter adds
        // nothing, so ctrl+a leaves only <Control>, provided that it yields no text.
        World.On(Phase.Update, () => heard = string.Concat([heard, .. World.Input.Events.Select(e => e switch
        {
            { Kind: InputKind.Text } => e.Text,
            { Kind: InputKind.KeyDown, Key: Key.Enter or Key.Backspace or Key.Control } => $"<{e.Key}>",
            _ => "",
        })]));
        window.Step();

        Send(title, "key", "--window", "%1", "--delay", "0", "t", "e", "BackSpace", "o", "Return", "ctrl+a", "BackSpace", "b", "Return");
        // Waits for the last two keys, so that the comparison sees the whole line.
        StepUntil(window, () => heard.EndsWith("b<Enter>", StringComparison.Ordinal));
        Assert.Equal("te<Backspace>o<Enter><Control><Backspace>b<Enter>", heard);
    }

    /// <summary>
    /// All keys of a line arrive in one frame. An accent waits for its letter like the unfinished word of an input method, which keeps the keys meanwhile.
    /// </summary>
    [ScreenFact]
    public void Keys_of_a_slow_frame_edit_a_field_in_order_and_with_their_own_modifiers()
    {
        // xdotool takes numbers as key codes, which MapKey below gives their symbols.
        const string Accent = "08", FrenchA = "93", Keypad7 = "79", KeypadHome = "120", KeypadDelete = "154";
        string title = $"Field {Environment.ProcessId}";
        using var window = new Window(World, title, Width, Height) { TargetFrameRate = 0 };
        // Codes that no keyboard sends.
        MapKey(8, 0xFE51);
        // An a on another key than usual: the shortcut with Control must follow the letter, not
        // the place of the key.
        MapKey(93, 'a');
        MapKey(120, 0xFF95);
        MapKey(154, 0xFF9F);
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        var field = new SceneObject("field", canvas).Add<InputField>();
        field.KeepsFocus = true;
        bool isSent = false;
        // Each row ends with Return, so the submit tells that all keys before it have been
        // handled. A Return that only ends an accent must not get here.
        field.Submit.Add(_ => isSent = true);
        window.Step();

        // In the row with Left, "abC" gets d before the C, shift+Home selects "abd" and e replaces
        // it: "eC". In the keypad row, Home puts c in front, Delete removes the a, and two sevens
        // make "c77b".
        foreach (var (keys, text) in new[]
        {
            ($"a {Accent} a {Accent} e", "aáé"),
            ($"a b {Accent} BackSpace {Accent} Return {Accent} Escape c", "abc"),
            ("a b ctrl+a x v c", "xvc"),
            ($"e b ctrl+{FrenchA} c", "c"),
            ("a b shift+c Left d shift+Home e", "eC"),
            // Whether Num Lock is on or not, it has been on for both digits, and is as before.
            ($"a b {KeypadHome} c {KeypadDelete} Num_Lock+{Keypad7} Num_Lock+{Keypad7}", "c77b"),
            ("a b c d e f g h i j k l m n o p q r s t u v w x y z", "abcdefghijklmnopqrstuvwxyz"),
        })
        {
            field.Value = "";
            field.Focus();
            Send(title, ["key", "--window", "%1", "--delay", "0", .. keys.Split(' '), "Return"]);
            StepUntil(window, () => isSent);
            Assert.Equal(text, field.Value);
            // Reset before the next row is sent, or StepUntil would return at once.
            isSent = false;
        }
        // The shortcuts must leave no modifier held.
        Assert.False(World.Input.IsHeld(Key.Shift) || World.Input.IsHeld(Key.Control));
    }

    /// <summary>The time limit ends a test that would wait for the input method for good.</summary>
    [ScreenFact(Timeout = 120_000)]
    public Task A_window_goes_on_while_the_input_method_hangs_and_takes_text_once_that_has_ended() => Task.Run(() =>
    {
        // Comes before the window, which looks for an input method when it opens. The body runs in
        // a task because xUnit's time limit works only for asynchronous tests.
        using var method = new SilentInputMethod();
        string title = $"Hanging {Environment.ProcessId}";
        using var window = new Window(World, title, Width, Height) { TargetFrameRate = 0 };
        bool isClicked = false, isLeft = false, isTyped = false;
        World.On(Phase.Update, () =>
        {
            isLeft |= World.Input.HasLostFocus;
            // A release in the frame that loses the focus is not taken for a click.
            isClicked |= World.Input.IsReleased() && !World.Input.HasLostFocus;
            isTyped |= World.Input.Events.Any(e => e is { Kind: InputKind.Text, Text: "b" });
        });
        window.Step();

        // The key comes first and may be stuck with the input method; the click behind it must
        // arrive nevertheless. Nothing is asserted about the a.
        Send(title, "key", "--window", "%1", "a", "click", "--window", "%1", "1");
        StepUntil(window, () => isClicked);
        Assert.True(isClicked);

        using var manager = new WindowManager(title);
        manager.SetFocused(false);
        StepUntil(window, () => isLeft);
        // Forgets the first click, so that the assertion below needs a second one.
        isClicked = false;
        // The method goes while the window is without focus, so on its return no method is listed
        // any more, and the b has to arrive as text.
        method.End();
        manager.SetFocused(true);
        Send(title, "click", "--window", "%1", "1", "key", "--window", "%1", "b");
        StepUntil(window, () => isTyped);
        Assert.True(isClicked);
        Assert.True(isTyped);
    });

    /// <summary>
    /// Gives one key code a single symbol. The mapping belongs to the X server and not to this
    /// connection, and XCloseDisplay sends what is still buffered, so the change outlives the call.
    /// </summary>
    static void MapKey(int code, nint symbol)
    {
        nint display = XOpenDisplay(0);
        _ = XChangeKeyboardMapping(display, code, 1, [symbol], 1);
        _ = XCloseDisplay(display);
    }

    [DllImport("libX11.so.6")]
    static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    static extern int XChangeKeyboardMapping(nint display, int code, int perCode, nint[] symbols, int count);

    [DllImport("libX11.so.6")]
    static extern int XCloseDisplay(nint display);

    [ScreenFact]
    public void An_empty_clipboard_has_no_text()
    {
        using var window = new Window(World, "Clipboard", Width, Height);
        // Having no text must show as a string, not as null.
        Assert.NotNull(World.Desktop.Clipboard);
    }

    [ScreenFact]
    public void Orientation_depth_test_and_backface_culling_are_correct()
    {
        Mesh red = Square(red_), green = Square(green_), blue = Square(blue_);
        // Red is in the upper left, so pixel (50, 75) would be red if the picture were upside
        // down. Blue covers x from 125 to 175 and green from 150 to 200; where they overlap, green
        // is nearer to the camera and wins at 155. The last green square is nearest of all but
        // turned away, so the centre stays black.
        var picture = Show(() =>
        {
            World.Stage.Draw(red, plain_, At(-1, 0.5f));
            World.Stage.Draw(blue, plain_, At(1, -0.5f, 1));
            World.Stage.Draw(green, plain_, At(1.5f, -0.5f, 0));
            World.Stage.Draw(green, plain_, Matrix4x4.CreateRotationY(MathF.PI) * At(0, 0, -5));
        });
        Assert.Equal([red_, Color.Black, Color.Black, blue_, green_, green_],
            [picture[50, 25], picture[50, 75], picture[100, 50], picture[130, 75], picture[155, 75], picture[170, 75]]);
    }

    [ScreenFact]
    public void Cells_are_rendered_into_a_texture_that_can_then_be_sampled()
    {
        var sheet = new RenderTexture("sheet", 64, 64);
        // The object is inactive; the test calls Draw itself, once for each cell.
        var cells = new SceneObject("cells", null, isActive: false).Add<Camera>();
        cells.IsOrthographic = true;
        cells.HalfHeight = 1;
        cells.Clear = ClearMode.Color;
        cells.Target = sheet;
        cells.Background = Color.Clear;
        cells.Object.Position = new(0, 0, -5);
        // Sees only the layer of the square that is baked.
        cells.CullingMask = 1 << Layers.Baking;
        Texture? read = null;
        var quad = new Mesh("quad")
        {
            Vertices =
            [
                .. new Vector2[] { new(0, 0), new(0, 1), new(1, 1),
                    new(1, 0) }.Select(p => new Vertex { Position = new(p * 2 - Vector2.One, 0), Uv = p, Color = uint.MaxValue }),
            ],
            Triangles = [0, 1, 2, 0, 2, 3],
        };
        var picture = Show(() =>
        {
            var shown = new SceneObject("shown") { Layer = Layers.Baking }.Add<MeshRenderer>();
            shown.Material = plain_;
            foreach (var (color, x, y) in new[] { (red_, 0f, 0f), (green_, 0.5f, 0.5f) })
            {
                // The same renderer serves both cells, so each Draw must have used the mesh,
                // viewport and position of its moment before the next turn changes them.
                shown.Mesh = Square(color);
                cells.Viewport = new(x, y, 0.5f, 0.5f);
                shown.Object.LocalPosition = new(0, 0.5f, 0);
                cells.Draw();
            }
            // Show runs this in two frames, and each makes its own square.
            shown.Object.Destroy();
            read = sheet.Read("read");
            World.Stage.Draw(quad, new("glow") { Texture = sheet }, Matrix4x4.Identity);
        });
        // Rows count from the top, so the viewport at (0, 0) is the lower left cell, y from 32 to
        // 63. Its square spans x from 8 to 24 and y from 32 to 48: (16, 40) is red and (16, 60)
        // clear. The upper left cell was never drawn.
        var rows = new Picture(read!.Pixels, 64);
        Assert.Equal([red_, Color.Clear, green_, Color.Clear, Color.Clear], [rows[16, 40], rows[16, 60], rows[48, 8], rows[48, 28], rows[16, 8]]);
        // The quad shows the 64 pixels of the sheet on 100 pixels from x = 50, so (16, 40) of the
        // sheet appears at about (75, 62).
        Assert.Equal([red_, Color.Black, green_], [picture[75, 62], picture[75, 94], picture[125, 12]]);
    }

    [ScreenFact]
    public void A_texture_keeps_no_pixels_after_its_upload_and_only_the_least_recently_drawn_are_decoded_again()
    {
        // 60 textures of 4 MB are more than the device keeps.
        const int Count = 60, Side = 1024;
        // Counts how often each texture's source was asked for pixels.
        int[] decodes = new int[Count];
        var materials = Enumerable.Range(0, Count).Select(i => new Texture($"{i}", Side, Side) { Source = pixels => FillRed(i, pixels) })
            .Select(texture => new Material("glow") { Texture = texture }).ToList();
        var square = Square(Color.White);
        int frame = 0;
        var picture = Show(() =>
        {
            World.Stage.Draw(square, materials[0], At(-1, 0));
            // Frame n draws texture n besides texture 0, which thus stays in use. After 60 frames
            // texture 1 has gone unused longest, while 58 is recent.
            World.Stage.Draw(square, materials[frame < Count ? frame : Count - 2], At(0, 0));
            // The 61st frame draws texture 1 again. It must have been dropped, hence its 2
            // decodes, whereas 0 and 58 are still there with 1.
            if (frame++ == Count) World.Stage.Draw(square, materials[1], At(1, 0));
        }, frames: Count + 1);
        Assert.Equal([1, 2, 1], [decodes[0], decodes[1], decodes[Count - 2]]);
        Assert.Equal([red_, red_, red_], [picture[50, 50], picture[100, 50], picture[150, 50]]);

        void FillRed(int texture, Span<byte> pixels)
        {
            decodes[texture]++;
            for (int at = 0; at < pixels.Length; at += 4) pixels[at] = pixels[at + 3] = 255;
        }
    }

    [ScreenFact]
    public void A_mesh_may_exceed_16_bit_indices_and_change_while_it_is_shown()
    {
        // 80,000 vertices, more than the 65,536 that 16-bit indices reach.
        const int Squares = 20_000;
        var mesh = new Mesh("many") { Vertices = new Vertex[Squares * 4], Triangles = new int[Squares * 6] };
        mesh.DisableCulling();
        // Two triangles for each square: i from 0 to 5 gives the corners 0, 1, 2, 0, 2, 3, so
        // square 1 has 4, 5, 6, 4, 6, 7.
        for (int q = 0; q < Squares; q++)
            for (int i = 0; i < 6; i++) mesh.Triangles[q * 6 + i] = q * 4 + (i < 3 ? i : i - 2 + (i == 3 ? -1 : 0));
        int frame = 0;
        var picture = Show(() =>
        {
            frame++;
            // Only the last square gets an area, and its indices are the highest; all others have
            // their corners in one point. It covers x from 150 to 200 and y from 0 to 50.
            for (int i = 0; i < 4; i++)
                mesh.Vertices[^(i + 1)] = new() { Position = new(i is 1 or 2 ? 2 : 1, i >= 2 ? 1 : 0, 0), Color = frame == 1 ? 0xFF0000FF : 0xFFFF0000 };
            // The second frame changes nothing but vertices and says so. Blue in the picture
            // proves that they were uploaded again, since the first frame was red.
            if (frame == 1) mesh.Changed();
            else mesh.ChangedVertices();
            World.Stage.Draw(mesh, new("glow") { IsTwoSided = true }, Matrix4x4.Identity);
        });
        Assert.Equal([blue_, Color.Black], [picture[175, 25], picture[125, 75]]);
    }

    [ScreenFact]
    public void Overlapping_shadows_darken_the_ground_once_and_blended_objects_follow_them()
    {
        // Looks straight down, so a pixel's x still gives the world's X, but its y now runs along
        // Z.
        camera_.Object.Position = new(0, 10, 0);
        camera_.Object.Rotation = Angles.ToRotation(new(90, 0, 0));
        var light = World.Stage.Light;
        // Falls at 45 degrees towards +X, so each shadow lies to the right of its box by the
        // height of what casts it.
        light.Direction = Vector3.Normalize(new(1, -1, 0));
        light.Shadow = 0.5f;
        var ground = new MeshBuilder().Paint(Color.White).Add(new(-5, 0, -5), new(-5, 0, 5), new(5, 0, 5), new(5, 0, -5)).Build("ground");
        var box = new MeshBuilder().Paint(Color.Black).Box(0.5f, 0.5f, 0.5f).Build("box");
        var picture = Show(() =>
        {
            World.Stage.Draw(ground, new("model"), Matrix4x4.Identity);
            World.Stage.Draw(box, new("model") { CastsShadow = true }, At(-1, 0.2f));
            World.Stage.Draw(box, new("model") { CastsShadow = true }, At(-1, 0.4f));
            // Starts at X = 1.5, which is pixel 175, and lies above the ground. It multiplies by
            // green, so at pixel 190 the ground must lose its red and keep its green, which needs
            // the ground to be drawn before it.
            World.Stage.Draw(ground, new("glow") { Blend = BlendMode.Multiply }, new Instance(At(6.5f, 1), new(0, 1, 0, 1)));
        });
        float lit = picture[20, 50].R;
        Assert.True(lit > 0.6f);
        // A shadow strength of 0.5 leaves half the light. Two shadows that each darkened the
        // ground would leave a quarter.
        Assert.Equal(lit / 2, picture[85, 50].R, 0.02f);
        Assert.Equal(0, picture[50, 50].R);
        Assert.True(picture[190, 50] is { R: 0, G: > 0.6f });
    }

    [ScreenFact]
    public void The_UI_covers_the_screen_whatever_the_last_camera_rendered_to()
    {
        var aside = new SceneObject("aside").Add<Camera>();
        // Puts the camera with the small target last, so its 16 × 16 pixels are the latest size
        // set before the UI.
        aside.DrawOrder = 5;
        aside.Target = new("aside", 16, 16);
        // The main camera fills only a quarter of the window, another size that the UI must not
        // take over.
        camera_.Viewport = new(0, 0, 0.5f, 0.5f);
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        var image = new SceneObject("image", canvas).Add<Image>();
        image.Color = green_;
        image.Rect.Stretch();
        var picture = Show(() => { });
        Assert.Equal([green_, green_, green_], [picture[2, 2], picture[197, 2], picture[197, 97]]);
    }

    [ScreenFact]
    public void Quitting_finishes_the_frame_and_raises_its_event_once()
    {
        int told = 0;
        World.Ending += () => told++;
        // The block disposes the window before the last assertion, because the event is due only
        // then.
        using (var window = new Window(World, "Test", Width, Height))
        {
            Assert.True(window.Step());
            World.Desktop.Quit();
            // The second Step runs only if the first returned false, and must return false too: a
            // window that has quit stays so.
            Assert.False(window.Step() || window.Step());
            Assert.Equal(0, told);
        }
        Assert.Equal(1, told);
    }

    /// <summary>A late frame doesn't wait for its time, and polls only once. That proves nothing, so another window is asked then.</summary>
    [ScreenFact]
    public void A_window_whose_frames_are_in_time_closes_at_the_first_request()
    {
        string title = $"Close {Environment.ProcessId}";
        // Measures from the input phase of the latest frame, which tells how much of the frame's
        // time is left when the request is sent.
        var sinceFrame = new Stopwatch();
        World.On(Phase.Input, sinceFrame.Restart);
        bool isInTime = false;
        for (int attempt = 0; attempt < 50 && !isInTime; attempt++)
        {
            using var window = new Window(World, title, Width, Height) { TargetFrameRate = 4 };
            using var manager = new WindowManager(title);
            Assert.True(window.Step());
            manager.AskToClose();
            // At 4 frames a second a frame has 250 ms, so a request counts as in time within 125
            // ms of the input phase.
            isInTime = sinceFrame.Elapsed.TotalSeconds < 0.5 / window.TargetFrameRate;
            // Required of late attempts too; they only don't end the loop.
            Assert.False(window.Step());
        }
        // Without one attempt in time the test would have shown nothing, so that is a failure.
        Assert.True(isInTime);
    }

    [ScreenFact]
    public void A_minimized_window_runs_on_without_drawing_and_then_shows_only_the_newest_frame()
    {
        string title = $"Minimized {Environment.ProcessId}";
        using var window = new Window(World, title, Width, Height) { TargetFrameRate = 0 };
        using var manager = new WindowManager(title);
        int updates = 0, draws = 0;
        Picture? picture = null;
        World.On(Phase.Update, () =>
        {
            updates++;
            // Hidden frames draw red on the left, visible ones green on the right. Red in the
            // final picture would come from drawings kept while the window was hidden.
            World.Stage.Draw(Square(World.IsHidden ? red_ : green_), plain_, At(World.IsHidden ? -1 : 1, 0));
        });
        World.On(Phase.Draw, () => draws++);
        World.On(Phase.EndOfFrame, () => picture = new(World.Device.ReadScreen(), Width));

        StepUntilHidden(true);
        (updates, draws) = (0, 0);
        // Five steps must update five times and draw not once.
        for (int frame = 0; frame < 5; frame++) window.Step();
        Assert.Equal((5, 0), (updates, draws));

        StepUntilHidden(false);
        // The loop ends with the frame in which the window is visible again, so exactly that one
        // was drawn.
        Assert.Equal(1, draws);
        Assert.Equal([Color.Black, green_], [picture![50, 50], picture[150, 50]]);

        void StepUntilHidden(bool isHidden)
        {
            manager.SetMinimized(isHidden);
            // The change arrives as an event that a step has to poll, so it may take several
            // frames; the assertion catches a change that never comes.
            for (int frame = 0; frame < 2000 && World.IsHidden != isHidden; frame++) window.Step();
            Assert.Equal(isHidden, World.IsHidden);
        }
    }

    /// <summary>Only for players: screenshots and tests, which step their windows themselves, get the size that they asked for.</summary>
    [ScreenFact]
    public void A_running_window_is_enlarged_like_the_system_text_as_far_as_it_fits()
    {
        (string Screen, int Dpi, int Width)[] cases = [("1000x600", 96, 200), ("1000x600", 192, 400), ("320x240", 192, 288)];
        // The cases expect 200 unchanged at 96 dpi and 400 at twice that. On a screen 320 wide 400
        // doesn't fit, and 288 is expected, with the height following at half the width.
        int frames = 0, expected = 0;
        World.On(Phase.EndOfFrame, () =>
        {
            // Runs more than 10 frames even if the size is right at once, so that a later change
            // would show. The limit of 300 ends Run when the size never comes, and the assertion
            // then fails.
            if (++frames > 300 || frames > 10 && World.Device.Width == expected) World.Desktop.Quit();
        });
        foreach (var (size, dpi, width) in cases)
        {
            // Declared before the window, so that it is disposed after it.
            using var screen = new VirtualScreen(size, dpi);
            using var window = new Window(World, "Scaled", Width, Height);
            (frames, expected) = (0, width);
            // Stepping by hand must not enlarge the window; only Run does.
            for (int i = 0; i < 5; i++) window.Step();
            Assert.Equal((Width, Height), (World.Device.Width, World.Device.Height));
            window.Run();
            // Size and dpi stand on both sides only to name the case in the message of a failure.
            Assert.Equal((size, dpi, width, width / 2), (size, dpi, World.Device.Width, World.Device.Height));
        }
    }

    [ScreenFact]
    public void A_window_reports_its_graphics_card_and_screen_resolution()
    {
        using var window = new Window(World, "Test", Width, Height) { TargetFrameRate = 0 };
        Assert.NotEqual("", window.Card.Name);
        Assert.NotEqual("", window.Card.Vendor);
        Assert.True(window.Card.MaxTextureSize >= 1024);
        Assert.True(window.Resolution.Width >= Width && window.Resolution.Height >= Height);
    }

    [ScreenFact]
    public void Every_shader_compiles()
    {
        // Takes the shaders from the assembly's resources, so a new one is tested without being
        // listed here. The last 5 characters cut off are ".glsl".
        var names = typeof(World).Assembly.GetManifestResourceNames()
            .Where(n => n.EndsWith(".glsl", StringComparison.Ordinal) && !n.StartsWith("frame-", StringComparison.Ordinal)).Select(n => n[..^5]).ToList();
        // Shaders must be used to be compiled, each in its place: these as effects of the camera,
        // those with ui on images, and the rest on a mesh.
        var effects = names.Where(n => n is "effect" or "cloud-shadows" || n.StartsWith("bloom", StringComparison.Ordinal)).ToList();
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        foreach (string name in names.Where(n => n.StartsWith("ui", StringComparison.Ordinal)))
        {
            var image = new SceneObject(name, canvas).Add<Image>();
            image.Material = new(name);
            image.Rect.Stretch();
        }
        camera_.Effects.AddRange(effects.Select(n => new Material(n)));
        var square = Square(Color.White);
        var white = new Texture("white", 1, 1) { Pixels = [255, 255, 255, 255] };
        Show(() =>
        {
            foreach (string name in names.Except(effects).Where(n => !n.StartsWith("ui", StringComparison.Ordinal)))
                World.Stage.Draw(square, new(name) { Texture = white }, Matrix4x4.Identity);
        });
        // Guards against an empty list, with which the test would pass without compiling anything.
        Assert.True(names.Count > 10);
        // A shader that fails doesn't throw here; it shows only as an error in the log.
        Assert.DoesNotContain(Logged, l => l.StartsWith("Error", StringComparison.Ordinal));
    }

    [ScreenFact]
    public void A_missing_shader_is_reported_once_and_the_object_is_still_drawn()
    {
        // Four frames use the missing shader, so an error for each use would appear four times
        // below.
        var picture = Show(() => World.Stage.Draw(Square(Color.White), new("no-such-shader"), Matrix4x4.Identity), frames: 4);
        Assert.True(picture[100, 50].R > 0.5f);
        Assert.Equal(["Error: Shader 'no-such-shader' does not exist."], Logged.Where(l => l.StartsWith("Error", StringComparison.Ordinal)));
    }

    [ScreenFact]
    public void A_post_effect_is_applied_the_right_way_up()
    {
        camera_.Effects.Add(new("effect"));
        camera_.Effects.Add(new("effect"));
        // The square is in the upper half only, so a picture that comes out of the effects upside
        // down would be red at (50, 75).
        var picture = Show(() => World.Stage.Draw(Square(red_), plain_, At(-1, 0.5f)));
        Assert.Equal([red_, Color.Black], [picture[50, 25], picture[50, 75]]);
    }
}
