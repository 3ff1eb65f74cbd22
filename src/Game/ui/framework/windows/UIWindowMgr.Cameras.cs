/*
 * Turns the main camera's drawing off by saving its culling mask and setting it to 0, and back on
 * by writing the saved mask back; the water reflection is switched along with it.
 */
namespace Banners;

/// <summary>Disables world rendering behind a full-screen window or many small ones.</summary>
public sealed partial class UIWindowMgr
{
    const int cullingMask_off_ = 0;

    Camera? mainCameraGO_;
    int cullingMask_;
    SceneObject? waterGO_;

    /// <summary>
    /// With no window stack both tests are false and the world is drawn. Three small windows still
    /// leave it on; a fourth turns it off.
    /// </summary>
    void setMainCamera() => showOrHideMainCamera(!isFullScreenWindowExist() && !(getTopWindowStack()?.Count > maxActiveWindowsCount));

    void showOrHideMainCamera(bool isShown)
    {
        if (isShown)
        {
            if (mainCameraGO_ is { } camera && camera != null)
            {
                SetMask(camera, cullingMask_);
                Log.Message($"~~~~~~~~~~~~~~~~~~~~~~~Main camera open. After showing cullingMaskis: {cullingMask_}");
            }
            if (waterGO_ is { } water) water.IsActive = true;
            mainCameraGO_ = null;
            waterGO_ = null;
        }
        else if (World.Stage.MainCamera is { } main && MaskOf(main) != cullingMask_off_)
        {
            // Reached only while the mask is not 0, so a second hide can't save 0 over the mask to
            // restore.
            mainCameraGO_ = main;
            cullingMask_ = MaskOf(main);
            SetMask(main, cullingMask_off_);
            Log.Message($"~~~~~~~~~~~~~~~~~~~~~~~Main camera close. Before closing cullingMaskis: {cullingMask_}");
            if (World.Scenes.Find<IWaterReflection>() is not Component mirror) return;
            waterGO_ = mirror.Object;
            waterGO_.IsActive = false;
        }
    }
}
