/*
 * Carries one script argument as a tagged value: the implicit conversions choose the tag when a
 * call is written, and Push later turns it into the matching stack value.
 */
using Banners.FPLua;

namespace Banners;

/// <summary>An argument for a script function. Every script type converts to it without boxing.</summary>
public readonly struct ScriptArg
{
    /// <summary>
    /// Nil must stay first, with the value 0, so that default(ScriptArg) is nil.
    /// </summary>
    enum Kind : byte { Nil, Number, Bool, String }

    readonly Kind kind_;
    readonly FP.Number number_;
    readonly string? text_;

    ScriptArg(Kind kind, FP.Number number, string? text = null)
    {
        kind_ = kind;
        number_ = number;
        text_ = text;
    }

    public static implicit operator ScriptArg(FP.Number n) => new(Kind.Number, n);
    public static implicit operator ScriptArg(int n) => FP.Number.fromInt(n);
    public static implicit operator ScriptArg(uint n) => (int)n;
    public static implicit operator ScriptArg(bool b) => new(Kind.Bool, FP.Number.fromInt(b ? 1 : 0));
    public static implicit operator ScriptArg(string? s) => s is null ? default : new(Kind.String, default, s);
    /// <summary>
    /// A missing object becomes the number 0, not nil, as in ScriptStackOp.push_BattleObject.
    /// </summary>
    public static implicit operator ScriptArg(BattleObject? o) => o?.guid ?? 0;
    public static implicit operator ScriptArg(BattlePlayer p) => p.isOffensive;
    /// <summary>
    /// The typed default matters: a bare default would take the type int, and a missing lane would
    /// arrive as lane 0 instead of nil.
    /// </summary>
    public static implicit operator ScriptArg(BattleLine? line) => line is null ? default(ScriptArg) : line.lineId;
    public static implicit operator ScriptArg(BattleField.EventType t) => (int)t;

    internal void Push(IScriptState L)
    {
        switch (kind_)
        {
            case Kind.Number: L.PushNumber(number_); break;
            case Kind.Bool: L.PushBoolean(number_.raw != 0); break;
            default: L.PushString(text_); break;
        }
    }
}
