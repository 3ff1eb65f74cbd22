using System.Runtime.InteropServices;

namespace Banners.Engine;

/// <summary>
/// Environment variables of the native libraries, which don't see those that <see cref="Environment"/> sets. Only for Linux, and only while no other thread may
/// read them.
/// </summary>
public static partial class NativeVariables
{
    /// <param name="value">Null removes the variable.</param>
    public static void Set(string name, string? value) => _ = value is null ? unsetenv(name) : setenv(name, value, 1);

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int setenv(string name, string value, int overwrite);

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int unsetenv(string name);
}
