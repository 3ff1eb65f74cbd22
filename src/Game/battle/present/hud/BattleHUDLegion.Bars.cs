/*
 * Draws the bars and intercept icons through one of two sets of widgets. chooseParts selects the
 * set and must run before initBars and the update methods, which use the selected widgets.
 * updateHP moves the health bar at once, while onDamage starts a coroutine that lets the trail
 * catch up. Intercepting legions are collected in intercept_, and its count decides which icons
 * are lit.
 */
namespace Banners;

/// <summary>Health bar with a damage trail, fury bar and intercept icons.</summary>
public sealed partial class BattleHUDLegion
{
    /// <summary>The damage trail shrinks by this many units a second, starting half a second after the hit.</summary>
    const float TrailSpeed = 30;

    /// <summary>The fury at which a hero announces his skill.</summary>
    const float NearlyReady = 0.8f;

    public Image m_Hp_Bg3 = null!, m_Hp_Bg4 = null!, m_Hp3 = null!, m_Hp4 = null!, m_HPEffect3 = null!, m_HPEffect4 = null!;
    public Image m_Fury3 = null!, m_Fury4 = null!, m_FuryBg3 = null!, m_FuryBg4 = null!;
    public Image m_Fighting_01 = null!, m_Fighting_02 = null!;
    public Sprite jiedisu_off = null!, jiedisu_on = null!, m_Hp_Color_Local = null!, m_Hp_Color_Remote = null!;
    public Color m_Color_fury_yellow, m_Color_fury_orange;

    readonly List<BattleLegion> intercept_ = [];
    Image m_Hp = null!, m_HPEffect = null!, m_Fury = null!, m_FuryBg = null!;
    float m_Fury_height = 48, m_Hp_with = 48;
    bool isFirstUpdateHP_ = true;
    Coroutine? doHpEffect_;

    void chooseParts(bool isLong)
    {
        ReadOnlySpan<UiComponent> shorts = [m_Hero_Name3, SoldierType3, m_Hp_Bg3, m_Hp3, m_HPEffect3, m_Fury3, m_FuryBg3];
        ReadOnlySpan<UiComponent> longs = [m_Hero_Name4, SoldierType4, m_Hp_Bg4, m_Hp4, m_HPEffect4, m_Fury4, m_FuryBg4];
        foreach (var part in shorts) part.Object.IsActive = !isLong;
        foreach (var part in longs) part.Object.IsActive = isLong;
        (m_Hero_Name, m_Hp, m_HPEffect, m_Fury, m_FuryBg) = isLong
            ? (m_Hero_Name4, m_Hp4, m_HPEffect4, m_Fury4, m_FuryBg4) : (m_Hero_Name3, m_Hp3, m_HPEffect3, m_Fury3, m_FuryBg3);
        // The full size of the bars, by which the shares from 0 to 1 are multiplied: at half
        // health the width is 24 for a short name and 20 for a long one.
        m_Fury_height = m_Hp_with = isLong ? 40 : 48;
    }

    void initBars(bool hasFury)
    {
        m_Hp.Sprite = bl.player.isOffensive ? m_Hp_Color_Local : m_Hp_Color_Remote;
        m_Fury.Rect.Height = 0;
        m_Fury.Color = m_Color_fury_orange;
        m_Fury.Object.IsActive = m_FuryBg.Object.IsActive = hasFury;
    }

    public void updateHP(float percent)
    {
        m_Hp.Rect.Width = m_Hp_with * percent;
        // The first value is the starting health, not a hit, so the trail jumps to it. Later only
        // the coroutine or the death animation moves the trail.
        if (isFirstUpdateHP_) m_HPEffect.Rect.Width = m_Hp.Rect.Width;
        isFirstUpdateHP_ = false;
    }

    public void onDamage()
    {
        // One coroutine is enough for a series of hits: it reads the health bar anew in each
        // frame, so a hit during the run just gives it a lower target.
        if (doHpEffect_ is null or { IsDone: true }) doHpEffect_ = Run(animateHpTrail());
    }

    IEnumerator<Wait> animateHpTrail()
    {
        yield return Wait.Game(0.5);
        // A drop from 48 to 24 units takes 0.8 seconds at 30 units a second. If healing lifts the
        // bar above the trail, the loop ends and the last line raises the trail to it.
        while (m_HPEffect.Rect.Width > m_Hp.Rect.Width)
        {
            m_HPEffect.Rect.Width = Math.Max(m_HPEffect.Rect.Width - World.Clock.Delta * TrailSpeed, m_Hp.Rect.Width);
            yield return Wait.Frame;
        }
        m_HPEffect.Rect.Width = m_Hp.Rect.Width;
    }

    public void updateFury(float percent)
    {
        if (bl.isDestroyed || bl.isDead) return;
        // Compares the old height with the new share, so it must come before the height is set.
        // Going from 0.7 to 0.85 announces the skill, 0.85 to 0.9 doesn't, and neither does a jump
        // from 0.7 to 1.
        if (bl.isOwnActiveSkill && m_Fury.Rect.Height < m_Fury_height * NearlyReady && percent is >= NearlyReady and < 1) talk(TalkMoment.Prepare);
        m_Fury.Rect.Height = m_Fury_height * percent;
        m_Fury.Color = Color.Lerp(m_Color_fury_orange, m_Color_fury_yellow, percent);
        legionSkillCell.Live()?.updateFury(percent);
    }

    public void setInterceptedInfo(BattleLegion interceptor)
    {
        // A legion reported twice must not light the second icon.
        if (!intercept_.Contains(interceptor)) intercept_.Add(interceptor);
        updateInterceptInfo();
    }

    public void setInterceptInfo(BattleLegion legion, bool isRemove)
    {
        // Without isRemove this only redraws the icons; legions are added by setInterceptedInfo.
        if (isRemove) intercept_.Remove(legion);
        updateInterceptInfo();
    }

    /// <summary>Infantry can intercept two legions.</summary>
    void updateInterceptInfo()
    {
        m_Fighting_01.Sprite = intercept_.Count >= 1 ? jiedisu_on : jiedisu_off;
        m_Fighting_02.Sprite = intercept_.Count >= 2 ? jiedisu_on : jiedisu_off;
        // The check for death keeps a late redraw from showing the icon that destroyedHero has
        // hidden.
        m_Fighting_02.Object.IsActive = (E_g_profession)bl.info.prof is E_g_profession.infantry && !isDestroyedHero_;
    }
}
