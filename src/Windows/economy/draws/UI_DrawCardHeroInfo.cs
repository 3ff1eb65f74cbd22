/*
 * Fills the window once from the hero's table row and keeps a state for the source button. The
 * row, not the state handed in, is the starting point.
 */
namespace Banners;

/// <summary>A hero whom the player may not own: his aptitudes, cost, skills and sources.</summary>
public sealed class UI_DrawCardHeroInfo : UI_HalfScreenWindow
{
    public HeroPoster Poster = null!;
    public UIText HeroName = null!, Character = null!, CostNum = null!;
    public UI_HeroAptitude heroBaseAttr = null!;
    public UI_HeroSkillCell SkillCell = null!;
    public UI_Hero_PassivelySkills PassivelySkillGrid = null!;
    public SceneObject TarceText = null!, NoPassives = null!;

    HeroState hs_ = null!;

    void OnOpen(UI_DrawCardHeroInfo_OpenParam data)
    {
        var row = data.hs.heroStat;
        // A fresh state built from the row alone, so whatever the given state had gained beyond
        // its row does not show here.
        hs_ = new HeroState(row);
        Poster.Show(hs_);
        HeroName.PlainText = StringUtil.GetHeroFullName(row.id);
        Character.TranslateText = "ui_hero_stat_AtkType_" + (E_g_hero_atk_type)row.atk_type;
        CostNum.Number = hs_.cost;
        heroBaseAttr.Initialize(hs_);
        SkillCell.Initialize(hs_);
        TarceText.IsActive = data.showTrace;
        // A passive skill of 0 means the hero has none. The notice then appears and the grid is
        // not initialized.
        NoPassives.IsActive = row.passively_skill == 0;
        if (row.passively_skill != 0) PassivelySkillGrid.Initialize(hs_);
    }

    public void OnButtonTrace() => UIWindowMgr.open("UI_SourceTrace", new UI_SourceTrace_Data(E_g_trace_type.hero_special, hs_.hero_id));
}
