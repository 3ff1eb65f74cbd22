namespace Banners.FPLua;

public static class ScriptMachine
{
    /// <summary>A new machine that finds its script files in the given source.</summary>
    public static IScriptState NewState(ScriptSource? files = null) => throw new NotImplementedException("The script machine lands next.");
}
