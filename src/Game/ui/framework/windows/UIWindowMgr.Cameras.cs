namespace Banners;

/// <summary>What need not be drawn, is not: the world under a full window, and everything else during a show.</summary>
public sealed partial class UIWindowMgr
{
    const int cullingMask_off_ = 0;

    public readonly record struct cameraSettings(ClearMode clearFlags, Color backgroundColor, int cullingMask);

    static readonly cameraSettings cameraHideSetting = new(ClearMode.Color, Color.Black, cullingMask_off_);

    readonly List<(OpacityGroup Group, bool IsOwn, float Alpha)> list_canvas = [];
    readonly List<(Camera Camera, cameraSettings Settings)> dic_camera = [];

    Camera? mainCameraGO_;
    int cullingMask_;
    SceneObject? waterGO_;

    void setMainCamera() => showOrHideMainCamera(!isFullScreenWindowExist() && !(getTopWindowStack()?.Count > maxActiveWindowsCount));

    void showOrHideMainCamera(bool isShown)
    {
        if (isShown)
        {
            if (mainCameraGO_ is { } camera && camera != null) SetMask(camera, cullingMask_);
            if (waterGO_ is { } water) water.IsActive = true;
            (mainCameraGO_, waterGO_) = (null, null);
        }
        else if (World.Stage.MainCamera is { } main && MaskOf(main) != cullingMask_off_)
        {
            (mainCameraGO_, cullingMask_) = (main, MaskOf(main));
            SetMask(main, cullingMask_off_);
            if (World.Scenes.Find<IWaterReflection>() is not Component mirror) return;
            waterGO_ = mirror.Object;
            waterGO_.IsActive = false;
        }
    }

    /// <summary>During a show the mask that counts afterwards is the remembered one.</summary>
    int MaskOf(Camera camera) => dic_camera.Find(c => c.Camera == camera) is { Camera: { } } hidden ? hidden.Settings.cullingMask : camera.Mask;

    void SetMask(Camera camera, int mask)
    {
        int i = dic_camera.FindIndex(c => c.Camera == camera);
        if (i >= 0) dic_camera[i] = (camera, dic_camera[i].Settings with { cullingMask = mask });
        else camera.Mask = mask;
    }

    /// <summary>Hides all canvases and cameras but two, for a cut-scene or a great reward.</summary>
    public static void hideCanvasAndCamera(Canvas? IgnoreCanvas = null, Camera? IgnoreCamera = null)
    {
        if (inst is { } mgr) mgr._hideCanvasAndCamera(IgnoreCanvas, IgnoreCamera);
    }

    public static void showCanvasAndCamera()
    {
        if (inst is { } mgr) mgr._showCavasAndCamera();
    }

    void _hideCanvasAndCamera(Canvas? ignoredCanvas, Camera? ignoredCamera)
    {
        _showCavasAndCamera();
        foreach (var canvas in World.Scenes.FindAll<Canvas>())
        {
            var o = canvas.Object;
            if (canvas == ignoredCanvas || o.Name == "Canvas_ForceGuide" || o.Get<UI_IgnoreHideCanvasAndCamera>() != null) continue;
            bool isOwn = o.Get<OpacityGroup>() == null;
            var group = o.GetOrAdd<OpacityGroup>();
            list_canvas.Add((group, isOwn, group.Alpha));
            group.Alpha = 0;
        }
        foreach (var camera in World.Scenes.FindAll<Camera>())
        {
            if (camera == ignoredCamera || camera.Object.Get<UI_IgnoreHideCanvasAndCamera>() != null) continue;
            dic_camera.Add((camera, new(camera.Clear, camera.Background, camera.Mask)));
            SetCamera(camera, cameraHideSetting);
        }
    }

    void _showCavasAndCamera()
    {
        foreach (var (group, isOwn, alpha) in list_canvas)
        {
            if (group == null) continue;
            if (isOwn) group.Destroy();
            else group.Alpha = alpha;
        }
        foreach (var (camera, settings) in dic_camera)
            if (camera != null) SetCamera(camera, settings);
        list_canvas.Clear();
        dic_camera.Clear();
    }

    public void SetCamera(Camera camera, cameraSettings settings) =>
        (camera.Clear, camera.Background, camera.Mask) = (settings.clearFlags, settings.backgroundColor, settings.cullingMask);
}
