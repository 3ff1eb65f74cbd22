/*
 * Builds the table of fixed-point functions and constants for scripts. The functions of one
 * argument go through Of, which checks the argument and pushes the result. Both max and min use
 * Extremum, which takes the comparison as a parameter.
 */
namespace Banners.FPLua;

/// <summary>Fixed-point functions. There is no random function: the battle's pool is the only source.</summary>
static class MathLibrary
{
    public static int Open(IScriptState L)
    {
        L.L_NewLib(
        [
            ("abs", L => Of(L, FP.Math.abs)), ("sin", L => Of(L, FP.Math.sin)), ("cos", L => Of(L, FP.Math.cos)), ("tan", L => Of(L, FP.Math.tan)),
            ("asin", L => Of(L, FP.Math.asin)), ("acos", L => Of(L, FP.Math.acos)), ("atan", L => Of(L, FP.Math.atan)), ("atan2", Atan2),
            ("sqrt", L => Of(L, FP.Math.sqrt)), ("deg", L => Of(L, n => n * FP.Math.Rad2Deg)), ("rad", L => Of(L, n => n * FP.Math.Deg2Rad)),
            ("max", L => Extremum(L, (a, b) => a > b)), ("min", L => Extremum(L, (a, b) => a < b)),
        ]);
        L.PushNumber(FP.Math.PI);
        L.SetField(-2, "pi");
        L.PushNumber(FP.Number.MaxValue);
        L.SetField(-2, "huge");
        return 1;
    }

    static int Of(IScriptState L, Func<FP.Number, FP.Number> function)
    {
        var n = L.L_CheckNumber(1);
        // Turns an arithmetic failure of the function into a script error. The message is an
        // argument and not the format itself, so braces in it are not read as placeholders.
        try
        {
            L.PushNumber(function(n));
            return 1;
        }
        catch (ArithmeticException e)
        {
            return L.L_Error("{0}", e.Message);
        }
    }

    static int Atan2(IScriptState L)
    {
        L.PushNumber(FP.Math.atan2(L.L_CheckNumber(1), L.L_CheckNumber(2)));
        return 1;
    }

    /// <summary>
    /// The first argument is the starting value, so at least one is required. The comparison is
    /// strict, so the first of equal values stays: max(3, 7, 5) goes from 3 to 7 and keeps it.
    /// </summary>
    static int Extremum(IScriptState L, Func<FP.Number, FP.Number, bool> isBetter)
    {
        var best = L.L_CheckNumber(1);
        for (int i = 2; i <= L.GetTop(); i++)
            if (isBetter(L.L_CheckNumber(i), best)) best = L.L_CheckNumber(i);
        L.PushNumber(best);
        return 1;
    }
}
