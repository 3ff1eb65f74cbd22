/*
 * Derives a prototype's FastCode and MinArguments from its finished Code, constants and
 * parameters. AddTo replaces only the opcode of each instruction, chosen by For, and keeps its
 * operands and position, so a pc or line index fits both arrays. Instructions without a matching
 * case keep their general opcode.
 */
using static Banners.FPLua.OpCode;

namespace Banners.FPLua;

/// <summary>Specializes instructions by operand kind, to save checks at run time.</summary>
static class InstructionSpecializer
{
    public static Proto AddTo(Proto p)
    {
        // With int.MaxValue any real argument count is too small, so a vararg call takes the
        // adjusting path.
        p.MinArguments = p.IsVararg ? int.MaxValue : p.NumParams;
        p.FastCode = Array.ConvertAll(p.Code, i => i.WithOp(For(i, p.Constants)));
        return p;
    }

    static OpCode For(uint i, Value[] constants)
    {
        bool isTextB = Constant(i.B).O is LuaString, isTextC = Constant(i.C).O is LuaString;
        bool isNumberB = Constant(i.B).IsNumber, isNumberC = Constant(i.C).IsNumber;
        // The side of the constant matters: `x + 1` becomes AddNumber but `1 + x` stays OP_ADD,
        // while `1 < x` has its own form, MoreThanNumber. Division and modulo by a constant zero
        // stay general, so the specialized forms need not test the divisor.
        bool isRegisterB = !Instruction.IsConstant(i.B), areRegisters = isRegisterB && !Instruction.IsConstant(i.C);
        return i.Op switch
        {
            OP_GETTABUP when isTextC => ReadGlobal,
            OP_GETTABLE when isTextC => ReadField,
            OP_GETTABLE when areRegisters => ReadItem,
            OP_SETTABLE when isTextB => WriteField,
            OP_ADD when areRegisters => AddRegisters,
            OP_SUB when areRegisters => SubRegisters,
            OP_MUL when areRegisters => MulRegisters,
            OP_ADD when isRegisterB && isNumberC => AddNumber,
            OP_SUB when isRegisterB && isNumberC => SubNumber,
            OP_MUL when isRegisterB && isNumberC => MulNumber,
            OP_DIV when isRegisterB && isNumberC && Constant(i.C).N != 0 => DivNumber,
            OP_MOD when isRegisterB && isNumberC && Constant(i.C).N != 0 => ModNumber,
            OP_LT when isRegisterB && isNumberC => LessThanNumber,
            OP_LE when isRegisterB && isNumberC => AtMostNumber,
            OP_LT when isNumberB && !Instruction.IsConstant(i.C) => MoreThanNumber,
            OP_LE when isNumberB && !Instruction.IsConstant(i.C) => AtLeastNumber,
            _ => i.Op,
        };

        // Some instructions use B and C for other purposes; the result is ignored for them.
        Value Constant(int rk) => rk >= Instruction.Constant && rk - Instruction.Constant < constants.Length ? constants[rk - Instruction.Constant] : default;
    }
}
