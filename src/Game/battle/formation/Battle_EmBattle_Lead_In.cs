/*
 * Init finds the active skill of a slot's hero and hands each of its lead-in steps to Show, which
 * asks LeadInTargets for the slots it reaches. Attack steps become rectangles that this component
 * owns in canvasRect_; buff and debuff steps call addBuff on the target slots' components, so Init
 * on one slot writes to others. For that reason every slot has to be cleared before the first Init
 * of a new preview, or a later Clear would wipe icons that another hero has just placed.
 */
using Box = Banners.Battle_Embattle_BoxInfo;
using LeadAction = Banners.E_g_hero_skill_lead_in_action_type;
using Target = Banners.E_g_hero_skill_select_target_type;

namespace Banners;

/// <summary>
/// One slot's part of the preview of lead-in skills, which act at battle start: the areas that its hero will strike, and icons for the buffs and debuffs that
/// will reach it.
/// </summary>
public sealed class Battle_EmBattle_Lead_In : UiComponent
{
    const string NotImplemented = "还没实现";

    public Image m_CanvasRect = null!;
    public List<Image> m_BuffImages = [];
    public SpriteSet m_BuffDB = null!;

    readonly List<Image> canvasRect_ = [];

    public IReadOnlyList<Image> canvasRect => canvasRect_;
    public int buffNum { get; private set; }

    static Battle_Embattle Screen => Battle_Embattle.inst!;

    /// <summary>
    /// Rectangles are copies made for one preview and are destroyed, while the icon images are a
    /// fixed strip that is only hidden. Resetting buffNum makes the next addBuff start at the first
    /// image again.
    /// </summary>
    public void Clear()
    {
        foreach (var rectangle in canvasRect_) rectangle.Object.Destroy();
        canvasRect_.Clear();
        foreach (var mark in m_BuffImages) mark.Object.IsActive = false;
        buffNum = 0;
    }

    public void Init(uint skillId, Box box)
    {
        // For a remote slot the legion row's skill replaces the one passed in. uint.MaxValue in
        // the row means no override, while 0 does override and ends the preview below.
        if (!box.isLocal && Screen.info.LegionRow(box.hero!, box.id) is { hero_actively_skill_id: not uint.MaxValue } legion)
            skillId = legion.hero_actively_skill_id;
        if (skillId == 0) return;
        if (!GameMgr.inst.g_hero_skill_k.TryGetValue(skillId, out var skill))
        {
            DebugMgr.LogError("g_hero_skill_k not find id:" + skillId, "");
            return;
        }
        if (skill.is_lead_in_skill == 0) return;
        var steps = Screen.allLeadInSkill[skillId];
        if (!steps.Any()) DebugMgr.LogWarning("g_lead_in_skill not find id :" + skillId, "");
        foreach (var step in steps) Show(skill, step, box);
    }

    void Show(g_hero_skill skill, g_hero_skill_lead_in step, Box caster)
    {
        var type = (Target)skill.select_target_type;
        // Sides are taken from the caster's point of view, so for a remote hero "own" is the
        // remote list.
        var (own, other) = caster.isLocal ? (Screen.local_BoxsInfo, Screen.remote_BoxsInfo) : (Screen.remote_BoxsInfo, Screen.local_BoxsInfo);
        var boxes = LeadInTargets.Select(type, skill.select_target_value0, caster, own, other);
        switch ((LeadAction)step.action_type)
        {
            // The order of cases matters: the guard covers both buff and debuff, and without
            // target slots they fall through to the warning. So does an attack on lead_self,
            // lead_all_army or lead_all_enemy, which draws nothing.
            case LeadAction.buff or LeadAction.debuff when boxes is not null:
                foreach (var box in boxes) box.m_EmBattleLeadIn.addBuff(step.icon);
                break;
            case LeadAction.atk when boxes is not null && type is not (Target.lead_self or Target.lead_all_army or Target.lead_all_enemy):
                ShowAttack(type, boxes, caster);
                break;
            case LeadAction.atk or LeadAction.buff or LeadAction.debuff:
                Log.Warning(NotImplemented);
                break;
            default:
                DebugMgr.LogWarning(NotImplemented + step.action_type, "");
                break;
        }
    }

    void ShowAttack(Target type, List<Box> boxes, Box caster)
    {
        // An empty selection is valid and draws nothing; boxes[^1] below would throw on it.
        if (boxes.Count == 0) return;
        if (type is Target.lead_column_enemy)
        {
            // The lane, from the caster's front edge on.
            var ahead = new Vector2(0, caster.isOffensive ? caster.Rect.Height : -caster.Rect.Height);
            // Cover adds half a slot at both ends, so starting one slot ahead puts the edge at the
            // caster's front. With height 50, caster at 0 and last target at 200, the middles are
            // 50 and 200 and the area runs from 25 to 225. The last box must be the farthest one.
            Cover(caster.Rect.AnchoredPosition + ahead, boxes[^1].Rect.AnchoredPosition, caster);
        }
        else if (type is Target.lead_row_enemy or Target.lead_row_army) Cover(boxes[0].Rect.AnchoredPosition, boxes[^1].Rect.AnchoredPosition, caster);
        else
            foreach (var box in boxes) Cover(box.Rect.AnchoredPosition, box.Rect.AnchoredPosition, caster);
    }

    /// <summary>One rectangle over two slots, given by their middles, and all between them.</summary>
    void Cover(Vector2 first, Vector2 last, Box caster)
    {
        // The copy goes under the caster's parent because the positions given are anchored
        // positions there.
        var rectangle = m_CanvasRect.Copy(caster.Object.Parent, isActive: true);
        rectangle.Color = caster.effectColor;
        // Abs allows either direction, and one slot is added because the points are middles; equal
        // points thus give exactly one slot.
        rectangle.Rect.Size = Vector2.Abs(last - first) + caster.Rect.Size;
        rectangle.Rect.AnchoredPosition = (first + last) / 2;
        canvasRect_.Add(rectangle);
    }

    /// <summary>Marks beyond the strip's length are dropped.</summary>
    public void addBuff(string icon)
    {
        // buffNum is both the number of visible marks and the index of the next free one.
        if (buffNum == m_BuffImages.Count) return;
        var mark = m_BuffImages[buffNum++];
        mark.Show(m_BuffDB, icon);
        mark.Object.IsActive = true;
    }
}
