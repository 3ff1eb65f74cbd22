/*
 * Emits IL for one class that makes an instance and copies its settable fields to another
 * instance. Of keeps one plan per type; its constructor gathers the fields that IsSettable accepts
 * from the whole class chain, and Compile picks a way to copy each by its declared type. For
 * components, Cloner makes the clones of a whole tree before it runs any Copy, because references
 * are remapped through the Clone links set in that first pass.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Banners.Engine;

/// <summary>Compiled clone code for one class, generated on first use, so that windows with a thousand objects open without a hitch.</summary>
public sealed class ClonePlan
{
    const BindingFlags DeclaredMembers = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, ClonePlan> plans_ = new();

    readonly Func<object> make_;

    ClonePlan(Type type)
    {
        var fields = new List<FieldInfo>();
        // Reflection leaves out the private fields of base classes, so each level is asked for its
        // own. The walk stops before EngineObject, whose own fields are therefore not copied.
        for (var at = type; at is not null && at != typeof(EngineObject); at = at.BaseType)
            fields.AddRange(at.GetFields(DeclaredMembers).Where(f => IsSettable(f, at)));
        Copy = Compile(type, fields);
        make_ = CompileMake(type);
        RuntimeHelpers.PrepareDelegate(Copy);
        RuntimeHelpers.PrepareDelegate(make_);
    }

    /// <summary>Copies what a template can set from the first object to the second.</summary>
    internal Action<object, object> Copy { get; }

    /// <summary>
    /// Threads that race here may each build a plan, but they all get the one that was stored.
    /// </summary>
    public static ClonePlan Of(Type type) => plans_.GetOrAdd(type, static t => new(t));

    /// <summary>A new component of the class.</summary>
    internal Component Make() => (Component)make_();

    static bool IsSettable(FieldInfo field, Type type)
    {
        if (field.IsPublic || field.IsDefined(typeof(TemplateAttribute))) return !field.IsInitOnly;
        // An auto-property's backing field has the property's name in angle brackets:
        // <Speed>k__BackingField gives Speed.
        if (!field.Name.StartsWith('<') || type.GetProperty(field.Name[1..field.Name.IndexOf('>')], DeclaredMembers) is not { } property) return false;
        // A signal property needs no setter, since calls are added to the clone's own signal and
        // the field is not replaced.
        return property.IsDefined(typeof(TemplateAttribute))
            || property.GetMethod?.IsPublic == true && (property.SetMethod?.IsPublic == true || property.PropertyType.IsSubclassOf(typeof(SignalBase)));
    }

    static bool IsShared(Type type) => type.IsValueType || type == typeof(string) || typeof(IAsset).IsAssignableFrom(type);

    static Action<object, object> Compile(Type type, List<FieldInfo> fields)
    {
        var method = new DynamicMethod("Copy" + type.Name, null, [typeof(object), typeof(object)], type, skipVisibility: true);
        var code = method.GetILGenerator();
        var value = code.DeclareLocal(typeof(object));
        foreach (var field in fields.Where(f => !f.FieldType.IsSubclassOf(typeof(Delegate))))
        {
            bool isSignal = field.FieldType.IsSubclassOf(typeof(SignalBase)), isPlain = IsShared(field.FieldType);
            // Stfld expects the target object below the value on the stack, so the clone is pushed
            // first.
            if (isPlain) code.Emit(OpCodes.Ldarg_1);
            code.Emit(OpCodes.Ldarg_0);
            code.Emit(OpCodes.Ldfld, field);
            if (isPlain) code.Emit(OpCodes.Stfld, field);
            else if (isSignal)
            {
                code.Emit(OpCodes.Ldarg_1);
                code.Emit(OpCodes.Ldfld, field);
                code.Emit(OpCodes.Call, ((Action<SignalBase, SignalBase>)Cloner.CopyCalls).Method);
            }
            else
            {
                // The result waits in a local so that it can be compared with the sentinel first.
                // On a match the jump skips the store with an empty stack, and the field keeps
                // what the clone's constructor gave it.
                var next = code.DefineLabel();
                code.Emit(OpCodes.Call, ((Func<object?, object?>)Cloner.Value).Method);
                code.Emit(OpCodes.Stloc, value);
                code.Emit(OpCodes.Ldloc, value);
                code.Emit(OpCodes.Ldsfld, typeof(Cloner).GetField(nameof(Cloner.NotCopied))!);
                code.Emit(OpCodes.Beq, next);
                code.Emit(OpCodes.Ldarg_1);
                code.Emit(OpCodes.Ldloc, value);
                code.Emit(OpCodes.Castclass, field.FieldType);
                code.Emit(OpCodes.Stfld, field);
                code.MarkLabel(next);
            }
        }
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<Action<object, object>>();
    }

    static Func<object> CompileMake(Type type)
    {
        // Only a public constructor is found. Without one the error waits until Make is called, so
        // the plan can still be built and its Copy used.
        if (type.GetConstructor([]) is not { } constructor)
            return () => throw new InvalidOperationException($"{type.Name} needs a constructor without parameters.");
        var method = new DynamicMethod("Make" + type.Name, typeof(object), [], type, skipVisibility: true);
        var code = method.GetILGenerator();
        code.Emit(OpCodes.Newobj, constructor);
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<Func<object>>();
    }
}
