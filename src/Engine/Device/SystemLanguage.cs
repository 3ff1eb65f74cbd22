using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Banners.Engine;

/// <summary>The user's language. CultureInfo doesn't know it, because the program runs with invariant globalization.</summary>
public static class SystemLanguage
{
    const int PrimaryLanguageMask = 0x3FF, WindowsEnglish = 0x09;

    static readonly Lazy<bool> isEnglish_ = new(() => FromVariables(Environment.GetEnvironmentVariable) ?? FromSystem());

    public static bool IsEnglish => isEnglish_.Value;

    /// <summary>Whether the locale variables, in gettext's order, ask for English; null if they name no language.</summary>
    public static bool? FromVariables(Func<string, string?> variable) => ((string[])["LANGUAGE", "LC_ALL", "LC_MESSAGES", "LANG"])
        .Select(name => variable(name)?.Split('_', '.', ':', '-')[0])
        .FirstOrDefault(language => language is not (null or "" or "C" or "POSIX"))?.Equals("en", StringComparison.Ordinal);

    static bool FromSystem() => OperatingSystem.IsWindows()
        ? (GetUserDefaultUILanguage() & PrimaryLanguageMask) == WindowsEnglish
        : OperatingSystem.IsMacOS() && FirstAppleLanguage().StartsWith("en", StringComparison.Ordinal);

    [DllImport("kernel32")]
    static extern ushort GetUserDefaultUILanguage();

    /// <summary>The list is printed as ( "en-US", … ).</summary>
    static string FirstAppleLanguage()
    {
        using var defaults = Process.Start(new ProcessStartInfo("/usr/bin/defaults", "read -g AppleLanguages") { RedirectStandardOutput = true })!;
        return defaults.StandardOutput.ReadToEnd().TrimStart('(', '\n', ' ', '"');
    }
}
