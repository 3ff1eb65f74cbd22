namespace Banners.FPLua;

/// <summary>The sandboxed standard libraries: no files, no clock, no random numbers but the battle's.</summary>
static class Libraries
{
    public static void Open(IScriptState L)
    {
        foreach (var (name, open) in ((string, HostFunctionDelegate)[])
                 [
                     ("_G", BaseLibrary.Open), ("package", PackageLibrary.Open), ("coroutine", CoroutineLibrary.Open), ("table", TableLibrary.Open),
                     ("string", StringLibrary.Open), ("bit32", BitLibrary.Open), ("math", MathLibrary.Open), ("debug", DebugLibrary.Open),
                 ])
        {
            L.L_RequireF(name, open, true);
            L.Pop(1);
        }
    }
}
