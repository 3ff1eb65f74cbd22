using System.Text.RegularExpressions;

namespace Banners.Engine;

/// <summary>
/// A call as written in templates and animations: [Object or component.]Method[(constants)]. Without brackets the method receives the signal's value.
/// </summary>
sealed partial record CallText(string Target, string Method, string? Constants)
{
    [GeneratedRegex(@"^(?:(?<target>.+)\.)?(?<method>\w+)\s*(?<open>\((?<constants>.*)\))?$", RegexOptions.Singleline)]
    private static partial Regex Pattern();

    public static CallText Parse(string text)
    {
        var match = Pattern().Match(text.Trim());
        if (!match.Success) throw new FormatException($"'{text}' is not a method call.");
        return new(match.Groups["target"].Value, match.Groups["method"].Value, match.Groups["open"].Success ? match.Groups["constants"].Value : null);
    }

    /// <summary>The constants converted for a matching overload of the method, or null if none matches.</summary>
    public object?[]? Arguments(Type type, Assets assets, Action<string> report)
    {
        string[] given = string.IsNullOrWhiteSpace(Constants) ? [] : Constants.Split(',', StringSplitOptions.TrimEntries);
        foreach (var m in Methods.Named(type, Method))
        {
            var parameters = m.GetParameters();
            if (given.Length > parameters.Length || parameters.Skip(given.Length).Any(p => !p.HasDefaultValue)) continue;
            try
            {
                return [.. given.Select((g, i) => TextValues.Read(parameters[i].ParameterType, g.Trim('\''), assets, report))];
            }
            catch (FormatException)
            {
                // Another overload may accept them.
            }
        }
        return null;
    }
}
