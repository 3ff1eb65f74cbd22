namespace Banners;

/// <summary>
/// The reward popup: shows heroes, level-ups and an item list from a queue. A tap advances; after the last page the window closes and calls back.
/// </summary>
public sealed partial class UI_Loot : UiComponent
{
    static readonly LootType[] order_ =
        [LootType.heroCard, LootType.killworldBoss, LootType.arenaRankNewHis, LootType.rewards, LootType.drawCard, LootType.playerLvUp, LootType.VIPEXP];

    static readonly Color noteEnd_ = Color.Hex("#C8C8C8").WithAlpha(0);

    /// <summary>Blocks input while the next page is loading.</summary>
    public SceneObject LootNextTypeLock = null!;
    public UI_LootType_Reward loot_reward = null!;
    public UI_LootType_PlayerLvUp loot_playerLvUp = null!;
    public UI_LootType_GetHero loot_heroCard = null!;
    public Curve curve_ShowType = Ease.OutQuad, NoteTweenCurve = Ease.InOutSine;

    /// <summary>The "tap to continue" hint.</summary>
    public UIText note1 = null!;
    public Button btn_skip = null!;
    public Image black = null!;

    readonly Queue<(LootType Type, Rewards_Loot Data)> queue_ = [];
    Loots loots = new();
    LootTypeBase? target_;
    IDisposable? view_;
    Tween pulse_ = null!;
    bool isOpen_, isReady_, isPlayedDrawCardEffect;

    public static UI_Loot? inst => Client.Current.Find<UI_Loot>().Live();

    /// <summary>Shows a request's rewards.</summary>
    public static void Show(cs_rewards rewards, Action? ended = null) => UIWindowMgr.openWithoutFade("UI_Loot", LootsOf(rewards, ended));

    public static void ShowWithFade(cs_rewards rewards) => UIWindowMgr.open("UI_Loot", LootsOf(rewards, null));

    static Loots LootsOf(cs_rewards rewards, Action? ended)
    {
        var loots = new Loots(ended);
        loots.InitBy_Rewards(rewards, true, false);
        return loots;
    }

    protected override void Created() => Client.Current.Set(this);

    void OnOpen(Loots data)
    {
        loots = data;
        foreach (var type in order_)
            if (data.Find(type) is { } content) queue_.Enqueue((type, content));
        pulse_ = note1.ColorTo(noteEnd_, 3).Ease(NoteTweenCurve).RealTime().Loop(Loop.PingPong);
        HideSkipHandleAndContinueTips();
        foreach (var panel in (ReadOnlySpan<LootTypeBase>)[loot_reward, loot_playerLvUp, loot_heroCard])
        {
            panel.event_ShowNote = showNote;
            panel.event_HideNote = hideNote;
        }
        loot_heroCard.event_close = ShowCameraAndUI;
        isOpen_ = true;
        if (queue_.Count > 0) UISoundMgr.Play(UISoundPlayType.OneShotSound, "ui_loot_Com");
        Run(ShowNext());
    }

    /// <summary>A battle has interrupted the rewards: the page that was showing starts again.</summary>
    protected override void Enabled()
    {
        if (isOpen_) Run(ShowNext());
    }

    protected override void Disabled()
    {
        if (isOpen_) loot_heroCard.ClearEffects();
    }

    /// <summary>Handles a tap anywhere; ignored while an animation plays.</summary>
    public void showNextLootType()
    {
        if (!isReady_) return;
        if (target_ is { isShowEnd: false })
        {
            target_.ClickTooSoon();
            return;
        }
        if (target_ != null) target_.close();

        // Heroes that were drawn come first, and then once more in the list.
        if (target_ != loot_heroCard || queue_.Peek().Type is LootType.heroCard) queue_.Dequeue();
        Run(ShowNext());
    }

    void Close()
    {
        isOpen_ = false;
        ShowCameraAndUI();
        this.closeWindow();
        loots.ShowEndCllback?.Invoke();
    }

    /// <summary>Routes the full-window button to the page that is playing.</summary>
    public void ShowSkipHandleAndContinueTips(Action cb, bool isShowNote)
    {
        btn_skip.Click.Clear();
        btn_skip.Click.Add(cb);
        btn_skip.Object.IsActive = true;
        if (isShowNote) showNote();
    }

    public void HideSkipHandleAndContinueTips()
    {
        btn_skip.Object.IsActive = false;
        hideNote();
    }

    /// <summary>The guide finds the note by its name while it can be tapped.</summary>
    public void showNote()
    {
        pulse_.Restart();
        note1.Object.IsActive = true;
        note1.Object.Name = UIForceGuide.getName_Loot_OKBtn();
    }

    public void hideNote()
    {
        note1.Object.IsActive = false;
        note1.Object.Name = "Note1";
    }

    public void ShowCameraAndUI()
    {
        isShowBlack = true;
        view_?.Dispose();
        loot_heroCard.ClearEffects();
    }

    bool isShowBlack { set => black.Color = Color.Black.WithAlpha(value ? 0.72f : 0); }
}
