/*
 * Builds the package table and the global functions module and require. The package table is the
 * upvalue of require and of both searchers, so they see later changes to its fields. Require first
 * looks into the registry's table of loaded modules, which scripts also see as package.loaded. If
 * the module is not there, FindLoader asks the searchers in turn, and Require calls the loader and
 * stores its result.
 */
namespace Banners.FPLua;

/// <summary>A battle replaces the searchers by its own, so require finds its script files alone.</summary>
static class PackageLibrary
{
    const string Loaded = "_LOADED";

    public static int Open(IScriptState L)
    {
        L.L_NewLib([("loadlib", Nothing), ("searchpath", Nothing), ("seeall", Nothing)]);
        L.CreateTable(2, 0);
        int at = 1;
        foreach (var searcher in (HostFunctionDelegate[])[SearchPreloaded, SearchFiles])
        {
            // The package table lies just below the list and becomes the searcher's upvalue.
            L.PushValue(-2);
            L.PushHostClosure(searcher, 1);
            L.RawSetI(-2, at++);
        }
        // One list gets two names, so a change inside it shows under both; FindLoader reads
        // searchers.
        L.PushValue(-1);
        L.SetField(-3, "loaders");
        L.SetField(-2, "searchers");
        foreach (var (name, value) in ((string, string)[])[("path", "?.lua;"), ("cpath", "?.dll;loadall.dll;"),
            ("config", $"{Path.DirectorySeparatorChar}\n;\n?\n!\n-\n")])
        {
            L.PushString(value);
            L.SetField(-2, name);
        }
        L.L_GetSubTable(LuaDef.LUA_REGISTRYINDEX, Loaded);
        L.SetField(-2, "loaded");
        L.NewTable();
        L.SetField(-2, "preload");
        L.PushGlobalTable();
        // The copy of the package table on top becomes the upvalue, and the functions go into the
        // globals below it. Popping the globals leaves the package table as the result.
        L.PushValue(-2);
        L.L_SetFuncs([("module", Nothing), ("require", Require)], 1);
        L.Pop(1);
        return 1;
    }

    static int Nothing(IScriptState L) => 0;

    static int SearchPreloaded(IScriptState L)
    {
        string name = L.L_CheckString(1);
        L.GetField(L.UpvalueIndex(1), "preload");
        L.GetField(-1, name);
        // A string instead of a loader tells FindLoader to go on, and joins its error message.
        if (L.IsNil(-1)) L.PushString($"\n\tno field package.preload['{name}']");
        return 1;
    }

    static int SearchFiles(IScriptState L)
    {
        // Dots become directories: a.b is looked for as a/b.lua.
        string name = L.L_CheckString(1), path = name.Replace('.', '/') + ".lua";
        if (L.L_LoadFile(path) is ThreadStatus.LUA_ERRFILE)
        {
            L.PushString($"\n\tno file '{path}'");
            return 1;
        }
        // A file that exists but does not load ends the search with an error; only a missing one
        // lets it go on.
        if (!L.IsFunction(-1)) return L.L_Error("error loading module '{0}' from file '{1}':\n\t{2}", name, path, L.ToString(-1));
        L.PushString(path);
        return 2;
    }

    static int Require(IScriptState L)
    {
        string name = L.L_CheckString(1);
        // Fixes the stack places used below: 1 is the name, 2 the loaded modules, and 3 the
        // searchers in FindLoader.
        L.SetTop(1);
        L.L_GetSubTable(LuaDef.LUA_REGISTRYINDEX, Loaded);
        L.GetField(2, name);
        if (L.ToBoolean(-1)) return 1;
        L.Pop(1);
        FindLoader(L, name);
        L.PushString(name);
        // Moves the name between the loader and the extra value, so the loader is called with
        // both.
        L.Insert(-2);
        L.Call(2, 1);
        if (!L.IsNil(-1)) L.SetField(2, name);
        else L.Pop(1);
        // The loader may have set its own entry, which counts if it returned nil. Without one,
        // true is stored, so that the next require does not run the loader again.
        L.GetField(2, name);
        if (!L.IsNil(-1)) return 1;
        L.PushBoolean(true);
        L.PushValue(-1);
        L.SetField(2, name);
        return 1;
    }

    /// <summary>Pushes the module's loader and the searcher's extra value.</summary>
    static void FindLoader(IScriptState L, string name)
    {
        string tried = "";
        L.GetField(L.UpvalueIndex(1), "searchers");
        if (!L.IsTable(3)) L.L_Error("'package.searchers' must be a table");
        for (int i = 1; ; i++)
        {
            L.RawGetI(3, i);
            if (L.IsNil(-1)) L.L_Error("module '{0}' not found:{1}", name, tried);
            L.PushString(name);
            L.Call(1, 2);
            if (L.IsFunction(-2)) return;
            if (L.IsString(-2)) tried += L.ToString(-2);
            L.Pop(2);
        }
    }
}
