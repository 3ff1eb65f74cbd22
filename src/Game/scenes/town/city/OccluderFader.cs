namespace Banners;

/// <summary>Fades objects that block the camera's view of the player.</summary>
public sealed class OccluderFader : Component
{
    const float Thin = 0.08f, Speed = 5, FromAfar = 12;

    static readonly Vector3 chest_ = new(0, 1.1f, 0);

    readonly List<Occluder> things_ = [];

    sealed class Occluder(MeshRenderer shown, Vector3 min, Vector3 max)
    {
        public readonly MeshRenderer Shown = shown;
        public readonly Vector3 Min = min, Max = max;
        public readonly Material Solid = shown.Material!;
        public float Opacity = 1;
    }

    readonly Material thin_ = new("veil") { Blend = BlendMode.Alpha };

    /// <summary>Only objects taller than a character can occlude the player.</summary>
    public void Add(MeshRenderer shown)
    {
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (var vertex in shown.Mesh!.Vertices) (min, max) = (Vector3.Min(min, vertex.Position), Vector3.Max(max, vertex.Position));
        if (max.Y > 1.9f) things_.Add(new(shown, min, max));
    }

    protected override void LateUpdate()
    {
        if (Room.inst is not { player: { } me } room || me == null) return;
        Vector3 eye = room.roomCamera.Object.Position, body = me.Object.Position + chest_;
        float step = World.Clock.Delta * Speed;
        foreach (var thing in things_)
        {
            bool isBetween = Vector3.DistanceSquared(thing.Shown.Object.Position, body) < FromAfar * FromAfar && Hides(thing, eye, body);
            if (!isBetween && thing.Opacity == 1) continue;
            thing.Opacity = Math.Clamp(thing.Opacity + (isBetween ? -step : step), Thin, 1);
            thing.Shown.Material = thing.Opacity == 1 ? thing.Solid : thin_;
            thing.Shown.Tint = thing.Shown.Tint.WithAlpha(thing.Opacity);
        }
    }

    /// <summary>Whether the camera's line of sight to the player intersects the object's bounding box.</summary>
    static bool Hides(Occluder thing, Vector3 eye, Vector3 body)
    {
        Matrix4x4.Invert(thing.Shown.Object.ToWorld, out var toThing);
        Vector3 from = Vector3.Transform(eye, toThing), way = Vector3.Transform(body, toThing) - from;
        Vector3 a = (thing.Min - from) / way, b = (thing.Max - from) / way;
        Vector3 enter = Vector3.Min(a, b), leave = Vector3.Max(a, b);
        return Math.Max(Math.Max(Math.Max(enter.X, enter.Y), enter.Z), 0) < Math.Min(Math.Min(Math.Min(leave.X, leave.Y), leave.Z), 1);
    }
}
