/*
 * Builds an IBattleDisplay whose void calls end up as text in a list that a test can compare.
 * Create wraps a NoBattleDisplay, and Invoke forwards each call to it and wraps returned Banners
 * interfaces in turn, so calls on nested objects land in the same list, in call order.
 */
using System.Reflection;

namespace Banners.Tests;

/// <summary>Records every call to the battle display, such as "updateHP 0.5"; otherwise behaves like no display.</summary>
public class RecordingDisplay : DispatchProxy
{
    object target_ = null!;
    List<string> calls_ = [];

    public static (IBattleDisplay display, List<string> calls) Create()
    {
        List<string> calls = [];
        return ((IBattleDisplay)Wrap(typeof(IBattleDisplay), new NoBattleDisplay(), calls), calls);
    }

    static object Wrap(Type type, object target, List<string> calls)
    {
        object proxy = Create(type, typeof(RecordingDisplay));
        ((RecordingDisplay)proxy).target_ = target;
        ((RecordingDisplay)proxy).calls_ = calls;
        return proxy;
    }

    protected override object? Invoke(MethodInfo? method, object?[]? args)
    {
        // Calls that return a value are forwarded but not recorded, so reading a property adds no
        // line.
        if (method!.ReturnType == typeof(void)) calls_.Add(string.Join(" ", [method.Name, .. args!.Select(Text)]));
        object? result = method.Invoke(target_, args);
        return result is not null && method.ReturnType is { IsInterface: true, Namespace: "Banners" } type ? Wrap(type, result, calls_) : result;
    }

    static string Text(object? value) => value switch
    {
        BattleLegion legion => "#" + legion.guid,
        IFormattable f => f.ToString(null, null),
        _ => value?.ToString() ?? "-",
    };
}
