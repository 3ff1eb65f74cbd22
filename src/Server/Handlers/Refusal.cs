using System.Diagnostics.CodeAnalysis;

namespace Banners.Server;

/// <summary>Aborts a request with an error and rolls back its changes.</summary>
public sealed class Refusal(cs_error error) : Exception(error.ToString())
{
    public cs_error Error => error;

    public static void If([DoesNotReturnIf(true)] bool condition, cs_error error = cs_error.invalid_xxx)
    {
        if (condition) throw new Refusal(error);
    }

    public static void Unless([DoesNotReturnIf(false)] bool condition, cs_error error = cs_error.invalid_xxx) => If(!condition, error);
}
