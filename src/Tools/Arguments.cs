using System.Globalization;

namespace Banners.Tools;

static class Arguments
{
    /// <summary>What follows an option such as --shots; null without it.</summary>
    public static string? Option(this string[] args, string name) => args.SkipWhile(a => a != name).ElementAtOrDefault(1);

    public static int? Number(this string[] args, string name) => args.Option(name) is { } text ? int.Parse(text, CultureInfo.InvariantCulture) : null;
}
