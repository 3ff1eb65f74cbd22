/*
 * Checks that sharing a battle or a hero card pauses the game and lets it go on afterwards,
 * whatever the platform answers. The test class is itself both the game's UI and its platform:
 * messages, questions and platform calls land in seen_ in the order they happen. Open builds a
 * ShareMgr by hand, shows the battle preview and presses share. The tests then play the platform's
 * part by passing answers to SDKSystemMessage. The hero card test uses a complete WidgetGame
 * instead.
 */
namespace Banners;

public sealed class ShareTests : NoGameUi, IPlatform
{
    /// <summary>
    /// Gives each path a 1x1 sprite, so the share panel can be built without image files.
    /// </summary>
    sealed class Sprites : AssetKind<Sprite>
    {
        public override Sprite? Load(string path) => null;
        public override Sprite Placeholder(string path) => new(path, new Texture(path, 1, 1), 0, 0, 1, 1);
    }

    readonly List<string> seen_ = [];

    public override void showMessage(string content, bool translate = true, params object[] args) => seen_.Add(content);
    /// <summary>
    /// Answers no at once, inside the call, after noting the question.
    /// </summary>
    public override void messageBoxYN(Action<bool> callback, string content, bool isLoc = true, params object[] args)
    {
        seen_.Add(content);
        callback(false);
    }

    /// <summary>
    /// Notes the method name and sends no answer, so a request stays open until a test calls
    /// receive.
    /// </summary>
    void IPlatform.call(string method, object[] args) => seen_.Add(method);
    /// <summary>
    /// Tracked events are left out of seen_, which keeps the expected sequences to messages and
    /// calls.
    /// </summary>
    void IPlatform.track(string name, OrderedDictionary<string, string> values) { }

    /// <summary>
    /// Leaves the share waiting for the app check, with the clock stopped. The platform and the
    /// sprites are registered before ShareMgr is created.
    /// </summary>
    ShareMgr Open(TestWorld game, Action ended)
    {
        game.World.Client.Set<IPlatform>(this);
        game.World.Assets.Register(new Sprites());
        game.Login();
        GameMgr.inst.g_global_var_k.Add(2, new() { id = 2, val_string = "app" });
        var share = new SceneObject("share").Add<ShareMgr>(m =>
        {
            m.m_EventPanel = new("event", m.Object);
            m.m_ShareHero = new SceneObject("hero", m.Object).Add<ShareHero>();
            m.m_ShareBattle = new SceneObject("battle", m.Object).Add<ShareBattle>(b =>
            {
                b.m_Bg = Part<Image>(b);
                b.m_QR = Part<Image>(b);
                b.m_Logo = Part<Image>(b);
                b.m_PlayerName = Part<UIText>(b);
                b.m_ServerName = Part<UIText>(b);
                b.m_Back = Part<Text>(b).Object;
                b.m_Share = Part<Text>(b).Object;
            });
        });
        // A speed other than 1 shows whether the end of the share restores the earlier value or
        // merely sets the clock to normal.
        game.World.Clock.Scale = 1.5f;
        share.ShowBattlePreview(ended);
        Assert.Equal((true, 0f, true), (share.isProgress, game.World.Clock.Scale, share.m_EventPanel.IsActive));
        share.m_ShareBattle.Enter();
        // Both buttons must be gone once the share starts, before the picture is taken.
        Assert.False(share.m_ShareBattle.m_Back.IsActive || share.m_ShareBattle.m_Share.IsActive);
        return share;

        static T Part<T>(Component on) where T : Component, new() => new SceneObject("part", on.Object).Add<T>();
    }

    /// <summary>answers: the platform's responses to the app check and to the share; "-" means none.</summary>
    [Theory]
    [InlineData("true true", "IsInstallPak SocialShare Share_Success")]
    [InlineData("true false", "IsInstallPak SocialShare Share_Fail")]
    [InlineData("false", "IsInstallPak Share_NotInstall_App")]
    [InlineData("-", "IsInstallPak Share_Fail")]
    [InlineData("true -", "IsInstallPak SocialShare Share_Fail")]
    public void The_game_resumes_however_a_share_ends(string answers, string seen)
    {
        int ended = 0;
        using var game = new TestWorld(this);
        var share = Open(game, () => ended++);
        // Zip stops at the shorter list, so "false" answers the app check alone. A "-" sends
        // nothing but still lets the time pass.
        foreach (var (message, answer) in new[] { "_isInstallPak", "_share" }.Zip(answers.Split(' ')))
        {
            if (answer != "-") SDKSystemMessage.inst!.receive(message, answer);
            game.Run(3);
        }
        game.AnswerRequests();
        // Long enough for an unanswered request to be given up, which the "-" rows expect as
        // Share_Fail.
        game.Run(650, 0.1);
        Assert.Equal(seen, string.Join(" ", seen_));
        // The callback must have run exactly once, also when the long run follows an answer.
        Assert.Equal((false, 1.5f, 1, false), (share.isProgress, game.World.Clock.Scale, ended, share.m_ShareBattle.Object.IsActive));
        // The picture is written only after a positive app check. A Share.png left over in the
        // data folder would fail the other rows.
        Assert.Equal(answers.StartsWith("true"), File.Exists(Path.Combine(ClientSettings.Current.DataFolder, "Share.png")));
    }

    [Fact]
    public void A_minimized_window_takes_its_picture_when_it_is_restored()
    {
        using var game = new TestWorld(this);
        Open(game, () => { });
        game.World.IsHidden = true;
        SDKSystemMessage.inst!.receive("_isInstallPak", "true");
        game.Run(650, 0.1);
        // While the window is hidden the share neither goes on nor fails, however long it takes:
        // no Share_Fail has been noted.
        Assert.Equal(["IsInstallPak"], seen_);
        game.World.IsHidden = false;
        game.Run(3);
        Assert.Equal(["IsInstallPak", "SocialShare"], seen_);
    }

    [Fact]
    public void A_shared_hero_card_stays_until_the_game_restarts()
    {
        using var game = new WidgetGame(new() { heros = [new() { guid = 1, id = 15005, level = 30 }] });
        var share = ShareMgr.inst!;
        share.ShowHeroPreview(game.Player.heroStates.Values.First(h => h.isNormal));
        game.Run();
        Assert.Contains(Localization.findLocText("Share_Button"), WidgetGame.Shown(share));
        Assert.Single(share.m_ShareHero.m_Bg.Object.GetAllInChildren<UI_HeroCard>());
        // The reset has to clear the card as well as the progress flag, or the next preview would
        // find an old card in place.
        GameMgr.inst.ui.reset();
        Assert.Equal((false, "", 0), (share.isProgress, WidgetGame.Shown(share), share.m_ShareHero.m_Bg.Object.GetAllInChildren<UI_HeroCard>().Count()));
        Assert.Empty(game.Errors);
    }
}
