namespace Banners;

/// <summary>
/// Marks model state that the login record does not restore: caches, and what belongs to one session or is fetched on demand. The player soak leaves it out
/// when it compares a model with one that was built again.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class TransientAttribute(string reason) : Attribute
{
    public string Reason => reason;
}

/// <summary>Marks an operation whose callback waits for a push that may take long. The player soak leaves it out.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class LateCallbackAttribute : Attribute;
