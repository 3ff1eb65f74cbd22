/*
 * Gives host code indexed access to the stack of the running call. Positive indexes count up from
 * the call's function slot, negative ones down from Top, which is the first free slot, and those
 * at or below LUA_REGISTRYINDEX name the registry or upvalues. At turns an index into a reference,
 * and the type tests, conversions and copies build on it. Pushes and pops move Top, so a negative
 * index means another slot afterwards.
 */
using System.Runtime.CompilerServices;

namespace Banners.FPLua;

/// <summary>The core operations on the stack.</summary>
sealed partial class LuaState
{
    /// <summary>Sentinel for an index that has no value.</summary>
    Value none_;

    /// <summary>
    /// With Function at 10 and Top at 14, index 1 is slot 11, index 3 and index -1 are both slot
    /// 13, and index 4 has no value. Index 0 also falls through to the sentinel.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    ref Value At(int index)
    {
        if (index > 0 && call_.Function + index < Top) return ref Stack[call_.Function + index];
        if (index < 0 && index > LuaDef.LUA_REGISTRYINDEX) return ref Stack[Top + index];
        return ref PseudoIndex(index);
    }

    /// <summary>
    /// Refills none_ on each call, so a write through a missing index does not last. Upvalue i has
    /// index LUA_REGISTRYINDEX - i, which gives array position i - 1; only host closures are
    /// served.
    /// </summary>
    ref Value PseudoIndex(int index)
    {
        none_ = index == LuaDef.LUA_REGISTRYINDEX ? new Value(machine_.Registry) : default;
        int upvalue = LuaDef.LUA_REGISTRYINDEX - index - 1;
        if (upvalue >= 0 && Stack[call_.Function].O is HostClosure f && upvalue < f.Upvalues.Length) return ref f.Upvalues[upvalue];
        return ref none_;
    }

    LuaTable TableAt(int index) => At(index).O as LuaTable ?? throw Failure("table expected");

    /// <summary>
    /// With Function at 10 and Top at 14, -1 becomes 3. Registry and upvalue indexes stay as they
    /// are because they do not depend on Top.
    /// </summary>
    public int AbsIndex(int index) => index > 0 || index <= LuaDef.LUA_REGISTRYINDEX ? index : Top - call_.Function + index;
    public int GetTop() => Top - call_.Function - 1;
    public void Pop(int n) => Top -= n;
    public int UpvalueIndex(int i) => LuaDef.LUA_REGISTRYINDEX - i;

    /// <summary>
    /// A negative argument counts from the top: -1 changes nothing and -2 drops one value. Growing
    /// must write nil, because popped slots keep their old values.
    /// </summary>
    public void SetTop(int top)
    {
        int end = top >= 0 ? call_.Function + 1 + top : Top + top + 1;
        while (Top < end) Stack[Top++] = default;
        Top = end;
    }

    public void Remove(int index)
    {
        int at = call_.Function + AbsIndex(index);
        // Top is lowered inside the argument list, so the length is the number of values above the
        // removed one. Removing slot 11 with Top at 14 moves two values down.
        Array.Copy(Stack, at + 1, Stack, at, --Top - at);
    }

    public void Insert(int index)
    {
        int at = call_.Function + AbsIndex(index);
        // The top value is saved first because the shift overwrites its slot. Top itself does not
        // change.
        var v = Stack[Top - 1];
        Array.Copy(Stack, at, Stack, at + 1, Top - 1 - at);
        Stack[at] = v;
    }

    /// <summary>
    /// The copy comes before the pop, so a negative index is counted with the value still on the
    /// stack.
    /// </summary>
    public void Replace(int index)
    {
        Copy(-1, index);
        Top--;
    }

    public void Copy(int fromIndex, int toIndex) => At(toIndex) = At(fromIndex);

    /// <summary>
    /// Values keep their order. They are read from just above the lowered Top, where they remain
    /// until something is pushed here.
    /// </summary>
    public void XMove(IScriptState to, int n)
    {
        var other = (LuaState)to;
        if (other == this) return;
        other.EnsureStack(n);
        Top -= n;
        for (int i = 0; i < n; i++) other.Push(Stack[Top + i]);
    }

    /// <summary>
    /// Refuses without changing anything when the limit would be passed. On success the call's own
    /// ceiling is raised if needed, never lowered.
    /// </summary>
    public bool CheckStack(int size)
    {
        if (Top + size > LuaDef.LUAI_MAXSTACK) return false;
        EnsureStack(size);
        call_.Top = Math.Max(call_.Top, Top + size);
        return true;
    }

    /// <summary>
    /// Level 0 is the running call and each level steps to its caller. The bottom entry does not
    /// count as a call, and a negative level gives false.
    /// </summary>
    public bool GetStack(int level)
    {
        var call = call_;
        for (; level > 0 && call != bottom_; level--) call = call.Previous!;
        return level == 0 && call != bottom_;
    }

    public void PushNil() => Push(default);
    public void PushBoolean(bool b) => Push(new Value(b));
    public void PushNumber(FP.Number n) => Push(new Value(n));
    public void PushInteger(int n) => Push(new Value(FP.Number.fromInt(n)));
    public void PushUnsigned(uint n) => PushInteger((int)n);
    public void PushUInt64(ulong n) => Push(new Value(n));
    public void PushString(string? s) => Push(s is null ? default : Text(s));
    public void PushHostFunction(HostFunctionDelegate f) => PushHostClosure(f, 0);
    public void PushLightUserData(object o) => Push(new Value(machine_.Wrap(o)));
    public void PushValue(int index) => Push(At(index));
    public void PushGlobalTable() => Push(new Value(machine_.Globals));

    /// <summary>
    /// The top n values are taken off and copied into the closure; the deepest becomes upvalue 1.
    /// </summary>
    public void PushHostClosure(HostFunctionDelegate f, int n)
    {
        Top -= n;
        Push(new Value(new HostClosure(machine_.NewId(), f, Stack.AsSpan(Top, n).ToArray())));
    }

    public bool PushThread()
    {
        Push(new Value(this));
        return this == machine_.Main;
    }

    /// <summary>
    /// Nil and "no value" look alike, so they are told apart by whether the reference is to none_
    /// itself. The registry also travels in none_ and needs the exception.
    /// </summary>
    public LuaType Type(int index)
    {
        ref var v = ref At(index);
        return Unsafe.AreSame(ref v, ref none_) && index != LuaDef.LUA_REGISTRYINDEX ? LuaType.LUA_TNONE : v.Type;
    }

    public string TypeName(LuaType t) => t switch
    {
        LuaType.LUA_TNONE => "no value",
        LuaType.LUA_TNIL => "nil",
        LuaType.LUA_TBOOLEAN => "boolean",
        LuaType.LUA_TNUMBER => "number",
        LuaType.LUA_TSTRING => "string",
        LuaType.LUA_TTABLE => "table",
        LuaType.LUA_TFUNCTION => "function",
        LuaType.LUA_TTHREAD => "thread",
        LuaType.LUA_TUINT64 => "uint64",
        _ => "userdata",
    };

    public bool IsNil(int index) => Type(index) is LuaType.LUA_TNIL;
    public bool IsNone(int index) => Type(index) is LuaType.LUA_TNONE;
    /// <summary>
    /// A missing index yields a nil sentinel, so one test covers both cases.
    /// </summary>
    public bool IsNoneOrNil(int index) => At(index).IsNil;
    /// <summary>
    /// True for numbers as well, since they convert to text.
    /// </summary>
    public bool IsString(int index) => IsTextual(At(index));
    public bool IsTable(int index) => At(index).O is LuaTable;
    public bool IsFunction(int index) => At(index).O is LuaFunction;

    /// <summary>
    /// Numeric strings convert too. On failure the result is the default number and isnum is false.
    /// </summary>
    public FP.Number ToNumberX(int index, out bool isnum)
    {
        isnum = TryNumber(At(index), out var n);
        return isnum ? n : default;
    }

    public FP.Number ToNumber(int index)
    {
        ref var v = ref At(index);
        return v.IsNumber ? v.AsNumber : ToNumberX(index, out _);
    }

    public int ToIntegerX(int index, out bool isnum) => (int)ToNumberX(index, out isnum);
    public int ToInteger(int index) => (int)ToNumber(index);
    /// <summary>
    /// Negative numbers become 0 and large ones stop at uint.MaxValue: -5 gives 0.
    /// </summary>
    public uint ToUnsignedX(int index, out bool isnum) => (uint)Math.Clamp((double)(float)ToNumberX(index, out isnum), 0, uint.MaxValue);
    public uint ToUnsigned(int index) => ToUnsignedX(index, out _);
    public ulong ToUInt64(int index) => ToUInt64X(index, out _);

    /// <summary>
    /// Only uint64 values qualify; an ordinary number gives 0 and false.
    /// </summary>
    public ulong ToUInt64X(int index, out bool isnum)
    {
        ref var v = ref At(index);
        isnum = v.IsUInt64;
        return isnum ? (ulong)v.N : 0;
    }

    public bool ToBoolean(int index) => !At(index).IsFalse;

    /// <summary>
    /// A number is converted in its slot, so the stack value itself becomes a string. Do not call
    /// this on a numeric key during a Next traversal, because the changed key would no longer be
    /// the table's.
    /// </summary>
    public string? ToString(int index)
    {
        ref var v = ref At(index);
        if (v.IsNumber) v = Text(v.AsNumber.ToString());
        return (v.O as LuaString)?.Text;
    }

    public object? ToObject(int index) => (At(index).O as LightUserData)?.Target;

    /// <summary>
    /// A uint64 comes back boxed; other values go through ToObject, which gives null unless they
    /// are light user data.
    /// </summary>
    public object? ToUserData(int index)
    {
        ref var v = ref At(index);
        return v.IsUInt64 ? (ulong)v.N : ToObject(index);
    }

    public IScriptState? ToThread(int index) => At(index).O as LuaState;

    public string InstructionHistory() => "No history of instructions is kept.";
}
