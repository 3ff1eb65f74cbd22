/*
 * Checks how durations, numbers, colours, chat lines and skill descriptions turn into display
 * text. The Game helper fills the localization table with marker texts, so "<minute>" in a result
 * shows that Time_minute was looked up. Tests that need localized text create the game first, keep
 * it for the whole test with using, and only then call the utilities. The colour test needs no
 * game.
 */
namespace Banners;

public sealed class TextTests
{
    /// <summary>A text table in which every key, except the given ones, translates to itself in angle brackets.</summary>
    static TestGame Game(params (string key, string text)[] texts)
    {
        var game = new TestGame();
        string[] keys = ["Time_day", "Time_hour", "Time_minute", "Time_before", "Time_just",
            "UI_ResourceRetract_W", "UI_ResourceRetract_KW", "split1", "split2",
            "ui_skill_exclusive", "ui_battle_prop_atk", "social_msglink_allianceredpacket"];
        // The marker is what follows the last underscore, so ui_battle_prop_atk becomes <atk>.
        // Without an underscore LastIndexOf gives -1 and the slice starts at 0, so split1 becomes
        // <split1>.
        foreach (string key in keys.Concat(Enumerable.Range(0, 11).Select(i => "cn_num_" + i)))
            Localization.loc_text[key] = new loc_text { id = key, chinese = $"<{key[(key.LastIndexOf('_') + 1)..]}>" };
        // Runs after the markers, so that a given text replaces the marker of the same key.
        foreach (var (key, text) in texts) Localization.loc_text[key] = new loc_text { id = key, chinese = text };
        return game;
    }

    /// <summary>
    /// The cases sit on the unit boundaries. A whole day drops the zero clock part (86400 against
    /// 86401), the hour form counts on past 24, the rough form shows one minute even for 0 seconds,
    /// and the elapsed form keeps just its largest unit.
    /// </summary>
    [Theory]
    [InlineData(0, "00:00", "00:00", "1<minute>", "<just>")]
    [InlineData(30, "00:30", "00:30", "1<minute>", "<just>")]
    [InlineData(61, "01:01", "01:01", "1<minute>", "1<minute><before>")]
    [InlineData(3661, "1:01:01", "1:01:01", "1<hour>1<minute>", "1<hour><before>")]
    [InlineData(86400, "1<day>", "24:00:00", "1<day>0<hour>", "1<day><before>")]
    [InlineData(86401, "1<day>0:00:01", "24:00:01", "1<day>0<hour>", "1<day><before>")]
    [InlineData(90061, "1<day>1:01:01", "25:01:01", "1<day>1<hour>", "1<day><before>")]
    public void Durations_are_formatted_for_display(uint seconds, string clock, string hours, string rough, string ago)
    {
        using var game = Game();
        Assert.Equal((clock, hours, rough, ago),
            (StringUtil.TimeDurationStr(seconds), StringUtil.TimeDurHourStr(seconds), StringUtil.TimeDurDayStr(seconds), StringUtil.TimePassedStr(seconds)));
    }

    [Fact]
    public void Numbers_are_formatted_for_display()
    {
        using var game = Game();
        // 123456 / 10000 = 12.3 is shown as 12, and 250000000 / 10000000 as 25; 99999 is still
        // written in full.
        Assert.Equal(["99999", "12<W>", "25<KW>"], ((uint[])[99_999, 123_456, 250_000_000]).Select(n => StringUtil.ToUnit(n)));
        Assert.Equal("<size=20>12</size><W>", StringUtil.ToUnit(123_456, 20));
        Assert.Equal(["<10>", "<10><1>", "<2><10>", "<3><10><5>"], ((uint[])[10, 11, 20, 35]).Select(StringUtil.ParseCN_Num));
        Assert.Equal(("12.5%", "50%", "3"), (StringUtil.ToPercent(0.125f, 1), StringUtil.ToPercent(0.5f, 2), StringUtil.RetainDecimal(3, 2)));
        // One stray letter makes the whole number 0; the leading digits are not used.
        Assert.Equal((0u, 12u), (StringUtil.ToUint("12a"), StringUtil.ToUint("12")));
        Assert.Equal((2, 4), (StringUtil.GetCharLength("ab"), StringUtil.GetCharLength("关羽")));
        Assert.Equal("<split1><split2>", StringUtil.ParseSplitLocText("split"));
        Assert.Equal("a\nb\u00A0c\td", StringUtil.Wildcard("a[N]b[S]c[T]d"));
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", StringUtil.ToMD5("abc"));
        Assert.Equal(["guide_name_109", "guide_name_110"], ((ushort[])[9, 10]).Select(i => StringUtil.GetGuideName(new g_guide { stage = 1, index = i })));
        // Switched last because the assertions above need the Chinese texts that Game fills in. In
        // English the number comes out as plain digits.
        Localization.lang = Localization.Lang.English;
        Assert.Equal(["11", "35"], ((uint[])[11, 35]).Select(StringUtil.ParseCN_Num));
    }

    /// <summary>
    /// Two hex digits per channel: 1f is 31, c2 is 194, 09 is 9. The # is optional and a missing
    /// alpha means 255. A code of another length, or null, gives opaque white.
    /// </summary>
    [Theory]
    [InlineData("#1fc209", 31, 194, 9, 255)]
    [InlineData("1fc20980", 31, 194, 9, 128)]
    [InlineData("#123", 255, 255, 255, 255)]
    [InlineData(null, 255, 255, 255, 255)]
    public void Colours_are_read_from_their_code(string? code, byte r, byte g, byte b, byte a) => Assert.Equal((r, g, b, a), ColorUtil.HexToRGB(code));

    [Fact]
    public void A_chat_line_gets_its_emoji_and_a_link_to_its_attachment()
    {
        using var game = Game(("P_H_1", "Guan Yu"));
        game.g_hero_k.Add(1, new g_hero { id = 1, name1 = "P_H_1", init_rarity = 5 });
        // An attachment is one byte for its kind followed by the serialized record; the writer
        // appends to the same list.
        List<byte> bytes = [(byte)cs_chat_link_type.hero];
        new cs_hero_full_info { hero = { id = 1 } }.serialize(new RecordWriter(bytes));
        byte[] link = [.. bytes];
        string? Parse(string? text, object? carried) => HyperTextUtil.ParseHyperText(text, name => name == "5", carried);

        // The predicate knows just the emoji "5", so #[05] and [x] must come through untouched.
        Assert.Equal("see <a name=\"hero\" class=\"gold\">[Guan Yu]</a><quad class=\"5\"/>#[05][x]", Parse("see [P_H_1]#[5]#[05][x]", link));
        // The kind byte and four more bytes do not hold a whole record, so the text stays as it
        // was.
        Assert.Equal("[P_H_1]", Parse("[P_H_1]", link[..5]));
        Assert.Equal("<a name=\"none\" class=\"gold\">[Guan Yu]</a>", Parse("[Guan Yu]", new HeroState(null, new cs_hero { id = 1 }, true)));
        Assert.Equal("<a name=\"AllianceRedPacket\" class=\"red\"><allianceredpacket></a>", Parse("", new[] { (byte)cs_chat_link_type.union_redpacket }));
        Assert.Null(Parse("", null));
        Assert.Equal("plain", Parse("plain", null));
    }

    [Fact]
    public void Skill_texts_name_their_properties_and_numbers()
    {
        using var game = Game(("skill", "[atk] up {0} or {1}, {5} in {8} lanes by {10}"), ("name", "Guan Yu"));
        game.g_hero_k.Add(1, new g_hero { id = 1, name1 = "name" });
        // 0.155 must show as 15%, yet 2.1f, which is stored slightly below 2.1, must show as 210%
        // and not 209%.
        var skill = new g_hero_skill { desc = "skill", c1 = 0.155f, c1_percent = 1, c2 = 2.1f, c2_percent = 1, select_target_value0 = 2 };
        Assert.Equal("<atk> up 15% or 210%, 3.5 in 2 lanes by Guan Yu", HeroUtil.GetSkillDesc(1, skill, new() { n1 = 3.5f }, true));
    }
}
