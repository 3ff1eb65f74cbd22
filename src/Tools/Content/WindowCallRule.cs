using System.Reflection;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>
/// Every window that the code opens by a literal name exists, and takes the parameter that it is given. It reads the compiled code, because a window and its
/// callers are in different projects.
/// </summary>
public sealed class WindowCallRule(params Assembly[] callers) : IContentRule
{
    public WindowCallRule() : this(typeof(GameMgr).Assembly, typeof(GameDriver).Assembly, Assembly.Load("Banners.Windows")) { }

    public void Check(ContentCheck content)
    {
        var client = new Client();
        using var _ = client.Enter();
        var world = ContentWorld.Make(client);
        foreach (var call in callers.SelectMany(a => a.GetTypes()).SelectMany(Code.MethodsOf).SelectMany(Calls))
            if (Fault(world, call) is { } fault) content.ReportError($"{call.Caller.DeclaringType}.{call.Caller.Name}: {fault}");
    }

    readonly record struct Call(MethodBase Caller, string Window, Type? Parameter);

    static string? Fault(World world, Call call)
    {
        if (!world.Templates.Names.Contains(call.Window)) return $"there is no window {call.Window}.";
        if (call.Parameter is not { } given || given == typeof(OpenData)) return null;
        var takers = world.Templates.Get(call.Window).Components
            .SelectMany(c => c.GetType().GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)).Where(m => m.Name == "OnOpen");
        return takers.Any(m => m.GetParameters() is [var taken, ..] && taken.ParameterType.IsAssignableFrom(given)) ? null
            : $"{call.Window} has no OnOpen that takes a {given.Name}.";
    }

    /// <summary>The calls that end with a window's name and its parameter. A name that is not a literal can't be checked.</summary>
    static IEnumerable<Call> Calls(MethodBase caller)
    {
        var code = Code.Read(caller);
        for (int i = 0; i < code.Count; i++)
        {
            if (code[i].Operand is not MethodBase opener || opener.GetParameters() is not [var first, .., var last]) continue;
            if (first.ParameterType != typeof(string) || last.ParameterType != typeof(OpenData)) continue;
            if (Code.Argument(code, i, opener.GetParameters().Length).Operand is string and not "" and var name)
                yield return new(caller, name, Code.TypeOf(Code.Argument(code, i, 1).Operand));
        }
    }
}
