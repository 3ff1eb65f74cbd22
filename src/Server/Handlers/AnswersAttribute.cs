namespace Banners.Server;

/// <summary>
/// Marks the method that answers a request. It is static and takes the player and, where the request has one, its
/// parameter record; it returns the reply record, or nothing. What it does to the player's state is saved and reaches
/// the client before the reply; a <see cref="Refusal"/> undoes all of it.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class AnswersAttribute(cs_request_type type) : Attribute
{
    public cs_request_type Type => type;

    /// <summary>
    /// Why the server may refuse although the client's model has checked the request. Without a reason here, the player soak
    /// reports such a refusal as a disagreement between client and server.
    /// </summary>
    public string? MayRefuse { get; init; }
}

/// <summary>Marks the method that takes a client's push: like one that answers a request, but without a reply.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class TakesAttribute(cs_c_push_type type) : Attribute
{
    public cs_c_push_type Type => type;
}
