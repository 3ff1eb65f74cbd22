namespace Banners.FPLua;

/// <summary>The global state shared by a VM's main thread and its coroutines.</summary>
sealed class Machine
{
    long lastId_;
    Dictionary<object, LightUserData>? objects_;

    public Machine(LuaFile files)
    {
        Files = files;
        Registry = new LuaTable(NewId());
        Globals = new LuaTable(NewId());
        Main = new LuaState(this);
        Registry.Set(LuaDef.LUA_RIDX_MAINTHREAD, new Value(Main));
        Registry.Set(LuaDef.LUA_RIDX_GLOBALS, new Value(Globals));
    }

    public LuaFile Files { get; }
    public LuaState Main { get; }
    public LuaTable Registry { get; }
    public LuaTable Globals { get; }
    public StringPool Strings { get; } = new();

    /// <summary>The shared metatables of the types that have one for all their values.</summary>
    public LuaTable?[] Metatables { get; } = new LuaTable?[(int)LuaType.LUA_TUINT64 + 1];

    /// <summary>Cache of compiled files, by text and name.</summary>
    public Dictionary<(string text, string name), Proto> Chunks { get; } = [];

    public char[] Scratch = new char[256];

    public long NewId() => ++lastId_;

    /// <summary>The same object always gives the same value.</summary>
    public LightUserData Wrap(object o)
    {
        objects_ ??= new(ReferenceEqualityComparer.Instance);
        if (!objects_.TryGetValue(o, out var wrapped)) objects_[o] = wrapped = new LightUserData(NewId(), o);
        return wrapped;
    }
}
