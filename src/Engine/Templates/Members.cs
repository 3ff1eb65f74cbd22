/*
 * Reflection turns the fields and properties of a class into Member objects that read and write
 * them. Of builds one table for a type at its first use and keeps it in members_; Find looks up
 * the name as given, then without hyphens and in lower case. The caller passes a value to Put,
 * which replaces a single value but appends to a list or array.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Banners.Engine;

/// <summary>A member that a template can set on a component or on one of its records.</summary>
sealed record Member(string Name, Type Type, Func<object, object?> Get, Action<object, object?> Set, MemberInfo Info)
{
    /// <summary>What a list or array holds.</summary>
    public Type? Element { get; } = Type.IsArray ? Type.GetElementType()
        : Type.IsGenericType && typeof(IList).IsAssignableFrom(Type) ? Type.GetGenericArguments()[0] : null;

    /// <summary>Sets the value or, for a list, adds it.</summary>
    public void Put(object owner, object? value)
    {
        if (Element is null)
        {
            Set(owner, value);
            return;
        }
        var old = (IList?)Get(owner);
        if (Type.IsArray)
        {
            // An array can't grow, so a longer copy replaces it: with 2 elements, the new value
            // goes to index 2 of 3.
            var longer = Array.CreateInstance(Element, (old?.Count ?? 0) + 1);
            old?.CopyTo(longer, 0);
            longer.SetValue(value, longer.Length - 1);
            Set(owner, longer);
        }
        else
        {
            if (old is null) Set(owner, old = (IList)Activator.CreateInstance(Type)!);
            old.Add(value);
        }
    }
}

/// <summary>What templates can set, by name: 'font-size' finds FontSize, 'bold' IsBold and 'title' m_Title too.</summary>
static class Members
{
    const BindingFlags InstanceMembers = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly ConcurrentDictionary<Type, Dictionary<string, Member>> members_ = new();

    public static Member? Find(Type type, string name)
    {
        var members = Of(type);
        return members.GetValueOrDefault(name) ?? members.GetValueOrDefault(Normalize(name));
    }

    /// <summary>Each member under its own name and, if these are free, under its short aliases.</summary>
    public static Dictionary<string, Member> Of(Type type) => members_.GetOrAdd(type, static t =>
    {
        var members = new Dictionary<string, Member>();
        // Goes from the class to its bases, so a derived member hides one of the same name further
        // up. Asking level by level also finds private members of the bases.
        for (var at = t; at is not null && at != typeof(object); at = at.BaseType)
            foreach (var info in at.GetMembers(InstanceMembers | BindingFlags.DeclaredOnly))
            {
                if (Make(info) is not { } member) continue;
                members.TryAdd(member.Name, member);
                members.TryAdd(Normalize(member.Name), member);
            }
        // Aliases come last and take only free names: if a class has Bold and IsBold, 'bold' stays
        // Bold.
        foreach (var member in members.Values.ToArray()) members.TryAdd(Normalize(WithoutPrefix(member.Name)), member);
        return members;
    });

    static string WithoutPrefix(string name) =>
        name.StartsWith("m_", StringComparison.Ordinal) ? name[2..]
        : name.Length > 3 && name.StartsWith("Is", StringComparison.Ordinal) && char.IsUpper(name[2]) ? name[2..] : name;

    static string Normalize(string name) => name.Replace("-", "").ToLowerInvariant();

    /// <summary>
    /// Null if templates can't set the member. A signal property without a setter counts, with a
    /// Set that does nothing, so that bindings can find and read it.
    /// </summary>
    static Member? Make(MemberInfo info)
    {
        bool isMarked = info.IsDefined(typeof(TemplateAttribute));
        return info switch
        {
            FieldInfo { IsInitOnly: false } f when f.IsPublic || isMarked => new(f.Name, f.FieldType, f.GetValue, f.SetValue, f),
            PropertyInfo { CanRead: true, CanWrite: true } p when p.GetIndexParameters().Length == 0 && (isMarked || p.SetMethod!.IsPublic) =>
                new(p.Name, p.PropertyType, p.GetValue, p.SetValue, p),
            PropertyInfo { CanWrite: false } p when p.PropertyType.IsSubclassOf(typeof(SignalBase)) =>
                new(p.Name, p.PropertyType, p.GetValue, static (_, _) => { }, p),
            _ => null,
        };
    }
}
