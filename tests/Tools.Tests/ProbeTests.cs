/*
 * Puts wrong values into open windows and checks that the probes report them. Each probe is
 * attached to the game before a window opens and passes its findings to a list. The player's own
 * steps then trigger the comparisons, so the order of opening, falsifying and closing matters.
 */
namespace Banners.Tools;

/// <summary>Puts wrong values on the screen, for the probes to find.</summary>
public sealed class ProbeTests
{
    /// <summary>What the player changes himself, such as a tab, is no fault.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_window_that_is_out_of_date_is_found_when_it_closes(bool isChosenByPlayer)
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        List<string> faults = [];
        var probe = new ReopeningProbe(game, faults.Add);
        // Opening through the game counts as the player's choice, opening from code does not. The
        // same wrong title is then a fault only in the second case.
        if (isChosenByPlayer) game.Open("UI_Rule", new UI_Rule_Ruledata("ui_climb_rule_title", "ui_climb_rule_content"));
        else game.Do(() => UIWindowMgr.open("UI_Rule", new UI_Rule_Ruledata("ui_climb_rule_title", "ui_climb_rule_content")));
        game.Find<UI_Rule>().m_title.PlainText = "old";
        game.Settle();
        game.Back();

        // The comparison takes place in both cases; an empty list must not come from a probe that
        // did nothing.
        Assert.Equal(1, probe.Comparisons);
        if (isChosenByPlayer) Assert.Empty(faults);
        else Assert.Contains("\"old\"", Assert.Single(faults));
    }

    [Fact]
    public void A_number_that_differs_from_the_row_before_or_from_the_server_is_found()
    {
        using var game = Playtest.InTown();
        List<string> faults = [];
        _ = new ValueProbe(game, faults.Add);
        game.Open(E_g_function.arena);
        game.Tap("RivalLineUp");
        game.Back();
        // The same way through the windows with correct values must raise no fault, so those below
        // stem from the planted values.
        Assert.Empty(faults);

        game.Find<UI_Arena>().m_CurRank.Number = 1;
        var row = game.World.Scenes.FindAll<UI_Arena_Rival>().First(r => r.m_LineUp.IsActive);
        row.m_Power.SetHeroPower("1");
        game.Robot.Tap(row.m_LineUp);
        game.Settle();
        game.Back();
        // Collection demands exactly two faults in this order: the row is compared when its
        // line-up opens, the rank with the server afterwards.
        Assert.Collection(faults, fault => Assert.Contains("UI_Arena_Rival and UI_Lineup", fault), fault => Assert.Contains("UI_Arena and the server", fault));
    }
}
