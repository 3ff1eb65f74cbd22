namespace Banners;

using SweepType = UI_Sweep_Sweepdata.SweepType;

/// <summary>Shows what a sweep has brought, one battle after another, then all of it together.</summary>
public sealed class UI_Sweep : UI_HalfScreenWindow
{
    const float ScrollShare = 0.7f;

    public float onceTime = 1;
    public ScrollView m_Scroll = null!;
    public UI_Sweep_Once m_OnceTemplate = null!, m_All = null!;
    public SceneObject m_Rows = null!, m_LeftPanel = null!, m_Buttons = null!, m_Skip = null!;
    public UIText m_Left = null!, m_Title = null!, m_Opening = null!;

    cs_rewards_sweep sta = null!;
    bool isSkip, isOver_;

    void OnOpen(UI_Sweep_Sweepdata data)
    {
        sta = data.sweepData;
        // The panel's cross closes the window by itself, but what follows the rewards must be shown then too.
        Object.GetInChildren<UIClickToCloseWindow>()!.Object.Get<Button>()!.Click.Add(OnButtonShowOver);
        if (data.type is SweepType.Obtp)
        {
            m_Title.TranslateText = "ui_back_box_title";
            m_Opening.TranslateText = "itemLoot_type_onOpneing";
        }
        RunToEnd(Present(data.type));
    }

    IEnumerator<Wait> Present(SweepType type)
    {
        m_LeftPanel.IsActive = true;
        m_Buttons.IsActive = m_All.Object.IsActive = m_OnceTemplate.Object.IsActive = false;
        for (int i = 0; i < sta.rewards_l.Count; i++)
        {
            m_Left.format("ui_sweep_needTime", true, sta.rewards_l.Count - i);
            m_OnceTemplate.Copy(m_Rows, isActive: true).Init(type, i + 1, sta.rewards_l[i]);
            if (!isSkip) yield return Wait.Frame;
            ScrollDown();
            if (!isSkip) yield return Wait.Game(onceTime);
        }
        m_LeftPanel.IsActive = false;
        m_All.InitAll(RwdUtil.CombineCSRewards([.. sta.rewards_l]));
        m_All.Object.SetParent(m_Rows, keepWorld: false);
        m_All.Object.IsActive = true;
        yield return Wait.Frame;
        ScrollDown();
        if (!isSkip) yield return Wait.Game(onceTime);
        m_Buttons.IsActive = true;
        m_Skip.IsActive = false;
    }

    void ScrollDown()
    {
        World.Tweens.Stop(m_Scroll);
        World.Tweens.Make(m_Scroll, static s => s.PositionY, static (s, y) => s.PositionY = y, 0, onceTime * ScrollShare);
    }

    public void OnButtonSkip()
    {
        m_Skip.IsActive = false;
        isSkip = true;
    }

    void OnBackKeyEvent() => OnButtonShowOver();

    /// <summary>Every way of closing ends here: the battles may have raised the player's level or brought the merchant.</summary>
    public void OnButtonShowOver()
    {
        if (isOver_) return;
        isOver_ = true;
        close();
        var loots = new Loots(MysticShop.Announce);
        loots.InitBy_BattleRewards(new() { player_exp = (uint)sta.rewards_l.Sum(r => r.player_exp) });
        if (loots.Find(LootType.playerLvUp) is null) MysticShop.Announce();
        else UIWindowMgr.openWithoutFade("UI_Loot", loots);
    }
}
