/*
 * Works out from a function's code, without running it, what a script calls a value. A register is
 * named after the local that lives in it, or else after the instruction that last set it, found by
 * scanning from the function's start. Null means that no name is certain.
 */
using static Banners.FPLua.OpCode;

namespace Banners.FPLua;

/// <summary>Finds the variable name of an instruction's operand, for error messages.</summary>
static class VariableNames
{
    const string Upvalue = "upvalue '(upvalue)'";

    public static string? OfOperand(Proto p, int pc, bool isFirst)
    {
        uint i = p.Code[pc];
        int operand = isFirst ? i.B : i.C;
        return Instruction.IsConstant(operand) ? null : OfRegister(p, pc, operand);
    }

    public static string? OfIndexed(Proto p, int pc)
    {
        uint i = p.Code[pc];
        return i.Op switch
        {
            OP_GETTABUP or OP_SETTABUP => Upvalue,
            OP_SETTABLE => OfRegister(p, pc, i.A),
            _ => OfRegister(p, pc, i.B),
        };
    }

    /// <summary>What a running instruction calls: a variable, or the metamethod behind an operator.</summary>
    public static string? OfCalled(Proto p, int pc)
    {
        uint i = p.Code[pc];
        // Both enums list add to unm in the same order, so the distance from OP_ADD finds the
        // name: OP_SUB is 1 further, which gives Names[5], __sub.
        return i.Op switch
        {
            OP_CALL or OP_TAILCALL => OfRegister(p, pc, i.A),
            OP_TFORCALL => "for iterator 'for iterator'",
            OP_GETTABUP or OP_GETTABLE or OP_SELF => "metamethod '__index'",
            OP_SETTABUP or OP_SETTABLE => "metamethod '__newindex'",
            OP_EQ => "metamethod '__eq'",
            OP_LT => "metamethod '__lt'",
            OP_LE => "metamethod '__le'",
            OP_LEN => "metamethod '__len'",
            OP_CONCAT => "metamethod '__concat'",
            >= OP_ADD and <= OP_UNM => $"metamethod '{Metamethods.Names[(int)Metamethod.Add + (i.Op - OP_ADD)]}'",
            _ => null,
        };
    }

    public static string? OfRegister(Proto p, int pc, int register)
    {
        if (LocalAt(p, pc, register) is { } local) return $"local '{local}'";
        int at = LastChange(p, pc, register);
        if (at < 0) return null;
        // A move is followed back from its own position, which lies before pc, so the recursion
        // ends.
        uint i = p.Code[at];
        return i.Op switch
        {
            OP_MOVE when i.B < i.A => OfRegister(p, at, i.B),
            OP_GETTABUP => $"{(p.Upvalues[i.B].Name == "_ENV" ? "global" : "field")} '{KeyName(p, at, i.C)}'",
            OP_GETTABLE => $"{(LocalAt(p, at, i.B) == "_ENV" ? "global" : "field")} '{KeyName(p, at, i.C)}'",
            OP_SELF => $"method '{KeyName(p, at, i.C)}'",
            OP_GETUPVAL => Upvalue,
            OP_LOADK when p.Constants[i.Bx].O is LuaString s => $"constant '{s}'",
            _ => null,
        };
    }

    static string KeyName(Proto p, int pc, int rk)
    {
        if (Instruction.IsConstant(rk)) return p.Constants[rk - Instruction.Constant].O is LuaString s ? s.Text : "?";
        // A key in a register is known if a string constant was loaded into it; the text between
        // the quotes is cut out.
        return OfRegister(p, pc, rk) is { } name && name.StartsWith("constant '") ? name["constant '".Length..^1] : "?";
    }

    /// <summary>
    /// Counts down the register over the locals in scope, which must be sorted by Start. For
    /// register 1 at pc 6, with a in 0 to 9, b in 2 to 5 and c in 5 to 9, b is skipped and c found.
    /// </summary>
    static string? LocalAt(Proto p, int pc, int register)
    {
        foreach (var local in p.Locals)
        {
            if (local.Start > pc) break;
            if (pc < local.End && register-- == 0) return local.Name;
        }
        return null;
    }

    /// <summary>The instruction that surely gave the register its value, or -1.</summary>
    static int LastChange(Proto p, int end, int register)
    {
        int last = -1, conditionalUntil = 0;
        for (int pc = 0; pc < end; pc++)
        {
            uint i = p.Code[pc];
            // A call can overwrite the registers above its own too, so they count as changed.
            bool isChanged = i.Op switch
            {
                OP_LOADNIL => register >= i.A && register <= i.A + i.B,
                OP_TFORCALL => register >= i.A + 2,
                OP_CALL or OP_TAILCALL => register >= i.A,
                OP_SELF => register == i.A || register == i.A + 1,
                OP_JMP or OP_SETTABUP or OP_SETUPVAL or OP_SETTABLE or OP_EQ or OP_LT or OP_LE or OP_RETURN or OP_SETLIST or OP_EXTRAARG => false,
                _ => register == i.A,
            };
            // A forward jump that lands by end may skip what lies between, so a change there
            // leaves the source unknown. A jump at 3 with sBx 2 lands at 6: changes at 4 and 5
            // give -1, one at 6 counts.
            if (i.Op is OP_JMP && pc + 1 + i.SBx is var target && target > pc && target <= end) conditionalUntil = Math.Max(conditionalUntil, target);
            if (isChanged) last = pc < conditionalUntil ? -1 : pc;
        }
        return last;
    }
}
