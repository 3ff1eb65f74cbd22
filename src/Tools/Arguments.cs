using System.Globalization;

namespace Banners.Tools;

static class Arguments
{
    /// <summary>What follows an option such as --shots; null without it.</summary>
    /// <exception cref="OptionException">Nothing follows it.</exception>
    public static string? Option(this string[] args, string name) =>
        Array.IndexOf(args, name) is >= 0 and var at ? args.ElementAtOrDefault(at + 1) ?? throw new OptionException($"{name} needs a value.") : null;

    /// <exception cref="OptionException">What follows the option is no whole number.</exception>
    public static int? Number(this string[] args, string name) => args.Option(name) is not { } text ? null
        : int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number
        : throw new OptionException($"{name} needs a whole number, not '{text}'.");

    /// <summary>All arguments but that option and its value.</summary>
    public static string[] Without(this string[] args, string name) =>
        Array.IndexOf(args, name) is >= 0 and var at ? [.. args[..at], .. args[(at + 2)..]] : args;

    /// <summary>Makes the folder that a command is to write to, unless it exists, and returns its full path.</summary>
    /// <exception cref="OptionException">It can't be made.</exception>
    public static string MakeFolder(string path)
    {
        try
        {
            return Directory.CreateDirectory(path).FullName;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new OptionException(e.Message);
        }
    }
}

/// <summary>The command line can't be understood; the message says why.</summary>
sealed class OptionException(string message) : Exception(message);
