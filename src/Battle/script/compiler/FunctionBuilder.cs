/*
 * Collects one function's instructions, lines, constants and inner functions and packs them into a
 * Proto. The parser calls it while it reads, and Build, called last, adds the final RETURN and
 * closes the block the parser opened. Registers form a stack: FreeRegister is its top, those from
 * ActiveLocals up are temporary, and maxStack_ keeps the highest level reached. code_ and lines_
 * grow together in Emit and must keep equal lengths.
 */
using static Banners.FPLua.OpCode;

namespace Banners.FPLua;

/// <summary>Emits one function's bytecode while the parser reads its source.</summary>
sealed partial class FunctionBuilder(FunctionBuilder? parent, Lexer lexer, string source, int firstLine)
{
    sealed class ConstantComparer : IEqualityComparer<Value>
    {
        public bool Equals(Value a, Value b) => Value.RawEquals(in a, in b);
        public int GetHashCode(Value v) => v.N.GetHashCode();
    }

    static readonly ConstantComparer SameConstant = new();

    readonly List<uint> code_ = [];
    readonly List<int> lines_ = [];
    readonly List<Value> constants_ = [];
    readonly Dictionary<Value, int> constantIndex_ = new(SameConstant);
    readonly List<Proto> functions_ = [];

    /// <summary>The first free register.</summary>
    public int FreeRegister { get; private set; }

    int maxStack_ = 2;

    public int Next => code_.Count;
    public int NumParams { get; set; }
    public bool IsVararg { get; set; }

    public Proto Build(int lastLine)
    {
        // Emitted even after an explicit return, so that code cannot run past its end.
        Return(0, 0);
        LeaveBlock();
        return InstructionSpecializer.AddTo(new Proto
        {
            Code = [.. code_], Lines = [.. lines_], Constants = [.. constants_], Functions = [.. functions_], Upvalues = [.. upvalues_], Locals = [.. locals_],
            Source = source, FirstLine = firstLine, LastLine = lastLine, NumParams = NumParams, IsVararg = IsVararg, MaxStack = maxStack_,
        });
    }

    public int Emit(OpCode op, int a, int b, int c) => Emit(Instruction.Make(op, a, b, c));
    public int EmitBx(OpCode op, int a, int bx) => Emit(Instruction.MakeBx(op, a, bx));

    int Emit(uint instruction)
    {
        // Runs while Next is still the new instruction's index. The line recorded below is
        // LastLine because the lexer's current token already lies beyond the code being emitted.
        PatchPending();
        code_.Add(instruction);
        lines_.Add(lexer.LastLine);
        return Next - 1;
    }

    public void SetLine(int line) => lines_[^1] = line;

    public void Return(int first, int count) => Emit(OP_RETURN, first, count + 1, 0);

    public void AddClosure(Proto function, Expression e)
    {
        functions_.Add(function);
        Check(functions_.Count, Instruction.MaxBx, "functions");
        e.Set(ExpressionKind.Relocatable, EmitBx(OP_CLOSURE, 0, functions_.Count - 1));
        ToNextRegister(e);
    }

    /// <summary>Sets registers to nil, merging with a preceding LOADNIL of adjacent registers.</summary>
    public void LoadNil(int from, int count)
    {
        int last = from + count - 1;
        // A jump target at this position forbids merging, because the jump would miss the earlier
        // LOADNIL. B counts the registers after the first: A = 3, B = 1 followed by registers 5 to
        // 6 gives A = 3, B = 3.
        if (Next > lastTarget_ && Next > 0 && code_[^1].Op == OP_LOADNIL)
        {
            int first = code_[^1].A, end = first + code_[^1].B;
            if (first <= from && from <= end + 1 || from <= first && first <= last + 1)
            {
                first = Math.Min(first, from);
                code_[^1] = Instruction.Make(OP_LOADNIL, first, Math.Max(end, last) - first, 0);
                return;
            }
        }
        Emit(OP_LOADNIL, from, count - 1, 0);
    }

    /// <summary>Stores the last items of a table constructor, which stand in the registers after the table's.</summary>
    public void SetList(int table, int stored, int count)
    {
        // Batches count from 1: with 50 items per flush, 120 stored items would give 119 / 50 + 1
        // = 3. A batch too large for its operand is written as 0 and follows in an extra
        // instruction.
        int batch = (stored - 1) / LuaDef.LFIELDS_PER_FLUSH + 1, b = count == LuaDef.LUA_MULTRET ? 0 : count;
        if (batch <= Instruction.MaxB) Emit(OP_SETLIST, table, b, batch);
        else
        {
            Emit(OP_SETLIST, table, b, 0);
            Emit(Instruction.MakeAx(batch));
        }
        FreeRegister = table + 1;
    }

    public void SetTableSize(int at, int items, int others) =>
        code_[at] = code_[at].WithB(FloatingByte(items)).WithC(FloatingByte(others));

    /// <summary>A size in eight bits, rounded up: eeeeexxx stands for 1xxx * 2^(e - 1).</summary>
    static int FloatingByte(int size)
    {
        int exponent = 0;
        // Rounds up at each halving, so the hint is not too small: 17 becomes 9 with exponent 1,
        // stored as 2 << 3 | 1 = 17, which FromFloatingByte reads as 9 << 1 = 18.
        for (; size >= 16; exponent++) size = size + 1 >> 1;
        return size < 8 ? size : exponent + 1 << 3 | size - 8;
    }

    public static int FromFloatingByte(int b) => b < 8 ? b : (b & 7 | 8) << (b >> 3) - 1;

    public void Reserve(int count)
    {
        EnsureRegisters(count);
        FreeRegister += count;
    }

    /// <summary>Reserves that many more registers.</summary>
    public void EnsureRegisters(int count)
    {
        // Only checks the limit and raises maxStack_; FreeRegister stays where it is until Reserve
        // moves it.
        int size = FreeRegister + count;
        if (size >= LuaDef.MAXSTACK) throw lexer.ErrorNearCurrent("function or expression too complex");
        maxStack_ = Math.Max(maxStack_, size);
    }

    public void ReleaseTo(int register) => FreeRegister = register;

    void Free(int register)
    {
        // Constants and locals hold no temporary. The count just drops by one, so the register
        // given must be the topmost.
        if (!Instruction.IsConstant(register) && register >= ActiveLocals) FreeRegister--;
    }

    void Free(Expression e)
    {
        if (e.Kind is ExpressionKind.Register) Free(e.Info);
    }

    int Constant(Value v)
    {
        if (constantIndex_.TryGetValue(v, out int index)) return index;
        constantIndex_[v] = index = constants_.Count;
        constants_.Add(v);
        Check(constants_.Count, Instruction.MaxAx, "constants");
        return index;
    }

    public int Constant(LuaString s) => Constant(new Value(s));

    public void Check(int count, int limit, string what)
    {
        if (count <= limit) return;
        string where = firstLine == 0 ? "main function" : $"function at line {firstLine}";
        throw lexer.ErrorNearCurrent($"too many {what} (limit is {limit}) in {where}");
    }
}
