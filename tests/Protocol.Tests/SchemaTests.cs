/*
 * Guards the completeness of the protocol: how many records, enums and fields of each kind exist,
 * and whether message numbers are contiguous. The counts come from reflection over new records,
 * with Kind sorting the fields into groups. The numbers given are lower bounds, so additions pass
 * and losses fail.
 */
using System.Collections;

namespace Banners.Tests;

public class SchemaTests
{
    [Fact]
    public void Has_at_least_the_records_and_fields_of_each_kind_of_the_protocol()
    {
        var expected = new Dictionary<string, int>
        {
            ["cs_ record"] = 370, ["cs_ enum"] = 37, ["other record"] = 494,
            ["Byte"] = 917, ["UInt32"] = 535, ["String"] = 478, ["UInt16"] = 301, ["Single"] = 169, ["Boolean"] = 74, ["UInt64"] = 49, ["Int64"] = 45,
            ["Int32"] = 18, ["SByte"] = 13, ["Int16"] = 2, ["Byte[]"] = 2, ["enum"] = 46, ["record"] = 254,
            ["list of records"] = 407, ["list of numbers"] = 28, ["list of enums"] = 1,
        };
        // Joins three streams of labels (records, enums, fields) and counts equal ones. Fields are
        // classified from a new record, so nested records and lists must not start as null.
        var found = Records.Names.Select(name => name.StartsWith("cs_", StringComparison.Ordinal) ? "cs_ record" : "other record")
            .Concat(typeof(Records).Assembly.GetTypes().Where(t => t.IsEnum && t.Name.StartsWith("cs_", StringComparison.Ordinal)).Select(_ => "cs_ enum"))
            .Concat(Records.Names.Select(Records.Create).SelectMany(r => Sample.Fields(r).Select(f => Kind(f.FieldType, f.GetValue(r)!))))
            .CountBy(kind => kind).ToDictionary();
        // A kind that was not found counts as 0 and so fails too.
        Assert.DoesNotContain(expected, e => found.GetValueOrDefault(e.Key) < e.Value);
    }

    /// <summary>
    /// Enum elements are tested before primitive ones because IsPrimitive is false for an enum,
    /// which would then count as a record. A byte array falls through to its type name.
    /// </summary>
    static string Kind(Type type, object value) => value switch
    {
        IRecord => "record",
        Enum => "enum",
        IList and not Array => type.GetGenericArguments()[0] is var e && e.IsEnum ? "list of enums" : e.IsPrimitive ? "list of numbers" : "list of records",
        _ => type.Name,
    };

    [Theory]
    [InlineData(typeof(cs_request_type), 254)]
    [InlineData(typeof(cs_s_push_type), 201)]
    [InlineData(typeof(cs_c_push_type), 7)]
    public void Numbers_its_messages_without_gaps(Type type, int atLeast)
    {
        // The cast requires ushort as the underlying type. The values come sorted, so a gap or a
        // number used twice breaks the comparison with 0, 1, 2 and so on.
        var numbers = Enum.GetValuesAsUnderlyingType(type).Cast<ushort>().Select(v => (int)v).ToList();
        Assert.Equal(Enumerable.Range(0, numbers.Count), numbers);
        Assert.InRange(numbers.Count, atLeast, int.MaxValue);
    }
}
