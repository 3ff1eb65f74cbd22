using System.Diagnostics.CodeAnalysis;

namespace Banners.Engine;

/// <summary>
/// The base of scene objects and components. A destroyed one counts as null in == and !=, so kept references need no
/// flag of their own; 'is null', '?.' and '??' do not know that and are forbidden on these types.
/// </summary>
public abstract class EngineObject
{
    public bool IsDestroyed { get; private protected set; }

    /// <summary>Its copy, for as long as <see cref="Cloner"/> works on it.</summary>
    internal EngineObject? Clone { get; set; }

    internal World WorldOf => this is Component c ? c.World : ((SceneObject)this).World;

    public static bool operator ==([NotNullWhen(false)] EngineObject? a, [NotNullWhen(false)] EngineObject? b)
    {
        bool noA = a is null || a.IsDestroyed, noB = b is null || b.IsDestroyed;
        return noA || noB ? noA && noB : ReferenceEquals(a, b);
    }

    public static bool operator !=([NotNullWhen(true)] EngineObject? a, [NotNullWhen(true)] EngineObject? b) => !(a == b);

    public override bool Equals(object? obj) => ReferenceEquals(this, obj);

    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);
}
