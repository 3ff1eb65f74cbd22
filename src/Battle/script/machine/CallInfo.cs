namespace Banners.FPLua;

/// <summary>One running call. The objects are linked and used again, so calling allocates nothing.</summary>
sealed class CallInfo
{
    public readonly CallInfo? Previous;
    public CallInfo? Next;

    public CallInfo(CallInfo? previous)
    {
        Previous = previous;
        if (previous is not null) previous.Next = this;
    }

    /// <summary>The script function that runs, or null for a function of the program.</summary>
    public LuaClosure? Closure;

    /// <summary>Stack places: the function, its first register, and the end of what it may use.</summary>
    public int Function, Base, Top;

    /// <summary>How many results the caller wants, or LUA_MULTRET.</summary>
    public int Results;

    /// <summary>The next instruction.</summary>
    public int Pc;

    /// <summary>A call that the program made: when it returns, so does the loop that runs it.</summary>
    public bool IsEntry;

    public bool IsTail;

    /// <summary>"a &lt;= b" is being asked as "not (b &lt; a)".</summary>
    public bool IsNegated;

    /// <summary>What a function of the program goes on with after a yield inside it; only then the fields below matter.</summary>
    public HostFunctionDelegate? Continuation;

    public int Context;
    public bool HasYielded;

    /// <summary>What the continuation is told, and the error it is to be told of next.</summary>
    public ThreadStatus Status, Failure;

    /// <summary>A protected call within a coroutine: where its function stands, and the message handler from before.</summary>
    public bool IsProtected;

    public int ProtectedFunction, OuterHandler;

    /// <summary>The function's place before the yield moved it.</summary>
    public int FunctionBeforeYield;

    public void ForgetContinuation()
    {
        Continuation = null;
        HasYielded = IsProtected = false;
        Status = Failure = ThreadStatus.LUA_OK;
    }
}
