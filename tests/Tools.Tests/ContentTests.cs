/*
 * Loads all compiled tables, fails on any log entry above a plain message, and samples a few rows,
 * among them Chinese texts.
 */
using Banners.Tools;

namespace Banners.Tests;

public class ContentTests
{
    [Fact]
    public void EveryTableLoadsWithoutAComplaint()
    {
        var client = new Client();
        var complaints = new List<string>();
        // Attached before the tables are loaded, or complaints from loading would be missed.
        client.Log.Written += (text, _, kind) => { if (kind is not LogKind.Message) complaints.Add(text); };
        using var _ = client.Enter();
        var tables = CompiledContent.Tables();
        Assert.Empty(complaints);
        Assert.Equal("cavalry", tables.g_profession_k[(byte)E_g_profession.cavalry].code_name);
        Assert.Equal("铁骑", tables.loc_text_k["profession_name_11"].chinese);
        Assert.Equal("廖化", tables.loc_text_k[tables.g_hero_k[13052].name1].chinese);
    }
}
