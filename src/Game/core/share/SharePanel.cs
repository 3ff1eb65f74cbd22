/*
 * Fills, shows and clears the two panels whose picture is shared, one for a hero and one for a
 * battle. ShareMgr calls Init, which must come first because it sets mgr_, and then pauses the
 * game. Enter hides the buttons and hands over to ShareMgr for the screenshot. Esc resumes the
 * game through ShareMgr and clears the panel through Reset.
 */
namespace Banners;

/// <summary>Base of both share panels: the framed screenshot, player and server, and a link to the game.</summary>
public abstract class SharePanel : Component
{
    protected const string DownloadText = "Sare_Download_Desc";

    protected ShareMgr mgr_ = null!;

    public Image m_Bg = null!, m_QR = null!;
    public UIText m_PlayerName = null!, m_ServerName = null!;
    public SceneObject m_Back = null!, m_Share = null!;

    protected abstract ShareMgr.Type Kind { get; }

    protected void Init(ShareMgr mgr, string background)
    {
        mgr_ = mgr;
        m_Bg.Sprite = Picture(background);
        m_QR.Sprite = Picture("UI/Share/DownloadQR");
        m_PlayerName.PlainText = GameMgr.inst.playerState.playerInfo.name;
        m_ServerName.PlainText = ForSDK.GetServerName();
        m_Back.IsActive = m_Share.IsActive = true;
        Object.IsActive = true;
    }

    protected Sprite Picture(string path) => World.Assets.Get<Sprite>(path);

    public void Enter()
    {
        // ShareMgr.OnBackKey checks m_Back, so hiding it also blocks the back key while sharing is
        // under way.
        m_Back.IsActive = m_Share.IsActive = false;
        mgr_.Enter(Kind);
    }

    public virtual void Esc()
    {
        mgr_.Esc();
        Reset();
    }

    /// <summary>
    /// Doesn't touch mgr_, so ShareMgr.Reset can call it on a panel that was never initialized.
    /// </summary>
    public virtual void Reset()
    {
        m_Bg.Sprite = m_QR.Sprite = null;
        Object.IsActive = false;
    }
}

/// <summary>A newly won hero.</summary>
public sealed class ShareHero : SharePanel
{
    public UIText m_DownloadDesc = null!;
    public SceneObject HeroCardTemplate = null!;

    SceneObject? heroCard_;

    protected override ShareMgr.Type Kind => ShareMgr.Type.Hero;

    public void Init(ShareMgr mgr, HeroState heroState)
    {
        Init(mgr, "UI/Share/specialgeneral");
        m_DownloadDesc.TranslateText = DownloadText;
        // The field tracks a single copy, so Reset must run before the next Init, or the earlier
        // card stays.
        heroCard_ = HeroCardTemplate.Copy(m_Bg.Object, true);
        heroCard_.LocalPosition = new(-381, -47, 0);
        heroCard_.LocalRotation = Angles.ToRotation(new(0, 0, 22));
        heroCard_.LocalScale = new(0.475f);
        heroCard_.GetInChildren<UI_HeroCard>(true)!.Initialize(heroState, false, false);
    }

    public override void Reset()
    {
        // ShareMgr.Reset resets both panels, so there may be no card.
        if (heroCard_ != null) heroCard_.Destroy();
        heroCard_ = null;
        base.Reset();
    }
}

/// <summary>A moment of a battle.</summary>
public sealed class ShareBattle : SharePanel
{
    public Image m_Logo = null!;
    public List<UIText> m_DownloadDescs = [];

    Action? endCB_;

    protected override ShareMgr.Type Kind => ShareMgr.Type.Battle;

    public void Init(ShareMgr mgr, Action? endCB)
    {
        endCB_ = endCB;
        Init(mgr, "UI/Textures/Misc/richang_selectbar02");
        m_Logo.Sprite = Picture("UI/TitleLogo_new");
        foreach (var text in m_DownloadDescs) text.TranslateText = DownloadText;
    }

    /// <summary>
    /// Repeats the base steps instead of calling base.Esc, since Reset clears endCB_ and the
    /// callback has to run before that.
    /// </summary>
    public override void Esc()
    {
        mgr_.Esc();
        endCB_?.Invoke();
        Reset();
    }

    public override void Reset()
    {
        // Dropped without being run: after a ShareMgr.Reset, the caller of ShowBattlePreview gets
        // no callback.
        endCB_ = null;
        m_Logo.Sprite = null;
        base.Reset();
    }
}
