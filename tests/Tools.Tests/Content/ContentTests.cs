/*
 * Loads the compiled tables and runs the content rules, also on faults planted here. Two methods
 * that nobody calls hold wrong window calls and missing text keys, and the rules find them by
 * reading this assembly. Their tests keep only the faults that name the planted method, so others
 * in the assembly don't disturb them. The last test expects no fault at all from the default
 * folders.
 */
namespace Banners.Tools;

public class ContentTests
{
    [Fact]
    public void Every_table_loads_without_errors()
    {
        var client = new Client();
        var errors = new List<string>();
        // Attached before the tables are read, so that nothing logged while loading is missed.
        // Each kind except `Message` counts as an error.
        client.Log.Written += (text, _, kind) => { if (kind is not LogKind.Message) errors.Add(text); };
        using var _ = client.Enter();
        var tables = CompiledContent.Tables();
        Assert.Empty(errors);
        Assert.Equal("cavalry", tables.g_profession_k[(byte)E_g_profession.cavalry].code_name);
        Assert.Equal("廖化", Localization.findLocText(tables.g_hero_k[13052].name1));
    }

    /// <summary>Never called: the rule reads the compiled code.</summary>
    static void Misspelt(bool isRanked)
    {
        UIWindowMgr.open("UI_Arenna");
        UIWindowMgr.open("UI_Rule", new UI_SourceTrace_Data(isRanked ? E_g_trace_type.player_exp : default) { IsSceneEventWindow = true });
        // A correct call to the same window, which must not be reported.
        UIWindowMgr.open("UI_Rule", new UI_Rule_Ruledata("ui_climb_rule_title", "ui_climb_rule_content"));
    }

    [Fact]
    public void Misspelt_windows_and_wrong_parameters_are_reported() => Assert.Equal(
        [
            $"{typeof(ContentTests)}.{nameof(Misspelt)}: there is no window UI_Arenna.",
            $"{typeof(ContentTests)}.{nameof(Misspelt)}: UI_Rule has no OnOpen that takes a UI_SourceTrace_Data.",
        ],
        new ContentCheck(new ContentFolders()).Run(new WindowCallRule(typeof(ContentTests).Assembly))
            .Where(fault => fault.Contains(nameof(Misspelt), StringComparison.Ordinal)));

    enum Season { none, spring }

    /// <summary>Never called, either.</summary>
    static void Untranslated(Season season, int number)
    {
        UIDlgMgr.showMessage("ui_sum_" + season);
        // Both holes hold the same variable, so the only key expected for `spring` is
        // `ui_spring_spring`, with no mixture of two seasons.
        UIDlgMgr.showMessage($"ui_{season}_{season}");
        // An `int` has no list of names to try, and no report is expected for this key.
        UIDlgMgr.showMessage($"ui_sum_{season}_{number}");
        new EmbattleInfo().showTips("ui_win_", season);
    }

    /// <summary>
    /// The faults are sorted before they are compared, so the expected keys must stand in
    /// alphabetical order.
    /// </summary>
    [Fact]
    public void Missing_texts_with_composed_keys_are_reported() => Assert.Equal(
        from key in (string[])["ui_spring_spring", "ui_sum_spring", "ui_win_spring"]
        select $"{typeof(ContentTests)}.{nameof(Untranslated)}: there is no text '{key}'.",
        new ContentCheck(new ContentFolders()).Run(new ComposedTextRule(typeof(ContentTests).Assembly))
            .Where(fault => fault.Contains(nameof(Untranslated), StringComparison.Ordinal)).Order());

    [Fact]
    public void Every_rule_holds() => Assert.Equal([], new ContentCheck(new ContentFolders())
        .Run([.. ContentCheck.Rules, new TemplateRule(), new WindowCallRule(), new ComposedTextRule()]));
}
