namespace Banners.Engine;

public sealed partial class SceneObject
{
    /// <summary>Calls the method of that name on every component that has one; none is no fault.</summary>
    public void Send(string message, params ReadOnlySpan<object?> arguments)
    {
        for (int i = 0; i < components_.Count; i++) components_[i].Call(message, arguments);
    }

    /// <summary>A <see cref="Send"/> to all active objects below as well.</summary>
    public void SendBelow(string message, params ReadOnlySpan<object?> arguments)
    {
        Send(message, arguments);
        for (int i = 0; i < children_.Count; i++)
            if (children_[i].isActive_) children_[i].SendBelow(message, arguments);
    }
}
