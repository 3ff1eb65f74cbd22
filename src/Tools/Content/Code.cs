/*
 * Decodes the IL of compiled methods, so that content rules can see which literals and types reach
 * a call. MethodsOf lists a type's methods, Read turns one body into a flat list of instructions
 * with their stack effect, and Argument walks back from a call in that list to whatever pushed a
 * given argument. Branches are not followed: the walk goes through the code in the order in which
 * it is stored, and Pops bends a few counts to make that work.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace Banners.Tools;

/// <summary>A method's instructions, with as much as is needed to follow the arguments of a call.</summary>
static class Code
{
    /// <param name="Target">The type that a virtual call is made on, where the call itself names only a base class.</param>
    public readonly record struct Instruction(int Pops, int Pushes, object? Operand, Type? Target = null);

    /// <summary>
    /// DeclaredOnly keeps inherited methods out, which would otherwise be read again for each
    /// subclass.
    /// </summary>
    const BindingFlags All = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Keyed by the signed 16-bit value, in which two-byte codes are negative; Read casts to short
    /// to match.
    /// </summary>
    static readonly Dictionary<short, OpCode> codes_ = typeof(OpCodes).GetFields().Select(f => (OpCode)f.GetValue(null)!).ToDictionary(c => c.Value);

    public static IEnumerable<MethodBase> MethodsOf(Type type) => [.. type.GetMethods(All), .. type.GetConstructors(All)];

    /// <summary>The instruction that pushed a call's argument, counted from the last one.</summary>
    public static Instruction Argument(List<Instruction> code, int call, int fromLast)
    {
        // Here fromLast is the number of values still to be passed. For F("a", x + y) and fromLast
        // 2, the add pushes one (1 left) and pops two (3 left), the loads of y and x leave 2 and
        // 1, and the load of "a" reaches 0 and is returned.
        while (call > 0)
        {
            var before = code[--call];
            fromLast -= before.Pushes;
            if (fromLast <= 0) return before;
            fromLast += before.Pops;
        }
        // The default has no operand, so callers treat the argument as unknown.
        return default;
    }

    /// <summary>What an instruction with this operand pushes, if that can be seen.</summary>
    public static Type? TypeOf(object? operand) => operand switch
    {
        ConstructorInfo made => made.DeclaringType,
        MethodInfo called => called.ReturnType,
        FieldInfo read => read.FieldType,
        _ => null,
    };

    public static List<Instruction> Read(MethodBase method)
    {
        List<Instruction> found = [];
        // Abstract and extern methods have no body and give an empty list.
        if (method.GetMethodBody()?.GetILAsByteArray() is not { } bytes) return found;
        // Tokens inside generic code can refer to type parameters, which resolve only with these
        // arguments; null stands for a context that isn't generic.
        Type[]? typeArguments = method.DeclaringType is { IsGenericType: true } type ? type.GetGenericArguments() : null;
        Type[]? methodArguments = method.IsGenericMethod ? method.GetGenericArguments() : null;
        Type? target = null;
        for (int at = 0; at < bytes.Length;)
        {
            short value = bytes[at++];
            // 0xFE announces a two-byte code: the bytes FE 01 become 0xFE01, the key of ceq.
            if (value == 0xFE) value = (short)(0xFE00 | bytes[at++]);
            var code = codes_[value];
            object? operand = code.OperandType switch
            {
                OperandType.InlineString => method.Module.ResolveString(BitConverter.ToInt32(bytes, at)),
                OperandType.InlineMethod => method.Module.ResolveMethod(BitConverter.ToInt32(bytes, at), typeArguments, methodArguments),
                OperandType.InlineField => method.Module.ResolveField(BitConverter.ToInt32(bytes, at), typeArguments, methodArguments),
                OperandType.InlineType => method.Module.ResolveType(BitConverter.ToInt32(bytes, at), typeArguments, methodArguments),
                _ => null,
            };
            // Must skip exactly the operand's length, or the next operand byte would be taken for
            // a code. A switch holds a count and then that many 4-byte targets: with 3 targets, 4
            // + 4 * 3 = 16 bytes.
            at += code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(bytes, at),
                _ => 4,
            };
            found.Add(new(Pops(code, operand), Pushes(code, operand), operand, target));
            // The constrained prefix stands directly before its virtual call, so its type goes to
            // the next instruction and is then dropped.
            target = code == OpCodes.Constrained ? (Type?)operand : null;
        }
        return found;
    }

    /// <summary>
    /// For calls, an instance method also takes its object from the stack, while newobj creates it:
    /// an instance method with two parameters pops 3, a constructor under newobj 2.
    /// </summary>
    static int Pops(OpCode code, object? operand) => code.StackBehaviourPop switch
    {
        // It adds a value to those that are there.
        _ when code == OpCodes.Dup => 0,
        // The end of a conditional expression's first value, whose place the second one takes.
        _ when code == OpCodes.Br || code == OpCodes.Br_S => 1,
        StackBehaviour.Pop0 => 0,
        StackBehaviour.Pop1 or StackBehaviour.Popi or StackBehaviour.Popref => 1,
        StackBehaviour.Varpop when operand is MethodBase called => called.GetParameters().Length + (called.IsStatic || code == OpCodes.Newobj ? 0 : 1),
        StackBehaviour.Varpop => 0,
        StackBehaviour.Popref_popi_popi or StackBehaviour.Popref_popi_popi8 or StackBehaviour.Popref_popi_popr4 or StackBehaviour.Popref_popi_popr8
            or StackBehaviour.Popref_popi_popref or StackBehaviour.Popref_popi_pop1 or StackBehaviour.Popi_popi_popi => 3,
        _ => 2,
    };

    /// <summary>
    /// A constructor reached by a plain call pushes nothing, because it is no MethodInfo; newobj
    /// falls under the last case with 1. So does dup, which fits the 0 that Pops gives it.
    /// </summary>
    static int Pushes(OpCode code, object? operand) => code.StackBehaviourPush switch
    {
        StackBehaviour.Push0 => 0,
        StackBehaviour.Varpush => operand is MethodInfo called && called.ReturnType != typeof(void) ? 1 : 0,
        _ => 1,
    };
}
