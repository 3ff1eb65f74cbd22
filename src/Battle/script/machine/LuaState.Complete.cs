/*
 * Finishes the instructions that Execute can't settle on its fast paths, and those it has no case
 * for. Execute saves the program counter and calls Complete or Compare, which decode the
 * instruction again from Proto.Code at Pc - 1. Complete passes target registers on as stack
 * indexes, not references, because a metamethod may grow the stack. PrepareLoop and TryStep are
 * called by Execute for the two kinds of for loop; the other helpers fill tables, make closures
 * and load extra arguments for Complete.
 */
using System.Runtime.InteropServices;
using static Banners.FPLua.OpCode;

namespace Banners.FPLua;

/// <summary>The interpreter's slow path: rare instructions, and the rare cases of the others.</summary>
sealed partial class LuaState
{
    /// <summary>
    /// Operands from Instruction.Constant up are constants, lower ones registers: Constant + 3
    /// reads Constants[3], 3 reads Stack[Base + 3].
    /// </summary>
    Value Operand(CallInfo call, int rk) =>
        Instruction.IsConstant(rk) ? call.Closure!.Proto.Constants[rk - Instruction.Constant] : Stack[call.Base + rk];

    /// <summary>
    /// OP_LOADKX and OP_SETLIST may move Pc past a second word, so the caller has to read it again.
    /// </summary>
    void Complete(CallInfo call)
    {
        var closure = call.Closure!;
        uint i = closure.Proto.Code[call.Pc - 1];
        int a = call.Base + i.A;
        switch (i.Op)
        {
            case OP_LOADKX:
                Stack[a] = closure.Proto.Constants[closure.Proto.Code[call.Pc++].Ax];
                return;
            case OP_GETTABUP:
                GetIndexed(closure.Upvalues[i.B].Value, Operand(call, i.C), a);
                return;
            case OP_GETTABLE:
                GetIndexed(Stack[call.Base + i.B], Operand(call, i.C), a);
                return;
            case OP_SELF:
                // Both operands are copied before a + 1 is written, as that may be the register of
                // either.
                var self = Stack[call.Base + i.B];
                var name = Operand(call, i.C);
                Stack[a + 1] = self;
                GetIndexed(self, name, a);
                return;
            case OP_SETTABUP:
                SetIndexed(closure.Upvalues[i.A].Value, Operand(call, i.B), Operand(call, i.C));
                return;
            case OP_SETTABLE:
                SetIndexed(Stack[a], Operand(call, i.B), Operand(call, i.C));
                return;
            case OP_NEWTABLE:
                Stack[a] = new Value(NewTable(FunctionBuilder.FromFloatingByte(i.B), FunctionBuilder.FromFloatingByte(i.C)));
                return;
            case >= OP_ADD and <= OP_MOD:
                Arithmetic(i.Op, Operand(call, i.B), Operand(call, i.C), a);
                return;
            case OP_UNM:
                Arithmetic(OP_UNM, Stack[call.Base + i.B], Stack[call.Base + i.B], a);
                return;
            case OP_LEN:
                LengthOf(Stack[call.Base + i.B], a);
                return;
            case OP_CONCAT:
                // With B = 2 and C = 4, registers 2 to 4 are joined below a top of Base + 5, and
                // the result is picked up from register 2.
                Top = call.Base + i.C + 1;
                Concatenate(i.C - i.B + 1);
                Stack[a] = Stack[call.Base + i.B];
                Top = call.Top;
                return;
            case OP_SETLIST:
                // B = 0 takes the items up to the top: a = 10 and Top = 14 give 3. C = 0 reads the
                // batch number from the next word.
                int count = i.B != 0 ? i.B : Top - a - 1, batch = i.C != 0 ? i.C : closure.Proto.Code[call.Pc++].Ax;
                StoreItems((LuaTable)Stack[a].O!, a + 1, count, (batch - 1) * LuaDef.LFIELDS_PER_FLUSH);
                Top = call.Top;
                return;
            case OP_CLOSURE:
                Stack[a] = new Value(MakeClosure(closure, closure.Proto.Functions[i.Bx], call.Base));
                return;
            case OP_VARARG:
                LoadVarargs(call, a, i.B - 1);
                return;
            default: throw new InvalidOperationException($"No instruction {i.Op}.");
        }
    }

    bool Compare(CallInfo call)
    {
        uint i = call.Closure!.Proto.Code[call.Pc - 1];
        Value b = Operand(call, i.B), c = Operand(call, i.C);
        return i.Op switch
        {
            OP_EQ => AreEqual(b, c),
            OP_LT => IsLess(b, c),
            _ => IsLessOrEqual(b, c),
        };
    }

    /// <summary>
    /// Stores real numbers, so that OP_FORLOOP can read them untested. That instruction adds the
    /// step before its first test, so it is subtracted here: 10, 1, -3 starts the index at 13.
    /// </summary>
    void PrepareLoop(ref Value index)
    {
        var values = MemoryMarshal.CreateSpan(ref index, 3);
        if (!TryNumber(values[0], out var first)) throw Failure("'for' initial value must be a number");
        if (!TryNumber(values[1], out var limit)) throw Failure("'for' limit must be a number");
        if (!TryNumber(values[2], out var step)) throw Failure("'for' step must be a number");
        values[0] = new Value(first - step);
        values[1] = new Value(limit);
        values[2] = new Value(step);
    }

    /// <summary>One iteration of a pairs or ipairs loop over a table, without a call.</summary>
    static bool TryStep(ref Value generator)
    {
        var values = MemoryMarshal.CreateSpan(ref generator, 5);
        if (values[0].O is not HostClosure iterator || values[1].O is not LuaTable table) return false;
        var key = values[2];
        Value value;
        if (ReferenceEquals(iterator.Function, BaseLibrary.NextFunction))
        {
            // Null leaves the step to an ordinary call. False means the end, which OP_TFORLOOP
            // recognizes by the nil key.
            if (table.Next(ref key, out value) is not { } more) return false;
            if (!more) key = default;
        }
        else if (ReferenceEquals(iterator.Function, BaseLibrary.NextItemFunction) && key.IsNumber)
        {
            int next = (int)key.AsNumber + 1;
            value = table.Find(next);
            key = value.IsNil ? default : new Value(FP.Number.fromInt(next));
        }
        else return false;
        values[3].Set(ref key);
        values[4].Set(ref value);
        return true;
    }

    /// <summary>
    /// The first batch has offset 0, so item 1 lands in Items[0]. No metamethod is asked.
    /// </summary>
    void StoreItems(LuaTable table, int first, int count, int offset)
    {
        if (offset + count > table.Items.Length) table.Grow(offset + count);
        Array.Copy(Stack, first, table.Items, offset, count);
    }

    LuaClosure MakeClosure(LuaClosure around, Proto proto, int registers)
    {
        var made = new LuaClosure(machine_.NewId(), proto);
        for (int i = 0; i < proto.Upvalues.Length; i++)
        {
            var u = proto.Upvalues[i];
            // A variable of the running function is found by its stack index; one from further out
            // is passed on from the enclosing closure.
            made.Upvalues[i] = u.IsRegister ? FindUpvalue(registers + u.Index) : around.Upvalues[u.Index];
        }
        return made;
    }

    void LoadVarargs(CallInfo call, int first, int wanted)
    {
        // The extra arguments lie just below Base, where PrepareFrame left them. With Function =
        // 10, two parameters and five arguments, Base is 16 and have is 16 - 10 - 2 - 1 = 3: slots
        // 13 to 15.
        int have = call.Base - call.Function - call.Closure!.Proto.NumParams - 1;
        if (wanted < 0)
        {
            wanted = have;
            EnsureStack(have);
            Top = first + have;
        }
        int copied = Math.Min(wanted, have);
        Array.Copy(Stack, call.Base - have, Stack, first, copied);
        for (int i = copied; i < wanted; i++) Stack[first + i] = default;
    }
}
