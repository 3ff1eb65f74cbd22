/*
 * Holds a legion's two figures and the side's totals, taken once in init, and shows one of the two
 * on demand. showDamage and showHurt both go through Show and differ in caption, bar and extra
 * labels. Show also records the value in current, by which the side orders its rows, so a row has
 * to be shown before it is sorted.
 */
namespace Banners;

/// <summary>One legion's damage dealt or taken, and its share of the side's total.</summary>
public sealed class BattleStopping_State_Cell : UiComponent
{
    public SpriteSet m_HeroIconDB = null!;
    public Image m_HeroIcon = null!, m_BarImage = null!;
    public SceneObject m_bg = null!;
    public UIText m_HeroNameText = null!, m_DescText = null!, m_ValueText = null!, m_KillNumText = null!;
    public SceneObject m_KillNumDescText = null!, m_DieDescText = null!;
    public Sprite m_LeftBarSprite = null!, m_RightBarSprite = null!, m_DfnBarSprite = null!;

    BattleLegion bl_ = null!;
    float damage_, maximalDamage_, hurt_, maximalHurt_;

    public float current { get; private set; }

    public void init(BattleLegion bl, BattleField.LegionInfo info, float maximalDamage, float maximalHurt)
    {
        bl_ = bl;
        maximalDamage_ = maximalDamage;
        maximalHurt_ = maximalHurt;
        damage_ = (float)(info.dmg + info.heal);
        hurt_ = (float)info.hurt;
        m_KillNumText.PlainText = info.killNum.ToString();
        // A reinforcement's name and portrait are looked up with 0 rather than the player's
        // legions_id.
        ushort table = bl.isReinforcement ? (ushort)0 : bl.player.info.legions_id;
        m_HeroNameText.PlainText = BattleUITools.GetHeroFullName(bl.info, table);
        m_HeroIcon.Show(m_HeroIconDB, BattleUITools.GetHeroIcon(bl.info, table));
    }

    public void showDamage()
    {
        Show(damage_, maximalDamage_, "ui_battle_battleStopping_damages", bl_.player.isOffensive ? m_LeftBarSprite : m_RightBarSprite);
        m_KillNumDescText.IsActive = m_KillNumText.Object.IsActive = m_bg.IsActive = true;
        m_DieDescText.IsActive = false;
    }

    /// <summary>Shows damage taken, and marks dead legions.</summary>
    public void showHurt()
    {
        Show(hurt_, maximalHurt_, "ui_battle_battleStopping_hurts", m_DfnBarSprite);
        m_KillNumDescText.IsActive = m_KillNumText.Object.IsActive = false;
        // In this view the background marks the dead; showDamage puts it behind every row.
        m_bg.IsActive = m_DieDescText.IsActive = bl_.isDead;
    }

    void Show(float value, float maximal, string caption, Sprite bar)
    {
        current = value;
        m_DescText.TranslateText = caption;
        m_ValueText.PlainText = ((long)(value + 0.5f)).ToString();
        m_BarImage.Sprite = bar;
        // The bar is the share of the side's total: 250 of 1000 fills a quarter. A total of 0
        // leaves it empty instead of dividing by zero.
        m_BarImage.Fill = maximal > 0 ? value / maximal : 0;
    }
}
