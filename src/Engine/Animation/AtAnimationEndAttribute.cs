namespace Banners.Engine;

/// <summary>
/// Marks a callback for the end of an animation. If a state does not call it itself, or does not exist, the <see cref="Animator"/> on the same object does.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class AtAnimationEndAttribute : Attribute;
