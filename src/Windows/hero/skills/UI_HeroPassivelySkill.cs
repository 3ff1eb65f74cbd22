/*
 * Runs the window where a hero learns a passive skill from a source hero, with a chance that
 * depends on the source and the means of payment. RefreshState rebuilds the source's side and
 * picks default slots, taps on the cells change the slots, and Redraw derives highlights, arrow,
 * prices and chances from them. Attempt checks the chosen pair, asks the player where needed and
 * sends the request. The two slot numbers are the state that all these steps share.
 */
using Check = Banners.HeroState.E_CanReplacePassivelySkill;

namespace Banners;

/// <summary>Lets a hero learn another hero's passive skill into one of his slots.</summary>
public sealed class UI_HeroPassivelySkill : UI_SkillAttemptWindow
{
    const ushort DemonstrationHero = 11008;
    const int MaxGuaranteeRows = 8;

    public UI_HeroSmallCard TargetCard = null!, SourceCard = null!;
    public UI_HeroPassivelyCell SkillCell = null!;
    public UI_HeroSkillState SkillState = null!;
    public SceneObject TargetSkillContainer = null!, SourceSkillContainer = null!, List = null!,
        SklilListTf = null!, NoGuarantees = null!, ChoiceSourceCardTips = null!;
    public UI_SlotArrow Arrow = null!;

    /// <summary>From 1; 0 while none is chosen.</summary>
    byte _curSelectSourceSlot, _curSelectTargetSlot;

    List<UI_HeroPassivelyCell> _targetSkills = [], _sourceSkills = [];
    bool isguide;

    cs_hero_passively_skill? ChosenSkill => _curSourceHero?.getHeroPassivelySkill(_curSelectSourceSlot);

    void OnOpen(UI_HeroPassivelySkill_skilldata data)
    {
        Open(data.state);
        TargetCard.Initialize(_h, null);
        // A slot given by the caller is kept; 0 leaves the choice to ChooseDefaults once there is
        // a source.
        _curSelectTargetSlot = data.slot;
        _targetSkills = TargetSkillContainer.ShowCells(SkillCell, _h.PassiveSlots, (cell, slot) => cell.Initialize(_h, slot, () => ChoiceTargetSlot(slot)));
        if (_targetSkills.Count > 0) _targetSkills[0].Object.Name = UIForceGuide.getName_InheritHeropassivelyCell();
        OnSelectDone(null);
    }

    public void OnButtonChoice()
    {
        isguide = UIForceGuide.SkillMethodsPractice;
        // The flag is used up by one press: the next one clears isguide again and opens the real
        // hero selection.
        UIForceGuide.SkillMethodsPractice = false;
        if (isguide) OnSelectDone(new(GameMgr.inst.g_hero_k[DemonstrationHero]));
        else UIWindowMgr.open("UI_HeroSelect", new UI_SkillFalseCardSelect.SelectFalseCard(OnSelectDone, SelectFilter));
    }

    /// <summary>
    /// A candidate qualifies only if at least one of his skills can be learned by this hero.
    /// </summary>
    bool SelectFilter(HeroState candidate) =>
        candidate != _h && candidate is { IsSpare: true, type: E_g_hero_type.normal or E_g_hero_type.skill } && candidate.PassiveSkills.Exists(CanLearn);

    /// <summary>
    /// The lookup here goes by skill id, not by slot as elsewhere, and null means that the hero
    /// doesn't have the skill yet.
    /// </summary>
    bool CanLearn(cs_hero_passively_skill skill) => skill.skill_id != 0 && _h.getHeroPassivelySkill(skill.skill_id) is null
        && HeroState.conformSkillReplaceCondition(skill.skill_id, _h.hero_id, _h.heroPropertyDict);

    protected override void RefreshState()
    {
        var source = _curSourceHero;
        SourceCard.Object.IsActive = source is not null;
        ChoiceSourceCardTips.IsActive = source is null;
        // Without a source there are no slots, so the callback never runs with a null hero.
        _sourceSkills = SourceSkillContainer.ShowCells(SkillCell, source?.PassiveSlots ?? [],
            (cell, slot) => cell.Initialize(source!, slot, () => ChoiceSourceSlot(slot), isguide: isguide, materials: true));
        // The old number belonged to the previous source. The target slot is kept, since the
        // learning hero stays the same.
        _curSelectSourceSlot = 0;
        if (source is not null) ChooseDefaults(source);
        Redraw();
    }

    /// <summary>The first skill that can be learned goes into the first empty slot.</summary>
    void ChooseDefaults(HeroState source)
    {
        SourceCard.Initialize(source, null);
        if (_sourceSkills.Count > 0) _sourceSkills[0].Object.Name = UIForceGuide.getName_HeroPassivelyCell1();
        var teachable = source.PassiveSlots.Where(s => source.getHeroPassivelySkill(s) is { skill_id: not 0 } skill && HeroState.CanBeTaught(skill.skill_id));
        // True sorts before false and equal slots keep their order. If slots 1 to 3 are teachable
        // and only 3 can be learned, the order is 3, 1, 2 and 3 is taken. If none can be learned,
        // the first teachable one is taken, and 0 if there is none.
        _curSelectSourceSlot = teachable.OrderByDescending(slot => CanLearn(source.getHeroPassivelySkill(slot)!)).FirstOrDefault();
        if (_curSelectTargetSlot != 0) return;
        // Falls back to slot 1 when no slot is both unlocked and empty; if that one holds a skill,
        // Replace asks before it is overwritten.
        _curSelectTargetSlot = _h.PassiveSlots.FirstOrDefault(s => _h.isUnlockPassivelySlot(s) && _h.getHeroPassivelySkill(s) is { skill_id: 0 }, (byte)1);
    }

    void ChoiceSourceSlot(byte slot)
    {
        // A tap on an empty slot only shows a message and keeps the earlier choice.
        if (_curSourceHero!.getHeroPassivelySkill(slot) is { skill_id: not 0 }) _curSelectSourceSlot = slot;
        else UIDlgMgr.showMessage("ui_noAcquisition");
        Redraw();
    }

    void ChoiceTargetSlot(byte slot)
    {
        if (_h.isUnlockPassivelySlot(slot)) _curSelectTargetSlot = slot;
        else UIDlgMgr.showMessage("ui_notSlotIsLock");
        Redraw();
    }

    protected override void Redraw()
    {
        var skill = ChosenSkill;
        // Index counts from 0 and slots from 1, hence the + 1. A chosen slot of 0 therefore
        // matches no cell.
        foreach (var (i, cell) in _sourceSkills.Index()) cell.SetHighlight(i + 1 == _curSelectSourceSlot);
        foreach (var (i, cell) in _targetSkills.Index()) cell.SetHighlight(i + 1 == _curSelectTargetSlot, isTarget: skill is not null);
        Option.Object.IsActive = Arrow.Object.IsActive = skill is not null;
        List.IsActive = skill is null;
        // With no skill chosen, the window lists running guarantees instead. It must return here,
        // as the rest needs both a skill and a source.
        if (skill is null)
        {
            var rows = _h.passivelySkillsGuaranteeReplace.Where(g => g.guarantee_value > 0).Take(MaxGuaranteeRows);
            NoGuarantees.IsActive = SklilListTf.ShowCells(SkillState, rows, static (row, guarantee) => row.init(guarantee)).Count == 0;
            return;
        }
        Arrow.Show(_curSelectSourceSlot, _curSelectTargetSlot);
        LockDesc.IsActive = !isguide && !_curSourceHero!.isUnlockPassivelySlot(_curSelectSourceSlot);
        Option.Show(skill.skill_id, skill.skill_level, HeroState.ReplacePrice, type => _h.getSkillReplaceProb(type, skill.skill_id, _curSourceHero!));
        Option.Guarantee.Show(_h.getSkillGuaranteeValueCurrenReplace(skill.skill_id), HeroState.getSkillGuaranteeValueMaxReplace(skill.skill_id));
    }

    protected override void Attempt(HeroState source, E_g_hero_skill_consume_type type)
    {
        switch (_h.canReplacePassivelySkill(_curSelectTargetSlot, source.hero_guid, _curSelectSourceSlot, type, false))
        {
            // Replace asks about an overwritten skill first; any payment other than money then
            // needs a second confirmation.
            case Check.OK: Replace(type is E_g_hero_skill_consume_type.money ? Go : ConfirmDiamonds); break;
            case Check.NotEnoughRes:
                var (res, price) = HeroState.ReplacePrice(type, ChosenSkill!.skill_id);
                // This way skips ConfirmDiamonds: after TryCostByDiamondReal only the question
                // about overwriting can follow.
                UITools.TryCostByDiamondReal(() => Replace(Go), DlgTypeWithIgnore.passivelySkillReplace_diamondReal, res, price);
                break;
            case var reason: UIDlgMgr.showMessage(Explain(reason)); break;
        }

        void ConfirmDiamonds() => UIDlgMgr.messageBoxWithIgnore(Go, DlgTypeWithIgnore.passivelySkillReplace_replace, "ui_messageBox_costDiamondReal_4");

        void Go() => Send(source, _curSelectTargetSlot, type,
            answer => _h.passivelySkillReplace(_curSelectTargetSlot, source.hero_guid, _curSelectSourceSlot, type, answer));
    }

    /// <summary>Asks before a skill is overwritten.</summary>
    void Replace(Action next)
    {
        // Goes on at once if the slot has no entry or holds skill 0; old is set only when there is
        // a skill to lose.
        if (_h.getHeroPassivelySkill(_curSelectTargetSlot) is not { skill_id: not 0 } old) next();
        else UIDlgMgr.Confirm("ui_skillnewoldreplace", next, StringUtil.ToLocal(HeroState.heroSkillStat(old.skill_id).name));
    }

    /// <summary>
    /// Reasons not listed, including any added to the enum later, fall back to the text of the last
    /// arm.
    /// </summary>
    static string Explain(Check reason) => reason switch
    {
        Check.NotOpen => "ui_Skill_nolock",
        Check.SlotIsLock => "ui_notSlotIsLock",
        Check.NotAllowSameSkillId => "ui_battleResult_noinheritSkill",
        Check.NotEnoughCondition => "ui_skill_NotEnoughCondition",
        Check.IsProtect => "ui_skill_IsProtect",
        Check.NotHaveSlot => "ui_skill_nothaveslot",
        _ => "ui_failTips_thisHeroisLock",
    };
}

/// <summary>A hero's progress towards a guaranteed success in learning a skill.</summary>
public sealed class UI_HeroSkillState : UiComponent
{
    public UIText SkillName = null!;
    public UI_TrainingBar value = null!;

    public void init(cs_hero_skill_guarantee skill)
    {
        float share = UI_TrainingBar.Fraction(skill.guarantee_value, HeroState.getSkillGuaranteeValueMaxReplace(skill.skill_id));
        SkillName.PlainText = $"{StringUtil.ToLocal(HeroState.heroSkillStat(skill.skill_id).name)} ({UITools.SkillLevel(skill.skill_level, "ui_skilllevel")})";
        // At most one decimal is shown: a share of 0.755 gives "75.5%" and 0.5 gives "50%".
        value.Show(share, 0, $"{share * 100:0.#}%");
    }
}

/// <summary>Leads from a slot in the upper row to one in the lower.</summary>
public sealed class UI_SlotArrow : UiComponent
{
    public Rect Tail = null!, Bridge = null!, Head = null!;
    public float SlotWidth = 140;

    /// <summary>
    /// Slots count from 1. From 1 to 3 at the default width, Tail goes to X -140, Head to 140 and
    /// Bridge to 0 with a width of 280 plus the tail's. If both slots are equal, Bridge is just as
    /// wide as Tail.
    /// </summary>
    public void Show(int from, int to)
    {
        Place(Tail, from);
        Place(Head, to);
        Place(Bridge, (from + to) / 2f);
        Bridge.Width = Math.Abs(to - from) * SlotWidth + Tail.Width;
    }

    /// <summary>The second of the three slots is in the middle.</summary>
    void Place(Rect part, float slot) => part.AnchoredPosition = part.AnchoredPosition with { X = (slot - 2) * SlotWidth };
}
