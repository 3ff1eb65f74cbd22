using System.Reflection;

namespace Banners.Engine;

/// <summary>
/// Resolves the property that a track animates. The object itself has offset (from its placed position), position, x, y, scale, angle, angles, size, active and
/// alpha; any other name is a property of one of its components.
/// </summary>
static class AnimatedProperty
{
    public static IBoundTrack? Bind(SceneObject o, Track track)
    {
        var assets = o.World.Assets;
        return track.Property switch
        {
            "offset" => track.Bind(BindOffset(o), assets),
            "position" => track.Bind<Vector3>(v => o.LocalPosition = v, assets),
            "x" => track.Bind<float>(v => o.LocalPosition = o.LocalPosition with { X = v }, assets),
            "y" => track.Bind<float>(v => o.LocalPosition = o.LocalPosition with { Y = v }, assets),
            "scale" => track.Bind<float>(v => o.LocalScale = new(v, v, 1), assets),
            "scales" => track.Bind<Vector3>(v => o.LocalScale = v, assets),
            "angle" => track.Bind<float>(v => o.LocalAngles = new(0, 0, v), assets),
            "angles" => track.Bind<Vector3>(v => o.LocalAngles = v, assets),
            "size" => track.Bind<Vector2>(v => o.MakeRect().SizeDelta = v, assets),
            "active" => track.Bind<bool>(v => o.IsActive = v, assets),
            "alpha" => BindMember(o, track, assets) ?? track.Bind<float>(v => o.GetOrAdd<OpacityGroup>().Alpha = v, assets),
            _ => BindMember(o, track, assets),
        };
    }

    /// <summary>Offsets are relative to the position that other code set last.</summary>
    static Action<Vector2> BindOffset(SceneObject o)
    {
        Vector3 home = default, shown = new(float.NaN);
        return offset =>
        {
            if (o.LocalPosition != shown) home = o.LocalPosition;
            o.LocalPosition = home + new Vector3(offset, 0);
            shown = o.LocalPosition;
        };
    }

    static IBoundTrack? BindMember(SceneObject o, Track track, Assets assets)
    {
        foreach (var c in o.Components)
            if (Members.Find(c.GetType(), track.Property) is { } member)
                return (IBoundTrack)Methods.Run(bind_.MakeGenericMethod(member.Type), null, [c, member, track, assets])!;
        return null;
    }

    static readonly MethodInfo bind_ = typeof(AnimatedProperty).GetMethod(nameof(BindTo), BindingFlags.Static | BindingFlags.NonPublic)!;

    static IBoundTrack BindTo<T>(Component c, Member member, Track track, Assets assets) =>
        track.Bind(member.Info is PropertyInfo { SetMethod: { } setter } ? setter.CreateDelegate<Action<T>>(c) : v => member.Set(c, v), assets);
}
