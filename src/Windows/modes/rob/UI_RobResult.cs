/*
 * Shows both players, the outcome and the reward of a raid, then reports through a callback
 * whether to raid again. After a win the buttons stay hidden until a chest has been tapped; after
 * a defeat they are there at once. BottomRwdTips is both the hint to choose a chest and the mark
 * that none has been chosen yet.
 */
namespace Banners;

/// <summary>How a raid on a player has ended. The winner opens one of several chests.</summary>
public sealed class UI_RobResult : UI_HalfScreenWindow
{
    /// <param name="event_close">Called after the window has closed, with true when the player wants to raid the same rival again.</param>
    public sealed class OpenParam(cs_rob_target target, cs_rob_rewards rewards, Action<bool> event_close) : OpenData
    {
        public readonly cs_rob_target Target = target;
        public readonly cs_rob_rewards Rwds = rewards;
        public readonly Action<bool> event_close = event_close;

        /// <summary>
        /// There is no separate flag for the outcome: a raid counts as won when at least one chest
        /// came with it.
        /// </summary>
        public bool IsWin => Rwds.rewards_box.Count > 0;
    }

    public UI_RobPlayerInfo LeftInfo = null!, RightInfo = null!;
    public SceneObject SuccessPanel = null!, FailPanel = null!, m_Boxes = null!, m_Buttons = null!, m_Again = null!, BottomRwdTips = null!;
    public UI_RobResult_Box m_BoxTemplate = null!;
    public UIText ResultRwdTips = null!;

    OpenParam _data = null!;

    void OnOpen(OpenParam data)
    {
        _data = data;
        LeftInfo.SetInfo(GameMgr.inst.playerState.playerInfo.raw);
        RightInfo.SetInfo(data.Target.playerInfo);
        SuccessPanel.IsActive = BottomRwdTips.IsActive = data.IsWin;
        FailPanel.IsActive = m_Buttons.IsActive = !data.IsWin;
        // Another raid is offered only after a win that brought nothing in rewards; what the
        // chests hold does not count here.
        m_Again.IsActive = data.IsWin && RwdUtil.IsEmpty(data.Rwds.rewards);

        // Only the first reward is named. The failure text also appears after a win when rewards
        // has nothing to list.
        if (First(data.Rwds.rewards) is not { } piece) ResultRwdTips.TranslateText = "ui_robresult_resultTipsfail";
        else
            ResultRwdTips.format("ui_robresult_resultTips", true,
                ColorUtil.GetColorCode(piece.GetRarity()), StringUtil.ToLocal(RwdUtil.GetName((byte)piece.RwdType, piece.TemplateId)));
        // One chest per entry, so a tap implies that rewards_box has a first entry for
        // OnButtonClickBox to read.
        foreach (var _ in data.Rwds.rewards_box) m_BoxTemplate.Copy(m_Boxes, isActive: true).opened = OnButtonClickBox;
    }

    static ListingRwd? First(cs_rewards rewards) => RwdUtil.ToListingRwd(rewards, true, true).FirstOrDefault();

    /// <summary>Whichever chest is tapped, it holds the reward that the server has granted: the first.</summary>
    void OnButtonClickBox(UI_RobResult_Box box)
    {
        // Once the hint is gone a chest has been chosen, and taps on the others are ignored.
        if (!BottomRwdTips.IsActive) return;
        // With nothing to list the chest stays closed, but the choice is still spent and the
        // buttons appear, so the window can be left.
        if (First(_data.Rwds.rewards_box[0]) is { } reward) box.Open(reward);
        BottomRwdTips.IsActive = false;
        m_Buttons.IsActive = true;
    }

    public void OnButtonAgain() => Leave(isAgain: true);

    public void OnButtonClose() => Leave(isAgain: false);

    void Leave(bool isAgain)
    {
        // Closed before the callback runs, because that may start the next raid, whose result
        // opens this window again.
        close();
        _data.event_close(isAgain);
    }
}

public sealed class UI_RobResult_Box : UiComponent
{
    public UIItem m_Item = null!;
    public SceneObject m_Closed = null!;

    public Action<UI_RobResult_Box>? opened { private get; set; }

    public void OnButtonClick() => opened?.Invoke(this);

    public void Open(ListingRwd reward)
    {
        m_Closed.IsActive = false;
        m_Item.Object.IsActive = true;
        m_Item.InitByReward(reward);
        UISoundMgr.Play(UISoundPlayType.OneShotSound, "ui_loot_item");
    }
}

public sealed class UI_RobPlayerInfo : UiComponent
{
    public UIText m_Name = null!, Level = null!;
    public UI_PowerShow Power = null!;
    public UI_PlayerIcon m_Icon = null!;

    public void SetInfo(cs_player_id player)
    {
        m_Icon.Show(player);
        m_Name.PlainText = player.name;
        Level.PlainText = StringUtil.ToLocal("ui_common_level") + player.level;
        Power.Initialize(player.power, UI_PowerShow.DescType.Power);
    }
}
