namespace Banners.FPLua;

/// <summary>The VM's opcodes. R is a register, K a constant, RK either, U an upvalue.</summary>
enum OpCode : byte
{
    OP_MOVE = 0,      // R(A) := R(B)
    OP_LOADK = 1,     // R(A) := K(Bx)
    OP_LOADKX = 2,    // R(A) := K(Ax of the next instruction)
    OP_LOADBOOL = 3,  // R(A) := B; skip the next instruction if C
    OP_LOADNIL = 4,   // R(A) … R(A+B) := nil
    OP_GETUPVAL = 5,  // R(A) := U(B)
    OP_GETTABUP = 6,  // R(A) := U(B)[RK(C)]
    OP_GETTABLE = 7,  // R(A) := R(B)[RK(C)]
    OP_SETTABUP = 8,  // U(A)[RK(B)] := RK(C)
    OP_SETUPVAL = 9,  // U(B) := R(A)
    OP_SETTABLE = 10, // R(A)[RK(B)] := RK(C)
    OP_NEWTABLE = 11, // R(A) := {} with room for B items and C other fields
    OP_SELF = 12,     // R(A+1) := R(B); R(A) := R(B)[RK(C)]
    OP_ADD = 13,      // R(A) := RK(B) + RK(C), and so on
    OP_SUB = 14,
    OP_MUL = 15,
    OP_DIV = 16,
    OP_MOD = 17,
    OP_UNM = 18,      // R(A) := -R(B)
    OP_NOT = 19,
    OP_LEN = 20,
    OP_CONCAT = 21,   // R(A) := R(B) .. … .. R(C)
    OP_JMP = 22,      // jump by sBx; close the upvalues from R(A-1) on if A
    OP_EQ = 23,       // skip the next instruction unless (RK(B) == RK(C)) is A
    OP_LT = 24,
    OP_LE = 25,
    OP_TEST = 26,     // skip the next instruction unless R(A) is C
    OP_TESTSET = 27,  // if R(B) is C then R(A) := R(B), else skip the next instruction
    OP_CALL = 28,     // R(A) … R(A+C-2) := R(A)(R(A+1) … R(A+B-1)); 0 stands for "up to the top"
    OP_TAILCALL = 29,
    OP_RETURN = 30,   // return R(A) … R(A+B-2)
    OP_FORLOOP = 31,  // R(A) += R(A+2); if it is within R(A+1) then R(A+3) := R(A) and jump by sBx
    OP_FORPREP = 32,  // R(A) -= R(A+2); jump by sBx
    OP_TFORCALL = 33, // R(A+3) … R(A+2+C) := R(A)(R(A+1), R(A+2))
    OP_TFORLOOP = 34, // if R(A+1) is not nil then R(A) := R(A+1) and jump by sBx
    OP_SETLIST = 35,  // R(A)[(C-1) * 50 + i] := R(A+i) for i up to B
    OP_CLOSURE = 36,  // R(A) := closure of the function Bx
    OP_VARARG = 37,   // R(A) … R(A+B-2) := the extra arguments
    OP_EXTRAARG = 38, // more of the instruction before

    // Specialized forms for the most common operands, chosen when a function is loaded. They never occur in a chunk.
    ReadGlobal,        // R(A) := U(B)[text]
    ReadField,         // R(A) := R(B)[text]
    ReadItem,          // R(A) := R(B)[R(C)]
    WriteField,         // R(A)[text] := RK(C)
    AddNumber,        // R(A) := R(B) + number, and so on
    SubNumber,
    MulNumber,
    DivNumber,        // the number is not 0
    ModNumber,
    AddRegisters,     // R(A) := R(B) + R(C), and so on
    SubRegisters,
    MulRegisters,
    LessThanNumber,   // as OP_LT and OP_LE, with a number on one side
    MoreThanNumber,
    AtMostNumber,
    AtLeastNumber,
}

/// <summary>
/// An instruction's 32 bits: 6 for the operation, 8 for A, then 9 each for C and B, or 18 for Bx, which as sBx counts
/// from the middle. Operands of 256 and more mean constants.
/// </summary>
static class Instruction
{
    public const int Constant = 256, MaxConstant = 255, MaxB = 511, MaxBx = (1 << 18) - 1, MaxAx = (1 << 26) - 1, SBxBias = MaxBx >> 1;

    public static uint Make(OpCode op, int a, int b, int c) => (uint)op | (uint)a << 6 | (uint)c << 14 | (uint)b << 23;
    public static uint MakeBx(OpCode op, int a, int bx) => (uint)op | (uint)a << 6 | (uint)bx << 14;
    public static uint MakeAx(int ax) => (uint)OpCode.OP_EXTRAARG | (uint)ax << 6;

    extension(uint i)
    {
        public OpCode Op => (OpCode)(i & 63);
        public int A => (int)(i >> 6 & 255);
        public int B => (int)(i >> 23);
        public int C => (int)(i >> 14 & 511);
        public int Bx => (int)(i >> 14);
        public int SBx => (int)(i >> 14) - SBxBias;
        public int Ax => (int)(i >> 6);

        public uint WithOp(OpCode op) => i & ~63u | (uint)op;
        public uint WithA(int a) => i & ~(255u << 6) | (uint)a << 6;
        public uint WithB(int b) => i & ~(511u << 23) | (uint)b << 23;
        public uint WithC(int c) => i & ~(511u << 14) | (uint)c << 14;
        public uint WithSBx(int sbx) => i & (1u << 14) - 1 | (uint)(sbx + SBxBias) << 14;
    }

    public static bool IsConstant(int rk) => rk >= Constant;
    public static bool IsTest(this OpCode op) => op is >= OpCode.OP_EQ and <= OpCode.OP_TESTSET;
}
