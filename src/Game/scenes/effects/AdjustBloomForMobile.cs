namespace Banners;

/// <summary>Gives the bloom on its camera the scene's values, and switches it off where the stage has no effects.</summary>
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
