using System.Reflection;

namespace Banners;

/// <summary>
/// Calls a method by name through reflection, converting the arguments. Windows open this way: the matching OnOpen overload is called, or the only one with
/// default arguments.
/// </summary>
public static class EasyCaller
{
    /// <summary>Calls the first component that has such an operation.</summary>
    public static bool CallMethod(SceneObject target, string name, params object?[] arguments) =>
        target.Components.Any(c => CallMethod(c, name, false, arguments));

    /// <summary>The same, with default values for missing arguments.</summary>
    public static bool CallMethodWithDefaultValue(SceneObject target, string name, params object?[] arguments) =>
        target.Components.Any(c => CallMethod(c, name, true, arguments));

    /// <summary>Calls every component of the kind; false when there is none. Nothing uses it.</summary>
    public static bool CallMethodClampType<T>(SceneObject target, string name, params object?[] arguments) where T : class
    {
        var components = target.Components.OfType<T>().ToList();
        foreach (var component in components) CallMethod(component, name, false, arguments);
        return components.Count > 0;
    }

    public static bool CallMethod(object target, string name, bool makeDefaults, params object?[] arguments) =>
        Call(target.GetType(), target, name, makeDefaults, arguments);

    /// <summary>Looks the method up on the given class, such as a base class of the target. Nothing calls it.</summary>
    public static bool CallMethodWithType(Type type, object target, string name, params object?[] arguments) => Call(type, target, name, false, arguments);

    static bool Call(Type type, object target, string name, bool makeDefaults, object?[] arguments)
    {
        var methods = Methods.Named(type, name);
        foreach (var method in methods)
        {
            if (MatchArguments(method.GetParameters(), arguments, methods.Length > 1, makeDefaults) is not { } fitted) continue;
            Methods.Run(method, target, fitted);
            return true;
        }
        return false;
    }

    /// <summary>Overloads are resolved by type, without conversions or default values.</summary>
    static object?[]? MatchArguments(ParameterInfo[] parameters, object?[] given, bool isOverloaded, bool makeDefaults)
    {
        if (isOverloaded ? given.Length != parameters.Length : given.Length > parameters.Length && !HasParamsArray(parameters)) return null;
        var fitted = new object?[parameters.Length];
        for (int i = 0; i < parameters.Length; i++)
        {
            var type = parameters[i].ParameterType;
            fitted[i] =
                !isOverloaded && i == parameters.Length - 1 && HasParamsArray(parameters) ? ParamsArray(type.GetElementType()!, given.Skip(i))
                : i < given.Length ? isOverloaded ? given[i] : Converted(given[i], type)
                : parameters[i].HasDefaultValue ? parameters[i].DefaultValue
                : makeDefaults ? Make(type)
                : null;
            if (fitted[i] is { } value && !type.IsInstanceOfType(value)) return null;
        }
        return fitted;
    }

    static bool HasParamsArray(ParameterInfo[] parameters) => parameters.Length > 0 && parameters[^1].IsDefined(typeof(ParamArrayAttribute));

    static Array ParamsArray(Type type, IEnumerable<object?> values)
    {
        object?[] rest = [.. values];
        var array = Array.CreateInstance(type, rest.Length);
        rest.CopyTo(array, 0);
        return array;
    }

    static object? Converted(object? value, Type type) =>
        type.IsPrimitive && value is not null && value.GetType().IsPrimitive && value.GetType() != type ? Convert.ChangeType(value, type, null) : value;

    static object? Make(Type type)
    {
        if (type.GetConstructor([]) is { } plain) return plain.Invoke(null);
        var first = type.GetConstructors().FirstOrDefault();
        return first?.Invoke([.. first.GetParameters().Select(p => p.HasDefaultValue ? p.DefaultValue : null)]);
    }
}
