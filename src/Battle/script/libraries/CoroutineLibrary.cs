/*
 * Lets scripts create coroutines and switch between them. A coroutine is a thread with its own
 * stack, so the Resume with three parameters moves the arguments onto it, runs it and moves the
 * results or the error object back. The script's resume turns that outcome into a boolean and
 * values, while a function made by wrap returns the values or raises the error again.
 */
namespace Banners.FPLua;

static class CoroutineLibrary
{
    public static int Open(IScriptState L)
    {
        L.L_NewLib([("create", Create), ("resume", Resume), ("running", Running), ("status", Status), ("wrap", Wrap), ("yield", Yield)]);
        return 1;
    }

    static int Create(IScriptState L)
    {
        L.L_CheckType(1, LuaType.LUA_TFUNCTION);
        var thread = L.NewThread();
        // XMove takes the copy of the function to the thread's stack, where the first resume finds
        // it, and the thread stays behind as the result.
        L.PushValue(1);
        L.XMove(thread, 1);
        return 1;
    }

    static int Resume(IScriptState L)
    {
        var thread = Thread(L);
        int count = Resume(L, thread, L.GetTop() - 1);
        L.PushBoolean(count >= 0);
        // A failure is -1 with one error object on the stack, so the absolute value counts the
        // values in both cases. With 2 results, Insert(-3) puts the boolean below them and 3
        // values are returned.
        count = Math.Abs(count);
        L.Insert(-(count + 1));
        return count + 1;
    }

    static IScriptState Thread(IScriptState L)
    {
        L.L_ArgCheck(L.ToThread(1) is not null, 1, "coroutine expected");
        return L.ToThread(1)!;
    }

    /// <summary>The number of returned values, or -1 with the error object on top.</summary>
    static int Resume(IScriptState L, IScriptState thread, int arguments)
    {
        if (!thread.CheckStack(arguments)) return Fail(L, "too many arguments to resume");
        // A thread that has not started still holds its function, so LUA_OK with an empty stack
        // means that it has finished.
        if (thread.Status is ThreadStatus.LUA_OK && thread.GetTop() == 0) return Fail(L, "cannot resume dead coroutine");
        L.XMove(thread, arguments);
        if (thread.Resume(L, arguments) is not (ThreadStatus.LUA_OK or ThreadStatus.LUA_YIELD))
        {
            thread.XMove(L, 1);
            return -1;
        }
        int results = thread.GetTop();
        // The extra slot is for the boolean that the script's resume adds.
        if (!L.CheckStack(results + 1))
        {
            thread.Pop(results);
            return Fail(L, "too many results to resume");
        }
        thread.XMove(L, results);
        return results;
    }

    static int Fail(IScriptState L, string message)
    {
        L.PushString(message);
        return -1;
    }

    static int Wrap(IScriptState L)
    {
        Create(L);
        L.PushHostClosure(ResumeWrapped, 1);
        return 1;
    }

    static int ResumeWrapped(IScriptState L)
    {
        int count = Resume(L, L.ToThread(L.UpvalueIndex(1))!, L.GetTop());
        if (count >= 0) return count;
        // A string gets the position of the calling code in front; other error objects pass
        // unchanged.
        if (L.IsString(-1))
        {
            L.L_Where(1);
            L.Insert(-2);
            L.Concat(2);
        }
        return L.Error();
    }

    static int Yield(IScriptState L) => L.Yield(L.GetTop());

    static int Running(IScriptState L)
    {
        L.PushBoolean(L.PushThread());
        return 2;
    }

    static int Status(IScriptState L)
    {
        var thread = Thread(L);
        // The order of the cases matters: LUA_OK means normal with an active call, suspended with
        // just values on the stack, and dead with neither. A thread that failed ends in the last
        // case.
        L.PushString(thread.Status switch
        {
            _ when thread == L => "running",
            ThreadStatus.LUA_YIELD => "suspended",
            ThreadStatus.LUA_OK when thread.GetStack(0) => "normal",
            ThreadStatus.LUA_OK when thread.GetTop() > 0 => "suspended",
            _ => "dead",
        });
        return 1;
    }
}
