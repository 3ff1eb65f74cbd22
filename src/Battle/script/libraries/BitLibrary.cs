/*
 * Builds the table of 32-bit functions for scripts. Each entry reads its arguments from the script
 * stack as unsigned numbers and leaves through Push, except btest, which pushes a boolean. The
 * functions that take any number of arguments fold them with All, the shifts share Shift, and
 * extract and replace share Field.
 */
using System.Numerics;

namespace Banners.FPLua;

/// <summary>Operations on 32 bits. Results with the top bit set reach scripts as negative numbers.</summary>
static class BitLibrary
{
    const int Bits = 32;

    public static int Open(IScriptState L)
    {
        L.L_NewLib(
        [
            ("arshift", ArithmeticShift), ("band", L => Push(L, All(L, uint.MaxValue, (a, b) => a & b))), ("bnot", L => Push(L, ~L.L_CheckUnsigned(1))),
            ("bor", L => Push(L, All(L, 0, (a, b) => a | b))), ("bxor", L => Push(L, All(L, 0, (a, b) => a ^ b))), ("btest", Test), ("extract", Extract),
            ("lrotate", L => Push(L, BitOperations.RotateLeft(L.L_CheckUnsigned(1), L.L_CheckInteger(2)))),
            ("lshift", L => Push(L, Shift(L.L_CheckUnsigned(1), L.L_CheckInteger(2)))), ("replace", Replace),
            ("rrotate", L => Push(L, BitOperations.RotateRight(L.L_CheckUnsigned(1), L.L_CheckInteger(2)))),
            ("rshift", L => Push(L, Shift(L.L_CheckUnsigned(1), -(long)L.L_CheckInteger(2)))),
        ]);
        return 1;
    }

    static int Push(IScriptState L, uint n)
    {
        L.PushUnsigned(n);
        return 1;
    }

    /// <summary>
    /// Starts from the neutral value of the join, which is also the result without arguments: all
    /// ones for band, 0 for bor and bxor.
    /// </summary>
    static uint All(IScriptState L, uint start, Func<uint, uint, uint> join)
    {
        for (int i = 1; i <= L.GetTop(); i++) start = join(start, L.L_CheckUnsigned(i));
        return start;
    }

    static int Test(IScriptState L)
    {
        L.PushBoolean(All(L, uint.MaxValue, (a, b) => a & b) != 0);
        return 1;
    }

    /// <summary>To the left, or to the right by a negative count.</summary>
    static uint Shift(uint n, long count) => count is <= -Bits or >= Bits ? 0 : count >= 0 ? n << (int)count : n >> (int)-count;

    static int ArithmeticShift(IScriptState L)
    {
        uint n = L.L_CheckUnsigned(1);
        int count = L.L_CheckInteger(2);
        // A positive count shifts right. Only a negative number shifted right needs copies of its
        // sign bit; the rest goes to Shift with the count negated as a long, since int.MinValue
        // has no negation as an int. The count is capped at 31 because C# uses just its low five
        // bits: 0x80000000 by 40 gives 0xFFFFFFFF, not a shift by 8.
        return Push(L, count < 0 || (int)n >= 0 ? Shift(n, -(long)count) : (uint)((int)n >> Math.Min(count, Bits - 1)));
    }

    /// <summary>The first bit and the mask of the field that two arguments describe.</summary>
    static (int first, uint mask) Field(IScriptState L, int narg)
    {
        int first = L.L_CheckInteger(narg), width = L.L_OptInt(narg + 1, 1);
        L.L_ArgCheck(first >= 0, narg, "field cannot be nagetive");
        L.L_ArgCheck(width > 0, narg + 1, "width must be positive");
        // The sum is a long because it can overflow an int. First bit 31 with width 1 passes, with
        // width 2 it fails.
        if ((long)first + width > Bits) L.L_Error("trying to access non-existent bits");
        // The width is 1 to 32 here, so the shift stays within 31 to 0: width 4 shifts by 28 and
        // gives 0xF.
        return (first, uint.MaxValue >> Bits - width);
    }

    static int Extract(IScriptState L)
    {
        uint n = L.L_CheckUnsigned(1);
        var (first, mask) = Field(L, 2);
        return Push(L, n >> first & mask);
    }

    static int Replace(IScriptState L)
    {
        uint n = L.L_CheckUnsigned(1), value = L.L_CheckUnsigned(2);
        var (first, mask) = Field(L, 3);
        // Clears the field in n, then puts the low bits of value there: n 0xFF, value 0, first 4
        // and width 4 give 0x0F.
        return Push(L, n & ~(mask << first) | (value & mask) << first);
    }
}
