/*
 * Turns source text or a binary chunk into a prototype and leaves a fresh closure of it on the
 * stack. Public loaders funnel into Load, which catches script errors and returns their code,
 * while L_LoadBuffer first looks in the machine's chunk cache. Do then runs the loaded function
 * through PCall.
 */
namespace Banners.FPLua;

/// <summary>Loading chunks. An error leaves its message instead of the function.</summary>
sealed partial class LuaState
{
    /// <summary>
    /// One slot is reserved up front because either outcome pushes one value. A null mode accepts
    /// both kinds; otherwise it must contain 'b' or 't', so "bt" also accepts both.
    /// </summary>
    public ThreadStatus Load(string loadinfo, string name, string? mode = null)
    {
        EnsureStack(1);
        try
        {
            bool isBinary = BinaryChunk.IsBinary(loadinfo);
            string kind = isBinary ? "binary" : "text";
            if (mode is not null && !mode.Contains(kind[0]))
                throw new ScriptMachineError(ThreadStatus.LUA_ERRSYNTAX, $"attempt to load a {kind} chunk (mode is '{mode}')");
            var proto = isBinary ? BinaryChunk.Read(loadinfo, name, machine_.Strings) : Parser.Parse(loadinfo, name, machine_.Strings);
            PushChunk(proto);
            return ThreadStatus.LUA_OK;
        }
        catch (ScriptMachineError e)
        {
            PushString(e.Message);
            return e.ErrCode;
        }
    }

    /// <summary>
    /// The first upvalue holds the globals table and the rest start as nil. Cells are new for each
    /// closure, so closures sharing a cached prototype do not share upvalues.
    /// </summary>
    void PushChunk(Proto proto)
    {
        var f = new LuaClosure(machine_.NewId(), proto);
        for (int i = 0; i < f.Upvalues.Length; i++) f.Upvalues[i] = new Upvalue(i == 0 ? new Value(machine_.Globals) : default);
        Push(new Value(f));
    }

    public string? Dump() => Stack[Top - 1].O is LuaClosure f ? BinaryChunk.Write(f.Proto) : null;

    /// <summary>For files, which hold text. A battle loads the same ones for many legions, so each is compiled once.</summary>
    public ThreadStatus L_LoadBuffer(string s, string name)
    {
        // The name belongs to the key because it is also parser input.
        if (machine_.Chunks.TryGetValue((s, name), out var known))
        {
            PushChunk(known);
            return ThreadStatus.LUA_OK;
        }
        var status = Load(s, name, "t");
        // Failed loads are not cached and are parsed again next time.
        if (status is ThreadStatus.LUA_OK) machine_.Chunks.Add((s, name), ((LuaClosure)Stack[Top - 1].O!).Proto);
        return status;
    }

    public ThreadStatus L_LoadBufferX(string s, string name, string? mode) => Load(s, name, mode);
    public ThreadStatus L_LoadString(string s) => Load(s, s, "t");
    public ThreadStatus L_LoadBytes(byte[] bytes, string name) => Load(LuaFile.Decode(bytes), name, "t");
    public ThreadStatus L_LoadFile(string filename) => L_LoadFileX(filename, null);

    /// <summary>Always text mode: a binary chunk from the resources would be unverified.</summary>
    public ThreadStatus L_LoadFileX(string filename, string? mode)
    {
        if (machine_.Files.LoadFileToString(filename, out string text)) return Load(text, "@" + filename, "t");
        PushString($"cannot open {filename}");
        return ThreadStatus.LUA_ERRFILE;
    }

    public ThreadStatus L_DoString(string s) => Do(L_LoadString(s));
    public ThreadStatus L_DoFile(string filename) => Do(L_LoadFile(filename));

    /// <summary>
    /// A load failure is returned with its message still on top; otherwise the chunk runs with no
    /// arguments and keeps all results.
    /// </summary>
    ThreadStatus Do(ThreadStatus loaded) => loaded is ThreadStatus.LUA_OK ? PCall(0, LuaDef.LUA_MULTRET, 0) : loaded;

    public void L_OpenLibs() => Libraries.Open(this);
}
