/*
 * Finds the player's legion with the highest sum of damage and healing, and fills the panel with
 * its hero's portrait, name, level, power and that sum; without any legion the panel hides.
 */
namespace Banners;

/// <summary>The player's most valuable hero of the battle.</summary>
public sealed class BattleStopping_MVP : UiComponent
{
    public UI_PowerShow m_UI_Power = null!;
    public UIText m_HeroLevelText = null!, m_HeroNameText = null!, m_HeroLevel = null!;
    public TextureLoader m_HeroIcon = null!;

    /// <summary>Ties go to the hero who entered the battle first.</summary>
    public void Init(BattleField bf)
    {
        var best = (BattleLegion?)null;
        // Below zero, so that a legion with a score of 0 can still be chosen.
        float max = -1f;
        foreach (var (legion, info) in bf.getPlayerBS(bf.info.isPlayerOff))
            if ((float)(info.dmg + info.heal) is var score && score > max)
            {
                best = legion;
                max = score;
            }
        Object.IsActive = best is not null;
        if (best is null)
        {
            Log.Error("本场战斗没有一个武将");
            return;
        }
        ushort id = (ushort)best.info.template_id;
        m_UI_Power.Initialize(best.info.power, UI_PowerShow.DescType.Power);
        // Rounds to the nearest whole number: 1234.5 becomes 1235.
        m_HeroLevelText.PlainText = ((long)(max + 0.5f)).ToString();
        m_HeroNameText.PlainText = StringUtil.GetHeroFullName(id);
        m_HeroIcon.SetPath(BattleUITools.Portraits + GameMgr.inst.g_hero_k[id].icon);
        // The level comes from the player's own heroes; when the hero isn't among them, its label
        // is hidden.
        var owned = GameMgr.inst.playerState?.battleHeroInfoL.Find(h => h.hero_id == id);
        m_HeroLevel.Object.Parent!.IsActive = owned is not null;
        m_HeroLevel.PlainText = owned?.level.ToString() ?? "";
    }
}
