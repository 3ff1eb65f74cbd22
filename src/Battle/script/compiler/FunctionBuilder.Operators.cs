/*
 * Compiles unary and binary operators into instructions, jumps or folded constants. For a binary
 * operator, PrepareLeftOperand must run before the right operand is parsed and Combine after it,
 * because code for the left must come first. Combine leaves the result in the left expression,
 * often as a Relocatable whose target register is chosen later. Logical operators produce no value
 * of their own: they link the operands' true and false jump lists, which are patched once the
 * destination is known.
 */
using static Banners.FPLua.OpCode;

namespace Banners.FPLua;

/// <summary>
/// The order matters: comparisons with Mod pick out the arithmetic operators, and Combine adds
/// their position to OP_ADD, so Mul, at 2, becomes OP_MUL.
/// </summary>
enum BinaryOperator { Add, Sub, Mul, Div, Mod, Concat, Eq, Lt, Le, Ne, Gt, Ge, And, Or }

sealed partial class FunctionBuilder
{
    /// <summary>
    /// Code written next runs only if e is true. The false exits stay open in FalseJumps for a
    /// later patch, and the true exits end here. A constant is true in Lua, even 0, and needs no
    /// jump.
    /// </summary>
    public void FallThroughIfTrue(Expression e)
    {
        Read(e);
        int jump = e.Kind switch
        {
            ExpressionKind.Jump => Negate(e),
            ExpressionKind.Constant or ExpressionKind.Number or ExpressionKind.True => NoJump,
            _ => JumpIf(e, false),
        };
        e.FalseJumps = Join(e.FalseJumps, jump);
        PatchHere(e.TrueJumps);
        e.TrueJumps = NoJump;
    }

    public void FallThroughIfFalse(Expression e)
    {
        Read(e);
        int jump = e.Kind switch
        {
            ExpressionKind.Jump => e.Info,
            ExpressionKind.Nil or ExpressionKind.False => NoJump,
            _ => JumpIf(e, true),
        };
        e.TrueJumps = Join(e.TrueJumps, jump);
        PatchHere(e.FalseJumps);
        e.FalseJumps = NoJump;
    }

    /// <summary>
    /// A comparison's jump is taken when its outcome equals A, so flipping A between 1 and 0
    /// reverses it. The test sits just before the jump.
    /// </summary>
    int Negate(Expression e)
    {
        int at = ControlOf(e.Info);
        code_[at] = code_[at].WithA(code_[at].A ^ 1);
        return e.Info;
    }

    int JumpIf(Expression e, bool condition)
    {
        int c = condition ? 1 : 0;
        // Tests the operand of a "not" directly with the opposite condition: jumping when "not x"
        // is true is jumping when x is false. The OP_NOT was just written, so it is the last
        // instruction and can be taken back.
        if (e.Kind is ExpressionKind.Relocatable && code_[e.Info].Op == OP_NOT)
        {
            int operand = code_[e.Info].B;
            code_.RemoveAt(Next - 1);
            // Next has already dropped by one: with 8 instructions, both removals hit index 7.
            lines_.RemoveAt(Next);
            return ConditionalJump(OP_TEST, operand, 0, 1 - c);
        }
        if (e.Kind is not ExpressionKind.Register) ToFreshRegister(e);
        Free(e);
        // The target register is still open. SetValueRegister later fills it in, or turns the
        // instruction into a plain OP_TEST if the value is not wanted.
        return ConditionalJump(OP_TESTSET, NoRegister, e.Info, c);
    }

    void ToFreshRegister(Expression e)
    {
        Reserve(1);
        ReadInto(e, FreeRegister - 1);
    }

    public void Not(Expression e)
    {
        Read(e);
        switch (e.Kind)
        {
            case ExpressionKind.Nil or ExpressionKind.False:
                e.Kind = ExpressionKind.True;
                break;
            case ExpressionKind.Constant or ExpressionKind.Number or ExpressionKind.True:
                e.Kind = ExpressionKind.False;
                break;
            case ExpressionKind.Jump:
                Negate(e);
                break;
            default:
                if (e.Kind is not ExpressionKind.Register) ToFreshRegister(e);
                Free(e);
                e.Set(ExpressionKind.Relocatable, Emit(OP_NOT, 0, e.Info, 0));
                break;
        }
        (e.TrueJumps, e.FalseJumps) = (e.FalseJumps, e.TrueJumps);
        // After the swap, these jumps would still deliver the operand's own value, not its
        // negation, so they are reduced to plain tests.
        DropValues(e.FalseJumps);
        DropValues(e.TrueJumps);
    }

    public void Negative(Expression e, int line)
    {
        // A numeral stays a numeral, so -2 costs no instruction and can be folded further.
        if (e.IsNumeral) e.Number = -e.Number;
        else Unary(OP_UNM, e, line);
    }

    public void LengthOf(Expression e, int line) => Unary(OP_LEN, e, line);

    void Unary(OpCode op, Expression e, int line)
    {
        int operand = ToAnyRegister(e);
        Free(e);
        e.Set(ExpressionKind.Relocatable, Emit(op, 0, operand, 0));
        // The operand may have ended on a later line; errors should point to the operator.
        SetLine(line);
    }

    /// <summary>Emits what the left operand needs before the right one is parsed.</summary>
    public void PrepareLeftOperand(BinaryOperator op, Expression left)
    {
        // "and" and "or" must be able to jump past the right operand, and OP_CONCAT needs its
        // operands in consecutive registers. A numeral before an arithmetic operator is left
        // unemitted so that TryFold can still use it.
        switch (op)
        {
            case BinaryOperator.And: FallThroughIfTrue(left); break;
            case BinaryOperator.Or: FallThroughIfFalse(left); break;
            case BinaryOperator.Concat: ToNextRegister(left); break;
            case <= BinaryOperator.Mod when left.IsNumeral: break;
            default: ToOperand(left); break;
        }
    }

    /// <summary>Leaves the result in the left expression.</summary>
    public void Combine(BinaryOperator op, Expression left, Expression right, int line)
    {
        switch (op)
        {
            case BinaryOperator.And:
                Read(right);
                // Both operands' false exits now lead to the same place. The left's true exits
                // were already patched to the start of the right operand.
                right.FalseJumps = Join(right.FalseJumps, left.FalseJumps);
                left.CopyFrom(right);
                break;
            case BinaryOperator.Or:
                Read(right);
                right.TrueJumps = Join(right.TrueJumps, left.TrueJumps);
                left.CopyFrom(right);
                break;
            case BinaryOperator.Concat:
                ToValue(right);
                // a .. (b .. c) becomes one instruction for all three.
                if (right.Kind is ExpressionKind.Relocatable && code_[right.Info].Op == OP_CONCAT)
                {
                    Free(left);
                    // OP_CONCAT joins registers B to C. With a, b and c in 4, 5 and 6, the inner
                    // instruction covers 5 to 6, and lowering B to 4 takes in a.
                    code_[right.Info] = code_[right.Info].WithB(left.Info);
                    left.Set(ExpressionKind.Relocatable, right.Info);
                }
                else
                {
                    ToNextRegister(right);
                    Arithmetic(OP_CONCAT, left, right, line);
                }
                break;
            case <= BinaryOperator.Mod:
                Arithmetic((OpCode)((int)OP_ADD + (int)op), left, right, line);
                break;
            case BinaryOperator.Eq or BinaryOperator.Ne:
                Comparison(OP_EQ, op is BinaryOperator.Eq, left, right, false);
                break;
            case BinaryOperator.Lt or BinaryOperator.Gt:
                Comparison(OP_LT, true, left, right, op is BinaryOperator.Gt);
                break;
            default:
                Comparison(OP_LE, true, left, right, op is BinaryOperator.Ge);
                break;
        }
    }

    void Arithmetic(OpCode op, Expression left, Expression right, int line)
    {
        if (TryFold(op, left, right)) return;
        int c = ToOperand(right), b = ToOperand(left);
        FreeBoth(left, right);
        left.Set(ExpressionKind.Relocatable, Emit(op, 0, b, c));
        SetLine(line);
    }

    /// <summary>
    /// Works at compile time and keeps left a numeral, so 2 * 3 + 1 folds to 6 and then to 7.
    /// Division or modulo by zero is not folded but left to run time.
    /// </summary>
    static bool TryFold(OpCode op, Expression left, Expression right)
    {
        if (!left.IsNumeral || !right.IsNumeral || op is OP_DIV or OP_MOD && right.Number.raw == 0) return false;
        left.Number = op switch
        {
            OP_ADD => left.Number + right.Number,
            OP_SUB => left.Number - right.Number,
            OP_MUL => left.Number * right.Number,
            OP_DIV => left.Number / right.Number,
            _ => left.Number % right.Number,
        };
        return true;
    }

    /// <summary>
    /// There is no opcode for greater-than: a &gt; b is compiled as b &lt; a, and a &gt;= b as b
    /// &lt;= a. Ne is OP_EQ with condition 0. The swap comes after both operands are placed, so
    /// evaluation order does not change.
    /// </summary>
    void Comparison(OpCode op, bool condition, Expression left, Expression right, bool swapped)
    {
        int b = ToOperand(left), c = ToOperand(right);
        FreeBoth(left, right);
        if (swapped) (b, c) = (c, b);
        left.Set(ExpressionKind.Jump, ConditionalJump(op, condition ? 1 : 0, b, c));
    }

    /// <summary>Registers are freed from the top down.</summary>
    void FreeBoth(Expression left, Expression right)
    {
        // The order matters only when both are temporaries: with left in 5 and right in 3, left
        // must go first.
        bool isLeftAbove = left.Kind is ExpressionKind.Register && right.Kind is ExpressionKind.Register && left.Info > right.Info;
        Free(isLeftAbove ? left : right);
        Free(isLeftAbove ? right : left);
    }
}
