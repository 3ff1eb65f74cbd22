/*
 * Takes a nameplate from the legion's death to its removal. destroyedHero starts the animation and
 * detaches the plate from the HUD, then LateUpdate calls fade until the timer runs out and
 * doKillHeroEffect_ destroys the objects. Being disabled halfway leads to the same end at once.
 * Two flags make the start and the end happen only once.
 */
namespace Banners;

/// <summary>Death animation of the nameplate: it fades out with all its attachments.</summary>
public sealed partial class BattleHUDLegion
{
    public Image m_Ka_touxiang = null!, m_Effect_cha_3 = null!;
    public OpacityGroup m_cg = null!;
    public Animator m_EffectDieAnim = null!;

    float destroyedTimer_ = 1.5f;
    bool isDestroyedHero_, isDoKillHeroEffect_;

    void initDeath() => m_EffectDieAnim.IsEnabled = m_Effect_cha_3.Object.IsActive = m_Ka_touxiang.Object.IsActive = false;

    public void destroyedHero()
    {
        if (isDestroyedHero_ || IsDestroyed) return;
        isDestroyedHero_ = true;
        hudMgr.herosHUD.Remove(this);
        m_Fighting_01.Object.IsActive = m_Fighting_02.Object.IsActive = false;
        m_EffectDieAnim.IsEnabled = m_Effect_cha_3.Object.IsActive = true;
        m_Ka_touxiang.Object.IsActive = m_Ka_touxiang.Sprite is not null;
        m_EffectDieAnim.Play("LocalLegion_01");
        // The opponents' plates may still count this legion among their intercepts.
        foreach (var enemy in bl.player.bf.getOffPlayer(!bl.player.isOffensive).legions) enemy.plate.Live()?.setInterceptInfo(bl, true);
        legionSkillCell.Live()?.destroyed();
        legionSkillCell = null;
        screen_.hudMgr.shake();
        // The trail coroutine would work against the resize that follows, as both set the same
        // width.
        Stop(doHpEffect_);
        m_HPEffect.Object.SizeTo(Only.X(m_Hp.Rect.Width), 0.3);
        Object.SetParent(Object.Parent!.Parent);
    }

    /// <summary>Stays opaque for a second, then fades. It has left the other nameplates, so it hides itself during a cutscene.</summary>
    void fade()
    {
        destroyedTimer_ -= World.Clock.Delta;
        // With 0.25 seconds left, the alpha is 0.5 times that of the other nameplates.
        m_cg.Alpha = Math.Clamp(destroyedTimer_ * 2, 0, 1) * hudMgr.plates.Alpha;
        if (destroyedTimer_ <= 0) doKillHeroEffect_();
    }

    void doKillHeroEffect_()
    {
        if (isDoKillHeroEffect_) return;
        isDoKillHeroEffect_ = true;
        removeInfos();
        // These two nodes were moved to another parent in initialize, so destroying Object doesn't
        // include them.
        m_TextNode.Destroy();
        m_ImageNode.Destroy();
        Object.Destroy();
    }

    protected override void Disabled()
    {
        foreach (var text in texts_.ToArray()) hudMgr.releaseText(text);
        texts_.Clear();
        // A disabled plate can't count on further updates to finish its fade, so it is removed
        // now.
        if (isDestroyedHero_) doKillHeroEffect_();
    }
}
