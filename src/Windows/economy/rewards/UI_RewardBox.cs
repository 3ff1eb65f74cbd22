namespace Banners;

/// <summary>What a chest holds, and a button to claim it. Other windows may show it as a part of theirs.</summary>
public sealed class UI_RewardBox : UI_HalfScreenWindow
{
    const int Rows = 2, Columns = 3;

    public UIComButton Btn = null!;
    public UIText BtnText = null!;
    public SceneObject items = null!, EmptyCell = null!;
    public UIText? TitleText;
    public UIItem itemcell = null!;

    Action? getRwd_;
    RewardBoxState state_;

    /// <summary>False if it is embedded in another window: then it hides instead of closing.</summary>
    public bool isNewWindows { get; set; } = true;

    public void OnOpen(UI_RewardBox_OpenParam data)
    {
        state_ = data.state;
        getRwd_ = data.getRwd;
        Btn.Object.Name = UIForceGuide.getName_GuideBoxBtnBtn();
        if (TitleText is { } title) title.TranslateText = data.Title;
        items.DestroyChildren();
        var rewards = RwdUtil.ToListingRwd(data.rs, true, true);
        foreach (var reward in rewards) itemcell.Copy(items, isActive: true).InitByReward(reward);
        for (int i = CalcEmptyCellNum(rewards.Count, Rows, Columns); i > 0; i--) EmptyCell.Copy(items, isActive: true);
        bool isNamed = !string.IsNullOrEmpty(data.btnName);
        BtnText.TranslateText = isNamed ? data.btnName : state_ is RewardBoxState.AlreadyRwd ? "ui_reward_box_btn_already_get" : "ui_reward_box_btn_can_get";
        Btn.ChangeState(!data.IsDarkBtn && (isNamed || state_ is RewardBoxState.Open));
    }

    /// <summary>The number of empty cells needed to fill the last row and the minimum number of rows.</summary>
    public static int CalcEmptyCellNum(int count, int rc, int cc) => Math.Max(rc, (count + cc - 1) / cc) * cc - count;

    public void OnClick()
    {
        Hide();
        if (state_ is RewardBoxState.Open) getRwd_?.Invoke();
    }

    public void Hide()
    {
        if (isNewWindows) close();
        else Object.IsActive = false;
    }
}
