using System.Collections.Frozen;
using System.Globalization;
using System.Reflection;

namespace Banners;

/// <summary>Marks a method that scripts call by name. A returned coroutine runs in the background unless the cutscene waits for it.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class ShowActionAttribute : Attribute
{
    public bool isWaitedFor { get; init; }

    /// <summary>A cutscene with this action takes over the camera and hides the HUD.</summary>
    public bool needsStage { get; init; }
}

/// <summary>One scripted cutscene action; all parameters are strings.</summary>
public sealed record DlgAction(string action, string?[] param)
{
    sealed record Handler(MethodInfo method, Type[] types, ShowActionAttribute mark);

    static readonly FrozenDictionary<string, Handler> handlers_ = typeof(BattleDlgMgr).GetMethods(BindingFlags.Instance | BindingFlags.Public)
        .Select(m => (method: m, mark: m.GetCustomAttribute<ShowActionAttribute>())).Where(m => m.mark is not null)
        .ToFrozenDictionary(m => m.method.Name, m => new Handler(m.method, [.. m.method.GetParameters().Select(p => p.ParameterType)], m.mark!));

    public bool isWaitedFor => handlers_.GetValueOrDefault(action) is { mark.isWaitedFor: true };
    public bool needsStage => handlers_.GetValueOrDefault(action) is { mark.needsStage: true };

    /// <summary>Runs the action; returns a coroutine if it continues over time.</summary>
    public IEnumerator<Wait>? run(BattleDlgMgr shows)
    {
        if (!handlers_.TryGetValue(action, out var handler)) throw new ArgumentException("There is no such action.");
        return Methods.Run(handler.method, shows, [.. handler.types.Select((type, i) => read(type, i < param.Length ? param[i] : null))]) as IEnumerator<Wait>;
    }

    static object? read(Type type, string? text)
    {
        if (type == typeof(string)) return text;
        if (type == typeof(bool)) return bool.Parse(text!);
        if (type == typeof(int)) return int.Parse(text!, CultureInfo.InvariantCulture);
        return float.Parse(text!, CultureInfo.InvariantCulture);
    }

    public override string ToString() => $"{action}({string.Join(",", param)})";
}
