/*
 * Works with two cameras: while a fade is on, the main one leaves out the highlight layer, and the
 * second draws that layer alone on top of the darkened picture. InitMask has to run first, since
 * the fade methods return at once without the second camera. fadeIn switches the layers before it
 * darkens, while fadeOut brightens first and restores them through its callback.
 */
namespace Banners;

/// <summary>Dims the field around a cutscene's subject, which moves to a separate layer that a second camera draws over the dimming mask.</summary>
public sealed partial class BattleCamera
{
    public const string highlightLayerName = "Highlight";
    public const string defaultLayerName = nameof(Layers.Default); // Nothing reads it.

    Camera? fade_;
    MeshRenderer mask_ = null!;
    int cullingMask_;

    void InitMask()
    {
        if (fade_ != null) return;
        cullingMask_ = camera_.CullingMask;
        int layer = World.Layers[highlightLayerName];
        var eye = new SceneObject("Fade", camera_.Object, isActive: false);
        // Clearing nothing and drawing one place later keeps the main camera's picture beneath the
        // highlighted layer.
        fade_ = eye.Add<Camera>(c => (c.Clear, c.CullingMask, c.DrawOrder, c.FieldOfView, c.Near, c.Far) = (ClearMode.Nothing,
            1 << layer, camera_.DrawOrder + 1, fieldOfView, camera_.Near, camera_.Far));
        // One unit past the near plane, the mask covers whatever the main camera draws farther
        // away.
        mask_ = new SceneObject("BattleCameraMask", camera_.Object, isActive: false) { LocalPosition = new(0, 0, camera_.Near + 1),
            LocalScale = new(100, 100, 0.1f) }.Add<MeshRenderer>();
        mask_.Mesh = new MeshBuilder().Add(new(-0.5f, -0.5f, 0), new(-0.5f, 0.5f, 0), new(0.5f, 0.5f, 0), new(0.5f, -0.5f, 0)).Build("mask");
        mask_.Material = new("glow") { Blend = BlendMode.Alpha, IsTwoSided = true, Order = 100 };
        mask_.Tint = default;
    }

    public void fadeInitSetting() => fadeInitSetting(false);

    public void fadeInitSetting(bool fadeIn)
    {
        if (fade_ == null) return;
        if (!fadeIn && BattleField.inst is { } bf) bf.shown?.showOnUsualLayer();
        // Fading in only clears the highlight bit from the mask saved by InitMask: 0b1011 without
        // bit 3 gives 0b0011. Otherwise the saved mask returns whole.
        camera_.CullingMask = fadeIn ? cullingMask_ & ~World.Layers.Mask(highlightLayerName) : cullingMask_;
        fade_.Object.IsActive = mask_.Object.IsActive = fadeIn;
    }

    public void fadeIn(float alpha, float t)
    {
        if (fade_ == null) return;
        // Finish a fade that is still running first: its callback restores the layers.
        mask_.FinishTweens();
        fadeInitSetting(true);
        mask_.Tint = Color.Black.WithAlpha(0);
        darken(alpha, t);
    }

    public void fadeOut(float t)
    {
        if (fade_ == null) return;
        mask_.FinishTweens();
        darken(0, t).OnDone(fadeInitSetting);
    }

    /// <summary>
    /// Starts from the mask's present tint, so fadeIn sets black at alpha 0 beforehand and only the
    /// alpha changes.
    /// </summary>
    Tween darken(float alpha, float t) =>
        World.Tweens.Make(mask_, m => m.Tint, (m, v) => m.Tint = v, Color.Black.WithAlpha(alpha), t).Ease(Ease.Linear).RealTime();
}
