using System.Text.RegularExpressions;

namespace Banners;

/// <summary>Keeps login tokens and sessions out of logs and reports.</summary>
public static partial class Secrets
{
    /// <summary>Hides the values of "token" and "session", in JSON and in addresses.</summary>
    public static string mask(string text) => Pattern().Replace(text, "$1***");

    [GeneratedRegex("""("(?:token|session)"\s*:\s*"?|\b(?:token|session)=)(?:\\.|[^"&\s,}\\])*""", RegexOptions.IgnoreCase)]
    private static partial Regex Pattern();
}
