/*
 * Offers small general holders: single numbers, pairs, a triple, a list, strings with a Max, and
 * two classes about time that other messages embed.
 */
namespace Banners;

public partial class cs_bool
{
    public bool b;
}

public partial class cs_string
{
    [Max(128)] public string s;
}

public partial class cs_string_512
{
    [Max(512)] public string s;
}

public partial class cs_time_value
{
    /// <summary>
    /// The four fields are enough to work out a later amount: with audit_val 10, inc_speed 0.5 and
    /// 20 time units since audit_ts, it is 20, or max_val if that is lower.
    /// </summary>
    public uint audit_ts;
    public float audit_val;
    public uint max_val;
    public float inc_speed;
}

public partial class cs_timer
{
    /// <summary>
    /// Both fields are uint, so ts + dur is a 32-bit sum that can wrap unless widened first.
    /// </summary>
    public uint ts;
    public uint dur;
}

public partial class cs_uint16
{
    public ushort value;
}

public partial class cs_uint16_double
{
    public ushort value1;
    public ushort value2;
}

public partial class cs_uint32
{
    public uint value;
}

public partial class cs_uint32_double
{
    public uint value1;
    public uint value2;
}

public partial class cs_uint32_l
{
    public List<uint> value_l;
}

public partial class cs_uint32_three
{
    public uint value1;
    public uint value2;
    public uint value3;
}

public partial class cs_uint8
{
    public byte value;
}

public partial class cs_uint8_double
{
    public byte value1;
    public byte value2;
}

public partial class cs_ulong
{
    public ulong ul;
}

public partial class cs_ulong_double
{
    public ulong value1;
    public ulong value2;
}
