using System.Runtime.InteropServices;
using Raylib_cs;

namespace Banners.Engine;

/// <summary>Queries the OpenGL driver about the GPU, through function pointers that the library loads but does not wrap.</summary>
static unsafe class GpuInfo
{
    const int Vendor = 0x1F00, Renderer = 0x1F01, MaxTextureSize = 0x0D33, TotalMemory = 0x9048;

    public static GraphicsCard Read() => new(Text(Renderer), Text(Vendor), Number(TotalMemory) / 1024, Number(MaxTextureSize));

    static string Text(int what) =>
        Function("glad_glGetString") is not 0 and var ask ? Marshal.PtrToStringUTF8(((delegate* unmanaged<int, nint>)ask)(what)) ?? "" : "";

    /// <summary>0 if the driver does not support the query.</summary>
    static int Number(int what)
    {
        int answer = 0;
        if (Function("glad_glGetIntegerv") is not 0 and var ask) ((delegate* unmanaged<int, int*, void>)ask)(what, &answer);
        return answer;
    }

    static nint Function(string name) =>
        NativeLibrary.TryLoad("raylib", typeof(Raylib).Assembly, null, out nint library)
            && NativeLibrary.TryGetExport(library, name, out nint kept) ? *(nint*)kept : 0;
}
