/*
 * Translates single values between C# and the script stack, the push methods writing and the get
 * methods reading at a stack index. Objects cross as numbers or bools, so reading one back means a
 * lookup in the BattleField passed in. ScriptFunc.call_n sends its arguments through push_objects.
 */
using Banners.FPLua;

namespace Banners;

/// <summary>
/// Marshals battle values to and from scripts, which never hold objects: a battle object is its guid, a player a bool (true for the attacker), a lane its
/// number. The set is complete, though nothing calls some of them.
/// </summary>
public static class ScriptStackOp
{
    public static void push_int(IScriptState L, int n) => L.PushInteger(n);
    public static void push_string(IScriptState L, string? s) => L.PushString(s);
    public static void push_Number(IScriptState L, FP.Number n) => L.PushNumber(n);
    public static void push_bool(IScriptState L, bool b) => L.PushBoolean(b);
    public static void push_BattleObject(IScriptState L, BattleObject? o) => L.PushInteger(o?.guid ?? 0);
    public static void push_BattleLegion(IScriptState L, BattleLegion? o) => push_BattleObject(L, o);
    public static void push_BattleDynObj(IScriptState L, BattleDynObj? o) => push_BattleObject(L, o);
    public static void push_BattlePlayer(IScriptState L, BattlePlayer p) => L.PushBoolean(p.isOffensive);
    public static void push_EventType(IScriptState L, BattleField.EventType t) => L.PushInteger((int)t);

    /// <summary>
    /// A missing lane is nil because 0 is a position that get_BattleLine accepts.
    /// </summary>
    public static void push_BattleLine(IScriptState L, BattleLine? line)
    {
        if (line is null) L.PushNil();
        else L.PushInteger(line.lineId);
    }

    public static void push_object(IScriptState L, ScriptArg o) => o.Push(L);

    /// <summary>
    /// Pushes in list order, so the last argument ends on top, as a script call expects. The caller
    /// must have made room on the stack, as ScriptFunc.call_n does.
    /// </summary>
    public static void push_objects(IScriptState L, ReadOnlySpan<ScriptArg> plist)
    {
        foreach (var o in plist) o.Push(L);
    }

    public static int get_int(IScriptState L, BattleField bf, int index) => L.ToInteger(index);
    public static string? get_string(IScriptState L, BattleField bf, int index) => L.ToString(index);
    public static FP.Number get_Number(IScriptState L, BattleField bf, int index) => L.ToNumber(index);
    public static bool get_bool(IScriptState L, BattleField bf, int index) => L.ToBoolean(index);
    /// <summary>
    /// Each call on a function takes a new registry reference, which the receiver must release with
    /// unref. Other values give null, which the addListener methods and ScriptTimer.start ignore.
    /// </summary>
    public static ScriptFunc? get_ScriptFunc(IScriptState L, BattleField bf, int index) => L.IsFunction(index) ? new ScriptFunc(L, index) : null;
    public static BattleObject? get_BattleObject(IScriptState L, BattleField bf, int index) => bf.findObject(L.ToInteger(index));
    /// <summary>
    /// An object of another class gives null, just like an unknown guid.
    /// </summary>
    public static BattleLegion? get_BattleLegion(IScriptState L, BattleField bf, int index) => get_BattleObject(L, bf, index) as BattleLegion;
    public static BattleDynObj? get_BattleDynObj(IScriptState L, BattleField bf, int index) => get_BattleObject(L, bf, index) as BattleDynObj;
    public static BattlePlayer get_BattlePlayer(IScriptState L, BattleField bf, int index) => bf.getOffPlayer(L.ToBoolean(index));
    public static BattleField.EventType get_EventType(IScriptState L, BattleField bf, int index) => (BattleField.EventType)L.ToInteger(index);

    /// <summary>
    /// The number is a position in bf.lines, while push_BattleLine sends lineId, so a lane survives
    /// the round trip only if the two agree. With three lanes, 0 to 2 are found; -1 and 3 give
    /// null.
    /// </summary>
    public static BattleLine? get_BattleLine(IScriptState L, BattleField bf, int index)
    {
        int position = L.ToInteger(index);
        return position >= 0 && position < bf.lines.Count ? bf.lines[position] : null;
    }
}
