namespace Banners;

/// <summary>One passive skill slot of a hero: its skill, or that it is empty or locked.</summary>
public sealed class UI_HeroPassivelyCell : UI_HeroDetails_Base
{
    public UIHeroSkill SkillIcon = null!;
    public UIText SkillName = null!, LockDesc = null!, grade = null!;
    public SceneObject Lock = null!, UpDate = null!, Shade = null!, Highlight = null!, Replace = null!, Add = null!, BradeBg = null!, Touch = null!;

    byte _slot;
    Action? _clickcallback;
    bool _isUpdateBtn, _isguide, _materials, _isPreview;

    /// <summary>Null in a window that marks no slots.</summary>
    (bool IsOn, bool IsTarget)? _highlight;

    cs_hero_passively_skill _skillInfo => heroState.getHeroPassivelySkill(_slot) ?? new();
    g_hero_skill? skillStat => GameMgr.inst.g_hero_skill_k.GetValueOrDefault(_skillInfo.skill_id);

    /// <param name="clickcallback">Without one, a tap on the icon shows the skill's description.</param>
    /// <param name="isUpDateBtn">Offer to level the skill up.</param>
    /// <param name="isguide">Leave out the lock.</param>
    /// <param name="materials">It belongs to the hero who is used up, so a skill that can't be taught can't be chosen.</param>
    public void Initialize(HeroState h, byte slot, Action? clickcallback, bool isUpDateBtn = false,
        bool isguide = false, bool materials = false)
    {
        _slot = slot;
        _clickcallback = clickcallback;
        _isUpdateBtn = isUpDateBtn;
        _isguide = isguide;
        _materials = materials;
        _isPreview = false;
        _highlight = null;
        Initialize(h);
    }

    protected override void OnUpdate()
    {
        var skill = skillStat;
        bool isUnlocked = heroState.isUnlockPassivelySlot(_slot);
        SkillIcon.Init(skill, false, _skillInfo.skill_level);
        SkillName.TranslateText = skill?.name ?? (isUnlocked ? "ui_passively_skill_empty" : "ui_noAcquisition");
        Lock.IsActive = !isUnlocked && !_isguide;
        LockDesc.format("ui_passively_skill_lockdesc", HeroState.GetPassivelySkillUnlockStage(_slot));
        UpDate.IsActive = isUnlocked && _isUpdateBtn && skill is not null && heroState.haveOwned;
        BradeBg.IsActive = skill is not null;
        Touch.IsActive = _clickcallback is not null;
        Shade.IsActive = !isUnlocked || heroState.rarity <= 2;
        Highlight.IsActive = Add.IsActive = Replace.IsActive = false;
        // What the window has marked stays marked.
        if (_highlight is { } mark) SetHighlight(mark.IsOn, mark.IsTarget);
        SetUpdateSkill(_isPreview);
    }

    /// <param name="isTarget">Mark that a chosen skill would go here.</param>
    public void SetHighlight(bool isOn, bool isTarget = false)
    {
        _highlight = (isOn, isTarget);
        Shade.IsActive = !isOn && !heroState.isUnlockPassivelySlot(_slot);
        Highlight.IsActive = isOn;
        Add.IsActive = isOn && isTarget && skillStat is null;
        Replace.IsActive = isOn && isTarget && skillStat is not null;
    }

    /// <summary>Previews the next level.</summary>
    public void SetUpdateSkill(bool isPreview)
    {
        _isPreview = isPreview;
        uint level = _skillInfo.skill_level;
        grade.PlainText = UITools.SkillLevel(level) + (isPreview && skillmax() is not null ? " → " + UITools.SkillLevel(level + 1) : "");
    }

    /// <summary>The next level's row; null at the top.</summary>
    public g_hero_skill_level? skillmax() => HeroState.heroSkillLevelStat(_skillInfo.skill_id, (byte)(_skillInfo.skill_level + 1));

    public bool skillNot() => !HeroState.CanBeTaught(_skillInfo.skill_id);

    public void OnButtonClick()
    {
        if (_materials && skillNot()) UIDlgMgr.showMessage("ui_skill_notmessage");
        else _clickcallback?.Invoke();
    }

    public void OnButtonLevelUp()
    {
        if (skillNot()) UIDlgMgr.showMessage("ui_skill_notmessage");
        else if (skillmax() is null) UIDlgMgr.showMessage("ui_skill_maxlevel");
        else UIWindowMgr.open("UI_HeroPassivelySkillUpDate", new UI_HeroPassivelySkillUpDate_SkillUpDate(heroState, _slot));
    }
}

/// <summary>All passive skill slots of a hero in a row, to be looked at.</summary>
public sealed class UI_Hero_PassivelySkills : UiComponent
{
    public UI_HeroPassivelyCell SkillCell = null!;

    public void Initialize(HeroState heroState) => Object.ShowCells(SkillCell, heroState.PassiveSlots, (cell, slot) => cell.Initialize(heroState, slot, null));
}
