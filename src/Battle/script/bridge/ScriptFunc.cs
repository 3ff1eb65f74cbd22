using Banners.FPLua;

namespace Banners;

/// <summary>A reference to a script function: an init function, a listener or a timer callback. Its holder must release it.</summary>
public sealed class ScriptFunc
{
    IScriptState? lua_;
    readonly int ref_;

    public ScriptFunc(IScriptState l, int index)
    {
        l.PushValue(index);
        ref_ = l.L_Ref(LuaDef.LUA_REGISTRYINDEX);
        lua_ = l;
    }

    public bool isValid() => lua_ is not null;

    public void unref()
    {
        lua_?.L_Unref(LuaDef.LUA_REGISTRYINDEX, ref_);
        lua_ = null;
    }

    public static void unref(ref ScriptFunc? f)
    {
        f?.unref();
        f = null;
    }

    public void pushFunc() => lua_?.RawGetI(LuaDef.LUA_REGISTRYINDEX, ref_);

    public void call() => call_n([]);
    public void call(BattleObject? bo) => call_n([bo]);
    public void call(BattleObject? bo, BattleObject? bo1) => call_n([bo, bo1]);

    public void call_n(params ReadOnlySpan<ScriptArg> plist)
    {
        if (lua_ is null || !lua_.CheckStack(plist.Length + 1)) return;
        pushFunc();
        ScriptStackOp.push_objects(lua_, plist);
        call_(plist.Length);
    }

    /// <summary>An error ends only this callback: it is logged, and the caller continues.</summary>
    void call_(int pnum)
    {
        var L = lua_!;
        int below = L.GetTop() - pnum - 1;
        try
        {
            if (L.PCall(pnum, 0, 0) is not ThreadStatus.LUA_OK) Log.Error(ScriptLog.Shorten(L.ToString(-1)));
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
        L.SetTop(below);
    }
}
