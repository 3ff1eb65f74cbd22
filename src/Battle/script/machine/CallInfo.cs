namespace Banners.FPLua;

/// <summary>A call frame. Frames are linked and reused, so calling allocates nothing.</summary>
sealed class CallInfo
{
    public readonly CallInfo? Previous;
    public CallInfo? Next;

    public CallInfo(CallInfo? previous)
    {
        Previous = previous;
        if (previous is not null) previous.Next = this;
    }

    /// <summary>The running script function, or null for a host function.</summary>
    public LuaClosure? Closure;

    /// <summary>Stack indices: the function, its first register, and the frame's limit.</summary>
    public int Function, Base, Top;

    /// <summary>How many results the caller wants, or LUA_MULTRET.</summary>
    public int Results;

    /// <summary>The next instruction.</summary>
    public int Pc;

    /// <summary>A call made by the host: when it returns, so does the interpreter loop.</summary>
    public bool IsEntry;

    public bool IsTail;

    /// <summary>"a &lt;= b" is being evaluated as "not (b &lt; a)".</summary>
    public bool IsNegated;

    /// <summary>The continuation of a host function after a yield inside it; only then do the fields below matter.</summary>
    public HostFunctionDelegate? Continuation;

    public int Context;
    public bool HasYielded;

    /// <summary>The status passed to the continuation, and the pending error to pass next.</summary>
    public ThreadStatus Status, Failure;

    /// <summary>A protected call within a coroutine: its function's stack index and the previous message handler.</summary>
    public bool IsProtected;

    public int ProtectedFunction, OuterHandler;

    /// <summary>The function's stack index before the yield moved it.</summary>
    public int FunctionBeforeYield;

    public void ForgetContinuation()
    {
        Continuation = null;
        HasYielded = IsProtected = false;
        Status = Failure = ThreadStatus.LUA_OK;
    }
}
