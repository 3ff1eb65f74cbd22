using System.Reflection;
using System.Runtime.CompilerServices;
using Banners.Engine;

namespace Banners.App;

/// <summary>Compiles the game's methods before their first call, because the first opening of a window calls hundreds of new ones.</summary>
public static class CodePreparation
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Takes some seconds of one processor core.</summary>
    public static void Run()
    {
        foreach (string project in (ReadOnlySpan<string>)["Base", "Protocol", "Engine", "Model", "Game", "Windows"])
            foreach (var type in Assembly.Load($"Banners.{project}").GetTypes())
                if (!type.ContainsGenericParameters) Compile(type);
    }

    static void Compile(Type type)
    {
        if (type.IsSubclassOf(typeof(Component)) && !type.IsAbstract) ClonePlan.Of(type);
        if (type.BaseType is { IsConstructedGenericType: true } shared) Compile(shared);
        foreach (var method in type.GetMembers(Own).OfType<MethodBase>())
            if (IsCompiled(method))
            {
                // This gives the method an entry point. Without one, the runtime skips it.
                method.MethodHandle.GetFunctionPointer();
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
            }
    }

    /// <summary>Not those of native libraries, which may belong to another system, nor those that the runtime provides for delegates.</summary>
    static bool IsCompiled(MethodBase method) =>
        !method.IsAbstract && !method.ContainsGenericParameters && !method.Attributes.HasFlag(MethodAttributes.PinvokeImpl)
        && (method.MethodImplementationFlags & MethodImplAttributes.CodeTypeMask) is MethodImplAttributes.IL;
}
