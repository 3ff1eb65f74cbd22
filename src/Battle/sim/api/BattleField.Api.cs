using Banners.FPLua;

namespace Banners;

/// <summary>
/// The script API. Functions read their arguments by position without checks and never raise an error: if the object they need is missing they log, change
/// nothing and return their defaults.
/// </summary>
public sealed partial class BattleField
{
    delegate int ObjectApi(IScriptState L, BattleObject bo);
    delegate int LegionApi(IScriptState L, BattleLegion bl);

    void seRegAPIS()
    {
        regObjects();
        regLegions();
        regLegionStates();
        regLegionShows();
        regPlayers();
        regSystem();
        regDialogs();
    }

    /// <summary>A function whose first argument must name an object.</summary>
    void regObjectAPI(string name, ObjectApi f, params ScriptArg[] defaults) =>
        seRegAPI(name, L => get_object(L, 1) is { } bo ? f(L, bo) : fail(L, "BattleError " + name, defaults));

    /// <summary>A function whose first argument must name a legion.</summary>
    void regLegionAPI(string name, LegionApi f, params ScriptArg[] defaults) => regLegionAPI("BattleError " + name, name, f, defaults);

    void regLegionAPI(string error, string name, LegionApi f, params ScriptArg[] defaults) =>
        seRegAPI(name, L => get_legion(L, 1) is { } bl ? f(L, bl) : fail(L, error, defaults));

    static int fail(IScriptState L, string error, params ReadOnlySpan<ScriptArg> defaults)
    {
        BattleDebug.error(error);
        return ret(L, defaults);
    }

    static int ret(IScriptState L, params ReadOnlySpan<ScriptArg> results)
    {
        ScriptStackOp.push_objects(L, results);
        return results.Length;
    }

    static int ret(IScriptState L, FP.Vector2 v) => ret(L, v.x, v.y);

    BattleObject? get_object(IScriptState L, int index) => findObject(L.ToInteger(index));
    BattleLegion? get_legion(IScriptState L, int index) => get_object(L, index) as BattleLegion;
    BattlePlayer get_player(IScriptState L, int index) => getOffPlayer(L.ToBoolean(index));
    ScriptFunc? get_func(IScriptState L, int index) => ScriptStackOp.get_ScriptFunc(L, this, index);
    static FP.Vector2 get_point(IScriptState L, int index) => new(L.ToNumber(index), L.ToNumber(index + 1));
    static float get_float(IScriptState L, int index) => (float)L.ToNumber(index);

    /// <summary>The text, empty where the script gave none.</summary>
    static string get_text(IScriptState L, int index) => L.ToString(index) ?? "";

    BattleLine? get_line(IScriptState L, int index)
    {
        var line = ScriptStackOp.get_BattleLine(L, this, index);
        if (line is null) BattleDebug.error($"There is no line {L.ToInteger(index)}.");
        return line;
    }
}
