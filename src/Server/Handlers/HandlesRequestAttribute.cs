namespace Banners.Server;

/// <summary>
/// Marks a request handler: a static method that takes the player and the request's parameter record, if any, and returns the reply record or nothing. Its
/// state changes are saved and pushed before the reply; a <see cref="Refusal"/> rolls them all back.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class HandlesRequestAttribute(cs_request_type type) : Attribute
{
    public cs_request_type Type => type;

    /// <summary>
    /// Why the server may refuse although the client's model has checked the request. Without a reason here, the player soak
    /// reports such a refusal as a disagreement between client and server.
    /// </summary>
    public string? MayRefuse { get; init; }

    /// <summary>The feature whose button leads to the request. While it is locked, a human player is refused with function_not_open; bots are exempt.</summary>
    public E_g_function Needs { get; init; }
}

/// <summary>Marks the handler of a client push: like a request handler, but without a reply.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class HandlesPushAttribute(cs_c_push_type type) : Attribute
{
    public cs_c_push_type Type => type;
}
