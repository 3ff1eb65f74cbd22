namespace Banners.Engine;

/// <summary>Decodes and uploads sprite sets while the player looks around, so that the windows that show them open without a delay.</summary>
public sealed class ArtPreparation : Component
{
    /// <summary>Seconds between two images: uploading one takes most of a frame.</summary>
    const double Pause = 0.1;

    public List<string> sets = [];

    protected internal override void Started() => Run(Prepare());

    IEnumerator<Wait> Prepare()
    {
        foreach (string name in sets)
        {
            var set = World.Assets.Get<SpriteSet>(name);
            foreach (var texture in set.Names.Select(n => set.Find(n)!.Texture).Distinct())
            {
                if (World.Device.TryKeep(texture)) continue;
                yield return Wait.For(World.Client.RunInBackground(texture.DecodeAhead));
                World.Device.Prepare(texture);
                yield return Wait.Real(Pause);
            }
        }
    }
}
