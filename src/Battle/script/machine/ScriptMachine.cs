namespace Banners.FPLua;

public static class ScriptMachine
{
    /// <summary>A new machine that finds its script files in the given source.</summary>
    public static IScriptState NewState(ScriptSource? files = null) => new Machine(new LuaFile(files ?? (_ => null))).Main;
}
