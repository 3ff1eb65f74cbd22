using Banners.Tools;

namespace Banners.Tests;

public class ContentTests
{
    [Fact]
    public void EveryTableLoadsWithoutErrors()
    {
        var client = new Client();
        var errors = new List<string>();
        client.Log.Written += (text, _, kind) => { if (kind is not LogKind.Message) errors.Add(text); };
        using var _ = client.Enter();
        var tables = CompiledContent.Tables();
        Assert.Empty(errors);
        Assert.Equal("cavalry", tables.g_profession_k[(byte)E_g_profession.cavalry].code_name);
        Assert.Equal("廖化", Localization.findLocText(tables.g_hero_k[13052].name1));
    }

    [Fact]
    public void EveryRuleHolds() => Assert.Equal([], new ContentCheck(new ContentFolders()).Run([.. ContentCheck.Rules, new TemplateRule()]));
}
