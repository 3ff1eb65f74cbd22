/*
 * Interprets script code, starting with the current call. Execute holds references to the
 * registers, the constants and the next instruction, and stays in one loop when a script function
 * calls another or returns, so such calls don't nest natively. An instruction it can't finish
 * breaks out of the switch: Save records the position, Complete or Compare does the work, and the
 * register reference is taken again. Host functions run through CallHost, which may also report a
 * yield or a script function to enter. The loop returns when a call marked IsEntry ends or a yield
 * is reported.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static Banners.FPLua.OpCode;

namespace Banners.FPLua;

/// <summary>
/// The interpreter loop. Only the allocation-free fast paths are here; everything else goes to <see cref="Complete"/>. Five variables live through the loop, so
/// that they fit in CPU registers.
/// </summary>
sealed partial class LuaState
{
    /// <summary>
    /// Size must be the number of bytes in a Value, or operands land on the wrong slot. Field A
    /// starts at bit 6, so for register 3 the shift by 2 leaves 3 * 16 = 48, and the mask removes
    /// the neighbouring fields.
    /// </summary>
    const int Size = 16, Registers = 0xFF * Size, ConstantC = Instruction.Constant << 14;

    // Operands are cut out of the instruction as byte offsets, so nothing needs to be multiplied.
    static ref Value A(ref Value r, uint i) => ref Unsafe.AddByteOffset(ref r, i >> 2 & Registers);
    static ref Value B(ref Value r, uint i) => ref Unsafe.AddByteOffset(ref r, i >> 19 & Registers);
    /// <summary>
    /// The sign bit of the instruction is B's constant flag; the mask keeps it out of the offset.
    /// </summary>
    static ref Value B(ref Value r, ref Value k, uint i) => ref B(ref (int)i < 0 ? ref k : ref r, i);
    static ref Value C(ref Value r, uint i) => ref Unsafe.AddByteOffset(ref r, i >> 10 & Registers);
    static ref Value C(ref Value r, ref Value k, uint i) => ref Unsafe.AddByteOffset(ref (i & ConstantC) != 0 ? ref k : ref r, i >> 10 & Registers);

    /// <summary>Saves the program counter for errors, calls and debug queries.</summary>
    void Save(CallInfo call, ref uint next)
    {
        // The reference is already past the running instruction: 12 bytes into the code give Pc =
        // 3 while instruction 2 runs. That is why error positions and the slow path use Pc - 1.
        call.Pc = (int)((nuint)Unsafe.ByteOffset(ref MemoryMarshal.GetArrayDataReference(call.Closure!.Proto.FastCode), ref next) / sizeof(uint));
        // The loop enters script functions by changing only its local variable, so call_ has to
        // catch up before other methods read it.
        if (call_ != call) call_ = call;
    }

    /// <summary>Runs the current call until it returns, or until the coroutine yields.</summary>
    void Execute()
    {
        var call = call_;
        CallOutcome outcome;
    enter:
        ref Value r = ref Stack[call.Base];
        // These references have no bounds checks. They rely on Enter having reserved MaxStack
        // registers, and on the code naming none beyond them.
        ref Value k = ref MemoryMarshal.GetArrayDataReference(call.Closure!.Proto.Constants);
        // Pc is 0 in a new call. In a caller it is the value saved at its call instruction, so
        // execution goes on right after that.
        ref uint next = ref Unsafe.Add(ref MemoryMarshal.GetArrayDataReference(call.Closure.Proto.FastCode), call.Pc);
        while (true)
        {
            uint i = next;
            next = ref Unsafe.Add(ref next, 1);
            switch (i.Op)
            {
                case OP_MOVE:
                    A(ref r, i).Set(ref B(ref r, i));
                    continue;
                case OP_LOADK:
                    A(ref r, i).Set(ref Unsafe.Add(ref k, i.Bx));
                    continue;
                case OP_LOADBOOL:
                    A(ref r, i) = new Value(i.B != 0);
                    if (i.C != 0) next = ref Unsafe.Add(ref next, 1);
                    continue;
                case OP_LOADNIL:
                    // B counts the registers after the first: B = 0 clears one, B = 2 clears
                    // three.
                    for (int n = i.B; n >= 0; n--) Unsafe.Add(ref A(ref r, i), n) = default;
                    continue;
                case OP_GETUPVAL:
                    A(ref r, i).Set(ref call.Closure!.Upvalues[i.B].Value);
                    continue;
                case OP_SETUPVAL:
                    call.Closure!.Upvalues[i.B].Value.Set(ref A(ref r, i));
                    continue;

                // A nil result is final only if the table has no metatable; otherwise __index may
                // supply a value, which Complete finds out. The table reads below keep the same
                // rule.
                case ReadGlobal:
                {
                    if (call.Closure!.Upvalues[i.B].Value.O is not LuaTable table) break;
                    ref Value v = ref table.ReadField(ref C(ref k, i));
                    if (v.IsNil && table.Meta is not null) break;
                    A(ref r, i).Set(ref v);
                    continue;
                }
                case ReadField:
                {
                    if (B(ref r, i).O is not LuaTable table) break;
                    ref Value v = ref table.ReadField(ref C(ref k, i));
                    if (v.IsNil && table.Meta is not null) break;
                    A(ref r, i).Set(ref v);
                    continue;
                }
                case ReadItem:
                {
                    if (B(ref r, i).O is not LuaTable table) break;
                    ref Value key = ref C(ref r, i);
                    // The index means something only if the key is a number, which is tested
                    // before it is used. Other keys, and numbers outside Items, get the general
                    // lookup with the same instruction.
                    ulong index = LuaTable.IndexOf(key.N);
                    if (!key.IsNumber || index >= (ulong)table.Items.Length) goto case OP_GETTABLE;
                    ref Value v = ref table.Items[index];
                    if (v.IsNil && table.Meta is not null) break;
                    A(ref r, i).Set(ref v);
                    continue;
                }
                case WriteField:
                {
                    if (A(ref r, i).O is not LuaTable table) break;
                    ref Value v = ref table.ReadField(ref B(ref k, i));
                    // A value that is present is overwritten in place even if there is a
                    // metatable, since __newindex concerns absent keys only. Nil leaves the write
                    // to SetIndexed.
                    if (v.IsNil) break;
                    v.Set(ref C(ref r, ref k, i));
                    continue;
                }
                case OP_GETTABUP:
                {
                    if (call.Closure!.Upvalues[i.B].Value.O is not LuaTable table) break;
                    ref Value v = ref table.Read(ref C(ref r, ref k, i));
                    if (v.IsNil && table.Meta is not null) break;
                    A(ref r, i).Set(ref v);
                    continue;
                }
                case OP_GETTABLE:
                {
                    if (B(ref r, i).O is not LuaTable table) break;
                    ref Value v = ref table.Read(ref C(ref r, ref k, i));
                    if (v.IsNil && table.Meta is not null) break;
                    A(ref r, i).Set(ref v);
                    continue;
                }
                case OP_SELF:
                {
                    // The lookup comes before both writes, because A or A + 1 may be the register
                    // of the object or of the key.
                    if (B(ref r, i).O is not LuaTable table) break;
                    ref Value v = ref table.Read(ref C(ref r, ref k, i));
                    if (v.IsNil && table.Meta is not null) break;
                    Unsafe.Add(ref A(ref r, i), 1) = new Value(table);
                    A(ref r, i).Set(ref v);
                    continue;
                }
                case OP_SETTABUP:
                {
                    if (call.Closure!.Upvalues[i.A].Value.O is not LuaTable table) break;
                    ref Value v = ref table.Read(ref B(ref r, ref k, i));
                    if (v.IsNil) break;
                    v.Set(ref C(ref r, ref k, i));
                    continue;
                }
                case OP_SETTABLE:
                {
                    if (A(ref r, i).O is not LuaTable table) break;
                    ref Value v = ref table.Read(ref B(ref r, ref k, i));
                    if (v.IsNil) break;
                    v.Set(ref C(ref r, ref k, i));
                    continue;
                }

                // Only the register's type is tested; the opcode vouches for the constant. Raw
                // fixed-point values share one scale, so they can be added directly: 3 <<
                // FRACTIONAL_BITS plus 1 << FRACTIONAL_BITS is 4 << FRACTIONAL_BITS.
                case AddNumber:
                {
                    ref Value b = ref B(ref r, i);
                    if (!b.IsNumber) break;
                    A(ref r, i).Set(b.N + C(ref k, i).N);
                    continue;
                }
                case SubNumber:
                {
                    ref Value b = ref B(ref r, i);
                    if (!b.IsNumber) break;
                    A(ref r, i).Set(b.N - C(ref k, i).N);
                    continue;
                }
                case MulNumber:
                {
                    ref Value b = ref B(ref r, i);
                    if (!b.IsNumber) break;
                    // A product of two raw values would carry the scale twice, so FP.Number does
                    // the multiplication and only its raw result is stored.
                    A(ref r, i).Set((b.AsNumber * C(ref k, i).AsNumber).raw);
                    continue;
                }
                case DivNumber:
                {
                    ref Value b = ref B(ref r, i);
                    if (!b.IsNumber) break;
                    A(ref r, i).Set((b.AsNumber / C(ref k, i).AsNumber).raw);
                    continue;
                }
                case ModNumber:
                {
                    ref Value b = ref B(ref r, i);
                    if (!b.IsNumber) break;
                    A(ref r, i).Set((b.AsNumber % C(ref k, i).AsNumber).raw);
                    continue;
                }
                case AddRegisters:
                {
                    ref Value b = ref B(ref r, i);
                    ref Value c = ref C(ref r, i);
                    if (!b.IsNumber || !c.IsNumber) break;
                    A(ref r, i).Set(b.N + c.N);
                    continue;
                }
                case SubRegisters:
                {
                    ref Value b = ref B(ref r, i);
                    ref Value c = ref C(ref r, i);
                    if (!b.IsNumber || !c.IsNumber) break;
                    A(ref r, i).Set(b.N - c.N);
                    continue;
                }
                case MulRegisters:
                {
                    ref Value b = ref B(ref r, i);
                    ref Value c = ref C(ref r, i);
                    if (!b.IsNumber || !c.IsNumber) break;
                    A(ref r, i).Set((b.AsNumber * c.AsNumber).raw);
                    continue;
                }
                case OP_ADD:
                {
                    ref Value b = ref B(ref r, ref k, i), c = ref C(ref r, ref k, i);
                    if (!b.IsNumber || !c.IsNumber) break;
                    A(ref r, i).Set(b.N + c.N);
                    continue;
                }
                case OP_SUB:
                {
                    ref Value b = ref B(ref r, ref k, i), c = ref C(ref r, ref k, i);
                    if (!b.IsNumber || !c.IsNumber) break;
                    A(ref r, i).Set(b.N - c.N);
                    continue;
                }
                case OP_MUL:
                {
                    ref Value b = ref B(ref r, ref k, i), c = ref C(ref r, ref k, i);
                    if (!b.IsNumber || !c.IsNumber) break;
                    A(ref r, i).Set((b.AsNumber * c.AsNumber).raw);
                    continue;
                }
                case OP_DIV:
                {
                    ref Value b = ref B(ref r, ref k, i), c = ref C(ref r, ref k, i);
                    // A zero divisor takes the slow path to Arithmetic, as it does in OP_MOD.
                    if (!b.IsNumber || !c.IsNumber || c.N == 0) break;
                    A(ref r, i).Set((b.AsNumber / c.AsNumber).raw);
                    continue;
                }
                case OP_MOD:
                {
                    ref Value b = ref B(ref r, ref k, i), c = ref C(ref r, ref k, i);
                    if (!b.IsNumber || !c.IsNumber || c.N == 0) break;
                    A(ref r, i).Set((b.AsNumber % c.AsNumber).raw);
                    continue;
                }
                case OP_UNM:
                    if (!B(ref r, i).IsNumber) break;
                    A(ref r, i).Set(-B(ref r, i).N);
                    continue;
                case OP_NOT:
                    A(ref r, i) = new Value(B(ref r, i).IsFalse);
                    continue;
                case OP_LEN:
                    if (B(ref r, i).O is not LuaTable { Meta: null } list) break;
                    // The length is a plain integer and has to be brought to the fixed-point
                    // scale: 3 becomes 3 << FRACTIONAL_BITS.
                    A(ref r, i).Set((long)list.Length << FP.Number.FRACTIONAL_BITS);
                    continue;

                case OP_JMP:
                    // A is one more than the first register to close, so that 0 can mean none: A =
                    // 3 closes upvalues from Base + 2 up.
                    if (i.A != 0) Close(call.Base + i.A - 1);
                    next = ref Unsafe.Add(ref next, i.SBx);
                    continue;
                case OP_EQ:
                {
                    ref Value b = ref B(ref r, ref k, i), c = ref C(ref r, ref k, i);
                    bool isEqual = Value.RawEquals(ref b, ref c);
                    // Two different tables can still be equal through a metamethod. Other pairs
                    // are settled by the raw comparison.
                    if (!isEqual && b.O is LuaTable && c.O is LuaTable) goto compare;
                    if (isEqual == (i.A != 0)) goto jump;
                    next = ref Unsafe.Add(ref next, 1);
                    continue;
                }
                case LessThanNumber:
                    if (!B(ref r, i).IsNumber) goto compare;
                    // A is the outcome that lets the following jump happen. With A = 1 a true
                    // comparison takes that jump and a false one skips it; with A = 0 it is the
                    // other way round.
                    if (B(ref r, i).N < C(ref k, i).N == (i.A != 0)) goto jump;
                    next = ref Unsafe.Add(ref next, 1);
                    continue;
                case AtMostNumber:
                    if (!B(ref r, i).IsNumber) goto compare;
                    if (B(ref r, i).N <= C(ref k, i).N == (i.A != 0)) goto jump;
                    next = ref Unsafe.Add(ref next, 1);
                    continue;
                // The constant is on the left here: in 5 < x, B is the constant 5 and C the
                // register of x, so C is the one to test.
                case MoreThanNumber:
                    if (!C(ref r, i).IsNumber) goto compare;
                    if (B(ref k, i).N < C(ref r, i).N == (i.A != 0)) goto jump;
                    next = ref Unsafe.Add(ref next, 1);
                    continue;
                case AtLeastNumber:
                    if (!C(ref r, i).IsNumber) goto compare;
                    if (B(ref k, i).N <= C(ref r, i).N == (i.A != 0)) goto jump;
                    next = ref Unsafe.Add(ref next, 1);
                    continue;
                case OP_LT:
                {
                    ref Value b = ref B(ref r, ref k, i), c = ref C(ref r, ref k, i);
                    if (!b.IsNumber || !c.IsNumber) goto compare;
                    if (b.N < c.N == (i.A != 0)) goto jump;
                    next = ref Unsafe.Add(ref next, 1);
                    continue;
                }
                case OP_LE:
                {
                    ref Value b = ref B(ref r, ref k, i), c = ref C(ref r, ref k, i);
                    if (!b.IsNumber || !c.IsNumber) goto compare;
                    if (b.N <= c.N == (i.A != 0)) goto jump;
                    next = ref Unsafe.Add(ref next, 1);
                    continue;
                }
                case OP_TEST:
                    // C = 0 jumps on a false value, any other C on a true one.
                    if (A(ref r, i).IsFalse == (i.C == 0)) goto jump;
                    next = ref Unsafe.Add(ref next, 1);
                    continue;
                case OP_TESTSET:
                    if (B(ref r, i).IsFalse == (i.C == 0))
                    {
                        // The target changes only if the jump is taken; otherwise it keeps its old
                        // value.
                        A(ref r, i).Set(ref B(ref r, i));
                        goto jump;
                    }
                    next = ref Unsafe.Add(ref next, 1);
                    continue;

                case OP_CALL:
                {
                    // Has to come first: the callee's return resumes at this Pc, and CallHost
                    // builds its frame on call_.
                    Save(call, ref next);
                    int function = call.Base + i.A;
                    // B = 3 means two arguments, so the top goes three above the function. B = 0
                    // keeps the top left by an instruction with an open number of results.
                    // Likewise C - 1 results are wanted, and C = 0 gives -1, which asks for all.
                    if (i.B != 0) Top = function + i.B;
                    if (A(ref r, i).O is LuaClosure f)
                    {
                        call = Enter(call, f, function, i.C - 1);
                        goto enter;
                    }
                    outcome = CallHost(function, i.C - 1);
                    // A called value with a __call metamethod may turn out to run a script
                    // function, so this isn't only about yields.
                    if (outcome is not CallOutcome.Returned) goto interrupted;
                    // With C = 0 the top stays at the end of the results, where the next
                    // instruction looks for it.
                    if (i.C != 0) Top = call.Top;
                    // The call may have moved the stack to a larger array, and the old reference
                    // would still point into the former one.
                    r = ref Stack[call.Base];
                    continue;
                }
                case OP_TAILCALL:
                {
                    Save(call, ref next);
                    int function = call.Base + i.A;
                    if (i.B != 0) Top = function + i.B;
                    if (A(ref r, i).O is LuaClosure f)
                    {
                        // Replace works on call_, which Save has just brought up to date.
                        call = Replace(f, function);
                        goto enter;
                    }
                    // All results are kept and the top isn't reset, so the return instruction that
                    // follows can pass them on.
                    outcome = CallHost(function, LuaDef.LUA_MULTRET);
                    if (outcome is not CallOutcome.Returned) goto interrupted;
                    r = ref Stack[call.Base];
                    continue;
                }
                case OP_RETURN:
                {
                    // Closures must take over their variables now, because the caller reuses these
                    // registers after the return.
                    if (open_ is not null) Close(call.Base);
                    // B = 2 means exactly one result. It goes to the function's slot below the
                    // registers, at a negative offset: Function = 10 and Base = 11 give -1. Entry
                    // calls are excluded because they have to leave the loop.
                    if (i.B == 2 && call is { Results: 1, IsEntry: false })
                    {
                        Unsafe.Add(ref r, call.Function - call.Base).Set(ref A(ref r, i));
                        call = call.Previous!;
                        Top = call.Top;
                        goto enter;
                    }
                    int first = call.Base + i.A;
                    // B - 1 results start at A, so B = 3 puts the top two above the first. B = 0
                    // keeps the top as it is.
                    if (i.B != 0) Top = first + i.B - 1;
                    bool isEntry = call.IsEntry, isOpen = ReturnFromCall(call, first);
                    // An entry call was started by host code or by a resume, which carries on once
                    // this method returns.
                    if (isEntry) return;
                    call = call_;
                    if (!isOpen) Top = call.Top;
                    goto enter;
                }

                case OP_FORLOOP:
                {
                    // The registers from A hold index, limit, step and the script's own loop
                    // variable. That one is a copy, so assigning to it in the body doesn't change
                    // the count. From 1 to 3 by 1, PrepareLoop stores 0; the first pass makes it
                    // 1, and 4 ends the loop. A step of zero uses the same test as a negative one.
                    ref Value index = ref A(ref r, i);
                    long step = Unsafe.Add(ref index, 2).N, n = index.N + step, limit = Unsafe.Add(ref index, 1).N;
                    if (step > 0 ? n > limit : n < limit) continue;
                    index.N = n;
                    Unsafe.Add(ref index, 3).Set(n);
                    next = ref Unsafe.Add(ref next, i.SBx);
                    continue;
                }
                case OP_FORPREP:
                    Save(call, ref next);
                    PrepareLoop(ref A(ref r, i));
                    next = ref Unsafe.Add(ref next, i.SBx);
                    continue;
                case OP_TFORCALL:
                {
                    ref Value generator = ref A(ref r, i);
                    // TryStep fills A + 3 and A + 4, which is enough for up to two variables. More
                    // variables, or another iterator, need the call below.
                    if (i.C <= 2 && TryStep(ref generator)) continue;
                    Save(call, ref next);
                    // The call gets copies, because its results replace the function and its
                    // arguments, while the next round needs the originals.
                    for (int n = 2; n >= 0; n--) Unsafe.Add(ref generator, n + 3) = Unsafe.Add(ref generator, n);
                    int function = call.Base + i.A + 3;
                    Top = function + 3;
                    outcome = CallHost(function, i.C);
                    if (outcome is not CallOutcome.Returned) goto interrupted;
                    Top = call.Top;
                    r = ref Stack[call.Base];
                    continue;
                }
                case OP_TFORLOOP:
                {
                    // A is the control value here, with the first loop variable right above it.
                    // Nil there ends the loop; otherwise it becomes the control value for the next
                    // round.
                    ref Value control = ref A(ref r, i);
                    if (Unsafe.Add(ref control, 1).IsNil) continue;
                    control.Set(ref Unsafe.Add(ref control, 1));
                    next = ref Unsafe.Add(ref next, i.SBx);
                    continue;
                }
            }
            // Reached by a break in the switch and by opcodes that have no case in it.
            Save(call, ref next);
            Complete(call);
            r = ref Stack[call.Base];
            // The position is read again because Complete may have consumed an extra word, as
            // OP_SETLIST does with C = 0.
            next = ref Unsafe.Add(ref MemoryMarshal.GetArrayDataReference(call.Closure!.Proto.FastCode), call.Pc);
            continue;

        compare:
            Save(call, ref next);
            bool holds = Compare(call);
            // A metamethod may have moved the stack. The code position needs no reload, since
            // Compare leaves Pc alone.
            r = ref Stack[call.Base];
            if (holds == (i.A != 0)) goto jump;
            next = ref Unsafe.Add(ref next, 1);
            continue;

        jump:
            // A test is always followed by a jump, taken here at once.
            i = next;
            if (i.A != 0) Close(call.Base + i.A - 1);
            // The reference still points at the jump itself, hence the extra 1: SBx = 4 moves five
            // instructions on.
            next = ref Unsafe.Add(ref next, i.SBx + 1);
            continue;

        interrupted:
            if (outcome is CallOutcome.Yielded) return;
            // CallHost has already made the script function's frame the current call, so the loop
            // only has to switch to it.
            call = call_;
            goto enter;
        }
    }
}
