namespace Banners.FPLua;

/// <summary>Where an expression's value is, or how to get it.</summary>
enum ExpressionKind
{
    None,
    Nil,
    True,
    False,

    /// <summary>The constant <see cref="Expression.Info"/>.</summary>
    Constant,

    /// <summary>A numeral that is not in the constant table yet, so that it can still be folded.</summary>
    Number,

    /// <summary>In register Info, which is temporary.</summary>
    Register,

    /// <summary>In register Info, which is a local variable.</summary>
    Local,

    /// <summary>The upvalue Info.</summary>
    Upvalue,

    /// <summary>A field of the register or upvalue Info under the key <see cref="Expression.Key"/>.</summary>
    Indexed,

    /// <summary>A comparison whose jump is the instruction Info.</summary>
    Jump,

    /// <summary>The result of instruction Info, whose target register is still to be chosen.</summary>
    Relocatable,

    /// <summary>The instruction Info may give any number of values.</summary>
    Call,
    Vararg,
}

/// <summary>An expression being compiled, with its true and false jump lists.</summary>
sealed class Expression
{
    public ExpressionKind Kind;
    public int Info, Key;
    public bool IsUpvalueIndexed;
    public FP.Number Number;
    public int TrueJumps = FunctionBuilder.NoJump, FalseJumps = FunctionBuilder.NoJump;

    public Expression(ExpressionKind kind, int info = 0)
    {
        Kind = kind;
        Info = info;
    }
    public Expression(FP.Number number)
    {
        Kind = ExpressionKind.Number;
        Number = number;
    }

    public bool HasJumps => TrueJumps != FalseJumps;
    public bool HasManyValues => Kind is ExpressionKind.Call or ExpressionKind.Vararg;
    public bool IsNumeral => Kind is ExpressionKind.Number && !HasJumps;

    public void Set(ExpressionKind kind, int info = 0)
    {
        Kind = kind;
        Info = info;
    }

    public void CopyFrom(Expression e)
    {
        Kind = e.Kind;
        Info = e.Info;
        Key = e.Key;
        IsUpvalueIndexed = e.IsUpvalueIndexed;
        Number = e.Number;
        TrueJumps = e.TrueJumps;
        FalseJumps = e.FalseJumps;
    }
}
