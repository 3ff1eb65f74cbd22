using System.Diagnostics.CodeAnalysis;

namespace Banners.App;

/// <summary>The parsed command line.</summary>
public sealed record ProgramOptions
{
    public const string Usage = """
        ./play [--data FOLDER] [--account NAME] [--server HOST:PORT] [--debug] [--developer-login]
          --data FOLDER       keeps the save there instead of in the user's data folder
          --account NAME      plays another account: up to 32 letters, digits, '-' and '_'
          --server HOST:PORT  joins a running server by its entry port instead of starting one
          --debug             logs every step, and offers the log after an error
          --developer-login   logs in with a typed user id, without the platform's account
        """;

    const int MaxAccountLength = 32;

    public string? DataFolder { get; init; }

    /// <summary>Null for the save's own account.</summary>
    public string? Account { get; init; }

    /// <summary>Null to start a server of its own.</summary>
    public Uri? Server { get; init; }

    /// <summary>Developer option: log messages too, and offer the log after an error.</summary>
    public bool ShowsErrors { get; init; }

    /// <summary>Developer option: the login window asks for a user id, and can create a role in one step.</summary>
    public bool HasDeveloperLogin { get; init; }

    public static bool TryParse(ReadOnlySpan<string> args, [NotNullWhen(true)] out ProgramOptions? options)
    {
        options = new();
        while (args.Length > 0 && options is { })
        {
            options = args switch
            {
                ["--debug", ..] => options with { ShowsErrors = true },
                ["--developer-login", ..] => options with { HasDeveloperLogin = true },
                ["--data", var folder, ..] => options with { DataFolder = folder },
                ["--account", var name, ..] when IsValidAccount(name) => options with { Account = name },
                ["--server", var address, ..] when ParseServer(address) is { } server => options with { Server = server },
                _ => null,
            };
            args = args[Math.Min(args[0] is "--debug" or "--developer-login" ? 1 : 2, args.Length)..];
        }
        return options is { };
    }

    /// <summary>The name is used as a folder name.</summary>
    static bool IsValidAccount(string name) => name.Length is > 0 and <= MaxAccountLength && name.All(c => char.IsAsciiLetterOrDigit(c) || c is '-' or '_');

    /// <summary>The local server answers to its address only, not to the name "localhost".</summary>
    static Uri? ParseServer(string address) =>
        !address.Contains(':') || !Uri.TryCreate($"http://{address}", UriKind.Absolute, out var uri) || uri.PathAndQuery != "/" ? null
        : uri.Host == "localhost" ? new($"http://127.0.0.1:{uri.Port}")
        : uri;
}
