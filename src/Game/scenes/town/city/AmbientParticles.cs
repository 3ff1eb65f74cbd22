namespace Banners;

/// <summary>Ambient particles around the camera: petals, fireflies, sky lanterns.</summary>
public sealed class AmbientParticles : Component
{
    public Mesh Mesh = null!;
    public Material Material = null!;

    /// <summary>The particle volume, from its lower left near corner relative to the camera. Particles wrap around at its edges.</summary>
    public Vector3 From, Size;

    public Vector3 Wind;
    public float Scale = 1, Sway = 0.4f, Turn = 90;

    /// <summary>Fade in and out like fireflies.</summary>
    public bool Glimmers;

    Instance[] shown_ = [];

    public int Count { get; set; }

    protected override void LateUpdate()
    {
        if (World.Stage.MainCamera is not { } camera) return;
        if (shown_.Length != Count) shown_ = new Instance[Count];
        float time = (float)World.Clock.Time;
        var corner = camera.Object.Position + From;
        for (int i = 0; i < shown_.Length; i++)
        {
            float own = i * 0.618034f % 1, other = i * 0.754878f % 1, third = i * 0.569840f % 1, phase = own * 40 + time;
            var at = new Vector3(own, other, third) * Size * 7 + Wind * time * (0.7f + third * 0.6f)
                + new Vector3(MathF.Sin(phase), MathF.Sin(phase * 0.7f) * 0.5f, MathF.Cos(phase * 0.8f)) * Sway;
            at = corner + WrapIntoVolume(at - corner);
            float size = Scale * (0.75f + other * 0.5f) * (Glimmers ? Math.Max(MathF.Sin(phase * 1.3f), 0) : 1);
            var place = Matrix4x4.CreateScale(size) * Matrix4x4.CreateFromYawPitchRoll(phase * Turn / 57,
                other * 3, phase * Turn / 80) * Matrix4x4.CreateTranslation(at);
            if (Turn == 0) place = Matrix4x4.CreateScale(size) * Matrix4x4.CreateTranslation(at);
            shown_[i] = new(place, Vector4.One);
        }
        World.Stage.Draw(Mesh, Material, shown_);
    }

    /// <summary>Particles keep their world position as the volume moves, and wrap around.</summary>
    Vector3 WrapIntoVolume(Vector3 p) => new(Wrap(p.X, Size.X), Wrap(p.Y, Size.Y), Wrap(p.Z, Size.Z));

    static float Wrap(float value, float size) => value - MathF.Floor(value / size) * size;
}
