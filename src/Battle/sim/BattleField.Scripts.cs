using Banners.FPLua;

namespace Banners;

/// <summary>The script VM: one for each battle, with the host's functions and enumerations as its globals.</summary>
public sealed partial class BattleField
{
    readonly ScriptSource scripts_;
    readonly LuaFile files_;
    readonly ScriptEventTrigger eventTrigger_ = new();
    IScriptState? lua_;

    void seInit()
    {
        lua_ = ScriptMachine.NewState(scripts_);
        lua_.L_OpenLibs();
        lua_.GetGlobal("package");
        lua_.CreateTable(1, 0);
        lua_.PushHostFunction(seLoadModule);
        lua_.RawSetI(-2, 1);
        lua_.SetField(-2, "searchers");
        lua_.Pop(1);
        seRegEnum<BattleLegion.StatID>();
        seRegEnum<BattleLegion.BattleStateID>();
        seRegEnum<EventType>();
        seRegEnum<E_g_profession>();
        seRegAPIS();
        BattleDebug.log("Script enviroment initialized.");
    }

    void seRegEnum<T>() where T : struct, Enum
    {
        lua_!.NewTable();
        foreach (var member in Enum.GetValues<T>())
        {
            lua_.PushInteger(Convert.ToInt32(member));
            lua_.SetField(-2, member.ToString());
        }
        lua_.SetGlobal(typeof(T).Name);
    }

    void seRegAPI(string name, HostFunctionDelegate f)
    {
        lua_!.PushHostFunction(f);
        lua_.SetGlobal(name);
    }

    /// <summary>Runs a script file and returns its first results as functions; a result of another type becomes null.</summary>
    internal List<ScriptFunc?>? seDoScript(string filename, int numResults)
    {
        if (lua_ is not { } L) return null;
        if (!files_.LoadFileToString(filename, out string text)) return null;
        try
        {
            if (L.L_LoadBuffer(text, filename) is not ThreadStatus.LUA_OK || L.PCall(0, numResults, 0) is not ThreadStatus.LUA_OK)
            {
                BattleDebug.error(ScriptLog.Shorten(L.ToString(-1)));
                L.Pop(1);
                return null;
            }
        }
        catch (Exception e)
        {
            // A host function that needs what the set-up has not made yet, such as a player.
            Log.Exception(e);
            return null;
        }
        List<ScriptFunc?> results = [];
        for (int i = -numResults; i < 0; i++) results.Add(ScriptStackOp.get_ScriptFunc(L, this, i));
        L.Pop(numResults);
        BattleDebug.log($"<color=yellow>Script file \"{filename}\" loaded</color>");
        return results;
    }

    /// <summary>The only searcher for require: it finds modules among the battle's own scripts.</summary>
    int seLoadModule(IScriptState L)
    {
        string name = L.L_CheckString(1), filename = name.Replace('.', '/') + ".lua";
        BattleDebug.log($"<color=yellow>Script module \"{name}\" loaded</color>");
        if (!files_.LoadFileToString(filename, out string text))
        {
            L.PushString("Failed to load module " + filename);
            return 1;
        }
        if (L.L_LoadBuffer(text, filename) is not ThreadStatus.LUA_OK)
            return L.L_Error("error loading module '{0}' from file '{1}':\n\t{2}", name, filename, L.ToString(-1));
        L.PushString(filename);
        return 2;
    }

    /// <summary>The battle is over: nothing calls a script any more.</summary>
    void releaseScripts()
    {
        foreach (var data in offensive.legionsData) data.unref();
        foreach (var data in defensive.legionsData) data.unref();
        foreach (var data in scriptLegions_) data?.unref();
        defensive.legionsData.Clear();
        offensive.legionsData.Clear();
        scriptLegions_.Clear();
        lua_ = null;
    }
}
