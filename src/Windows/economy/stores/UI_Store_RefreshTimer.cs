namespace Banners;

/// <summary>The countdown to a store's new goods, which it asks for at zero, and the button for a paid refresh.</summary>
public sealed class UI_Store_RefreshTimer : UiComponent
{
    /// <summary>Seconds until a failed automatic refresh is tried again.</summary>
    const double RetryDelay = 30;

    public UIText m_CountDownDesc = null!, m_Remain = null!, m_DescAlreadyRefTimes = null!, m_DescMaxRefTimes = null!, m_BtnNeedItemCount = null!;
    public UIComButton m_BtnRefresh = null!;
    public Image m_BtnNeedItemIcon = null!;
    public SpriteSet m_DBItem = null!, m_DBRes = null!;

    RotatingStore store_ = null!;
    int remainShown_ = -1;

    public void Init(RotatingStore store)
    {
        store_ = store;
        m_CountDownDesc.TranslateText = store.IsTemporary ? "ui_store_mystic_remain" : "ui_store_nextRefresTime";
        Object.IsActive = true;
        Run(RestockWhenDue());
        RefreshUI();
    }

    IEnumerator<Wait> RestockWhenDue()
    {
        while (true)
        {
            do yield return Wait.Frame;
            while (!store_.Timer.isTimeout || IsTrading);
            if (store_.IsTemporary)
            {
                UIWindowMgr.closeAll();
                UIDlgMgr.showMessage("ui_store_mystic_away");
                yield break;
            }
            bool isAnswered = false;
            this.Await<bool>(store_.Restock, _ => isAnswered = true);
            while (!isAnswered) yield return Wait.Frame;
            if (store_.Timer.isTimeout) yield return Wait.Real(RetryDelay);
        }
    }

    /// <summary>
    /// A purchase or a refresh is still unanswered, or its goods are being shown. Restocking behind an unanswered refresh would pay for a second one.
    /// </summary>
    static bool IsTrading => UIDlgMgr.isAwaitingAnswer
        || UIWindowMgr.inst is { } windows && (windows.isOpeningWindow() || windows.OpenWindows.Any(w => w.Get<UI_Loot>() != null));

    /// <summary>The day's count changes by a push without an event, so the terms are read again every second.</summary>
    protected override void Update()
    {
        if (store_.Timer.remain != remainShown_) RefreshUI();
    }

    void RefreshUI()
    {
        remainShown_ = store_.Timer.remain;
        m_Remain.PlainText = Countdown(remainShown_);
        var terms = store_.Terms;
        bool isAnyLeft = terms.Used < terms.Limit;
        m_DescAlreadyRefTimes.PlainText = StringUtil.ToColor($"{Math.Max(terms.Limit - terms.Used, 0)}", isAnyLeft ? "#226601" : "#cc3335");
        m_DescMaxRefTimes.PlainText = $"/{terms.Limit}";

        var player = GameMgr.inst.playerState;
        var token = terms.Item.meet ? terms.Item.state : null;
        if (token is not null) m_BtnNeedItemIcon.Show(m_DBItem, token.item.icon);
        else m_BtnNeedItemIcon.Show(m_DBRes, GameMgr.inst.g_res_type_k[(byte)terms.Currency].icon);
        m_BtnNeedItemCount.Number = terms.Item.meet ? terms.Item.needCount : terms.Price;
        m_BtnRefresh.ChangeState(isAnyLeft && (terms.Item.meet || player.isEnoughResource(terms.Currency, terms.Price) || player.diamondReal >= terms.Price));
    }

    /// <summary>The two largest units that are not zero.</summary>
    public static string Countdown(int seconds)
    {
        var left = TimeSpan.FromSeconds(seconds);
        (int Count, string Unit)[] units = [(left.Days, "day"), (left.Hours, "hour"), (left.Minutes, "minute"), (left.Seconds, "second")];
        return string.Join(' ', units.Where(u => u.Count > 0).Take(2).Select(u => StringUtil.ToLocal("ui_store_remain_" + u.Unit, u.Count)));
    }

    public void OnButtonClick()
    {
        switch (store_.CanRefresh)
        {
            case ShopRefreshError.OK:
                Refresh();
                break;
            case ShopRefreshError.NotEnoughTimes:
                UIDlgMgr.showMessage(store_.IsTemporary ? "ui_store_mystic_noRefreshes" : "ui_failTips_unEnough_refreshTime");
                break;
            case ShopRefreshError.NotEnoughResource:
                UITools.TryCostByDiamondReal(Refresh, DlgTypeWithIgnore.refreshShop_diamondReal, store_.Terms.Currency, store_.Terms.Price);
                break;
        }
    }

    void Refresh() => this.Request(store_.Refresh, RefreshUI, store_.RefreshFailureLog);
}
