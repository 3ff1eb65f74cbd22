/*
 * Tests the panels around the title screen. Each test opens a state by the name of its screenshot,
 * through Shot.Named and Show, and then clicks or presses Escape as a player would. The outcome is
 * read from the scene's objects and visible texts.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Banners.Engine;

namespace Banners.Tools;

public sealed class TitlePanelTests
{
    [Theory]
    [InlineData("UI_Notice")]
    [InlineData("servers")]
    [InlineData("UI_Explain")]
    public void Escape_closes_the_panel_and_only_then_asks_whether_to_quit(string shot)
    {
        using var game = Playtest.AtTitle();
        ((PlayedShot)Shot.Named(shot)[0]).Show(game);
        Assert.NotNull(Panel());
        game.Back();
        Assert.Null(Panel());
        // The first Escape must be used up by the panel. The question may come only with the
        // second.
        Assert.False(game.Sees(game.Text("ui_tips_isQuitGame")));
        game.Back();
        Assert.True(game.Sees(game.Text("ui_tips_isQuitGame")));

        IBackKeyPanel? Panel() => game.World.Scenes.Find<IBackKeyPanel>();
    }

    [Theory]
    [InlineData("UI_Notice", "ui_notice_today")]
    [InlineData("role", "ui_creatPlayer_agree")]
    public void A_click_on_the_label_ticks_a_checkbox(string shot, string label)
    {
        using var game = Playtest.AtTitle();
        ((PlayedShot)Shot.Named(shot)[0]).Show(game);
        int before = Ticks();
        game.Tap(game.Text(label));
        // The label is tapped and not the box, and exactly one more tick sprite must appear in the
        // scene.
        Assert.Equal(before + 1, Ticks());

        int Ticks() => game.World.Scenes.FindAll<Image>().Count(image => image.Sprite?.Name == "tick");
    }

    [Fact]
    public void Each_of_hundreds_of_servers_can_be_chosen()
    {
        using var game = Playtest.AtTitle();
        ((PlayedShot)Shot.Named("login")[0]).Show(game);
        // 300 servers of the same name differ only by number, so the entry is reached through its
        // range, "1 - 20", and then as "2 Ford".
        var servers = Enumerable.Range(1, 300).Select(i => new { order_number = i, id = i, ip = "here", state = 1, name = "Ford", port = 1 });
        game.Find<UI_Login>().targetServer.Show((JsonObject)JsonSerializer.SerializeToNode(new { servers })!);
        game.Tap("ChangeServer", "1 - 20", "2 Ford");
        Assert.Equal(2, game.Find<UI_Login>().targetServer.LoginServerInfo!.ID);
    }

    [Fact]
    public void A_double_click_chooses_a_role_or_goes_back_to_the_choice_but_never_both()
    {
        using var game = Playtest.AtTitle();
        ((PlayedShot)Shot.Named("roles")[0]).Show(game);
        // The first click already changes the screen, so the second falls on whatever has taken
        // the role's place and must not lead back.
        game.DoubleTap("ChooseRole4");
        Assert.True(game.Sees("Create"));
        game.DoubleTap("Other");
        Assert.True(game.Sees("ChooseRole4"));
    }
}
