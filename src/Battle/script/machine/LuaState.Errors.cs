namespace Banners.FPLua;

/// <summary>Errors and their messages: where, and which variable.</summary>
sealed partial class LuaState
{
    /// <summary>An error to throw, its message prefixed with the current script position.</summary>
    ScriptMachineError Failure(string message) =>
        Raise(Text(call_.Closure is { } f ? $"{f.Proto.Source}:{LineOf(call_)}: {message}" : message));

    /// <summary>Leaves the error's object on top, after the message handler has seen it, if there is one.</summary>
    ScriptMachineError Raise(Value error)
    {
        EnsureStack(2);
        if (handler_ != 0)
        {
            var handler = Stack[handler_];
            if (handler.O is not LuaFunction) return new ScriptMachineError(ThreadStatus.LUA_ERRERR);
            Push(handler);
            Push(error);
            Run(Top - 2, 1, false);
        }
        else Push(error);
        return new ScriptMachineError(ThreadStatus.LUA_ERRRUN);
    }

    static int LineOf(CallInfo call) => call.Closure!.Proto.Lines[Math.Max(call.Pc - 1, 0)];

    ScriptMachineError TypeFailure(string op, Value v, string? variable) => Failure(variable is null
        ? $"attempt to {op} a {TypeName(v.Type)} value"
        : $"attempt to {op} {variable} (a {TypeName(v.Type)} value)");

    /// <summary>A type error about the value that is, or was, at that stack index.</summary>
    ScriptMachineError TypeFailure(int at, Value v, string op) =>
        TypeFailure(op, v, call_.Closure is { } f && at >= call_.Base ? VariableNames.OfRegister(f.Proto, call_.Pc - 1, at - call_.Base) : null);

    /// <summary>The value is an operand of the running instruction.</summary>
    ScriptMachineError OperandFailure(Value v, bool isFirst, string op) =>
        TypeFailure(op, v, call_.Closure is { } f ? VariableNames.OfOperand(f.Proto, call_.Pc - 1, isFirst) : null);

    ScriptMachineError IndexFailure(Value v, bool isOperand) =>
        TypeFailure("index", v, isOperand && call_.Closure is { } f ? VariableNames.OfIndexed(f.Proto, call_.Pc - 1) : null);

    ScriptMachineError OrderFailure(Value a, Value b)
    {
        string first = TypeName(a.Type), second = TypeName(b.Type);
        return Failure(first == second ? $"attempt to compare two {first} values" : $"attempt to compare {first} with {second}");
    }
}
