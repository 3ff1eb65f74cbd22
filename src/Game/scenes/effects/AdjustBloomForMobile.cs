namespace Banners;

/// <summary>Applies the scene's values to its camera's bloom, and disables it if the stage has no effects.</summary>
[Requires(typeof(Bloom))]
public sealed class AdjustBloomForMobile : Component
{
    public float threshholdMobile, intensityMobile;

    /// <summary>Not applied: the game looks the same on every device.</summary>
    public float threshholdPC, intensityPC;

    protected override void Created()
    {
        var bloom = Object.Get<Bloom>()!;
        bloom.Threshold = threshholdMobile;
        bloom.Intensity = intensityMobile;
        bloom.IsEnabled = World.Stage.HasEffects;
    }
}
