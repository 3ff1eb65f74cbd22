using System.Runtime.InteropServices;

namespace Banners.Engine;

/// <summary>Device information for reports and the login, truncated to the lengths that servers accept.</summary>
public sealed class SystemInfo
{
    /// <summary>The preference that holds the id.</summary>
    public const string IdKey = "DeviceId";

    /// <param name="preferences">Stores the device id, which is random and reveals nothing about the machine.</param>
    public SystemInfo(Preferences preferences)
    {
        Id = preferences.GetText(IdKey);
        if (Id != "") return;
        Id = Guid.NewGuid().ToString("N");
        preferences.Set(IdKey, Id);
    }

    public string Id { get; }

    public string System { get; } = Truncate($"{RuntimeInformation.OSDescription} ({RuntimeInformation.OSArchitecture})", 256);

    public string Model { get; } = Truncate(ReadLine("/sys/devices/virtual/dmi/id/product_name") ?? "Computer", 64);

    public string Name { get; } = Truncate(Environment.MachineName, 64);

    public string Type => "Desktop";

    public string Processor { get; } = Truncate(
        ReadLine("/proc/cpuinfo", "model name")?.Split(':')[^1].Trim() ?? RuntimeInformation.ProcessArchitecture.ToString(), 256);

    public int Cores => Environment.ProcessorCount;

    public int MemoryMegabytes { get; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>The file's first line with this prefix, if the file exists.</summary>
    static string? ReadLine(string file, string start = "")
    {
        try
        {
            return File.ReadLines(file).FirstOrDefault(l => l.StartsWith(start, StringComparison.Ordinal))?.Trim();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Truncates the text to a number of UTF-8 bytes, at a character boundary.</summary>
    public static string Truncate(string text, int bytes)
    {
        int length = 0, size = 0;
        foreach (var rune in text.EnumerateRunes())
        {
            if ((size += rune.Utf8SequenceLength) > bytes) break;
            length += rune.Utf16SequenceLength;
        }
        return text[..length];
    }
}
