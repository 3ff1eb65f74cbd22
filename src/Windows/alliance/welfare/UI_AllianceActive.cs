namespace Banners;

/// <summary>Today's activity points on a bar with their chests, and the work that earns them. Finished work comes last.</summary>
public sealed class UI_AllianceActive : UI_HalfScreenWindow
{
    public Slider m_ActiveLine = null!;
    public UIText m_CurActiveText = null!;
    public UI_AllianceActive_Box m_BoxItem = null!;
    public UI_AllianceActive_BoxShow m_BoxShow = null!;
    public UI_AllianceActive_GotoItem m_TipsItem = null!;

    void OnOpen()
    {
        if (this.EnterAlliance(needsFunds: true) is not { } alliance) return;
        var data = AllianceWindows.Player.allianceMemberData;
        uint max = Math.Max(data.activeBoxes.Values.Max(b => b.gActiveBox?.need_integral) ?? 0, 1);
        var boxes = new CellList<UI_AllianceActive_Box>(m_BoxItem);
        var rows = new CellList<UI_AllianceActive_GotoItem>(m_TipsItem);
        foreach (var entry in data.actives.Values.Concat(data.activeBoxes.Values)) Follow(entry, e => ref e.eventUpdate, _ => Redraw());
        Follow(alliance.mine, m => ref m.eventUpdate, _ => Redraw());
        Redraw();

        void Redraw()
        {
            m_CurActiveText.Number = alliance.mine.curDayActive;
            m_ActiveLine.Value = (float)alliance.mine.curDayActive / max;
            boxes.Show(data.activeBoxes.Values.Where(b => b.gActiveBox is not null), (cell, box) =>
            {
                cell.Rect.AnchoredPosition = cell.Rect.AnchoredPosition with { X = m_ActiveLine.Rect.Width * box.gActiveBox!.need_integral / max };
                cell.Show(box, m_BoxShow);
            });
            rows.Show(data.actives.Values.Where(a => a.gActive is not null).OrderBy(UI_AllianceActive_GotoItem.IsDone), (row, work) => row.Show(work));
        }
    }
}

/// <summary>A chest on the bar.</summary>
public sealed class UI_AllianceActive_Box : UiComponent, IPointerClick
{
    public SceneObject m_HintIcon = null!;
    public SpriteSet BoxSpriteList = null!;
    public Image m_BoxIcon = null!;
    public UIText m_NeedNumText = null!;

    AllianceMemberActive boxInfo_ = null!;
    UI_AllianceActive_BoxShow details_ = null!;

    public void Show(AllianceMemberActive box, UI_AllianceActive_BoxShow details)
    {
        var row = box.gActiveBox!;
        boxInfo_ = box;
        details_ = details;
        Object.Name = "Box" + box.box_id;
        m_BoxIcon.Show(BoxSpriteList, box.boxState switch
        {
            RewardBoxState.Open => row.can_get_box,
            RewardBoxState.AlreadyRwd => row.already_get_box,
            _ => row.close_box,
        });
        m_NeedNumText.PlainText = "x" + row.need_integral;
        m_HintIcon.IsActive = box.boxState is RewardBoxState.Open;
    }

    public void OnPointerClick(PointerEvent e) => details_.Show(boxInfo_);
}

/// <summary>What a chest holds, with the button that claims it. It lies over the window.</summary>
public sealed class UI_AllianceActive_BoxShow : UiComponent
{
    public UIText NeedIntegral = null!, BoxRwdBtnText = null!;
    public Button BoxRwdBtn = null!;
    public SceneObject RewardList = null!;
    public UIItem ItemCell = null!;

    AllianceMemberActive boxInfo_ = null!;

    public void Show(AllianceMemberActive box)
    {
        boxInfo_ = box;
        Object.IsActive = true;
        NeedIntegral.format("ui_alliance_active_need", box.gActiveBox!.need_integral);
        BoxRwdBtnText.TranslateText = box.boxState is RewardBoxState.AlreadyRwd ? "ui_routine_alreadyget" : "ui_routine_get";
        BoxRwdBtn.IsInteractable = box.boxState is RewardBoxState.Open;
        RewardList.ShowRewards(ItemCell, box.gBoxRwd is { } row ? RwdUtil.RwdId2CSRwds(row.reward_id) : new());
    }

    public void GetBoxRwd() =>
        this.Request((Action<cs_rewards?> answer) => boxInfo_.GetBoxReward(_ => answer(null), (_, rewards) => answer(rewards)), rewards =>
    {
        Object.IsActive = false;
        UI_Loot.Show(rewards);
    });
}

/// <summary>One kind of work. The sign-in is done right here; the others lead to their windows.</summary>
public sealed class UI_AllianceActive_GotoItem : UiComponent
{
    public UIItem m_Item = null!;
    public SceneObject m_HintIcon = null!;
    public UIText m_taskName = null!, m_gotoText = null!, m_ActiveNumText = null!, m_btnName = null!;
    public Button m_getBtn = null!;
    public Sprite m_goldenbtnImg = null!, m_blueBtnImg = null!;
    public UITextStyle m_SignStyle = null!, m_GotoStyle = null!;

    AllianceMemberActive activeInfo_ = null!;

    public static bool IsDone(AllianceMemberActive work) => work.times >= work.gActive!.max_count;

    public void Show(AllianceMemberActive work)
    {
        var row = work.gActive!;
        bool canSign = work.type is E_g_alliance_active.sign && !IsDone(work);
        activeInfo_ = work;
        Object.Name = "Work_" + work.type;
        m_taskName.PlainText = StringUtil.ToLocal(row.name) + row.max_count + StringUtil.ToLocal("number");
        m_gotoText.format("ui_alliance_active_progress_num", work.times, row.max_count);
        m_ActiveNumText.Number = row.once_rwd_active;
        m_btnName.TranslateText = IsDone(work) ? "ui_mission_finish" : canSign ? "ui_alliance_active_btn_sign" : "ui_alliance_active_btn_goto";
        m_btnName.style = canSign ? m_SignStyle : m_GotoStyle;
        m_getBtn.IsInteractable = !IsDone(work);
        m_getBtn.Object.Get<Image>()!.Sprite = canSign ? m_goldenbtnImg : m_blueBtnImg;
        m_HintIcon.IsActive = canSign;

        var rewards = row.rewards_id == 0 ? [] : RwdUtil.ToListingRwd(RwdUtil.RwdId2CSRwds(row.rewards_id), true, true);
        m_Item.Object.IsActive = rewards.Count > 0;
        if (rewards.Count > 0) m_Item.InitByReward(rewards[0]);
    }

    public void GoToDo()
    {
        var work = activeInfo_;
        if (work.type is not E_g_alliance_active.sign) FuncUtil.OpenWindowByFunctionType(work.gActive!.function);
        else this.Request<AllianceMemberActive.E_CanSign>("AllianceMemberActive_E_CanSign_", (refuse, answer) => work.sign(answer, refuse),
            () => UIDlgMgr.showMessage("ui_alliance_signed_in"));
    }
}
