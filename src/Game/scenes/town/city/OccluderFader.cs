namespace Banners;

/// <summary>Fades objects that block the camera's view of the player, or of the NPC that he talks to.</summary>
public sealed class OccluderFader : Component
{
    const float FadedOpacity = 0.08f, Speed = 5, FromAfar = 12;

    /// <summary>An awning is at the camera's height and would fill the screen when the camera passes it.</summary>
    const float AtCameraHeight = 3, Passing = 1.5f;

    static readonly Vector3 chest_ = new(0, 1.1f, 0);

    readonly List<Occluder> occluders_ = [];

    sealed class Occluder(MeshRenderer shown, Vector3 min, Vector3 max)
    {
        public readonly MeshRenderer Renderer = shown;
        public readonly Vector3 Min = min, Max = max;
        public readonly Material Solid = shown.Material!;
        public float Opacity = 1;
    }

    readonly Material fadedMaterial_ = new("occluder") { Blend = BlendMode.Alpha };

    /// <summary>Only objects taller than a character can occlude one.</summary>
    public void Add(MeshRenderer shown)
    {
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (var vertex in shown.Mesh!.Vertices) (min, max) = (Vector3.Min(min, vertex.Position), Vector3.Max(max, vertex.Position));
        if (max.Y > 1.9f) occluders_.Add(new(shown, min, max));
    }

    protected override void LateUpdate()
    {
        if (Room.inst is not { watched: { } person } room || person == null) return;
        Vector3 eye = room.roomCamera.Object.Position, body = person.Object.Position + chest_;
        float step = World.Clock.Delta * Speed;
        foreach (var occluder in occluders_)
        {
            bool isBetween = Vector3.DistanceSquared(occluder.Renderer.Object.Position, body) < FromAfar * FromAfar && Occludes(occluder, eye, body);
            if (!isBetween && occluder.Opacity == 1) continue;
            occluder.Opacity = Math.Clamp(occluder.Opacity + (isBetween ? -step : step), FadedOpacity, 1);
            occluder.Renderer.Material = occluder.Opacity == 1 ? occluder.Solid : fadedMaterial_;
            occluder.Renderer.Tint = occluder.Renderer.Tint.WithAlpha(occluder.Opacity);
        }
    }

    /// <summary>Whether the camera's line of sight to the character intersects the object's bounding box, or the camera passes a low one.</summary>
    static bool Occludes(Occluder occluder, Vector3 eye, Vector3 body)
    {
        Matrix4x4.Invert(occluder.Renderer.Object.ToWorld, out var toLocal);
        Vector3 from = Vector3.Transform(eye, toLocal), delta = Vector3.Transform(body, toLocal) - from;
        if (occluder.Max.Y < AtCameraHeight && Vector3.Distance(from, Vector3.Clamp(from, occluder.Min, occluder.Max)) < Passing) return true;
        Vector3 a = (occluder.Min - from) / delta, b = (occluder.Max - from) / delta;
        Vector3 enter = Vector3.Min(a, b), leave = Vector3.Max(a, b);
        return Math.Max(Math.Max(Math.Max(enter.X, enter.Y), enter.Z), 0) < Math.Min(Math.Min(Math.Min(leave.X, leave.Y), leave.Z), 1);
    }
}
