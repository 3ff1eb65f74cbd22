namespace Banners.Engine;

public static class EngineObjectExtensions
{
    /// <summary>The object, or null when it is destroyed; so that '?.' and '??' can be used on kept references.</summary>
    public static T? Live<T>(this T? kept) where T : EngineObject => kept == null ? null : kept;
}
