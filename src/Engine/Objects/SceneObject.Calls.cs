namespace Banners.Engine;

public sealed partial class SceneObject
{
    /// <summary>Calls the method of that name on every component that has one; no receiver is not an error.</summary>
    public void Send(string message, params ReadOnlySpan<object?> arguments)
    {
        foreach (var c in components_.ToArray())
            if (!c.IsDestroyed) c.Call(message, arguments);
    }
}
