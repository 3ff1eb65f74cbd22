/*
 * Moves expression descriptions step by step towards a register, an operand or a variable and
 * emits the bytecode this takes. Read turns variables into plain values, ReadInto gives those a
 * target register, and To adds the code for pending true and false jumps. The To... methods differ
 * in how far they go, and they change the Expression passed in. FreeRegister works as a stack, so
 * temporaries must be freed in the reverse order of their reservation.
 */
using static Banners.FPLua.OpCode;

namespace Banners.FPLua;

/// <summary>Brings expressions into registers and stores them in variables.</summary>
sealed partial class FunctionBuilder
{
    /// <summary>Fixes how many values a call or "..." gives.</summary>
    public void SetResults(Expression e, int count)
    {
        // C holds the count plus one, so LUA_MULTRET, which is -1, becomes 0 and leaves the number
        // open.
        if (e.Kind is ExpressionKind.Call) code_[e.Info] = code_[e.Info].WithC(count + 1);
        else if (e.Kind is ExpressionKind.Vararg)
        {
            // A call's results start at its function's register, but a vararg has no target yet;
            // it gets the first free register, which Reserve then claims.
            code_[e.Info] = code_[e.Info].WithB(count + 1).WithA(FreeRegister);
            Reserve(1);
        }
    }

    public void SetOneResult(Expression e)
    {
        if (e.Kind is ExpressionKind.Call) e.Set(ExpressionKind.Register, code_[e.Info].A);
        else if (e.Kind is ExpressionKind.Vararg)
        {
            // B = 2 asks for one value. The target stays open, so the instruction becomes
            // relocatable and ReadInto fills in A later.
            code_[e.Info] = code_[e.Info].WithB(2);
            e.Kind = ExpressionKind.Relocatable;
        }
    }

    public void MakeTailCall(Expression call) => code_[call.Info] = code_[call.Info].WithOp(OP_TAILCALL);

    /// <summary>Emits the code that loads a variable's value.</summary>
    public void Read(Expression e)
    {
        switch (e.Kind)
        {
            case ExpressionKind.Local:
                e.Kind = ExpressionKind.Register;
                break;
            case ExpressionKind.Upvalue:
                e.Set(ExpressionKind.Relocatable, Emit(OP_GETUPVAL, 0, e.Info, 0));
                break;
            case ExpressionKind.Indexed:
                // The key goes before the table because it was reserved later. Freeing both before
                // Emit lets the result reuse their registers.
                Free(e.Key);
                if (!e.IsUpvalueIndexed) Free(e.Info);
                e.Set(ExpressionKind.Relocatable, Emit(e.IsUpvalueIndexed ? OP_GETTABUP : OP_GETTABLE, 0, e.Info, e.Key));
                break;
            default:
                SetOneResult(e);
                break;
        }
    }

    void ReadInto(Expression e, int register)
    {
        Read(e);
        switch (e.Kind)
        {
            case ExpressionKind.Nil: LoadNil(register, 1); break;
            case ExpressionKind.True or ExpressionKind.False: Emit(OP_LOADBOOL, register, e.Kind is ExpressionKind.True ? 1 : 0, 0); break;
            case ExpressionKind.Constant: LoadConstant(register, e.Info); break;
            case ExpressionKind.Number: LoadConstant(register, Constant(new Value(e.Number))); break;
            case ExpressionKind.Relocatable: code_[e.Info] = code_[e.Info].WithA(register); break;
            case ExpressionKind.Register:
                if (register != e.Info) Emit(OP_MOVE, register, e.Info, 0);
                break;
            default: return;
        }
        e.Set(ExpressionKind.Register, register);
    }

    void LoadConstant(int register, int constant)
    {
        if (constant <= Instruction.MaxBx) EmitBx(OP_LOADK, register, constant);
        else
        {
            // An index too large for Bx goes into the instruction after LOADKX, so the two must
            // stay adjacent.
            EmitBx(OP_LOADKX, register, 0);
            Emit(Instruction.MakeAx(constant));
        }
    }

    /// <summary>Puts the value into the register, whichever way the expression ends.</summary>
    void To(Expression e, int register)
    {
        ReadInto(e, register);
        if (e.Kind is ExpressionKind.Jump) e.TrueJumps = Join(e.TrueJumps, e.Info);
        if (e.HasJumps)
        {
            int whenFalse = NoJump, whenTrue = NoJump;
            if (NeedsValue(e.TrueJumps) || NeedsValue(e.FalseJumps))
            {
                // A value already in the register must jump over the two loads. A Jump expression
                // has none: when its jump is not taken, control falls into the false load.
                int skip = e.Kind is ExpressionKind.Jump ? NoJump : Jump();
                Label();
                // C = 1 makes LOADBOOL skip the next instruction, so false does not run on into
                // the load of true.
                whenFalse = Emit(OP_LOADBOOL, register, 0, 1);
                Label();
                whenTrue = Emit(OP_LOADBOOL, register, 1, 0);
                PatchHere(skip);
            }
            int end = Label();
            Patch(e.FalseJumps, end, register, whenFalse);
            Patch(e.TrueJumps, end, register, whenTrue);
        }
        e.TrueJumps = e.FalseJumps = NoJump;
        e.Set(ExpressionKind.Register, register);
    }

    public void ToNextRegister(Expression e)
    {
        Read(e);
        // Freeing first lets a temporary at the top keep its place: with a value in register 5,
        // FreeRegister goes from 6 to 5 and back, and no MOVE is needed.
        Free(e);
        Reserve(1);
        To(e, FreeRegister - 1);
    }

    public int ToAnyRegister(Expression e)
    {
        Read(e);
        if (e.Kind is ExpressionKind.Register)
        {
            if (!e.HasJumps) return e.Info;
            // Pending jumps will write true or false into the register. A local must keep its
            // value, so only a temporary is reused.
            if (e.Info >= ActiveLocals)
            {
                To(e, e.Info);
                return e.Info;
            }
        }
        ToNextRegister(e);
        return e.Info;
    }

    public void ToRegisterOrUpvalue(Expression e)
    {
        if (e.Kind is not ExpressionKind.Upvalue || e.HasJumps) ToAnyRegister(e);
    }

    public void ToValue(Expression e)
    {
        if (e.HasJumps) ToAnyRegister(e);
        else Read(e);
    }

    /// <summary>A register, or a constant where its number is small enough for an operand.</summary>
    public int ToOperand(Expression e)
    {
        ToValue(e);
        int constant = e.Kind switch
        {
            ExpressionKind.True or ExpressionKind.False => Constant(new Value(e.Kind is ExpressionKind.True)),
            ExpressionKind.Nil => Constant(default(Value)),
            ExpressionKind.Number => Constant(new Value(e.Number)),
            ExpressionKind.Constant => e.Info,
            _ => int.MaxValue,
        };
        if (constant == int.MaxValue) return ToAnyRegister(e);
        e.Set(ExpressionKind.Constant, constant);
        // The Constant flag tells a constant from a register; one with a larger number is loaded
        // into a register instead.
        return constant <= Instruction.MaxConstant ? constant | Instruction.Constant : ToAnyRegister(e);
    }

    public void Store(Expression variable, Expression value)
    {
        switch (variable.Kind)
        {
            case ExpressionKind.Local:
                // The value is freed first and then computed straight into the local's register,
                // so "x = a + b" needs no MOVE.
                Free(value);
                To(value, variable.Info);
                return;
            case ExpressionKind.Upvalue:
                Emit(OP_SETUPVAL, ToAnyRegister(value), variable.Info, 0);
                break;
            default:
                int operand = ToOperand(value);
                Emit(variable.IsUpvalueIndexed ? OP_SETTABUP : OP_SETTABLE, variable.Info, variable.Key, operand);
                break;
        }
        Free(value);
    }

    /// <summary>Turns the table expression (a register or an upvalue) into the indexed expression table[key].</summary>
    public void Index(Expression table, Expression key)
    {
        table.Key = ToOperand(key);
        table.IsUpvalueIndexed = table.Kind is ExpressionKind.Upvalue;
        table.Kind = ExpressionKind.Indexed;
    }

    public void Self(Expression e, Expression name)
    {
        ToAnyRegister(e);
        int table = e.Info;
        Free(e);
        // SELF writes the function here and the table into the register above. The table's
        // temporary is already freed and may be overwritten; a name that needs a register lands
        // above both.
        int function = FreeRegister;
        Reserve(2);
        Emit(OP_SELF, function, table, ToOperand(name));
        Free(name);
        e.Set(ExpressionKind.Register, function);
    }
}
