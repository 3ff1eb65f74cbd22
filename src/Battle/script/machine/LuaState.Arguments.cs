/*
 * Lets host functions validate arguments and raise errors that name the script position and the
 * called function. The L_Check methods convert an argument and, on failure, go through WrongType
 * and L_ArgError to L_Error, which throws; L_Opt methods substitute a default first. CallAt walks
 * the frame list to find whose position to report.
 */
using System.Globalization;

namespace Banners.FPLua;

/// <summary>Argument checks for host functions, and their error messages.</summary>
sealed partial class LuaState
{
    /// <summary>
    /// Pushes "source:line:", or an empty string when the level is a host function or does not
    /// exist, so callers can always prepend it.
    /// </summary>
    public void L_Where(int level)
    {
        var call = CallAt(level);
        Push(Text(call?.Closure is { } f ? $"{f.Proto.Source}:{LineOf(call)}:" : ""));
    }

    CallInfo? CallAt(int level)
    {
        var call = call_;
        // Level 0 is the running function and 1 its caller; reaching the bottom frame means there
        // is no such level.
        for (; level > 0 && call != bottom_; level--) call = call.Previous!;
        return call == bottom_ ? null : call;
    }

    public int L_Error(string fmt, params ReadOnlySpan<object?> args)
    {
        // Level 1 is the code that called the host function, since the host function itself has no
        // line.
        L_Where(1);
        // Without arguments the text is not formatted, so a message containing braces passes
        // unchanged.
        string message = args.IsEmpty ? fmt : string.Format(CultureInfo.InvariantCulture, fmt, args);
        throw Raise(Text(ToString(-1) + message));
    }

    public int L_ArgError(int narg, string extraMsg)
    {
        // The name comes from the caller's call instruction, at Pc - 1 because Pc is already the
        // next one. After a tail call the previous frame is not the real caller, so no name is
        // sought.
        string? name = call_.Previous is { Closure: { } f } caller && !call_.IsTail ? VariableNames.OfCalled(f.Proto, caller.Pc - 1) : null;
        if (name is null) return L_Error("bad argument {0} ({1})", narg, extraMsg);
        // Takes what is between the quotes: "method 'move'" gives move.
        string called = name[(name.IndexOf('\'') + 1)..^1];
        if (!name.StartsWith("method ")) return L_Error("bad argument {0} to '{1}' ({2})", narg, called, extraMsg);
        // A method call passes self as argument 1, which the script does not write, so argument 2
        // is reported as 1.
        return narg == 1
            ? L_Error("calling '{0}' on bad self", called)
            : L_Error("bad argument {0} to '{1}' ({2})", narg - 1, called, extraMsg);
    }

    public void L_ArgCheck(bool cond, int narg, string extraMsg)
    {
        if (!cond) L_ArgError(narg, extraMsg);
    }

    public void L_CheckStack(int size, string? msg = null)
    {
        if (!CheckStack(size)) L_Error(msg is null ? "stack overflow" : "stack overflow ({0})", msg);
    }

    public void L_CheckAny(int narg) => L_ArgCheck(!IsNone(narg), narg, "value expected");

    public void L_CheckType(int index, LuaType t)
    {
        if (Type(index) != t) WrongType(index, t);
    }

    int WrongType(int narg, LuaType expected) => L_ArgError(narg, $"{TypeName(expected)} expected, got {L_TypeName(narg)}");

    public string L_CheckString(int narg)
    {
        if (ToString(narg) is { } s) return s;
        WrongType(narg, LuaType.LUA_TSTRING);
        // Not reached, as WrongType throws; the compiler needs a return value.
        return "";
    }

    public FP.Number L_CheckNumber(int narg)
    {
        var n = ToNumberX(narg, out bool isNumber);
        if (!isNumber) WrongType(narg, LuaType.LUA_TNUMBER);
        return n;
    }

    public int L_CheckInteger(int narg) => (int)L_CheckNumber(narg);

    public uint L_CheckUnsigned(int narg)
    {
        // Raises the error for a non-number before the conversion, which would not report one.
        L_CheckNumber(narg);
        return ToUnsigned(narg);
    }

    public ulong L_CheckUInt64(int narg)
    {
        ulong n = ToUInt64X(narg, out bool isNumber);
        if (!isNumber) WrongType(narg, LuaType.LUA_TUINT64);
        return n;
    }

    /// <summary>
    /// An absent argument and an explicit nil both give the default; a value of the wrong type
    /// still raises an error.
    /// </summary>
    public string L_OptString(int narg, string def) => IsNoneOrNil(narg) ? def : L_CheckString(narg);
    public int L_OptInt(int narg, int def) => IsNoneOrNil(narg) ? def : L_CheckInteger(narg);
    public string L_TypeName(int index) => TypeName(Type(index));
}
