namespace Banners;

/// <summary>A tab button of a training window. It is locked with its feature and tells why when it is tapped.</summary>
public sealed class UI_Toggle_HeroTab : UiComponent
{
    public E_g_function Function;
    public SceneObject? Tab;
    public SceneObject LockIcon = null!;
    public UI_HintDot HintIcon = null!;

    public UIToggle UIToggle => Object.Get<UIToggle>()!;

    protected override void Created()
    {
        Object.Name = UIForceGuide.getName_HeroEducate_Tab(Function);
        UIToggle.CombineEvent(isOn => Tab.ShowIf(isOn));
        UIToggle.PointerClickHandle = ExplainLock;
    }

    public void UpdateInfo(HeroState hero)
    {
        bool isOpen = HeroUi.Player.FuncIsOpen(Function) && (Function is not E_g_function.hero_destiny || hero.stage >= HeroState.DestinyUnlockStage);
        LockIcon.IsActive = !isOpen;
        UIToggle.ComToggle.IsInteractable = isOpen;
    }

    void ExplainLock()
    {
        if (HeroUi.Player.FuncIsOpen(Function)) UIDlgMgr.showMessage("ui_destiny_stagelevel", true, HeroState.DestinyUnlockStage);
        else FuncUtil.FunctionIsCloseTip(Function, true);
    }
}

/// <summary>Steps through the heroes of the line-up. Every open hero window follows.</summary>
public sealed class UI_HeroSwitchArrow : UiComponent
{
    public SceneObject BtnNextHero = null!, BtnPiorHero = null!;

    HeroState _h = null!;

    /// <summary>A hero outside the line-up has no neighbours.</summary>
    public void Initialize(HeroState state)
    {
        _h = state;
        BtnNextHero.IsActive = state.InBattleArray && HeroUi.Player.HaveThisIndex(state.hero_guid, 1);
        BtnPiorHero.IsActive = state.InBattleArray && HeroUi.Player.HaveThisIndex(state.hero_guid, -1);
    }

    public void OnButtonNextHero() => HeroUi.Player.ChangeCurHero(_h.hero_guid, 1);

    public void OnButtonPriorHero() => HeroUi.Player.ChangeCurHero(_h.hero_guid, -1);
}
