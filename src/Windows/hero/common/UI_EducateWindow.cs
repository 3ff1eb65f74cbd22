namespace Banners;

/// <summary>What the training windows of heroes, equipment and treasures share: gated tabs with red dots, and the player's funds.</summary>
public abstract class UI_EducateWindow : UI_HeroDetails_Base
{
    public UI_PlayerState m_Resources = null!;
    public List<UI_Toggle_HeroTab> TabToggles = [];

    protected void Open(HeroState hero, E_g_function tab)
    {
        Initialize(hero);
        ShowFunds();
        SwitchTab(tab);
    }

    protected virtual void ShowFunds() => m_Resources.ShowTrainingFunds();

    /// <summary>If the tab is locked or doesn't apply, the first usable one is selected.</summary>
    public void SwitchTab(E_g_function function)
    {
        var usable = TabToggles.FindAll(t => t.Object.IsActive && t.UIToggle.ComToggle.IsInteractable);
        (usable.Find(t => t.Function == function) is { } asked ? asked : usable.Count > 0 ? usable[0] : ToggleOf(function)).UIToggle.SetOn(true);
    }

    protected UI_Toggle_HeroTab ToggleOf(E_g_function function) => TabToggles.Find(t => t.Function == function)!;

    protected override void OnUpdate() => TabToggles.ForEach(toggle => toggle.UpdateInfo(heroState));

    /// <summary>The level dots of heroes and treasures depend on the auto-pick settings, which change without a push from the server.</summary>
    protected void OnForeground() => HintMgr.Instance?.GetHintSystem<HerosHint>()?.SetDirty();

    protected void ListenHints(Dictionary<E_g_function, HintSystem>? hints) => TabToggles.ForEach(t => t.HintIcon.ListenHint(hints?[t.Function]));
}
