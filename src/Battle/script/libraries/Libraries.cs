namespace Banners.FPLua;

/// <summary>What scripts find when they start: no files, no clock, no chance but what the battle gives them.</summary>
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
