using static Banners.FPLua.OpCode;

namespace Banners.FPLua;

/// <summary>Unwinds the host calls between a yield and its resume.</summary>
sealed class YieldUnwinding : Exception;

/// <summary>
/// Coroutines run on the resumer's native stack. A yield straight from a script returns through the interpreter loop; a deeper one unwinds, and the interrupted
/// calls are finished on resume.
/// </summary>
sealed partial class LuaState
{
    public ThreadStatus Status => status_;

    public IScriptState NewThread()
    {
        var thread = new LuaState(machine_);
        Push(new Value(thread));
        return thread;
    }

    public int Yield(int numResults) => YieldK(numResults, 0, null);

    public int YieldK(int numResults, int ctx, HostFunctionDelegate? continueFunc)
    {
        if (noYield_ > 0) throw Failure(this == machine_.Main ? "attempt to yield from outside a coroutine" : "attempt to yield across a C-call boundary");
        status_ = ThreadStatus.LUA_YIELD;
        call_.Continuation = continueFunc;
        call_.Context = ctx;
        call_.FunctionBeforeYield = call_.Function;
        // The resumer sees only the yielded values.
        call_.Function = Top - numResults - 1;
        return nesting_ == resumedAt_ ? numResults : throw new YieldUnwinding();
    }

    public ThreadStatus Resume(IScriptState? from, int numArgs)
    {
        int first = Top - numArgs, level = from is LuaState f ? f.nesting_ + 1 : 1;
        if (status_ is not (ThreadStatus.LUA_OK or ThreadStatus.LUA_YIELD) || status_ is ThreadStatus.LUA_OK && first < 2)
            return ResumeError("cannot resume dead coroutine", first);
        if (status_ is ThreadStatus.LUA_OK && call_ != bottom_) return ResumeError("cannot resume non-suspended coroutine", first);
        if (level >= LuaDef.LUAI_MAXCCALLS) return ResumeError("stack overflow: too many nested host calls", first);
        resumedAt_ = level;
        try
        {
            var status = RunProtected(first);
            while (status is not (ThreadStatus.LUA_OK or ThreadStatus.LUA_YIELD) && FindProtectedCall() is { } call)
            {
                // A yield has unwound the protected call's own try block.
                Recover(call, status);
                status = RunProtected(0);
            }
            if (status is not ThreadStatus.LUA_OK) status_ = status;
            return status;
        }
        catch
        {
            status_ = ThreadStatus.LUA_ERRRUN;
            throw;
        }
        finally
        {
            nesting_ = 0;
            noYield_ = 1;
        }
    }

    ThreadStatus ResumeError(string message, int first)
    {
        Top = first;
        Push(Text(message));
        return ThreadStatus.LUA_ERRRUN;
    }

    /// <summary>
    /// Runs the coroutine up to its end, its next yield or an error, whose object it leaves on top. Without arguments it
    /// only finishes what was interrupted.
    /// </summary>
    ThreadStatus RunProtected(int firstArgument)
    {
        nesting_ = resumedAt_;
        noYield_ = 0;
        try
        {
            if (firstArgument > 0) ResumeBody(firstArgument);
            Unroll();
            return status_;
        }
        catch (YieldUnwinding)
        {
            return status_;
        }
        catch (ScriptMachineError e)
        {
            SetError(e, Top);
            return e.ErrCode;
        }
    }

    void ResumeBody(int first)
    {
        if (status_ is ThreadStatus.LUA_OK)
        {
            if (CallHost(first - 1, LuaDef.LUA_MULTRET) is not CallOutcome.EnteredScript) return;
            call_.IsEntry = true;
            Execute();
            return;
        }
        status_ = ThreadStatus.LUA_OK;
        var call = call_;
        call.Function = call.FunctionBeforeYield;
        if (call.Continuation is { } k)
        {
            call.Status = ThreadStatus.LUA_YIELD;
            call.HasYielded = true;
            first = Top - k(this);
            if (status_ is ThreadStatus.LUA_YIELD) return;
        }
        ReturnFromCall(call, first);
    }

    /// <summary>Finishes all calls that a yield interrupted.</summary>
    void Unroll()
    {
        while (call_ != bottom_ && status_ is not ThreadStatus.LUA_YIELD)
        {
            if (call_.Closure is null) FinishHostCall(call_);
            else
            {
                FinishInstruction(call_);
                Execute();
            }
        }
    }

    void FinishHostCall(CallInfo call)
    {
        if (call.IsProtected)
        {
            call.IsProtected = false;
            handler_ = call.OuterHandler;
        }
        call.Top = Math.Max(call.Top, Top);
        call.Status = call.Failure is ThreadStatus.LUA_OK ? ThreadStatus.LUA_YIELD : call.Failure;
        call.Failure = ThreadStatus.LUA_OK;
        call.HasYielded = true;
        int count = call.Continuation!(this);
        if (status_ is not ThreadStatus.LUA_YIELD) ReturnFromCall(call, Top - count);
    }

    CallInfo? FindProtectedCall()
    {
        for (var call = call_; call is not null; call = call.Previous)
            if (call is { Closure: null, IsProtected: true }) return call;
        return null;
    }

    void Recover(CallInfo call, ThreadStatus status)
    {
        int at = call.ProtectedFunction;
        Close(at);
        Stack[at] = Stack[Top - 1];
        Top = at + 1;
        call_ = call;
        Shrink();
        call.Failure = status;
    }

    public ThreadStatus GetContext(out int ctx)
    {
        ctx = call_.HasYielded ? call_.Context : 0;
        return call_.HasYielded ? call_.Status : ThreadStatus.LUA_OK;
    }

    /// <summary>
    /// A metamethod called by this instruction yielded; now that it has returned, its result on top goes where the
    /// instruction wanted it.
    /// </summary>
    void FinishInstruction(CallInfo call)
    {
        uint i = call.Closure!.Proto.Code[call.Pc - 1];
        switch (i.Op)
        {
            case >= OP_ADD and <= OP_UNM or OP_LEN or OP_GETTABUP or OP_GETTABLE or OP_SELF:
                Stack[call.Base + i.A] = Stack[--Top];
                break;
            case OP_EQ or OP_LT or OP_LE:
                bool holds = Stack[--Top].IsFalse == call.IsNegated;
                call.IsNegated = false;
                if (holds != (i.A != 0)) call.Pc++;
                break;
            case OP_CONCAT:
                FinishConcatenation(call, i);
                break;
            case OP_CALL when i.C == 0:
            case OP_TAILCALL:
                // All results were wanted, and the top tells how many there are.
                return;
        }
        Top = call.Top;
    }

    /// <summary>The metamethod joined the two operands on top; the result takes their place, and those below follow.</summary>
    void FinishConcatenation(CallInfo call, uint i)
    {
        int end = Top - 1, remaining = end - 1 - (call.Base + i.B);
        Stack[end - 2] = Stack[end];
        if (remaining > 1)
        {
            Top = end - 1;
            Concatenate(remaining);
        }
        Stack[call.Base + i.A] = Stack[Top - 1];
    }
}
