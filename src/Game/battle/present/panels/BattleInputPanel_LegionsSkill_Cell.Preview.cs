/*
 * Works out and draws what a skill would hit before it is cast. On selection, chooseArea sets the
 * shape and centre of the area and findTargets fills targets_; showFlag then draws both, and
 * hideFlag takes them away again. targets_ and area_ hold what is on display, so they must stay
 * unchanged between showing and hiding.
 */
using Target = Banners.E_g_hero_skill_select_target_type;

namespace Banners;

/// <summary>Target preview: markers over the legions and the area of effect on the ground.</summary>
public sealed partial class BattleInputPanel_LegionsSkill_Cell
{
    enum showCanvas { None, Round, Rect }

    public SceneObject m_CanvasRound = null!, m_CanvasRect = null!;

    /// <summary>
    /// Fixed at the moment of selection, so that hideFlag clears the markers of the same legions
    /// that showFlag marked.
    /// </summary>
    List<BattleLegion> targets_ = [];
    showCanvas showCanvas_;
    Vector3 canvasPos_;
    SceneObject? area_;
    bool isShowTips;

    /// <summary>These targets are picked at random on casting; the preview shows all candidates.</summary>
    public static bool hasRandomTargets(Target type) => type is Target.repet_random_enemy or Target.unrepet_random_enemy_remote or Target.unrepet_random_enemy
        or Target.self_and_range_discontinuous_enemy or Target.unrepet_random_army or Target.target_and_range_discontinuous_enemy;

    /// <summary>
    /// Random skills have no settled targets before the cast, so their candidates are listed here
    /// instead of asking the legion.
    /// </summary>
    List<BattleLegion> findTargets() => isCheckTarget_ ? bl.getActiveSkillTargets() : getTargets();

    /// <summary>
    /// The attack target takes precedence; the heal target counts only without one.
    /// </summary>
    BattleLegion? aim => bl.attackTarget ?? bl.healTarget;

    /// <summary>
    /// Handles only the types that hasRandomTargets accepts. A type added there needs a case here
    /// too, or it logs an error and yields no targets, which keeps the skill from being castable.
    /// </summary>
    public List<BattleLegion> getTargets()
    {
        // The same value serves as a head count in the cases that use enough, and as a distance in
        // the two range cases.
        var range = new FP.Number(skill_.fp_targetValue1);
        List<BattleLegion> enemies = [.. bf_.getOffPlayer(!bl.player.isOffensive).aliveLegions], own = [.. bl.player.aliveLegions];
        switch ((Target)skill_.targetType)
        {
            case Target.repet_random_enemy: return enemies;
            case Target.unrepet_random_enemy_remote: return enough(enemies, l => !l.isMelee());
            case Target.unrepet_random_enemy: return enough(enemies, l => l.isMelee());
            case Target.unrepet_random_army: return enough(own, l => l.isMelee());
            case Target.self_and_range_discontinuous_enemy:
                return [.. own.Where(l => l != bl).Concat(enemies).Where(l => Vector3.Distance(l.lerpPos, bl.lerpPos) <= (float)range)];
            case Target.target_and_range_discontinuous_enemy:
                return aim is not { } center
                    ? []
                    : [.. enemies.Concat(own).Where(l => FP.Vector2.sqrDistance(l.pos2D, center.pos2D) <= range * range + l.radius)];
            default:
                BattleDebug.error(skill_.targetType.ToString());
                return [];
        }

        // Prefers matching legions if there are enough of them. With a count of 3 and five
        // legions, three melee ones are returned alone, but with only two the whole five are
        // candidates.
        List<BattleLegion> enough(List<BattleLegion> all, Predicate<BattleLegion> match) =>
            all.FindAll(match) is var some && some.Count >= (int)range ? some : all;
    }

    /// <summary>False if the skill needs a target legion and there is none.</summary>
    bool chooseArea()
    {
        float length = (float)new FP.Number(skill_.fp_targetValue2);
        Vector3 from = bl.pos2D;
        showCanvas_ = showCanvas.None;
        switch ((Target)skill_.targetType)
        {
            case Target.self_range_enemy or Target.self_and_range_enemy or Target.self_and_range_discontinuous_enemy:
                showCanvas_ = showCanvas.Round;
                canvasPos_ = from;
                break;
            case Target.target_range_enemy or Target.target_range_army or Target.target_range_army_enemy or Target.target_and_range_discontinuous_enemy:
                showCanvas_ = showCanvas.Round;
                if (bl.attackTarget is { } enemy) canvasPos_ = enemy.pos2D;
                else if (bl.healTarget is { } friend) canvasPos_ = (Vector3)friend.pos2D + new Vector3(0, 0.1f, 0);
                break;
            case Target.rect_enemy or Target.rect_army:
                showCanvas_ = showCanvas.Rect;
                // The centre lies half a length ahead, so the rectangle starts at the legion: with
                // length 10 and a unit direction it covers 0 to 10.
                canvasPos_ = from + (Vector3)bl.dir2D * (0.5f * length);
                break;
            case Target.forward_target_rect_enemy or Target.forward_target_rect_army:
                if (aim is not { } to) return false;
                Vector3 there = to.pos2D;
                showCanvas_ = showCanvas.Rect;
                // The rectangle starts at the target and extends away from the caster. With the
                // caster at 0, the target at 4 and length 6, the centre is 7 and the area covers 4
                // to 10.
                canvasPos_ = there + (there - from).normalized() * (0.5f * length);
                break;
        }
        // Types without a case reach this too: they can be cast and show markers but no area.
        return true;
    }

    public void showFlag()
    {
        // A target without a nameplate gets no marker. Which marker is lit depends on whose legion
        // the target is, not on the skill type.
        foreach (var target in targets_)
            if (target.plate is { } plate) (target.player.isLocal ? plate.m_SelectSelf : plate.m_SelectTarget).IsActive = true;
        hud_.m_IndicatingArrow.IsActive = true;
        float width = (float)new FP.Number(skill_.fp_targetValue1), length = (float)new FP.Number(skill_.fp_targetValue2);
        if (showCanvas_ is showCanvas.Rect)
        {
            var rect = placeArea(m_CanvasRect).Add<Canvas_Rect>();
            rect.Init(width, length);
            rect.setDir(bl.dir2D);
        }
        else if (showCanvas_ is showCanvas.Round) placeArea(m_CanvasRound).Add<Canvas_Round>().setRadius(2 * width);
        m_TipsGo.IsActive = m_DescTips.IsActive = true;
    }

    SceneObject placeArea(SceneObject template)
    {
        area_ = template.Copy(isActive: true);
        // Raised slightly so that the area doesn't coincide with the ground.
        area_.Position = canvasPos_ + new Vector3(0, 0.1f, 0);
        return area_;
    }

    /// <summary>
    /// Can run when nothing is shown, for instance for a skill that was still waiting: there are
    /// then no targets to unmark and no area to destroy. Both kinds of marker are switched off,
    /// whoever owns the target.
    /// </summary>
    public void hideFlag()
    {
        foreach (var target in targets_)
            if (target.plate is { } plate) plate.m_SelectSelf.IsActive = plate.m_SelectTarget.IsActive = false;
        targets_ = [];
        if (hud_ != null) hud_.m_IndicatingArrow.IsActive = false;
        if (area_ != null) area_.Destroy();
        area_ = null;
        showDescription(false);
        m_DescTips.IsActive = false;
    }

    public void DescShowTips() => showDescription(!isShowTips);

    /// <summary>
    /// Keeps isShowTips in step with the window, so DescShowTips can toggle it and hideFlag can
    /// force it shut. Without an active skill the level is 0.
    /// </summary>
    void showDescription(bool isShown)
    {
        isShowTips = isShown;
        byte level = bl.activeSkill is { } skill ? skill.level : (byte)0;
        string text = isShown ? HeroUtil.GetHeroActivelySkillDesc((ushort)bl.info.template_id, level) : "";
        bf_.uiTipsMgr.Live()?.tips_SkillDesc.setSkillDesc(isShown, text, isShown ? m_DescTips.Rect : null);
    }

    protected override void Destroyed()
    {
        // The area is a separate copy that this cell has to remove, even if it is destroyed
        // without hideFlag.
        if (area_ != null) area_.Destroy();
    }

    /// <summary>
    /// Percentages are rounded down: 0.257 gives 25%. Any isPercent other than 1 prints the plain
    /// value.
    /// </summary>
    public static string GetProperty(float value, byte isPercent) =>
        isPercent == 1 ? FormattableString.Invariant($"{MathF.Floor(value * 100)}%") : FormattableString.Invariant($"{value}");

    /// <summary>Nothing calls it.</summary>
    public static string GetUpProperty(float value, byte isPercent, float added, byte isAddedPercent) =>
        $"{GetProperty(value, isPercent)}({ColorUtil.FillStrColor("↑" + GetProperty(added, isAddedPercent), "green")})";
}

/// <summary>A circle on the ground.</summary>
public sealed class Canvas_Round : UiComponent
{
    /// <summary>
    /// Sets the full width and height, so the caller passes twice the radius: a range of 3 gives a
    /// size of 6. The children don't follow the parent's size and are set as well.
    /// </summary>
    public void setRadius(float r)
    {
        Rect.Size = new(r);
        foreach (var part in Object.Children) part.Rect!.Size = new(r);
    }
}

/// <summary>A rectangle on the ground that points somewhere.</summary>
public sealed class Canvas_Rect : UiComponent
{
    /// <summary>
    /// Resizes the first child, while setDir turns the object itself, so the two don't interfere.
    /// The object needs at least one child.
    /// </summary>
    public void Init(float width, float height) => Object.Children[0].Rect!.Size = new(width, height);

    public void setDir(Vector3 direction) => Object.Forward = direction;
}
