namespace Banners;

/// <summary>Hides all other UI during a cutscene or reward animation and restores it afterwards.</summary>
public sealed partial class UIWindowMgr
{
    public readonly record struct cameraSettings(ClearMode clearFlags, Color backgroundColor, int cullingMask);

    /// <summary>A hidden canvas's opacity group, existing or added, with its saved state.</summary>
    readonly record struct HiddenCanvas(OpacityGroup Group, bool IsOwn, float Alpha, bool IgnoresOuterGroups);

    static readonly cameraSettings cameraHideSetting = new(ClearMode.Color, Color.Black, cullingMask_off_);

    readonly List<HiddenCanvas> list_canvas = [];
    readonly List<(Camera Camera, cameraSettings Settings)> dic_camera = [];

    /// <summary>What the player sees: everything, or only the canvas and the camera of a cutscene or a reward animation.</summary>
    Borrowable<(Canvas? Canvas, Camera? Camera)?> View => field ??= new(null, ShowOnly);

    /// <summary>Hides everything until the result is disposed of or the borrower is disabled.</summary>
    /// <param name="IgnoreCanvas">Stays visible, with all that is on it.</param>
    /// <param name="IgnoreCamera">Goes on drawing.</param>
    public static IDisposable? hideCanvasAndCamera(Component borrower, Canvas? IgnoreCanvas = null, Camera? IgnoreCamera = null) =>
        inst is { } mgr ? borrower.Borrow(mgr.View, (IgnoreCanvas, IgnoreCamera)) : null;

    void ShowOnly((Canvas? Canvas, Camera? Camera)? left)
    {
        _showCavasAndCamera();
        if (left is var (canvas, camera)) _hideCanvasAndCamera(canvas, camera);
    }

    void _hideCanvasAndCamera(Canvas? ignoredCanvas, Camera? ignoredCamera)
    {
        foreach (var canvas in World.Scenes.FindAll<Canvas>())
        {
            if (canvas == null) continue;
            if (!IsIgnored(canvas, ignoredCanvas))
            {
                // Otherwise a fade-in would continue; a window that is fading out is removed now.
                if (canvas.Object.Get<OpacityGroup>() is { } fading) fading.FinishTweens();
                if (canvas != null) SaveCanvasState(canvas.Object).Alpha = 0;
            }
            // An exempt canvas inside a hidden one would otherwise be hidden too.
            else if (canvas.Outer != null && !IsIgnored(canvas.Outer, ignoredCanvas)) SaveCanvasState(canvas.Object).IgnoresOuterGroups = true;
        }
        foreach (var camera in World.Scenes.FindAll<Camera>())
        {
            if (camera == ignoredCamera || camera.Object.Get<UI_IgnoreHideCanvasAndCamera>() != null) continue;
            dic_camera.Add((camera, new(camera.Clear, camera.Background, camera.CullingMask)));
            SetCamera(camera, cameraHideSetting);
        }
    }

    static bool IsIgnored(Canvas? canvas, Canvas? ignored)
    {
        for (var at = canvas; at != null; at = at.Outer)
            if (at == ignored || at.Name == "Canvas_ForceGuide" || at.Object.Get<UI_IgnoreHideCanvasAndCamera>() != null) return true;
        return false;
    }

    OpacityGroup SaveCanvasState(SceneObject canvas)
    {
        bool isOwn = canvas.Get<OpacityGroup>() == null;
        var group = canvas.GetOrAdd<OpacityGroup>();
        list_canvas.Add(new(group, isOwn, group.Alpha, group.IgnoresOuterGroups));
        return group;
    }

    void _showCavasAndCamera()
    {
        foreach (var hidden in list_canvas)
        {
            if (hidden.Group == null) continue;
            if (hidden.IsOwn) hidden.Group.Destroy();
            else
            {
                hidden.Group.Alpha = hidden.Alpha;
                hidden.Group.IgnoresOuterGroups = hidden.IgnoresOuterGroups;
            }
        }
        foreach (var (camera, settings) in dic_camera)
            if (camera != null) SetCamera(camera, settings);
        list_canvas.Clear();
        dic_camera.Clear();
    }

    public void SetCamera(Camera camera, cameraSettings settings)
    {
        camera.Clear = settings.clearFlags;
        camera.Background = settings.backgroundColor;
        camera.CullingMask = settings.cullingMask;
    }

    /// <summary>While cameras are hidden, the saved mask is the one that will be restored.</summary>
    int MaskOf(Camera camera) => dic_camera.Find(c => c.Camera == camera) is { Camera: { } } hidden ? hidden.Settings.cullingMask : camera.CullingMask;

    void SetMask(Camera camera, int mask)
    {
        int i = dic_camera.FindIndex(c => c.Camera == camera);
        if (i >= 0) dic_camera[i] = (camera, dic_camera[i].Settings with { cullingMask = mask });
        else camera.CullingMask = mask;
    }
}
