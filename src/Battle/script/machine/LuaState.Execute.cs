using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static Banners.FPLua.OpCode;

namespace Banners.FPLua;

/// <summary>
/// The loop that runs script functions. The common cases stand here and allocate nothing; whatever may call a
/// metamethod or fail is a method of its own, before which the instruction's place is noted for messages.
/// </summary>
sealed partial class LuaState
{
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static ref Value Operand(ref Value registers, ref Value constants, int rk) =>
        ref rk >= Instruction.Constant ? ref Unsafe.Add(ref constants, rk - Instruction.Constant) : ref Unsafe.Add(ref registers, rk);

    /// <summary>Runs the current call until it returns, or until the coroutine yields.</summary>
    void Execute()
    {
        var call = call_;
    enter:
        var closure = call.Closure!;
        ref uint code = ref MemoryMarshal.GetArrayDataReference(closure.Proto.Code);
        ref Value k = ref MemoryMarshal.GetArrayDataReference(closure.Proto.Constants);
        ref Value r = ref Stack[call.Base];
        int pc = call.Pc;
        while (true)
        {
            uint i = Unsafe.Add(ref code, pc++);
            ref Value a = ref Unsafe.Add(ref r, i.A);
            switch (i.Op)
            {
                case OP_MOVE:
                    a.Set(ref Unsafe.Add(ref r, i.B));
                    continue;
                case OP_LOADK:
                    a.Set(ref Unsafe.Add(ref k, i.Bx));
                    continue;
                case OP_LOADKX:
                    a.Set(ref Unsafe.Add(ref k, Unsafe.Add(ref code, pc++).Ax));
                    continue;
                case OP_LOADBOOL:
                    a = new Value(i.B != 0);
                    if (i.C != 0) pc++;
                    continue;
                case OP_LOADNIL:
                    for (int n = i.B; n >= 0; n--) Unsafe.Add(ref a, n) = default;
                    continue;
                case OP_GETUPVAL:
                    a.Set(ref closure.Upvalues[i.B].Value);
                    continue;
                case OP_SETUPVAL:
                    closure.Upvalues[i.B].Value.Set(ref a);
                    continue;

                case OP_GETTABUP:
                {
                    ref Value t = ref closure.Upvalues[i.B].Value, key = ref Operand(ref r, ref k, i.C);
                    if (t.O is LuaTable table)
                    {
                        ref Value v = ref key.O is LuaString s ? ref table.Find(s) : ref table.Find(ref key);
                        if (!v.IsNil || table.Meta is null)
                        {
                            a.Set(ref v);
                            continue;
                        }
                    }
                    call.Pc = pc;
                    GetIndexed(t, key, call.Base + i.A);
                    break;
                }
                case OP_GETTABLE:
                {
                    ref Value t = ref Unsafe.Add(ref r, i.B), key = ref Operand(ref r, ref k, i.C);
                    if (t.O is LuaTable table)
                    {
                        ref Value v = ref Read(table, ref key);
                        if (!v.IsNil || table.Meta is null)
                        {
                            a.Set(ref v);
                            continue;
                        }
                    }
                    call.Pc = pc;
                    GetIndexed(t, key, call.Base + i.A);
                    break;
                }
                case OP_SETTABUP:
                {
                    ref Value t = ref closure.Upvalues[i.A].Value, key = ref Operand(ref r, ref k, i.B), value = ref Operand(ref r, ref k, i.C);
                    if (t.O is LuaTable table)
                    {
                        ref Value v = ref Read(table, ref key);
                        if (!v.IsNil)
                        {
                            v.Set(ref value);
                            continue;
                        }
                    }
                    call.Pc = pc;
                    SetIndexed(t, key, value);
                    break;
                }
                case OP_SETTABLE:
                {
                    ref Value key = ref Operand(ref r, ref k, i.B), value = ref Operand(ref r, ref k, i.C);
                    if (a.O is LuaTable table)
                    {
                        ref Value v = ref Read(table, ref key);
                        if (!v.IsNil)
                        {
                            v.Set(ref value);
                            continue;
                        }
                    }
                    call.Pc = pc;
                    SetIndexed(a, key, value);
                    break;
                }
                case OP_NEWTABLE:
                    a = new Value(NewTable(FunctionBuilder.FromFloatingByte(i.B), FunctionBuilder.FromFloatingByte(i.C)));
                    continue;
                case OP_SELF:
                {
                    Value t = Unsafe.Add(ref r, i.B);
                    ref Value key = ref Operand(ref r, ref k, i.C);
                    Unsafe.Add(ref a, 1) = t;
                    if (t.O is LuaTable table)
                    {
                        ref Value v = ref Read(table, ref key);
                        if (!v.IsNil || table.Meta is null)
                        {
                            a.Set(ref v);
                            continue;
                        }
                    }
                    call.Pc = pc;
                    GetIndexed(t, key, call.Base + i.A);
                    break;
                }

                case OP_ADD:
                {
                    ref Value b = ref Operand(ref r, ref k, i.B), c = ref Operand(ref r, ref k, i.C);
                    if (b.IsNumber && c.IsNumber)
                    {
                        a.Set(b.N + c.N);
                        continue;
                    }
                    goto case OP_MOD;
                }
                case OP_SUB:
                {
                    ref Value b = ref Operand(ref r, ref k, i.B), c = ref Operand(ref r, ref k, i.C);
                    if (b.IsNumber && c.IsNumber)
                    {
                        a.Set(b.N - c.N);
                        continue;
                    }
                    goto case OP_MOD;
                }
                case OP_MUL:
                {
                    ref Value b = ref Operand(ref r, ref k, i.B), c = ref Operand(ref r, ref k, i.C);
                    if (b.IsNumber && c.IsNumber)
                    {
                        a.Set((b.AsNumber * c.AsNumber).raw);
                        continue;
                    }
                    goto case OP_MOD;
                }
                case OP_DIV:
                {
                    ref Value b = ref Operand(ref r, ref k, i.B), c = ref Operand(ref r, ref k, i.C);
                    if (b.IsNumber && c.IsNumber && c.N != 0)
                    {
                        a.Set((b.AsNumber / c.AsNumber).raw);
                        continue;
                    }
                    goto case OP_MOD;
                }
                case OP_MOD:
                    call.Pc = pc;
                    Arithmetic(i.Op, Operand(ref r, ref k, i.B), Operand(ref r, ref k, i.C), call.Base + i.A);
                    break;
                case OP_UNM:
                {
                    ref Value b = ref Unsafe.Add(ref r, i.B);
                    if (b.IsNumber)
                    {
                        a.Set(-b.N);
                        continue;
                    }
                    call.Pc = pc;
                    Arithmetic(OP_UNM, b, b, call.Base + i.A);
                    break;
                }
                case OP_NOT:
                    a = new Value(Unsafe.Add(ref r, i.B).IsFalse);
                    continue;
                case OP_LEN:
                    call.Pc = pc;
                    LengthOf(Unsafe.Add(ref r, i.B), call.Base + i.A);
                    break;
                case OP_CONCAT:
                    call.Pc = pc;
                    Top = call.Base + i.C + 1;
                    Concatenate(i.C - i.B + 1);
                    Stack[call.Base + i.A] = Stack[call.Base + i.B];
                    Top = call.Top;
                    break;

                case OP_JMP:
                    if (i.A != 0) Close(call.Base + i.A - 1);
                    pc += i.SBx;
                    continue;
                case OP_EQ:
                {
                    ref Value b = ref Operand(ref r, ref k, i.B), c = ref Operand(ref r, ref k, i.C);
                    bool isEqual = Value.RawEquals(ref b, ref c);
                    if (!isEqual && b.O is LuaTable && c.O is LuaTable)
                    {
                        call.Pc = pc;
                        isEqual = AreEqual(b, c);
                        r = ref Stack[call.Base];
                    }
                    if (isEqual != (i.A != 0)) pc++;
                    else goto jump;
                    continue;
                }
                case OP_LT:
                {
                    ref Value b = ref Operand(ref r, ref k, i.B), c = ref Operand(ref r, ref k, i.C);
                    bool isLess;
                    if (b.IsNumber && c.IsNumber) isLess = b.N < c.N;
                    else
                    {
                        call.Pc = pc;
                        isLess = IsLess(b, c);
                        r = ref Stack[call.Base];
                    }
                    if (isLess != (i.A != 0)) pc++;
                    else goto jump;
                    continue;
                }
                case OP_LE:
                {
                    ref Value b = ref Operand(ref r, ref k, i.B), c = ref Operand(ref r, ref k, i.C);
                    bool isLess;
                    if (b.IsNumber && c.IsNumber) isLess = b.N <= c.N;
                    else
                    {
                        call.Pc = pc;
                        isLess = IsLessOrEqual(b, c);
                        r = ref Stack[call.Base];
                    }
                    if (isLess != (i.A != 0)) pc++;
                    else goto jump;
                    continue;
                }
                case OP_TEST:
                    if (a.IsFalse == (i.C != 0)) pc++;
                    else goto jump;
                    continue;
                case OP_TESTSET:
                {
                    ref Value b = ref Unsafe.Add(ref r, i.B);
                    if (b.IsFalse == (i.C != 0))
                    {
                        pc++;
                        continue;
                    }
                    a.Set(ref b);
                    goto jump;
                }

                case OP_CALL:
                {
                    call.Pc = pc;
                    int function = call.Base + i.A;
                    if (i.B != 0) Top = function + i.B;
                    if (a.O is LuaClosure f)
                    {
                        call = Enter(f, function, i.C - 1);
                        goto enter;
                    }
                    if (!CallHost(function, i.C - 1))
                    {
                        if (status_ is ThreadStatus.LUA_YIELD) return;
                        call = call_;
                        goto enter;
                    }
                    if (i.C != 0) Top = call.Top;
                    break;
                }
                case OP_TAILCALL:
                {
                    call.Pc = pc;
                    int function = call.Base + i.A;
                    if (i.B != 0) Top = function + i.B;
                    if (a.O is LuaClosure f)
                    {
                        call = Replace(f, function);
                        goto enter;
                    }
                    if (!CallHost(function, LuaDef.LUA_MULTRET))
                    {
                        if (status_ is ThreadStatus.LUA_YIELD) return;
                        call = call_;
                        goto enter;
                    }
                    break;
                }
                case OP_RETURN:
                {
                    int first = call.Base + i.A;
                    if (i.B != 0) Top = first + i.B - 1;
                    if (open_ is not null) Close(call.Base);
                    bool isEntry = call.IsEntry;
                    bool isOpen = Leave(call, first);
                    if (isEntry) return;
                    call = call_;
                    if (!isOpen) Top = call.Top;
                    goto enter;
                }

                case OP_FORLOOP:
                {
                    long step = Unsafe.Add(ref a, 2).N, index = a.N + step, limit = Unsafe.Add(ref a, 1).N;
                    if (step > 0 ? index > limit : index < limit) continue;
                    a.N = index;
                    Unsafe.Add(ref a, 3).Set(index);
                    pc += i.SBx;
                    continue;
                }
                case OP_FORPREP:
                    call.Pc = pc;
                    PrepareLoop(ref a);
                    pc += i.SBx;
                    continue;
                case OP_TFORCALL:
                {
                    call.Pc = pc;
                    int function = call.Base + i.A + 3;
                    for (int n = 2; n >= 0; n--) Unsafe.Add(ref a, n + 3) = Unsafe.Add(ref a, n);
                    Top = function + 3;
                    if (a.O is LuaClosure f)
                    {
                        call = Enter(f, function, i.C);
                        goto enter;
                    }
                    if (!CallHost(function, i.C))
                    {
                        if (status_ is ThreadStatus.LUA_YIELD) return;
                        call = call_;
                        goto enter;
                    }
                    Top = call.Top;
                    break;
                }
                case OP_TFORLOOP:
                    if (Unsafe.Add(ref a, 1).IsNil) continue;
                    a = Unsafe.Add(ref a, 1);
                    pc += i.SBx;
                    continue;

                case OP_SETLIST:
                {
                    int count = i.B != 0 ? i.B : Top - (call.Base + i.A) - 1, batch = i.C != 0 ? i.C : Unsafe.Add(ref code, pc++).Ax;
                    StoreItems((LuaTable)a.O!, call.Base + i.A + 1, count, (batch - 1) * LuaDef.LFIELDS_PER_FLUSH);
                    Top = call.Top;
                    continue;
                }
                case OP_CLOSURE:
                    a = new Value(MakeClosure(closure, closure.Proto.Functions[i.Bx], call.Base));
                    continue;
                case OP_VARARG:
                    LoadVarargs(call, call.Base + i.A, i.B - 1);
                    break;
                default: throw new InvalidOperationException($"No instruction {i.Op}.");
            }
            // The stack may have moved.
            r = ref Stack[call.Base];
            continue;
        jump:
            // A test is always followed by a jump, taken here at once.
            uint j = Unsafe.Add(ref code, pc);
            if (j.A != 0) Close(call.Base + j.A - 1);
            pc += j.SBx + 1;
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static ref Value Read(LuaTable table, ref Value key)
    {
        if (key.IsNumber)
        {
            ulong index = LuaTable.IndexOf(key.N);
            var items = table.Items;
            if (index < (ulong)items.Length) return ref items[index];
        }
        return ref key.O is LuaString s ? ref table.Find(s) : ref table.Find(ref key);
    }

    void PrepareLoop(ref Value a)
    {
        ref Value limit = ref Unsafe.Add(ref a, 1), step = ref Unsafe.Add(ref a, 2);
        if (!TryNumber(a, out var n)) throw Failure("'for' initial value must be a number");
        if (!TryNumber(limit, out var last)) throw Failure("'for' limit must be a number");
        if (!TryNumber(step, out var by)) throw Failure("'for' step must be a number");
        limit = new Value(last);
        step = new Value(by);
        a = new Value(n - by);
    }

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
            made.Upvalues[i] = u.IsRegister ? FindUpvalue(registers + u.Index) : around.Upvalues[u.Index];
        }
        return made;
    }

    void LoadVarargs(CallInfo call, int first, int wanted)
    {
        int have = call.Base - call.Function - call.Closure!.Proto.NumParams - 1;
        if (wanted < 0)
        {
            wanted = have;
            Ensure(have);
            Top = first + have;
        }
        int copied = Math.Min(wanted, have);
        if (copied > 0) Array.Copy(Stack, call.Base - have, Stack, first, copied);
        for (int i = Math.Max(copied, 0); i < wanted; i++) Stack[first + i] = default;
    }
}
