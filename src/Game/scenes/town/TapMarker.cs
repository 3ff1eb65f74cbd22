namespace Banners;

/// <summary>Shows for a moment where the player has tapped the ground.</summary>
public sealed class TapMarker : Component
{
    const float Seconds = 0.7f;

    MeshRenderer? ring_;

    protected override void Enabled()
    {
        if (ring_ == null)
        {
            ring_ = Object.Add<MeshRenderer>();
            var shape = new MeshBuilder();
            for (int i = 0; i < 3; i++)
                using (shape.At(default, new(0, i * 120, 0)))
                    shape.Paint(Color.Hex("#FFE9B0")).Add(new(-0.14f, 0, 0.62f), new(0, 0, 0.3f), new(0.14f, 0, 0.62f));
            ring_.Mesh = shape.Build("tap");
            ring_.Material = new("glow") { Blend = BlendMode.Alpha, IsTwoSided = true };
        }
        World.Tweens.Stop(this);
        World.Tweens.Make(this, static _ => 0f, static (mark, t) => mark.Show(t), 1, Seconds).OnDone(() => Object.IsActive = false);
    }

    void Show(float t)
    {
        Object.LocalScale = new(1.1f - t * 0.6f);
        Object.LocalRotation = Angles.ToRotation(new(0, t * 90, 0));
        ring_!.Tint = Color.White.WithAlpha(1 - t * t);
    }
}
