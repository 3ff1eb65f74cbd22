namespace Banners.Tools;

public sealed class AllianceSearchTests
{
    [Fact]
    public void The_search_dialog_waits_for_a_name_and_hands_over_what_it_finds()
    {
        using var game = Playtest.InTown();
        string name = game.Model.allianceState!.name;
        List<AllianceList> results = [];
        game.Open("UI_AllianceSearch", new UI_AllianceSearch.Data(results.Add));
        game.Tap("UI_AllianceSearch/Search");
        Assert.Equal("UI_AllianceSearch", game.TopWindow);
        Assert.Empty(results);

        game.Find<UI_AllianceSearch>().m_InputField.text = name;
        game.Tap("UI_AllianceSearch/Search");
        Assert.Null(game.TopWindow);
        Assert.Equal([name], Assert.Single(results).briefs.Select(found => found.name));
    }
}
