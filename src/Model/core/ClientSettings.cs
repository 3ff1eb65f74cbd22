namespace Banners;

/// <summary>Client start-up configuration: server addresses, folders and platform.</summary>
public sealed record ClientSettings
{
    static readonly ClientSettings default_ = new();

    public static ClientSettings Current => Client.CurrentOrNull?.Find<ClientSettings>() ?? default_;

    /// <summary>The version string sent to every server.</summary>
    public string Version { get; init; } = "1.0.1";

    /// <summary>A channel other than none has a platform that does the account login.</summary>
    public cs_channel_type Channel { get; init; } = cs_channel_type.partner;

    /// <summary>Downloaded resources and everything else that the client keeps.</summary>
    public string DataFolder { get; init; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "hundred-banners");

    public string Scheme { get; init; } = "http";
    public string EntryServer { get; init; } = "127.0.0.1";
    public int EntryPort { get; init; } = 30006;
    public string LogServer { get; init; } = "127.0.0.1";
    public int LogPort { get; init; } = 30003;
    public string FileServer { get; init; } = "127.0.0.1";
    public int FilePort { get; init; } = 30010;

    /// <summary>Host resolved to detect an IPv6 network.</summary>
    public string ProbeHost { get; init; } = "localhost";

    /// <summary>The game's seven-digit id in the analytics log.</summary>
    public string TrackingAppId { get; init; } = "1000001";

    /// <summary>The red dots read nearly every table; a client without a screen can do without them.</summary>
    public bool HasHints { get; init; } = true;

    public DeviceInfo Device { get; init; } = new();

    /// <summary>For a server that offers the entry, log and file services on one port.</summary>
    public ClientSettings WithServer(string host, int port) =>
        this with { EntryServer = host, EntryPort = port, LogServer = host, LogPort = port, FileServer = host, FilePort = port };
}

/// <summary>The machine, as login records and error reports describe it. The program fills it in.</summary>
public sealed record DeviceInfo
{
    public string Id { get; init; } = "";
    public string Name { get; init; } = "";
    public string Model { get; init; } = "Computer";
    public string Type { get; init; } = "Desktop";
    public string OperatingSystem { get; init; } = "";
    public string Platform { get; init; } = "";
    public int MemoryMegabytes { get; init; }
    public int ProcessorCount { get; init; }
    public string ProcessorType { get; init; } = "";
    public int ScreenWidth { get; init; }
    public int ScreenHeight { get; init; }
    public string GraphicsName { get; init; } = "";
    public string GraphicsVendor { get; init; } = "";
    public int GraphicsMemoryMegabytes { get; init; }
    public int GraphicsFillRate { get; init; }
    public int MaxTextureSize { get; init; }
    public string EngineVersion { get; init; } = "";
}
