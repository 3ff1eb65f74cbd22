namespace Banners.FPLua;

/// <summary>A compiled function, shared by all its closures and never changed.</summary>
sealed class Proto
{
    public uint[] Code = [];

    /// <summary>The same instructions, specialized by operand kind.</summary>
    public uint[] FastCode = [];

    public Value[] Constants = [];
    public Proto[] Functions = [];
    public UpvalueInfo[] Upvalues = [];
    public LocalInfo[] Locals = [];

    /// <summary>The source line of each instruction.</summary>
    public int[] Lines = [];

    public string Source = "";
    public int FirstLine, LastLine, NumParams, MaxStack;
    public bool IsVararg;

    /// <summary>With fewer arguments, and always for vararg functions, a call must adjust its arguments first.</summary>
    public int MinArguments;
}

/// <summary>Where a new closure finds an upvalue: among the registers of the function around it, or among its upvalues.</summary>
readonly record struct UpvalueInfo(string Name, bool IsRegister, int Index);

/// <summary>A local variable and the instructions between which it lives.</summary>
record struct LocalInfo(string Name, int Start, int End);

abstract class LuaFunction(long id) : LuaObject(id)
{
    public override LuaType Kind => LuaType.LUA_TFUNCTION;
}

sealed class LuaClosure(long id, Proto proto) : LuaFunction(id)
{
    public readonly Proto Proto = proto;
    public readonly Upvalue[] Upvalues = new Upvalue[proto.Upvalues.Length];
}

sealed class HostClosure(long id, HostFunctionDelegate function, Value[] upvalues) : LuaFunction(id)
{
    public readonly HostFunctionDelegate Function = function;
    public readonly Value[] Upvalues = upvalues;
}

/// <summary>A variable shared by closures. It lives in its function's registers while that function runs.</summary>
sealed class Upvalue
{
    LuaState? thread_;
    Value value_;

    public Upvalue(LuaState thread, int index, Upvalue? next)
    {
        thread_ = thread;
        Index = index;
        Next = next;
    }

    public Upvalue(Value value) => value_ = value;

    /// <summary>Its register's stack index; open upvalues are listed from the top down.</summary>
    public int Index { get; }

    public Upvalue? Next { get; set; }

    public ref Value Value => ref thread_ is { } L ? ref L.Stack[Index] : ref value_;

    public void Close()
    {
        value_ = thread_!.Stack[Index];
        thread_ = null;
        Next = null;
    }
}
