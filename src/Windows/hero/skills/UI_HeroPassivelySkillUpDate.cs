/*
 * Runs the window that raises one passive skill of a hero, using a source hero who has the same
 * skill. OnOpen fixes hero and slot, Add opens the selection of a source, and Redraw shows level,
 * price and chance with or without one. Attempt turns the result of the check into a message, a
 * question or the request.
 */
using Check = Banners.HeroState.E_CanPassivelySkillLevelup;

namespace Banners;

/// <summary>Levels up one passive skill with the help of a hero who has it too.</summary>
public sealed class UI_HeroPassivelySkillUpDate : UI_SkillAttemptWindow
{
    public UI_HeroCard TargetCard = null!, SourceCard = null!;
    public UI_HeroPassivelyCell cell = null!;
    public UIText CurrentDesc = null!;

    byte index;

    /// <summary>
    /// Read from the hero at each use, so a level gained shows at the next Redraw. The index must
    /// be a slot for which he has an entry.
    /// </summary>
    cs_hero_passively_skill skillInfo => _h.getHeroPassivelySkill(index)!;

    void OnOpen(UI_HeroPassivelySkillUpDate_SkillUpDate date)
    {
        index = date._solt;
        Open(date._heroState);
        TargetCard.Initialize(_h, true, true);
        cell.Initialize(_h, index, null);
        OnSelectDone(null);
        // The player's id is part of the key, so players who share a device each have their own
        // mark.
        if (SettingUtil.SetIfNotExist("SkillUpDate" + HeroUi.Player.playerId, 1)) UIWindowMgr.forceGuide("SkillUpgradeTwo");
    }

    public void Add()
    {
        if (cell.skillmax() is null) UIDlgMgr.showMessage("ui_skill_maxlevel");
        else UIWindowMgr.open("UI_HeroSelect", new UI_SkillFalseCardSelect.SelectFalseCard(OnSelectDone, SelectFilter, skillInfo.skill_id));
    }

    bool SelectFilter(HeroState candidate) =>
        _h.isNormal && candidate != _h && candidate.CanDelete && candidate.getHeroPassivelySkill(skillInfo.skill_id) is not null;

    protected override void RefreshState() => Redraw();

    protected override void Redraw()
    {
        var source = _curSourceHero;
        uint id = skillInfo.skill_id;
        SourceCard.Object.IsActive = source is not null;
        if (source is not null)
        {
            SourceCard.Initialize(source, true, true);
            // Index plus 1 gives the slot: a skill found at index 2 is in slot 3. SelectFilter
            // admits only heroes who have the skill; a miss would give slot 0.
            LockDesc.IsActive = !source.isUnlockPassivelySlot((byte)(source.PassiveSkills.FindLastIndex(s => s.skill_id == id) + 1));
        }
        cell.SetUpdateSkill(source is not null);
        CurrentDesc.PlainText = UIHeroSkill.Describe(HeroState.heroSkillStat(id), skillInfo.skill_level);
        // At the top level skillmax is null, so the current level is shown. Without a source the
        // chance is 0.
        Option.Show(id, cell.skillmax()?.level ?? skillInfo.skill_level, HeroState.LevelupPrice,
            type => source is null ? 0 : _h.getSkillLevelupProb(type, id, source));
        Option.Guarantee.Show(_h.getSkillGuaranteeValueCurrenLevelup(id), HeroState.getSkillGuaranteeValueMaxLevelup(id));
    }

    protected override void Attempt(HeroState source, E_g_hero_skill_consume_type type)
    {
        switch (_h.canPassivelySkillLevelup(index, source.hero_guid, type, false))
        {
            case Check.OK: Decide(); break;
            case Check.NotOpen: FuncUtil.FunctionIsCloseTip(E_g_function.hero_skill_passively_levelup, true); break;
            case Check.NotEnoughRes:
                var (res, price) = HeroState.LevelupPrice(type, skillInfo.skill_id);
                // Decide is passed on, not Go, so the question about a higher source is asked on
                // this way too.
                UITools.TryCostByDiamondReal(Decide, DlgTypeWithIgnore.passivelySkilllevel_diamondReal, res, price);
                break;
            case var reason: UIDlgMgr.showMessage(Explain(reason)); break;
        }

        void Decide()
        {
            // Asks only if the source's skill is higher: 5 against 3 asks, 3 against 3 goes ahead.
            // A missing skill compares as false and goes ahead as well.
            if (source.getHeroPassivelySkill(skillInfo.skill_id)?.skill_level > skillInfo.skill_level) UIDlgMgr.Confirm("ui_update_hintdesc", Go);
            else Go();
        }

        void Go() => Send(source, index, type, answer => _h.passivelySkillLevelup(index, source.hero_guid, type, answer));
    }

    /// <summary>
    /// NotOpen and NotEnoughRes are handled in Attempt and don't get here; other unlisted reasons
    /// take the last text.
    /// </summary>
    static string Explain(Check reason) => reason switch
    {
        Check.SlotIsLock => "ui_notSlotIsLock",
        Check.NotSameSkillId => "ui_notSameSkillId",
        Check.WasEmpty => "ui_WasEmpty",
        Check.NotHaveSlot => "ui_skill_nothaveslot",
        Check.CanNotLevelup => "ui_skill_maxlevel",
        Check.IsProtect => "ui_skill_IsProtect",
        _ => "ui_failTips_thisHeroisLock",
    };
}
