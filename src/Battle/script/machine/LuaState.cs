using System.Runtime.CompilerServices;

namespace Banners.FPLua;

/// <summary>One thread of scripts: the main state or a coroutine, with its stack of values and its chain of calls.</summary>
sealed partial class LuaState : LuaObject, IScriptState
{
    readonly Machine machine_;
    CallInfo call_;
    readonly CallInfo bottom_;

    /// <summary>The open upvalues, from the top of the stack down.</summary>
    Upvalue? open_;

    /// <summary>The depth of calls nested on the native stack, and of those that no yield can cross.</summary>
    int nesting_, noYield_ = 1;

    /// <summary>The nesting at which the running resume started: from there a yield just returns.</summary>
    int resumedAt_ = -1;

    /// <summary>The stack index of the message handler, or 0.</summary>
    int handler_;

    ThreadStatus status_;

    public Value[] Stack = new Value[LuaDef.BASIC_STACK_SIZE + LuaDef.EXTRA_STACK];
    public int Top = 1;

    public LuaState(Machine machine) : base(machine.NewId())
    {
        machine_ = machine;
        call_ = bottom_ = new CallInfo(null) { Top = 1 + LuaDef.LUA_MINSTACK };
    }

    public override LuaType Kind => LuaType.LUA_TTHREAD;

    /// <summary>Makes room for that many values above the top.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    void EnsureStack(int size)
    {
        if (Stack.Length - Top <= size + LuaDef.EXTRA_STACK) Grow(size);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    void Grow(int size)
    {
        const int errorRoom = 200;
        int needed = Top + size + LuaDef.EXTRA_STACK + 1;
        // Some space beyond the limit is reserved for handling this error.
        if (Stack.Length > LuaDef.LUAI_MAXSTACK) throw new ScriptMachineError(ThreadStatus.LUA_ERRERR);
        bool isOverflow = needed > LuaDef.LUAI_MAXSTACK;
        Array.Resize(ref Stack, isOverflow ? LuaDef.LUAI_MAXSTACK + errorRoom : Math.Min(Math.Max(needed, Stack.Length * 2), LuaDef.LUAI_MAXSTACK));
        if (isOverflow) throw Failure("stack overflow");
    }

    /// <summary>Shrinks the stack after a stack overflow.</summary>
    void Shrink()
    {
        const int usual = 4096;
        if (Stack.Length <= usual) return;
        int used = Top;
        for (var c = call_; c is not null; c = c.Previous) used = Math.Max(used, c.Top);
        if (used > Stack.Length / 4) return;
        Array.Resize(ref Stack, Math.Max(used * 2, usual));
        call_.Next = null;
    }

    Upvalue FindUpvalue(int index)
    {
        Upvalue? above = null;
        var u = open_;
        for (; u is not null && u.Index >= index; u = u.Next)
        {
            if (u.Index == index) return u;
            above = u;
        }
        var made = new Upvalue(this, index, u);
        if (above is null) open_ = made;
        else above.Next = made;
        return made;
    }

    /// <summary>Closes the open upvalues from this level up.</summary>
    void Close(int level)
    {
        while (open_ is { } u && u.Index >= level)
        {
            open_ = u.Next;
            u.Close();
        }
    }

    void Push(Value v)
    {
        Stack[Top++] = v;
    }

    LuaTable NewTable(int items, int others)
    {
        var t = new LuaTable(machine_.NewId());
        if (items > 0 || others > 0) t.Resize(items, others);
        return t;
    }
}
