/*
 * Runs the button of one legion's active skill. updateFrame decides on each logic frame whether
 * the skill can be cast, and Update only displays that. A click goes through select, which
 * prepares the preview and then leaves it to the skill bar whether to show it, queue it or cast.
 * Casting and cancelling both end in delSelect, which resets the button and hides the preview.
 */
using Target = Banners.E_g_hero_skill_select_target_type;

namespace Banners;

/// <summary>One legion's skill button: it fills with fury and lights up when a target is in range.</summary>
public sealed partial class BattleInputPanel_LegionsSkill_Cell : UiComponent, IOtherClicks, IPointerDown, IPointerUp
{
    const float Raised = 30, RaiseTime = 0.5f, Pressed = 0.94f;

    public SceneObject m_ObjName = null!, m_ObjImage = null!, m_ObjSelect = null!, m_ObjOther = null!;
    public SceneObject m_NodeName = null!, m_NodeImage = null!, m_NodeSelect = null!, m_NoedeOther = null!;
    public SceneObject m_FuryMask = null!, m_FuryMax = null!, m_EffectObj = null!, m_Disposable = null!, m_Tips = null!, m_TipsGo = null!, m_DescTips = null!;
    public SceneObject m_CloseObj = null!;
    public Image m_HeroIcon = null!;
    public UIText m_HeroName = null!, m_CloseTimeText = null!;

    BattleInputPanel_LegionsSkill bip_ = null!;
    BattleHUDLegion hud_ = null!;
    BattleField bf_ = null!;
    cs_battle_skill skill_ = null!;
    /// <summary>
    /// Full size of the fury mask, taken before updateFury changes it.
    /// </summary>
    Vector2 fury_;
    bool isCheckTarget_;
    Coroutine? disableActiveSkill_;

    /// <summary>
    /// The button's parts sit in four separate layers, so any movement or scaling must be applied
    /// to all of them.
    /// </summary>
    SceneObject[] nodes => [m_NodeName, m_NodeImage, m_NodeSelect, m_NoedeOther];

    public BattleLegion bl { get; private set; } = null!;
    public bool isSelect { get; private set; }

    /// <summary>A tutorial blocks the skill until its step is reached.</summary>
    public bool isHeldBack { get; set; }

    /// <summary>Fury is full, the skill is not disabled, and a target is in range.</summary>
    public bool isCanCast { get; private set; }

    protected override void Created()
    {
        fury_ = m_FuryMask.Rect!.Size;
        m_FuryMax.IsActive = m_Disposable.IsActive = m_EffectObj.IsActive = m_Tips.IsActive =
            m_TipsGo.IsActive = m_DescTips.IsActive = m_CloseObj.IsActive = false;
    }

    /// <summary>
    /// The legion must have an active skill, and the nameplate must already hold the hero's name,
    /// which is copied once.
    /// </summary>
    public void init(BattleHUDLegion hud, BattleInputPanel_LegionsSkill bip)
    {
        hud_ = hud;
        bip_ = bip;
        bl = hud.bl;
        bf_ = hud.bl.player.bf;
        m_HeroName.PlainText = hud.m_Hero_Name.Value;
        m_HeroIcon.Show(BattleUITools.inst!.HeroIcon_RoundDB, GameMgr.inst.g_hero_k[(ushort)bl.info.template_id].icon);
        skill_ = bl.activeSkill!;
        isCheckTarget_ = !hasRandomTargets((Target)skill_.targetType);
    }

    /// <summary>Once a logic frame.</summary>
    public void updateFrame()
    {
        if (bl.isDead || bl.isDestroyed) return;
        // The target search comes last, so it runs only for a skill that is charged and not
        // disabled.
        isCanCast = bl.furyIsMax && bl.activeSkillClosedTimer <= FP.Number.N0 && findTargets().Count > 0;
        if (isCanCast && bip_.isAutomation && !isHeldBack) bl.player.uiTryCastLegionActiveSkill(bl);
    }

    /// <summary>
    /// The mask covers what is still missing: at 0.25 it keeps three quarters of its height, at 1
    /// it is gone.
    /// </summary>
    public void updateFury(float percent) => m_FuryMask.Rect!.Size = new(fury_.X, (1 - Math.Clamp(percent, 0, 1)) * fury_.Y);

    protected override void Update()
    {
        if (bl.isDead || bl.isDestroyed) return;
        // Written only when the state flips, so an effect switched off in between stays off until
        // fury fills again.
        if (m_FuryMax.IsActive != bl.furyIsMax) m_FuryMax.IsActive = m_EffectObj.IsActive = bl.furyIsMax;
        m_Disposable.IsActive = isCanCast;
    }

    public void CloseEffectObject() => m_EffectObj.IsActive = false; // Nothing calls it.

    /// <summary>The right button cancels the choice, as it does on the field.</summary>
    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        if (e.Button is PointerButton.Left) select();
        else bip_.cancel();
    }

    void IPointerDown.OnPointerDown(PointerEvent e) => press(Pressed);
    void IPointerUp.OnPointerUp(PointerEvent e) => press(1);

    void press(float scale)
    {
        foreach (var node in nodes) node.LocalScale = new(scale);
    }

    /// <summary>
    /// Serves both taps. The first checks and prepares the preview; once isSelect is set, a further
    /// call goes straight to the bar, which is also how a queued choice is resumed.
    /// </summary>
    public void select()
    {
        if (bf_.isDecided || isHeldBack) return;
        if (!isSelect)
        {
            // chooseArea stands last because it overwrites the stored area, and should do so only
            // for a skill that can be cast.
            if (!bl.furyIsMax || !isCanCast || !chooseArea()) return;
            isSelect = true;
            m_Tips.IsActive = true;
            raise(Raised);
            targets_ = findTargets();
        }
        bip_.select(this);
    }

    void raise(float height)
    {
        foreach (var node in nodes)
        {
            node.StopTweens();
            // Choosing a skill pauses the battle, so the move runs in real time. The old tween is
            // stopped first, or raising and lowering would compete.
            node.MoveLocalTo(Only.Y(height), RaiseTime).RealTime();
        }
    }

    public void tryCastLegionActiveSkill()
    {
        // Frees the bar's selection and its pause before the order is given, since the cast needs
        // the battle to run on.
        bip_.unSelect();
        delSelect();
        bl.player.uiTryCastLegionActiveSkill(bl);
    }

    /// <summary>
    /// Resets only this cell. The bar's own selection and pause are left alone, so callers handle
    /// them through unSelect.
    /// </summary>
    public void delSelect()
    {
        isSelect = false;
        m_Tips.IsActive = false;
        raise(0);
        hideFlag();
        m_TipsGo.IsActive = false;
    }

    /// <summary>Shows a countdown while the skill is disabled.</summary>
    public void setDisableActiveSkill(float t)
    {
        // Ends an earlier countdown, so that two never write to the same text.
        Stop(disableActiveSkill_);
        m_CloseObj.IsActive = bl.activeSkillClosedTimer > FP.Number.N0;
        if (!m_CloseObj.IsActive) return;
        // A tap may come before the next logic frame, and would pause the battle with a skill that can't be cast.
        isCanCast = false;
        disableActiveSkill_ = Run(count());

        IEnumerator<Wait> count()
        {
            string seconds = Localization.findLocText("ui_com_time_second");
            // Reads the legion's timer afresh on each frame, so a changed time shows at once.
            // 3.456 is shown as 3.46 and the unit.
            while (bl.activeSkillClosedTimer > FP.Number.N0)
            {
                m_CloseTimeText.PlainText = FormattableString.Invariant($"{(float)bl.activeSkillClosedTimer:N2}{seconds}");
                yield return Wait.Frame;
            }
            m_CloseObj.IsActive = false;
        }
    }

    public void destroyed()
    {
        // Must come first: cancelling lowers and resets parts that are destroyed below, and lifts
        // the pause that the choice holds.
        if (isSelect) bip_.cancel();
        StopAllCoroutines();
        // These parts were moved under the bar's layers, so destroying the cell's own object would
        // leave them behind.
        foreach (var part in (ReadOnlySpan<SceneObject>)[m_ObjName, m_ObjImage, m_ObjSelect, m_ObjOther]) part.Destroy();
        Object.Destroy();
    }
}
