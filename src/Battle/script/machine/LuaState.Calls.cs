using System.Runtime.CompilerServices;

namespace Banners.FPLua;

/// <summary>Entering and leaving calls. The function is below its arguments on the stack; its results replace it.</summary>
sealed partial class LuaState
{
    /// <summary>Makes the frame of a script function, whose arguments reach up to the top. The caller makes it the current call.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    CallInfo Enter(CallInfo caller, LuaClosure f, int function, int results)
    {
        var proto = f.Proto;
        int first = function + 1;
        if (Top - first < proto.MinArguments || Stack.Length - first < proto.MaxStack + LuaDef.EXTRA_STACK) first = PrepareFrame(proto, function);
        var call = caller.Next ?? new CallInfo(caller);
        if (call.Closure != f) call.Closure = f;
        call.Function = function;
        call.Base = first;
        call.Top = Top = first + proto.MaxStack;
        call.Results = results;
        call.Pc = 0;
        call.IsEntry = call.IsTail = false;
        return call;
    }

    /// <summary>Grows the stack, pads missing arguments with nil, and returns the first register.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    int PrepareFrame(Proto proto, int function)
    {
        EnsureStack(proto.MaxStack + proto.NumParams);
        for (int given = Top - function - 1; given < proto.NumParams; given++) Stack[Top++] = default;
        if (!proto.IsVararg) return function + 1;
        // The extra arguments stay below the registers, the others move up.
        for (int i = 0; i < proto.NumParams; i++)
        {
            Stack[Top + i] = Stack[function + 1 + i];
            Stack[function + 1 + i] = default;
        }
        return Top;
    }

    /// <summary>A tail call: the callee reuses the caller's frame.</summary>
    CallInfo Replace(LuaClosure f, int function)
    {
        var call = call_;
        if (open_ is not null) Close(call.Base);
        int count = Top - function;
        Array.Copy(Stack, function, Stack, call.Function, count);
        Top = call.Function + count;
        bool isEntry = call.IsEntry;
        call = Enter(call.Previous!, f, call.Function, call.Results);
        call.IsEntry = isEntry;
        call.IsTail = true;
        return call;
    }

    enum CallOutcome { Returned, EnteredScript, Yielded }

    /// <summary>Runs a host function to its end. A script function is only entered: the interpreter loop has to run it.</summary>
    CallOutcome CallHost(int function, int results)
    {
        while (true)
        {
            switch (Stack[function].O)
            {
                case HostClosure host:
                    EnsureStack(LuaDef.LUA_MINSTACK);
                    var call = call_ = call_.Next ?? new CallInfo(call_);
                    if (call.Closure is not null) call.Closure = null;
                    call.Function = function;
                    call.Top = Top + LuaDef.LUA_MINSTACK;
                    call.Results = results;
                    call.IsTail = false;
                    if (call.Continuation is not null) call.ForgetContinuation();
                    int count = host.Function(this);
                    if (status_ is ThreadStatus.LUA_YIELD) return CallOutcome.Yielded;
                    ReturnFromCall(call, Top - count);
                    return CallOutcome.Returned;
                case LuaClosure f:
                    call_ = Enter(call_, f, function, results);
                    return CallOutcome.EnteredScript;
                default:
                    InsertCallMetamethod(function);
                    break;
            }
        }
    }

    /// <summary>The __call metamethod gets the called value as its first argument.</summary>
    void InsertCallMetamethod(int function)
    {
        var called = Stack[function];
        var m = MetatableOf(called).Find(Metamethod.Call);
        if (m.O is not LuaFunction) throw TypeFailure(function, called, "call");
        EnsureStack(1);
        Array.Copy(Stack, function, Stack, function + 1, Top - function);
        Top++;
        Stack[function] = m;
    }

    /// <summary>Ends a call: its results, which reach up to the top, take the function's place. True when all of them were wanted.</summary>
    bool ReturnFromCall(CallInfo call, int first)
    {
        int to = call.Function, wanted = call.Results, count = Top - first;
        call_ = call.Previous!;
        if (wanted == 1)
        {
            if (count > 0) Stack[to].Set(ref Stack[first]);
            else Stack[to] = default;
            Top = to + 1;
            return false;
        }
        int copied = wanted < 0 ? count : Math.Min(wanted, count);
        for (int i = 0; i < copied; i++) Stack[to++] = Stack[first + i];
        for (int i = copied; i < wanted; i++) Stack[to++] = default;
        Top = to;
        return wanted < 0;
    }

    /// <summary>A call from the host, which nests on the native stack.</summary>
    void Run(int function, int results, bool canYield)
    {
        if (++nesting_ >= LuaDef.LUAI_MAXCCALLS) FailNesting();
        if (!canYield) noYield_++;
        if (CallHost(function, results) is CallOutcome.EnteredScript)
        {
            call_.IsEntry = true;
            Execute();
        }
        if (!canYield) noYield_--;
        nesting_--;
    }

    void FailNesting()
    {
        // A few more levels are reserved for handling this error.
        if (nesting_ == LuaDef.LUAI_MAXCCALLS) throw Failure("stack overflow: too many nested host calls");
        if (nesting_ >= LuaDef.LUAI_MAXCCALLS + LuaDef.LUAI_MAXCCALLS / 8) throw new ScriptMachineError(ThreadStatus.LUA_ERRERR);
    }

    public void Call(int numArgs, int numResults) => CallK(numArgs, numResults, 0, null);

    public void CallK(int numArgs, int numResults, int ctx, HostFunctionDelegate? continueFunc)
    {
        bool canYield = continueFunc is not null && noYield_ == 0;
        if (canYield)
        {
            call_.Continuation = continueFunc;
            call_.Context = ctx;
        }
        Run(Top - numArgs - 1, numResults, canYield);
        if (numResults == LuaDef.LUA_MULTRET) call_.Top = Math.Max(call_.Top, Top);
    }

    public ThreadStatus PCall(int numArgs, int numResults, int errFunc) => PCallK(numArgs, numResults, errFunc, 0, null);

    public ThreadStatus PCallK(int numArgs, int numResults, int errFunc, int ctx, HostFunctionDelegate? continueFunc)
    {
        int function = Top - numArgs - 1, nesting = nesting_, noYield = noYield_, handler = handler_;
        var call = call_;
        bool canYield = continueFunc is not null && noYield == 0;
        if (canYield)
        {
            call.Continuation = continueFunc;
            call.Context = ctx;
            call.IsProtected = true;
            call.ProtectedFunction = function;
            call.OuterHandler = handler;
        }
        handler_ = errFunc == 0 ? 0 : call.Function + AbsIndex(errFunc);
        var status = ThreadStatus.LUA_OK;
        try
        {
            Run(function, numResults, canYield);
        }
        catch (ScriptMachineError e)
        {
            status = e.ErrCode;
            Restore();
            SetError(e, function);
            Shrink();
        }
        catch (Exception e) when (e is not YieldUnwinding)
        {
            // Scripts must not catch host exceptions, but the VM stays usable for the host code that does.
            Restore();
            Top = function;
            throw;
        }
        handler_ = handler;
        call.IsProtected = false;
        if (numResults == LuaDef.LUA_MULTRET) call.Top = Math.Max(call.Top, Top);
        return status;

        void Restore()
        {
            Close(function);
            call_ = call;
            nesting_ = nesting;
            noYield_ = noYield;
            handler_ = handler;
            call.IsProtected = false;
        }
    }

    /// <summary>Stores the error object at the given stack index, which becomes the top.</summary>
    void SetError(ScriptMachineError e, int at)
    {
        Stack[at] = e.ErrCode switch
        {
            ThreadStatus.LUA_ERRERR => Text("error in error handling"),
            _ when e.HasObject => Stack[Top - 1],
            _ => Text(e.Message),
        };
        Top = at + 1;
    }

    Value Text(string s) => new(new LuaString(s));
}
