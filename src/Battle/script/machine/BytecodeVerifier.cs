/*
 * Decides whether a prototype may be run, by checking the frame's sizes, then each instruction,
 * then the nested functions recursively. The conditions are joined with &&, so the first failure
 * ends the check, and later ones rely on earlier ones. Only Code is examined; FastCode is derived
 * from it by InstructionSpecializer.
 */
using static Banners.FPLua.OpCode;

namespace Banners.FPLua;

/// <summary>Bytecode verifier: every operand must lie within the function's registers, constants, upvalues and code.</summary>
static class BytecodeVerifier
{
    /// <summary>
    /// A nested function's upvalues are checked against the registers or upvalues of `around`. The
    /// required final OP_RETURN stops execution from running off the end, and also means that an
    /// instruction which passes over it, such as OP_TFORCALL, can read Code[pc + 1].
    /// </summary>
    public static bool IsValid(Proto p, Proto? around) =>
        p.MaxStack is >= 2 and <= LuaDef.MAXSTACK
        && p.NumParams >= 0 && p.NumParams <= p.MaxStack
        && p.Lines.Length == p.Code.Length
        && p.Code.Length > 0 && p.Code[^1].Op == OP_RETURN
        && p.Upvalues.Length <= LuaDef.MAXUPVAL
        && p.Upvalues.All(u => around is null || u.Index >= 0 && u.Index < (u.IsRegister ? around.MaxStack : around.Upvalues.Length))
        && Enumerable.Range(0, p.Code.Length).All(pc => IsValid(p, pc))
        && p.Functions.All(f => IsValid(f, p));

    static bool IsValid(Proto p, int pc)
    {
        uint i = p.Code[pc];
        int a = i.A, b = i.B, c = i.C;
        // Each arm tests the highest register an instruction reaches. OP_CALL with a=2, b=3 uses
        // the function in 2 and arguments in 3 and 4, so a+b-1=4 must fit; c=3 puts two results in
        // 2 and 3. Math.Max covers b or c of 0, where the count is not in the instruction. Jumps
        // count from the next instruction: SBx=-3 at pc 10 leads to 8. An opcode without an arm is
        // rejected.
        return i.Op switch
        {
            OP_MOVE or OP_UNM or OP_NOT or OP_LEN => Register(a) && Register(b),
            OP_LOADK => Register(a) && i.Bx < p.Constants.Length,
            OP_LOADKX => Register(a) && HasExtra() && p.Code[pc + 1].Ax < p.Constants.Length,
            OP_LOADBOOL => Register(a) && (c == 0 || Target(pc + 2)),
            OP_LOADNIL => Register(a + b),
            OP_GETUPVAL or OP_SETUPVAL => Register(a) && Upvalue(b),
            OP_GETTABUP => Register(a) && Upvalue(b) && Operand(c),
            OP_GETTABLE => Register(a) && Register(b) && Operand(c),
            OP_SETTABUP => Upvalue(a) && Operand(b) && Operand(c),
            OP_SETTABLE or >= OP_ADD and <= OP_MOD => Register(a) && Operand(b) && Operand(c),
            OP_NEWTABLE => Register(a) && b < 256 && c < 256,
            OP_SELF => Register(a + 1) && Register(b) && Operand(c),
            OP_CONCAT => Register(a) && Register(c) && b < c,
            OP_JMP => Target(pc + 1 + i.SBx),
            OP_EQ or OP_LT or OP_LE => Operand(b) && Operand(c) && IsBeforeJump(),
            OP_TEST => Register(a) && IsBeforeJump(),
            OP_TESTSET => Register(a) && Register(b) && IsBeforeJump(),
            OP_CALL or OP_TAILCALL => Register(a + Math.Max(b - 1, 0)) && Register(a + Math.Max(c - 2, 0)),
            OP_RETURN or OP_VARARG => Register(a + Math.Max(b - 2, 0)),
            OP_FORLOOP or OP_FORPREP => Register(a + 3) && Target(pc + 1 + i.SBx),
            OP_TFORCALL => Register(a + 5) && Register(a + 2 + c) && p.Code[pc + 1].Op == OP_TFORLOOP,
            OP_TFORLOOP => Register(a + 1) && Target(pc + 1 + i.SBx),
            OP_SETLIST => Register(a + b) && (c != 0 || HasExtra()),
            OP_CLOSURE => Register(a) && i.Bx < p.Functions.Length,
            OP_EXTRAARG => true,
            _ => false,
        };

        bool Register(int n) => n < p.MaxStack;
        bool Upvalue(int n) => n < p.Upvalues.Length;
        // An operand is either a register or a constant offset by Instruction.Constant:
        // Instruction.Constant + 3 needs at least four constants.
        bool Operand(int n) => Instruction.IsConstant(n) ? n - Instruction.Constant < p.Constants.Length : Register(n);
        bool Target(int at) => at >= 0 && at < p.Code.Length;
        bool HasExtra() => Target(pc + 1) && p.Code[pc + 1].Op == OP_EXTRAARG;
        // A test either takes the jump after it or skips it, so both pc + 1 and pc + 2 must exist.
        bool IsBeforeJump() => Target(pc + 2) && p.Code[pc + 1].Op == OP_JMP;
    }
}
