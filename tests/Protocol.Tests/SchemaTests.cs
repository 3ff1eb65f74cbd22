using System.Collections;

namespace Banners.Tests;

public class SchemaTests
{
    [Fact]
    public void Has_as_many_records_and_fields_of_each_kind_as_the_protocol()
    {
        string[] onlyOnServer = [nameof(g_activity_calendar), nameof(g_activity_login_reward), nameof(g_luckyDraw_prize)];
        var names = Records.Names.Except(onlyOnServer).Except(onlyOnServer.Select(row => row + "_table")).ToList();
        Assert.Equal(864, names.Count);
        Assert.Equal(370, Records.Names.Count(n => n.StartsWith("cs_")));
        Assert.Equal(37, typeof(Records).Assembly.GetTypes().Count(t => t.IsEnum && t.Name.StartsWith("cs_")));
        var kinds = names.Select(Records.Create)
            .SelectMany(r => Sample.Fields(r).Select(f => Kind(f.FieldType, f.GetValue(r)!)))
            .CountBy(k => k).ToDictionary();
        Assert.Equal(
            new Dictionary<string, int>
            {
                ["Byte"] = 917, ["UInt32"] = 535, ["String"] = 478, ["UInt16"] = 301, ["Single"] = 169, ["Boolean"] = 74, ["UInt64"] = 49, ["Int64"] = 45,
                ["Int32"] = 18, ["SByte"] = 13, ["Int16"] = 2, ["Byte[]"] = 2, ["enum"] = 46, ["record"] = 254,
                ["list of records"] = 407, ["list of numbers"] = 28, ["list of enums"] = 1,
            }.OrderBy(k => k.Key), kinds.OrderBy(k => k.Key));
    }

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
    public void Numbers_its_messages_without_gaps(Type type, int count) =>
        Assert.Equal(Enumerable.Range(0, count), Enum.GetValuesAsUnderlyingType(type).Cast<ushort>().Select(v => (int)v));
}
