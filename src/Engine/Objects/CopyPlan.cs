using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Emit;

namespace Banners.Engine;

/// <summary>
/// What a copy takes over of one class. Values that are simply the same are copied by code made for the class, since
/// windows of a thousand parts open while the player looks on.
/// </summary>
sealed class CopyPlan
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, CopyPlan> plans_ = new();

    CopyPlan(Type type)
    {
        var fields = new List<FieldInfo>();
        for (var at = type; at is not null && at != typeof(EngineObject); at = at.BaseType) fields.AddRange(at.GetFields(Own).Where(f => IsSet(f, at)));
        Others = [.. fields.Where(f => !IsPlain(f.FieldType))];
        CopyPlain = Compile(type, fields.Where(f => IsPlain(f.FieldType)));
    }

    /// <summary>Copies from the first object to the second.</summary>
    public Action<object, object> CopyPlain { get; }

    /// <summary>Those that may hold references into the copied objects.</summary>
    public FieldInfo[] Others { get; }

    public static CopyPlan Of(Type type) => plans_.GetOrAdd(type, static t => new(t));

    static bool IsPlain(Type type) => type.IsValueType || type == typeof(string) || typeof(IAsset).IsAssignableFrom(type);

    static bool IsSet(FieldInfo field, Type type)
    {
        if (field.IsPublic || field.IsDefined(typeof(TemplateAttribute))) return !field.IsInitOnly;
        if (!field.Name.StartsWith('<') || type.GetProperty(field.Name[1..field.Name.IndexOf('>')], Own) is not { } property) return false;
        return property.IsDefined(typeof(TemplateAttribute))
            || property.GetMethod?.IsPublic == true && (property.SetMethod?.IsPublic == true || property.PropertyType.IsSubclassOf(typeof(SignalBase)));
    }

    static Action<object, object> Compile(Type type, IEnumerable<FieldInfo> fields)
    {
        var method = new DynamicMethod("Copy" + type.Name, null, [typeof(object), typeof(object)], type, skipVisibility: true);
        var code = method.GetILGenerator();
        foreach (var field in fields)
        {
            code.Emit(OpCodes.Ldarg_1);
            code.Emit(OpCodes.Ldarg_0);
            code.Emit(OpCodes.Ldfld, field);
            code.Emit(OpCodes.Stfld, field);
        }
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<Action<object, object>>();
    }
}
