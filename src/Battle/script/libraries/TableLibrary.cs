/*
 * Builds the script-side `table` functions on the host stack API. Open makes the library table and
 * leaves it as its single result; the other methods are host functions that read their arguments
 * from index 1 up and return how many values they left on top. Those that work on an existing
 * table first check argument 1's type. Elements are read and written raw, so index metamethods do
 * not run.
 */
namespace Banners.FPLua;

static partial class TableLibrary
{
    public static int Open(IScriptState L)
    {
        L.L_NewLib(
        [
            ("concat", Concat), ("maxn", MaxN), ("insert", Insert), ("pack", Pack), ("unpack", Unpack), ("remove", Remove), ("sort", Sort),
        ]);
        // GetField pushes the function and SetGlobal pops it again, so the library table is back
        // on top as the result.
        L.GetField(-1, "unpack");
        L.SetGlobal("unpack");
        return 1;
    }

    static int Length(IScriptState L)
    {
        L.L_CheckType(1, LuaType.LUA_TTABLE);
        return L.L_Len(1);
    }

    static int Concat(IScriptState L)
    {
        L.L_CheckType(1, LuaType.LUA_TTABLE);
        string separator = L.L_OptString(2, "");
        int first = L.L_OptInt(3, 1), last = L.IsNoneOrNil(4) ? L.L_Len(1) : L.L_CheckInteger(4);
        var text = new System.Text.StringBuilder();
        // The counter is a long because an int would wrap after a `last` of 2147483647 and the
        // loop would not end.
        for (long i = first; i <= last; i++)
        {
            L.RawGetI(1, (int)i);
            if (!L.IsString(-1)) return L.L_Error("invalid value ({0}) at index {1} in table for 'concat'", L.L_TypeName(-1), i);
            text.Append(L.ToString(-1));
            if (i < last) text.Append(separator);
            L.Pop(1);
        }
        L.PushString(text.ToString());
        return 1;
    }

    static int MaxN(IScriptState L)
    {
        L.L_CheckType(1, LuaType.LUA_TTABLE);
        var max = FP.Number.N0;
        L.PushNil();
        while (L.Next(1))
        {
            // Next leaves key and value. Dropping the value exposes the key, which is tested here
            // and must stay on top for the following Next.
            L.Pop(1);
            if (L.Type(-1) is LuaType.LUA_TNUMBER && L.ToNumber(-1) > max) max = L.ToNumber(-1);
        }
        L.PushNumber(max);
        return 1;
    }

    static int Insert(IScriptState L)
    {
        int end = Length(L) + 1, at = end;
        switch (L.GetTop())
        {
            case 2: break;
            case 3:
                at = L.L_CheckInteger(2);
                L.L_ArgCheck(at >= 1, 2, "position out of bounds");
                // Elements shift from the end down so none is overwritten before it is copied:
                // inserting at 2 among three gives t[4]=t[3], then t[3]=t[2]. A position past the
                // end shifts nothing. The new value stays on top throughout, ready for the final
                // RawSetI.
                end = Math.Max(end, at);
                for (int i = end; i > at; i--)
                {
                    L.RawGetI(1, i - 1);
                    L.RawSetI(1, i);
                }
                break;
            default: return L.L_Error("wrong number of arguments to 'insert'");
        }
        L.RawSetI(1, at);
        return 0;
    }

    static int Remove(IScriptState L)
    {
        int end = Length(L), at = L.L_OptInt(2, end);
        if (at < 1 || at > end) return 0;
        // The removed value is pushed first and stays below the temporaries, so it is what remains
        // to return. An empty table has end 0 and has already returned no results.
        L.RawGetI(1, at);
        for (; at < end; at++)
        {
            L.RawGetI(1, at + 1);
            L.RawSetI(1, at);
        }
        L.PushNil();
        L.RawSetI(1, end);
        return 1;
    }

    static int Pack(IScriptState L)
    {
        int count = L.GetTop();
        L.CreateTable(count, 1);
        L.PushInteger(count);
        L.SetField(-2, "n");
        if (count == 0) return 1;
        // Moves the table below the arguments, so that each RawSetI pops the last remaining
        // argument into its own index.
        L.Insert(1);
        for (int i = count; i >= 1; i--) L.RawSetI(1, i);
        return 1;
    }

    static int Unpack(IScriptState L)
    {
        L.L_CheckType(1, LuaType.LUA_TTABLE);
        int first = L.L_OptInt(2, 1), last = L.IsNoneOrNil(3) ? L.L_Len(1) : L.L_CheckInteger(3);
        if (first > last) return 0;
        // Computed as a long since the range can exceed an int: -2 to 2147483647 gives 2147483650,
        // which the stack limit then rejects.
        long count = (long)last - first + 1;
        if (count > LuaDef.LUAI_MAXSTACK || !L.CheckStack((int)count)) return L.L_Error("too many results to unpack");
        for (int i = 0; i < count; i++) L.RawGetI(1, first + i);
        return (int)count;
    }
}
