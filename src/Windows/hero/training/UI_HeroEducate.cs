/*
 * Shows one hero's training tabs around a shared card. OnOpen stores the opening data that Appear
 * reads later, and Appear hands heroState to the card and the tabs. Tabs that gain a level or
 * stage find this window among their parents and call Shine.
 */
namespace Banners;

/// <summary>Trains one hero: level, breakthrough and destiny.</summary>
public sealed class UI_HeroEducate : UI_EducateWindow
{
    public UI_HeroCard HeroCard = null!;
    public UI_HeroSwitchArrow SwitchArrow = null!;
    public Animator CardShine = null!;
    public List<UI_HeroDetails_BaseWithoutEvent> Tabs = [];

    UI_HeroEducate_Data _data = null!;

    void OnOpen(UI_HeroEducate_Data data)
    {
        _data = data;
        Open(data.HeroState, data.TabFunction);
    }

    protected override void Appear()
    {
        base.Appear();
        Follow(HeroUi.Player, p => ref p.OnChangeHero, Initialize);
        HeroCard.Initialize(heroState, true, true);
        foreach (var tab in Tabs) tab.Initialize(heroState);
        // With HideOtherTab, just the toggle for TabFunction stays. Otherwise the breakthrough
        // toggle needs a stage stat, current or next, and the others show regardless.
        foreach (var toggle in TabToggles)
            toggle.Object.IsActive = _data.HideOtherTab ? toggle.Function == _data.TabFunction
                : toggle.Function is not E_g_function.hero_break || (heroState.stageStat ?? heroState.nextStageStat) is not null;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        SwitchArrow.Initialize(heroState);
    }

    protected override void OnListenPrompt() => ListenHints(heroHint?.StatTabHint.EducateHint.EducateHintSystems);

    public void Shine() => CardShine.Play("ui_shengji");
}
