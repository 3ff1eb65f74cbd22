using System.Text.RegularExpressions;

namespace Banners.Engine;

/// <summary>
/// Substitution in attribute values: "title" and "{title|Rules}" are the parameter title, given by the element that uses the template; "$ink" is a value that
/// all templates share.
/// </summary>
sealed partial class TemplateText(IReadOnlyDictionary<string, string> shared)
{
    [GeneratedRegex(@"\{([a-z][\w-]*)(?:\|([^}]*))?\}|\$([a-z][\w-]*)")]
    private static partial Regex Part();

    /// <summary>The names of a template's parameters.</summary>
    public static IEnumerable<string> Names(string text) => Part().Matches(text).Select(m => m.Groups[1].Value).Where(n => n != "");

    /// <summary>Null if the text consists only of a parameter that was not given; the attribute is then ignored.</summary>
    public string? Fill(string text, IReadOnlyDictionary<string, string> given, Action<string> problem)
    {
        if (text.AsSpan().IndexOfAny('{', '$') < 0) return text;
        bool isAbsent = false;
        string filled = Part().Replace(text, m =>
        {
            if (m.Groups[3] is { Success: true } name)
            {
                if (shared.TryGetValue(name.Value, out var value)) return value;
                problem($"there is no shared value ${name.Value}");
                return "";
            }
            if (given.TryGetValue(m.Groups[1].Value, out var own)) return own;
            if (m.Groups[2].Success) return m.Groups[2].Value;
            isAbsent |= m.Length == text.Length;
            return "";
        });
        return isAbsent ? null : filled;
    }
}
