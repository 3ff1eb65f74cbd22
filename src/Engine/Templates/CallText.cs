using System.Text.RegularExpressions;

namespace Banners.Engine;

/// <summary>
/// A call as templates and animations write it: [Object or component.]Method[(constants)]. Without brackets the method is
/// given whatever the caller has to tell.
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

    /// <summary>The constants as one of the type's methods of that name wants them, or null where none does.</summary>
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
                // Another method of the name may take them.
            }
        }
        return null;
    }
}
