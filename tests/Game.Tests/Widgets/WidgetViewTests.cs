/*
 * Tests widgets that page, snap or show heroes and portraits. NewView builds a scroll view with a
 * one-line grid and attaches the component under test, whose results are read from content
 * offsets, card scales and callbacks. The card and icon tests rebind one widget to several players
 * or heroes and check that nothing from an earlier binding shows up. Portraits replaces the
 * network, so pictures are served from memory and requests can be counted.
 */
using System.Net;
using System.Net.Sockets;

namespace Banners;

public class WidgetViewTests
{
    static (T Part, ScrollView View) NewView<T>(WidgetGame game, Axis along, Vector2 size, int cells) where T : Component, new()
    {
        var o = new SceneObject("View", game.Root);
        o.Rect!.Place(Align.Center, 0, 0, size.X, size.Y);
        var content = new SceneObject("Content", o);
        // Without inertia the content moves only when the test or the component moves it, which
        // keeps the offsets exact.
        var view = o.Add<ScrollView>(v => (v.Content, v.ScrollsX, v.ScrollsY, v.HasInertia) = (content.Rect, along is Axis.X, along is Axis.Y, false));
        // Anchoring the content at the top left makes its offset equal to the scrolled distance: 0
        // at the start, positive Y further down.
        content.Rect!.AnchorMin = new(0, 1);
        content.Rect.AnchorMax = new(0, 1);
        content.Rect.Pivot = new(0, 1);
        content.Add<GridLayout>(g => (g.CellSize, g.Spacing, g.Constraint, g.FillsColumns) = (new(100, 100), new(20, 20), 1, along is Axis.X));
        content.Add<SizeFitter>(f => f.FitsWidth = f.FitsHeight = true);
        for (int i = 0; i < cells; i++) _ = new SceneObject("Cell", content);
        // The layout is finished before the component is added, so that it finds the content at
        // its full size.
        content.Rect.LayoutNow();
        return (o.Add<T>(), view);
    }

    [Fact]
    public void A_view_turns_whole_pages_and_hides_the_buttons_at_its_ends()
    {
        using var game = new WidgetGame();
        var (page, view) = NewView<UIPage>(game, Axis.Y, new(100, 500), 12);
        var buttons = new[] { "Prior", "Next" }.Select(n => new SceneObject(n, game.Root).Add<Button>()).ToArray();
        page.btnPrior = buttons[0];
        page.btnNext = buttons[1];
        page.OnePageNum = 4;
        string Shown() =>
            $"{(int)MathF.Round(view.Content!.AnchoredPosition.Y)} {string.Join(' ', buttons.Where(b => b.Object.IsActive).Select(b => b.Name))}".Trim();
        void Turn(Action turn)
        {
            turn();
            game.Run();
        }

        game.Run(0.1);
        // A page of four cells is 4 × 120 = 480 high. Twelve cells take 1420, and with a view of
        // 500 the content can move by 920, so the last page stops there and not at 960.
        Assert.Equal("0 Next", Shown());
        Turn(page.NextPage);
        Assert.Equal("480 Prior Next", Shown());
        Turn(() => { page.NextPage(); page.NextPage(); });
        Assert.Equal("920 Prior", Shown());
        Turn(page.PriorPage);
        Turn(page.PriorPage);
        Assert.Equal("0 Next", Shown());
        // Four cells take 460, less than the view, so neither button has anywhere to lead.
        foreach (var cell in view.Content!.Object.Children.Skip(4).ToList()) cell.IsActive = false;
        game.Run(0.1);
        Assert.Equal("0", Shown());
    }

    /// <summary>
    /// Cards are 120 apart, so -130 is nearest to card 1 and -260 to card 2. -900 runs past the
    /// end, where card 4 is locked, so card 3 is chosen. The -1 marks the case that checks only the
    /// initial state.
    /// </summary>
    [Theory]
    [InlineData(1, -1)]
    [InlineData(-130, 1)]
    [InlineData(-260, 2)]
    [InlineData(-900, 3)]
    public void A_carousel_snaps_to_the_nearest_unlocked_card(float distance, int chosen)
    {
        using var game = new WidgetGame();
        var (roll, view) = NewView<UIRollView>(game, Axis.X, new(340, 100), 0);
        roll.m_Grid = view.Content!.Object.Get<GridLayout>()!;
        roll.disableLock = true;
        roll.cell = new SceneObject("Card", game.Root, isActive: false);
        int last = -1, ends = 0;
        // Five cards get seven cells, with a spare one at either end, so card i sits in cell i + 1
        // and the locked child 5 is card 4.
        roll.Init<UIRollView_Cell>(5, out var cells, null, card => ((IList<SceneObject>)view.Content.Object.Children).IndexOf(card) == 5,
            i => last = i, null, () => ends++);
        Assert.Equal((0, 7), (last, cells.Count));
        game.Run(0.1);
        if (chosen < 0)
        {
            Assert.Equal(1.2f, cells[1].Object.LocalScale.X, 0.02);
            return;
        }
        // Cell 1 starts in the centre of the 340 wide view, so moving the content left by a
        // multiple of 120 centres a later card.
        view.Content.AnchoredPosition += new Vector2(distance, 0);
        game.Run(1 / 30.0);
        view.Object.Send<IDragEnd>(new(), (h, e) => h.OnDragEnd(e));
        game.Run();
        // Two ends are expected: one from the initial placement and one from the snap after the
        // drag.
        Assert.Equal((chosen, 2), (last, ends));
        Assert.Equal(1.2f, cells[chosen + 1].Object.LocalScale.X, 0.02);
    }

    [Fact]
    public void A_card_follows_only_the_hero_it_shows()
    {
        using var game = new WidgetGame(new()
        {
            heros =
            {
                new() { guid = 1, id = 15005, level = 10, stage = 2 }, new() { guid = 2, id = 14007, level = 8 }, new() { guid = 3, id = 18003, level = 1 },
            },
        });
        var card = game.New<UI_HeroCard>("HeroCard");
        var heroes = game.Player.heroStates.Values.ToList();
        card.Initialize(heroes[0], true, true);
        Assert.Equal(("10", "+2"), (card.HeroInfo.HeroLevel!.Value, card.HeroInfo.HeroBreach!.Value));
        card.Initialize(heroes[1], true, true);
        // The first hero still raises its event, but the card now shows the second and must keep
        // level 8 and the hidden breach panel.
        heroes[0].eventUpdate(heroes[0]);
        Assert.Equal(("8", false), (card.HeroInfo.HeroLevel.Value, card.HeroInfo.BreachPanel!.IsActive));
        card.Initialize(heroes[2], true, false);
        Assert.False(card.HeroInfo.LevelPanel!.IsActive || card.HeroInfo.CostPne!.IsActive || card.HeroInfo.HeroPower!.Object.IsActive);
        card.Initialize(heroes[0], true, false);
        card.HeroInfo.Initialize(heroes[1].heroStat);
        // The empty text is a marker. If the card still followed the first hero, its event or
        // switching the card off and on would write a level back.
        card.HeroInfo.HeroLevel.PlainText = "";
        heroes[0].eventUpdate(heroes[0]);
        (card.Object.IsActive, card.Object.IsActive) = (false, true);
        Assert.Equal("", card.HeroInfo.HeroLevel.Value);
        game.Run();
        Assert.Empty(game.Errors);
    }

    /// <summary>A file server with a picture for everybody but player 9.</summary>
    sealed class Portraits : HttpMessageHandler, INetwork
    {
        static readonly byte[] dot_ =
            Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==");

        public int Asked { get; private set; }
        public HttpClient Http => new(this);
        public Task<IPAddress[]> Resolve(string host) => throw new NotSupportedException();
        public Task<ILink> Connect(string host, int port, AddressFamily family) => throw new NotSupportedException();

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            // Only downloads are counted; other requests are answered without affecting the
            // number.
            if (request.RequestUri!.AbsolutePath.EndsWith("download", StringComparison.Ordinal)) Asked++;
            // The trailing "&" keeps ids that merely begin with 9, such as 90, from matching.
            bool isThere = !request.RequestUri.Query.Contains("player_id=9&", StringComparison.Ordinal);
            return Task.FromResult(new HttpResponseMessage(isThere ? HttpStatusCode.OK : HttpStatusCode.NotFound) { Content = new ByteArrayContent(dot_) });
        }
    }

    [Fact]
    public void The_players_own_portrait_is_fetched_once_and_falls_back_to_the_roles()
    {
        using var game = new WidgetGame(new() { player_id = 7, player_info = new() { id = 7, role_id = 1 }, icon_index_check = 1 });
        var server = new Portraits();
        game.World.Client.Set<INetwork>(server);
        var icons = Enumerable.Range(0, 3).Select(_ => game.New<UI_PlayerIcon>("PlayerIcon")).ToList();
        string Role(UI_PlayerIcon icon) => icon.headIcon.Sprite!.Name;

        // This player has no portrait of their own, so the icon gives the role's picture to
        // compare with.
        icons[0].initializeOther(new() { id = 5, role_id = 1 });
        string role = Role(icons[0]);
        icons[0].initializeSelf();
        game.Run(0.2);
        Assert.NotEqual(role, Role(icons[0]));
        icons[1].initializeSelf();
        // No time has passed since the second icon was set, so the sprite must come from the first
        // download, not a new one.
        Assert.Same(icons[0].headIcon.Sprite, icons[1].headIcon.Sprite);
        Assert.Equal(1, server.Asked);

        icons[2].initializeOther(new() { id = 9, role_id = 1, icon_index = 2 });
        // The icon moves on to player 5 before the picture of player 8 arrives, and the late reply
        // must not replace the role's picture. Players 9 and 8 bring the downloads to three.
        icons[1].initializeOther(new() { id = 8, role_id = 1, icon_index = 2 });
        icons[1].initializeOther(new() { id = 5, role_id = 1 });
        game.Run(0.2);
        Assert.Equal((role, role, 3), (Role(icons[2]), Role(icons[1]), server.Asked));

        // Another account logs in.
        GameMgr.inst.playerState = new(GameMgr.inst, new() { player_id = 9, player_info = new() { id = 9, role_id = 1 }, icon_index_check = 1 });
        // Player 9 has no picture on the server, so the icon must return to the role's and not
        // keep the one fetched for player 7.
        icons[0].initializeSelf();
        game.Run(0.2);
        Assert.Equal(role, Role(icons[0]));
    }
}
