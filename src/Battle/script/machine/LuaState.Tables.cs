/*
 * Lets host code read, write, compare and measure values through stack indexes. Raw operations go
 * straight to the table, while the field, global and table operations pass through GetIndexed and
 * SetIndexed and so may run metamethods. Operands are taken from the top of the stack, and stores
 * remove them only after the table index has been resolved. Upvalue access shares FindUpvalue for
 * its range checks.
 */
namespace Banners.FPLua;

/// <summary>The core operations on tables.</summary>
sealed partial class LuaState
{
    Value Key(string name) => new(machine_.Strings.Get(name));

    public void CreateTable(int narray, int nrec) => Push(new Value(NewTable(narray, nrec)));
    public void NewTable() => CreateTable(0, 0);

    /// <summary>
    /// Expects the previous key on top. It is overwritten with the next key and the value is pushed
    /// above it; at the end the key is popped and nothing is left. A null answer from the table
    /// means the key was not valid.
    /// </summary>
    public bool Next(int index)
    {
        var more = TableAt(index).Next(ref Stack[Top - 1], out var value) ?? throw Failure("invalid key to 'next'");
        if (more) Push(value);
        else Top--;
        return more;
    }

    public void RawGetI(int index, int n) => Push(TableAt(index).Find(n));
    /// <summary>
    /// The value takes the key's place, so the stack height stays the same.
    /// </summary>
    public void RawGet(int index) => Stack[Top - 1] = TableAt(index).Find(ref Stack[Top - 1]);
    /// <summary>
    /// The table is resolved before Top drops, so a negative index is counted with the value still
    /// on the stack.
    /// </summary>
    public void RawSetI(int index, int n) => TableAt(index).Set(n, Stack[--Top]);

    public void RawSet(int index)
    {
        RawSet(TableAt(index), Stack[Top - 2], Stack[Top - 1]);
        Top -= 2;
    }

    public void GetField(int index, string key) => GetIndexed(At(index), Key(key));

    public void SetField(int index, string key)
    {
        // The value stays on the stack until the store, and any metamethod it runs, has finished.
        SetIndexed(At(index), Key(key), Stack[Top - 1]);
        Top--;
    }

    public void GetTable(int index)
    {
        var key = Stack[Top - 1];
        GetIndexed(At(index), key, Top - 1);
    }

    /// <summary>
    /// The table arrives as a value, so pushing the result slot cannot shift a negative index under
    /// the caller.
    /// </summary>
    void GetIndexed(Value t, Value key)
    {
        Push(default);
        GetIndexed(t, key, Top - 1);
    }

    public void SetTable(int index)
    {
        SetIndexed(At(index), Stack[Top - 2], Stack[Top - 1]);
        Top -= 2;
    }

    /// <summary>
    /// Pushes nothing when there is no metatable, so callers must pop only after true.
    /// </summary>
    public bool GetMetaTable(int index)
    {
        if (MetatableOf(At(index)) is not { } meta) return false;
        Push(new Value(meta));
        return true;
    }

    /// <summary>
    /// The target is read before the pop moves negative indexes. A top value that is not a table
    /// clears the metatable. For anything but a table the change applies to the whole type: setting
    /// it on one string affects all strings.
    /// </summary>
    public void SetMetaTable(int index)
    {
        var v = At(index);
        var meta = Stack[--Top].O as LuaTable;
        if (v.O is LuaTable t) t.Meta = meta;
        else machine_.Metatables[(int)v.Type] = meta;
    }

    public void GetGlobal(string name) => GetIndexed(new Value(machine_.Globals), Key(name));

    public void SetGlobal(string name)
    {
        SetIndexed(new Value(machine_.Globals), Key(name), Stack[Top - 1]);
        Top--;
    }

    /// <summary>
    /// Zero values give the empty string; a single value is left as it is, so a number stays a
    /// number.
    /// </summary>
    public void Concat(int n)
    {
        if (n == 0) Push(new Value(LuaString.Empty));
        else Concatenate(n);
    }

    public bool Compare(int index1, int index2, CompareOp op)
    {
        // A missing operand makes every comparison false instead of raising an error.
        if (IsNone(index1) || IsNone(index2)) return false;
        return op switch
        {
            CompareOp.LUA_OPEQ => AreEqual(At(index1), At(index2)),
            CompareOp.LUA_OPLT => IsLess(At(index1), At(index2)),
            _ => IsLessOrEqual(At(index1), At(index2)),
        };
    }

    public bool RawEqual(int index1, int index2) => !IsNone(index1) && !IsNone(index2) && Value.RawEquals(ref At(index1), ref At(index2));

    public int RawLen(int index) => At(index).O switch
    {
        LuaString s => s.Text.Length,
        LuaTable t => t.Length,
        _ => 0,
    };

    public void Len(int index)
    {
        // Copied before the push, which would make a negative index point one slot off.
        var v = At(index);
        Push(default);
        LengthOf(v, Top - 1);
    }

    /// <summary>
    /// Pops the error value and throws it, so the int is never returned.
    /// </summary>
    public int Error() => throw Raise(Stack[--Top]);

    public string? GetUpvalue(int funcIndex, int n)
    {
        if (FindUpvalue(funcIndex, n, out string name) is not { } get) return null;
        Push(get);
        return name;
    }

    /// <summary>
    /// An invalid upvalue returns null and leaves the new value on the stack; success pops it.
    /// </summary>
    public string? SetUpvalue(int funcIndex, int n)
    {
        if (FindUpvalue(funcIndex, n, out string name) is null) return null;
        // Taken before the pop, since funcIndex may be negative.
        object? function = At(funcIndex).O;
        var v = Stack[--Top];
        // A script closure holds cells, so the cell's content changes; a host closure keeps values
        // directly in its array.
        if (function is LuaClosure f) f.Upvalues[n - 1].Value = v;
        else ((HostClosure)function!).Upvalues[n - 1] = v;
        return name;
    }

    /// <summary>
    /// Upvalues count from 1 to the array length. Null means there is no such upvalue, which
    /// differs from one holding nil. Those of host closures have an empty name.
    /// </summary>
    Value? FindUpvalue(int funcIndex, int n, out string name)
    {
        name = "";
        switch (At(funcIndex).O)
        {
            case LuaClosure f when n >= 1 && n <= f.Upvalues.Length:
                name = "(upvalue)";
                return f.Upvalues[n - 1].Value;
            case HostClosure h when n >= 1 && n <= h.Upvalues.Length:
                return h.Upvalues[n - 1];
            default:
                return null;
        }
    }
}
