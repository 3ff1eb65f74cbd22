/*
 * Composes higher-level stack operations from the core ones: text conversion, metamethod calls,
 * library registration, references and tracebacks. Most leave their result on top of the stack,
 * and some also return it. Methods that push before using a caller's index first make it absolute.
 * L_Ref and L_Unref share a free list kept inside the reference table itself.
 */
namespace Banners.FPLua;

/// <summary>The auxiliary operations on values, libraries and references.</summary>
sealed partial class LuaState
{
    /// <summary>The table index of the free list of references.</summary>
    const int FreeReferences = 0;

    const int NilReference = -1;

    public string L_ToString(int index)
    {
        // A `__tostring` result is already on top; otherwise the text is pushed below. Objects
        // show their type and hexadecimal id, so a table with id 255 gives "table: FF".
        if (L_CallMeta(index, "__tostring"))
        {
            if (!IsString(-1)) L_Error("'__tostring' must return a string to 'tostring'");
        }
        else
        {
            var v = At(index);
            Push(v.O switch
            {
                LuaString => v,
                LuaObject o => Text($"{TypeName(v.Type)}: {o.Id:X}"),
                _ when v.IsNumber => Text(v.AsNumber.ToString()),
                _ when v.IsUInt64 => Text(((ulong)v.N).ToString(System.Globalization.CultureInfo.InvariantCulture)),
                null => Text("nil"),
                _ => Text(v.IsFalse ? "false" : "true"),
            });
        }
        return ToString(-1)!;
    }

    /// <summary>
    /// Pushes the field only when it returns true; on false the stack is as before, so callers must
    /// not pop.
    /// </summary>
    public bool L_GetMetaField(int index, string name)
    {
        if (MetatableOf(At(index)) is not { } meta) return false;
        var field = meta.Find(machine_.Strings.Get(name));
        if (field.IsNil) return false;
        Push(field);
        return true;
    }

    public bool L_CallMeta(int index, string name)
    {
        // A relative index would shift once the metafield is pushed: -1 would then mean the
        // metafield instead of the value.
        index = AbsIndex(index);
        if (!L_GetMetaField(index, name)) return false;
        PushValue(index);
        Call(1, 1);
        return true;
    }

    /// <summary>
    /// The subtable ends up on top either way; the result tells whether it already existed.
    /// </summary>
    public bool L_GetSubTable(int index, string name)
    {
        index = AbsIndex(index);
        GetField(index, name);
        if (IsTable(-1)) return true;
        Pop(1);
        NewTable();
        // SetField pops its value, so a second copy is stored and the first stays for the caller.
        PushValue(-1);
        SetField(index, name);
        return false;
    }

    public int L_Len(int index)
    {
        Len(index);
        // A `__len` metamethod can return anything, so the result is checked before it is used as
        // a length.
        int length = ToIntegerX(-1, out bool isNumber);
        if (!isNumber) L_Error("object length is not a number");
        Pop(1);
        return length;
    }

    public string L_Gsub(string s, string pattern, string replacement)
    {
        // Replaces literal, case-sensitive text; the pattern has no special characters.
        PushString(s.Replace(pattern, replacement, StringComparison.Ordinal));
        return ToString(-1)!;
    }

    public void L_RequireF(string moduleName, HostFunctionDelegate openFunc, bool global)
    {
        PushHostFunction(openFunc);
        PushString(moduleName);
        Call(1, 1);
        L_GetSubTable(LuaDef.LUA_REGISTRYINDEX, "_LOADED");
        // The module is below the `_LOADED` table, at -2. The copy is stored there, so the module
        // itself remains on top after the Pop.
        PushValue(-2);
        SetField(-2, moduleName);
        Pop(1);
        if (!global) return;
        PushValue(-1);
        SetGlobal(moduleName);
    }

    public void L_NewLibTable(ReadOnlySpan<(string name, HostFunctionDelegate f)> functions) => CreateTable(0, functions.Length);

    public void L_NewLib(ReadOnlySpan<(string name, HostFunctionDelegate f)> functions)
    {
        L_NewLibTable(functions);
        L_SetFuncs(functions, 0);
    }

    public void L_SetFuncs(ReadOnlySpan<(string name, HostFunctionDelegate f)> functions, int numUpvalues)
    {
        foreach (var (name, f) in functions)
        {
            // The same index works each time because every push moves the next upvalue into that
            // place: with a, b on top, -2 gives a, then b.
            for (int i = 0; i < numUpvalues; i++) PushValue(-numUpvalues);
            PushHostClosure(f, numUpvalues);
            // Above the library table lie the upvalues and the new closure, so without upvalues it
            // is at -2.
            SetField(-(numUpvalues + 2), name);
        }
        Pop(numUpvalues);
    }

    public int L_Ref(int t)
    {
        // Nil takes no slot, since a nil entry could not be told from a free one by the table's
        // length.
        if (IsNil(-1))
        {
            Pop(1);
            return NilReference;
        }
        var table = TableAt(t);
        int reference = (int)table.Find(FreeReferences).AsNumber;
        // Reuses the head of the free list and makes the slot it points to the new head. After
        // releasing 3 and then 5, t[0]=5, t[5]=3 and t[3]=0; the next reference is 5 and t[0]
        // becomes 3.
        if (reference != 0) table.Set(FreeReferences, table.Find(reference));
        else reference = table.Length + 1;
        table.Set(reference, Stack[--Top]);
        return reference;
    }

    public void L_Unref(int t, int reference)
    {
        // NilReference and other negative references own no slot, so releasing them does nothing.
        if (reference < 0) return;
        var table = TableAt(t);
        var next = table.Find(FreeReferences);
        // The first slot released stores 0, which ends the list and keeps the entry from being
        // nil.
        table.Set(reference, next.IsNil ? new Value(FP.Number.N0) : next);
        table.Set(FreeReferences, new Value(FP.Number.fromInt(reference)));
    }

    public void L_Traceback(IScriptState other, string? msg, int level)
    {
        const int first = 12, last = 10;
        var text = new System.Text.StringBuilder(msg);
        if (msg is not null) text.Append('\n');
        text.Append("stack traceback:");
        var calls = new List<CallInfo>();
        var thread = (LuaState)other;
        for (int i = level; thread.CallAt(i) is { } call; i++) calls.Add(call);
        for (int i = 0; i < calls.Count; i++)
        {
            // Long traces keep the first 12 and last 10 calls: with 30, indices 0 to 11 are
            // printed, then dots, then 20 to 29. Up to 22 calls are printed in full.
            if (i == first && calls.Count > first + last)
            {
                text.Append("\n\t...");
                i = calls.Count - last;
            }
            text.Append("\n\t").Append(Describe(calls[i]));
            if (calls[i].IsTail) text.Append("\n\t(...tail calls...)");
        }
        PushString(text.ToString());
    }

    static string Describe(CallInfo call)
    {
        string where = call.Closure is { } f ? $"{f.Proto.Source}:{LineOf(call)}:" : "[host]:";
        string? name = call.Previous is { Closure: { } by } caller && !call.IsTail ? VariableNames.OfCalled(by.Proto, caller.Pc - 1) : null;
        // The switch binds tighter than +, so it picks only the ending. A FirstLine of 0 wins over
        // any name; a script function without a name shows its source and line, and a nameless
        // host function "?".
        return where + " in " + (name, call.Closure?.Proto) switch
        {
            (_, { FirstLine: 0 }) => "main chunk",
            ({ } n, _) => $"function {n[n.IndexOf('\'')..]}",
            (_, { } p) => $"function <{p.Source}:{p.FirstLine}>",
            _ => "?",
        };
    }
}
