namespace Banners.Engine;

/// <summary>
/// Others wait for this method, which an animation calls when it ends. Where a state does not call it by itself, or does
/// not exist, the <see cref="Animator"/> on the same object does.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class AtAnimationEndAttribute : Attribute;
