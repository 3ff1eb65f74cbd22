/*
 * Fills a full-screen presentation from the hero's table row and waits for a tap to end it. OnOpen
 * stores the callback and sets card, portrait, faction and texts. When the animation ends,
 * animFinished shows clickToContinue, whose active state is also the gate that onClicked tests
 * before it closes the window and calls back.
 */
namespace Banners;

/// <summary>Presents a new hero full-screen. It takes no touch and no back key until its animation has ended.</summary>
public sealed class UI_HeroShow : BackKeyEvent
{
    public UI_HeroCard heroCard = null!;
    public TextureLoader portrait = null!;
    public SpriteSet DBFaction = null!;
    public Image faction = null!;
    public UIText heroName = null!, heroName_title = null!, painter = null!;
    public SceneObject clickToContinue = null!;

    Action? finishCB_;

    void OnOpen(UI_HeroShow_Data data)
    {
        var row = GameMgr.inst.g_hero_k[data.heroId];
        finishCB_ = data.callback;
        heroCard.Initialize(new(row, HeroUi.Player), false, true);
        portrait.SetPath("UI/HeroPortrait_337424/" + row.icon);
        faction.Show(DBFaction, GameMgr.inst.g_faction_k.GetValueOrDefault(row.faction)?.faction_string);
        heroName.PlainText = StringUtil.GetHeroFullName(row.id);
        heroName_title.TranslateText = row.title_name;
        painter.TranslateText = row.illustrator;
        HeroUi.PlaySound("ui_guide_stage");
    }

    [AtAnimationEnd]
    public void animFinished() => clickToContinue.IsActive = true;

    public void onClicked()
    {
        if (!clickToContinue.IsActive) return;
        // Hidden before the callback runs, so a second tap stops at the check above and doesn't
        // call back again.
        clickToContinue.IsActive = false;
        this.closeWindow();
        finishCB_?.Invoke();
    }
}
