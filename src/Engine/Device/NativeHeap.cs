using System.Runtime.InteropServices;

namespace Banners.Engine;

/// <summary>The C library's heap, where a software renderer keeps its textures.</summary>
static unsafe class NativeHeap
{
    static readonly nint trim_ = NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out nint function) ? function : 0;

    /// <summary>Returns freed blocks to the system. By itself glibc returns only those at the end of its heap; other C libraries need no help.</summary>
    public static void Trim()
    {
        if (trim_ != 0) ((delegate* unmanaged<nuint, int>)trim_)(0);
    }
}
