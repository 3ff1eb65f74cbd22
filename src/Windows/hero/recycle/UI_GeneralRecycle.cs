using Tab = Banners.UI_GeneralRecycle_Data.Tab;

namespace Banners;

/// <summary>One tab of the recycling window: a list of what can be recycled.</summary>
public interface IGeneralRecyclePage
{
    SceneObject Object { get; }

    /// <summary>Builds the list again, with nothing selected.</summary>
    void Switch();

    void AutoChoice();

    void OpenSettings();

    bool CanRecycle();

    /// <summary>What the server will grant for the selection.</summary>
    cs_rewards PreviewRewards();

    void Recycle();
}

/// <summary>Breaks down equipment, heroes and treasures, and sells their fragments, after a preview of what they return.</summary>
public sealed class UI_GeneralRecycle : UiComponent
{
    /// <summary>Both in the order of the tabs.</summary>
    public List<UIToggle> Toggles = [];

    public List<IGeneralRecyclePage> Pages = [];
    public SceneObject AutoChoice = null!, EmptyTips = null!;
    public UIText ButtonRecycleText = null!;

    IGeneralRecyclePage page_ = null!;

    void OnOpen(UI_GeneralRecycle_Data data)
    {
        foreach (var (tab, toggle) in Enum.GetValues<Tab>().Zip(Toggles)) toggle.CombineEvent(OnToggle, tab);
        Toggles[Math.Max(data.DefaultTab - Tab.Equip, 0)].SetOn(true);
    }

    void OnToggle(bool isOn, Tab tab)
    {
        var page = Pages[tab - Tab.Equip];
        page.Object.IsActive = isOn;
        if (!isOn) return;
        page_ = page;
        page.Switch();
        AutoChoice.IsActive = tab is not Tab.Treasure;
        ButtonRecycleText.TranslateText = "ui_generalRecycle_btnOK_" + tab;
    }

    public void OnButtonAutoChoice() => page_.AutoChoice();

    public void OnButtonOpenSettings() => page_.OpenSettings();

    public void OnButtonRecycle()
    {
        if (!page_.CanRecycle()) UIDlgMgr.showMessage("ui_generalRecycle_nothing_chosen");
        else UIWindowMgr.open("UI_GeneralRecycleRewardsPreviewer",
            new UI_GeneralRecycleRewardsPreviewer.Data(RwdUtil.CleanupEmpty(RwdUtil.CombineCSRewards(page_.PreviewRewards())), page_.Recycle));
    }

    /// <summary>Sends a page's request, shows what it brings and rebuilds the page.</summary>
    public void Send(IGeneralRecyclePage page, Action<Action<cs_rewards?>> ask) => this.Request(ask, rewards =>
    {
        if (!RwdUtil.IsEmpty(rewards)) UI_Loot.Show(rewards);
        page.Switch();
    });
}

/// <summary>What recycling will return; OK does it.</summary>
public sealed class UI_GeneralRecycleRewardsPreviewer : UI_HalfScreenWindow
{
    public sealed class Data(cs_rewards rwds, Action callback) : OpenData
    {
        public readonly cs_rewards rwds = rwds;
        public readonly Action callback = callback;
    }

    const int Rows = 2, Columns = 3;

    public UIItem ItemCell = null!;
    public SceneObject Container = null!, EmptyCell = null!;

    Action? _callback;

    void OnOpen(Data data)
    {
        _callback = data.callback;
        int count = Container.ShowCells(ItemCell, RwdUtil.ToListingRwd(data.rwds, true, true), static (cell, reward) => cell.InitByReward(reward)).Count;
        for (int i = UI_ItemSeRSList.CalcEmptyCellNum(count, Rows, Columns); i > 0; i--) EmptyCell.Copy(Container, isActive: true);
    }

    public void OnButtonOK()
    {
        close();
        _callback?.Invoke();
    }
}
