/*
 * Pins down the binary format of records and how the reader behaves on bad input. Fixed hex
 * strings fix the layout, limit tests fix the longest strings and lists, and seeded random data
 * covers the records known by name. Most tests build a record through Sample or Records, turn it
 * into bytes, read these into a fresh record and compare. Where reading fails, they also check
 * what is left in the record.
 */
namespace Banners.Tests;

public class CodecTests
{
    /// <summary>
    /// The top two bits of the first byte tell how many bytes follow, and the rest is the value
    /// with its high byte first. This leaves 6, 14, 22 or 30 bits, so the form changes at 64, 16384
    /// and 4194304. For example 300 is 0x012C, and with the bits 01 in front it becomes 412C.
    /// </summary>
    [Theory]
    [InlineData(0u, "00")]
    [InlineData(63u, "3F")]
    [InlineData(64u, "4040")]
    [InlineData(300u, "412C")]
    [InlineData(16383u, "7FFF")]
    [InlineData(16384u, "804000")]
    [InlineData(4194303u, "BFFFFF")]
    [InlineData(4194304u, "C0400000")]
    [InlineData(1073741823u, "FFFFFFFF")]
    public void A_size_takes_the_shortest_form(uint size, string hex)
    {
        var bytes = new List<byte>();
        ProtocolWriter.writeDynSize(new RecordWriter(bytes), size);
        Assert.Equal(hex, Convert.ToHexString([.. bytes]));
        Assert.True(ProtocolReader.readDynSize(new RecordReader([.. bytes], 0, bytes.Count), out uint read));
        Assert.Equal(size, read);
        // With the last byte missing the size must be refused, not read as a smaller number.
        Assert.False(ProtocolReader.readDynSize(new RecordReader([.. bytes], 0, bytes.Count - 1), out _));
    }

    /// <summary>
    /// The reader takes a size in a longer form than needed, though the writer produces the
    /// shortest.
    /// </summary>
    [Theory]
    [InlineData("4005", 5u)]
    [InlineData("C0000005", 5u)]
    public void A_longer_size_is_read(string hex, uint size)
    {
        Assert.True(ProtocolReader.readDynSize(new RecordReader(Convert.FromHexString(hex), 0, hex.Length / 2), out uint read));
        Assert.Equal(size, read);
    }

    /// <summary>
    /// Numbers are little-endian, so 4660 (0x1234) becomes 3412. Strings and lists start with their
    /// size, which for a string counts UTF-8 bytes: é has size 2.
    /// </summary>
    [Theory]
    [InlineData("cs_uint32_double value1=1 value2=2", "0100000002000000")]
    [InlineData("cs_string s=abc", "03616263")]
    [InlineData("cs_string s=é", "02C3A9")]
    [InlineData("cs_uint32_l", "00")]
    [InlineData("cs_uint32_l value_l=1,2", "020100000002000000")]
    [InlineData("cs_uint16 value=4660", "3412")]
    [InlineData("cs_ulong ul=1234567890123", "CB04FB711F010000")]
    [InlineData("cs_bool b=true", "01")]
    [InlineData("cs_item id=1001 count=5", "E90305000000")]
    [InlineData("cs_timer ts=1500000000 dur=86400", "002F685980510100")]
    [InlineData("cs_room_du_pos du_id=7 pos_x=1.0 pos_z=-2.5", "070000000000803F000020C0")]
    [InlineData("cs_pay_request type=diamond id=3", "010003")]
    [InlineData("cs_login_session channel=4 sign=AABB", "00000000000004000000000002AABB")]
    [InlineData("cs_login_info channel=4 userid=a", "00000004000161000000" + "00")]
    public void Writes_and_reads(string record, string hex)
    {
        var sample = Sample.Parse(record);
        Assert.Equal(hex, Sample.Hex(sample));
        var read = Records.Create(sample.GetType());
        Assert.True(Sample.Read(read, Convert.FromHexString(hex)));
        // Writing the record that was read back must give the same bytes, which checks its fields
        // without naming them.
        Assert.Equal(hex, Sample.Hex(read));
    }

    /// <summary>
    /// An empty string or list still takes one byte, its zero size. A table with no rows is
    /// therefore exactly one byte long.
    /// </summary>
    [Theory]
    [InlineData("cs_login_info", 10)]
    [InlineData("cs_rewards", 38)]
    [InlineData("cs_mail", 74)]
    [InlineData("cs_room_du_info", 25)]
    [InlineData("cs_chat_msg", 13)]
    [InlineData("g_vip_table", 1)]
    public void A_new_record_is_all_zeros(string record, int length) => Assert.Equal(new byte[length], Records.Create(record).ToBytes());

    [Fact]
    public void Reading_accepts_non_canonical_values_and_unknown_enum_members()
    {
        var flag = new cs_bool();
        // A non-zero byte other than 1 reads as true and is written back as 1.
        Assert.True(Sample.Read(flag, [7]));
        Assert.Equal("01", Sample.Hex(flag));

        var login = new cs_login_info();
        // The channel is the two bytes after the first three. A number without an enum member is
        // kept as it is.
        Assert.True(Sample.Read(login, Convert.FromHexString("000000FFFF0000000000")));
        Assert.Equal(65535, (int)login.channel);

        // Reading appends to a list and does not clear it, so a record that is read into twice
        // keeps the old elements.
        var list = new cs_uint32_l { value_l = { 7 } };
        Assert.True(Sample.Read(list, Convert.FromHexString("020100000002000000")));
        Assert.Equal([7u, 1, 2], list.value_l);

        var malformed = new cs_string();
        // A byte that is not valid UTF-8 becomes the replacement character, and the read still
        // succeeds.
        Assert.True(Sample.Read(malformed, [2, (byte)'a', 0xFF]));
        Assert.Equal("a\uFFFD", malformed.s);
    }

    [Theory]
    [InlineData("cs_string", 128, 129)]
    [InlineData("cs_create_role", 32, 33)]
    [InlineData("cs_login_info", 16, 17)]
    public void A_string_may_be_as_long_as_its_limit(string record, int longest, int tooLong)
    {
        foreach (int length in (int[])[longest, tooLong])
        {
            var written = Records.Create(record);
            // The first field in declaration order must be a string here. The writer does not
            // enforce the limit, which lets the test produce the overlong input.
            Sample.Fields(written)[0].SetValue(written, new string('x', length));
            var read = Records.Create(record);
            Assert.Equal(length == longest, Sample.Read(read, written.ToBytes()));
            Assert.Equal(length == longest ? length : 0, ((string)Sample.Fields(read)[0].GetValue(read)!).Length);
        }
    }

    [Fact]
    public void A_list_may_be_as_long_as_its_limit()
    {
        // Eleven elements make the read fail with the list left empty, not cut to ten, while the
        // field before it keeps its value.
        foreach (int count in (int[])[10, 11])
        {
            var written = new cs_hero_upgrade_stage { guid = 5, use_guid_l = [.. Enumerable.Range(1, count).Select(i => (ulong)i)] };
            var read = new cs_hero_upgrade_stage();
            Assert.Equal(count == 10, Sample.Read(read, written.ToBytes()));
            Assert.Equal((5ul, count == 10 ? 10 : 0), (read.guid, read.use_guid_l.Count));
        }
    }

    [Fact]
    public void Truncated_input_keeps_the_fields_read_so_far_and_sets_no_others()
    {
        var three = new cs_uint32_three();
        // Nine bytes hold two whole numbers and one byte of the third, which must stay 0 instead
        // of getting a partial value.
        var reader = new RecordReader([1, 0, 0, 0, 2, 0, 0, 0, 3], 0, 9);
        Assert.False(three.deserialize(reader));
        Assert.Equal((1u, 2u, 0u), (three.value1, three.value2, three.value3));
        Assert.False(new cs_string().deserialize(reader));

        var table = new g_item_vip_table();
        // Size 2, then a row with the key 1 and vip_exp 9, then a second row cut after its key.
        // Only the complete row may end up in the list.
        Assert.False(Sample.Read(table, [2, 1, 0, 9, 0, 0, 0, 2, 0]));
        Assert.Equal(9u, Assert.Single(table.records).vip_exp);
    }

    /// <summary>Also compares the direct reader with a generic one, for input truncated at every position.</summary>
    [Fact]
    public void Every_record_round_trips_and_truncation_is_detected_at_the_same_field()
    {
        // A fixed seed makes a failure repeatable.
        var random = new Random(7);
        foreach (string name in Records.Names)
        {
            var sample = Sample.Fill(Records.Create(name), random);
            byte[] bytes = sample.ToBytes();
            // Starts with the whole record and shortens it. Below 40 bytes the step is 1; a record
            // of 400 bytes is cut every 11 bytes, which limits the number of cuts.
            for (int cut = bytes.Length; cut >= 0; cut -= 1 + bytes.Length / 40)
            {
                var direct = Records.Create(name);
                var pieces = Records.Create(name);
                bool isWhole = Sample.Read(direct, bytes, cut);
                Assert.True(isWhole == pieces.deserialize(new PieceReader(bytes, cut)), $"{name} cut at {cut} of {bytes.Length}");
                Assert.True(isWhole == (cut == bytes.Length), $"{name} cut at {cut} of {bytes.Length}");
                // Compared after failed reads too, so both ways of reading must stop with the same
                // fields set.
                Assert.True(direct.ToBytes().AsSpan().SequenceEqual(pieces.ToBytes()), $"{name} cut at {cut}");
                if (isWhole) Assert.True(direct.ToBytes().AsSpan().SequenceEqual(bytes), name);
            }
        }
    }

    [Fact]
    public void No_input_crashes_the_reader_or_makes_it_allocate_for_missing_data()
    {
        var random = new Random(11);
        string[] names = [.. Records.Names];
        for (int i = 0; i < 20000; i++)
        {
            var bytes = new byte[random.Next(200)];
            random.NextBytes(bytes);
            // Created before the measurement, so that only the memory used by reading counts. The
            // names are taken in turn.
            var record = Records.Create(names[i % names.Length]);
            long before = GC.GetAllocatedBytesForCurrentThread();
            Sample.Read(record, bytes);
            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 2_000_000);
        }
        foreach (string name in (string[])["cs_uint32_l", "g_hero_table", "cs_mails"])
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            // The four FF bytes announce 1073741823 elements, but four bytes follow. Reserving
            // memory from the announced size would break the bound.
            Assert.False(Sample.Read(Records.Create(name), [0xFF, 0xFF, 0xFF, 0xFF, 1, 2, 3, 4]));
            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100_000);
        }
    }
}
