using System.Collections;
using System.Security.Cryptography;
using System.Text;

namespace Banners;

/// <summary>A short text that changes when bytes written with these records could no longer be read.</summary>
public static class RecordShape
{
    /// <summary>Of everything that clients and servers exchange, their message numbers included.</summary>
    public static string OfAll() => Of(
    [
        typeof(cs_request_type), typeof(cs_s_push_type), typeof(cs_c_push_type),
        .. Records.Names.Order(StringComparer.Ordinal).Select(name => Records.Create(name).GetType()),
    ]);

    /// <summary>Of these records and enumerations and all that they contain. It has only letters, so that digits can stand beside it.</summary>
    public static string Of(params IEnumerable<Type> types)
    {
        var shape = new StringBuilder();
        HashSet<Type> seen = [];
        foreach (var type in types) Describe(type);
        return string.Concat(SHA256.HashData(Encoding.UTF8.GetBytes(shape.ToString())).Take(8).Select(b => (char)('a' + b % 26)));

        void Describe(Type type)
        {
            if (type.IsGenericType && type.IsAssignableTo(typeof(IList))) type = type.GetGenericArguments()[0];
            if (!seen.Add(type)) return;
            if (type.IsEnum) shape.Append($"{type.Name}: {Enum.GetUnderlyingType(type).Name} {string.Join(' ', Enum.GetNames(type))}\n");
            if (!type.IsAssignableTo(typeof(IRecord))) return;
            var fields = type.GetFields().OrderBy(f => f.MetadataToken).ToList();
            shape.Append($"{type.Name}: {string.Join(", ", fields.Select(f => $"{f.FieldType} {f.Name}"))}\n");
            fields.ForEach(f => Describe(f.FieldType));
        }
    }
}
