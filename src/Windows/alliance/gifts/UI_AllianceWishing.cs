namespace Banners;

/// <summary>The members' wishes, the player's own on top. The wish button swaps the list for the fragments that he can wish for.</summary>
public sealed class UI_AllianceWishing : UI_HalfScreenWindow
{
    public const string Green = "#30DF6BFF";

    public UI_AllianceWishing_Cell m_Cell = null!;
    public UI_AllianceWishingBag m_AllianceWishingBag = null!;
    public SceneObject m_WishingGo = null!, m_HintIcon = null!, m_Empty = null!;
    public UIText m_Title = null!, m_DonateTimesText = null!, m_TimerText = null!;
    public Button m_OpenPatchWindowBtn = null!;

    AllianceState? as_;
    CellList<UI_AllianceWishing_Cell> cells_ = null!;
    ChangeDetector donations_, coolDown_;

    static PlayerState Player => AllianceWindows.Player;

    void OnOpen()
    {
        if ((as_ = this.EnterAlliance(needsFunds: true)) is not { } alliance) return;
        cells_ = new(m_Cell);
        Follow(AllianceWindows.Hints?.activityHint, h => ref h.delegate_wishing_showTips, m_HintIcon.ShowIf);
        Follow(alliance, a => ref a.eventWishingDelete, _ => Redraw());
        Follow(alliance, a => ref a.eventWishingAdd, Watch);
        foreach (var wish in alliance.wishingList.ToList()) Watch(wish);
        ShowWishes();
    }

    /// <summary>The fragments that the player has may have changed.</summary>
    void OnForeground()
    {
        Redraw();
        m_AllianceWishingBag.Refresh();
    }

    void Watch(AllianceWishing wish)
    {
        Follow(wish, w => ref w.eventUpdate, OnWishUpdate);
        OnWishUpdate(wish);
    }

    /// <summary>The player's own wish is withdrawn as soon as it has been granted; the fragment is in his mail by then.</summary>
    void OnWishUpdate(AllianceWishing wish)
    {
        if (wish is { isMine: true, isGranted: true }) this.Request(wish.Cancel, () => UIDlgMgr.showMessage("ui_alliance_wishing_granted"));
        Redraw();
    }

    /// <summary>Another member's granted wish stays in the model until he withdraws it.</summary>
    void Redraw()
    {
        var open = as_!.wishingList.Where(w => !w.timer.isTimeout && (w.isMine || !w.isGranted));
        cells_.Show(open.OrderByDescending(w => w.isMine), (cell, wish) => cell.Show(as_, wish));
        m_Empty.IsActive = !cells_.Cells.Any();
    }

    public void ShowWishes()
    {
        m_Title.TranslateText = "g_alliance_name_wishing";
        m_AllianceWishingBag.Object.IsActive = false;
        m_WishingGo.IsActive = true;
        Redraw();
    }

    public void OpenPatchWindow()
    {
        if (!as_!.isWishingReady)
        {
            UIDlgMgr.showMessage("ui_alliance_wishing_error");
            return;
        }
        m_Title.TranslateText = "ui_alliance_wishing_wishing_btn";
        m_WishingGo.IsActive = false;
        m_AllianceWishingBag.Open(Wish);
    }

    void Wish(ushort item) => this.Request(as_!.notEnoughFunds ? "ui_alliance_tips_notEnoughFunds" : "ui_alliance_wishing_only_heroes",
        (refuse, answer) => as_.Wishing(_ => refuse(), answer, item), ShowWishes);

    protected override void Update()
    {
        if (as_ is null) return;
        int donated = Player.allianceMemberData.daily.wish_donate_times;
        if (donations_.HasChanged(donated))
        {
            m_DonateTimesText.ShowTimesLeft("ui_alliance_wishing_donate_times", donated, E_g_global_var.alliance_donate_wishing_times, Green);
            Redraw();
        }
        var timer = Player.wishingTimer;
        if (!coolDown_.HasChanged(timer.remain)) return;
        m_TimerText.PlainText = timer.isTimeout ? "" : StringUtil.ToLocal("ui_alliance_wishing_donate_timer", timer.remainStr);
        m_OpenPatchWindowBtn.LooksDisabled = !timer.isTimeout;
    }
}

/// <summary>A wish. The player cancels his own and grants the others.</summary>
public sealed class UI_AllianceWishing_Cell : MovingRow
{
    const string Gone = "ui_alliance_wishing_over";

    public UI_PlayerIconWrapper m_PlayerIcon = null!;
    public UIItem m_Item = null!;
    public UIText m_PlayerNameText = null!, m_ItemName = null!, m_DescText = null!, m_haveDescText = null!, m_ButtonDescText = null!;
    public Button m_Button = null!;
    public UI_ComRes m_RewInfo = null!;

    AllianceState alliance_ = null!;
    AllianceWishing a_ = null!;
    ChangeDetector secondsLeft_;

    public void Show(AllianceState alliance, AllianceWishing wish)
    {
        var item = AllianceWindows.Player.itemStates[wish.itemId];
        alliance_ = alliance;
        a_ = wish;
        SetItem(wish.guid);
        m_PlayerIcon.ShowPlayer(wish.playerId.raw);
        m_PlayerNameText.PlainText = wish.playerId.name;
        m_Item.InitByItem(wish.itemId);
        m_ItemName.TranslateText = item.item.name;
        m_haveDescText.format("ui_alliance_wishing_cell_have_num", true, item.count == 0 ? "#E11200FF" : UI_AllianceWishing.Green, item.count);
        m_RewInfo.Object.IsActive = !wish.isMine;
        m_RewInfo.InitByRes(wish.alliance_wish_rwd_res_type, wish.alliance_wish_rwd_num);
        m_ButtonDescText.TranslateText = wish.isMine ? "ui_alliance_wishing_cell_cancel" : "ui_alliance_wishing_cell_donate";
        m_Button.IsInteractable = wish.isMine || alliance.CanDonateWishing(wish.guid);
    }

    protected override void Update()
    {
        if (secondsLeft_.HasChanged(a_.timer.remain))
            m_DescText.format("ui_alliance_wishing_cell_donate_times", true, StringUtil.TimeDurHourStr((uint)a_.timer.remain));
    }

    public void OnButtonClick()
    {
        var wish = a_;
        if (wish.isMine) UIDlgMgr.Confirm("ui_alliance_wishing_cancel_ask", () => Remove(() => this.Request(wish.Cancel)));
        else Act(Gone, () => this.Request<string>("", (refuse, answer) => alliance_.DonateWishing(
            _ => refuse(alliance_.notEnoughFunds ? "ui_alliance_tips_notEnoughFunds" : "ui_request_failed"),
            error => { if (error is cs_error.invalid_xxx) refuse(Gone); else answer(error); }, wish.guid),
            () => UI_Loot.Show(RwdUtil.RwdInfo2CSRwds((byte)E_g_reward_type.resource, (uint)wish.alliance_wish_rwd_res_type, wish.alliance_wish_rwd_num))));
    }
}
