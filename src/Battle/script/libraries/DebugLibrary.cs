/*
 * Gives scripts a traceback of the current or a given coroutine; a message that is neither a
 * string nor nil comes back unchanged.
 */
namespace Banners.FPLua;

static class DebugLibrary
{
    public static int Open(IScriptState L)
    {
        L.L_NewLib([("traceback", Traceback)]);
        return 1;
    }

    static int Traceback(IScriptState L)
    {
        var thread = L.ToThread(1);
        int first = thread is null ? 0 : 1;
        if (!L.IsString(first + 1) && !L.IsNoneOrNil(first + 1)) L.PushValue(first + 1);
        else L.L_Traceback(thread ?? L, L.ToString(first + 1), L.L_OptInt(first + 2, thread is null ? 1 : 0));
        return 1;
    }
}
