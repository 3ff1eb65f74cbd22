/*
 * Fills the parts of the result popup that show a gain: an icon, a name, a step from the old
 * number to the new one, and rows of properties. The Show methods of the growth panel share one
 * path: icon and name first, then caption and step, then the new state builds the rows of m_Attr
 * and the old state is imbued into them. They write only the fields that their case needs, so the
 * unlock tip and the talent cell stay untouched unless a row in the tables matches. The other two
 * components fill one row of a quick intensify and one side of a skill comparison.
 */
using static Banners.UI_BattleAttr;

namespace Banners;

/// <summary>The trained hero, piece or treasure, with its level and properties before and after.</summary>
public sealed class UI_StrongFeedback_Growth : UiComponent
{
    /// <summary>The seven rows of a mastery fit only with less height than the template's.</summary>
    const float MasteryRowHeight = 25;

    public UIItem m_Item = null!;
    public UIText m_Name = null!, Caption = null!, UnlockSkillTips = null!;
    public UI_LevelStep Step = null!;
    public UI_BattleAttr m_Attr = null!;
    public UI_HeroGeniusCell GeniusCell = null!;

    /// <summary>
    /// ShowHero must come first, because it initializes the rows that ImbueHeroPropUpdate then
    /// works on. The new state is passed before the old one, the reverse of the order in Change.
    /// </summary>
    public void ShowLevelUp(UI_StrongFeedback.HeroUpgrade change)
    {
        ShowHero(change.curData, BattleAttrType.HeroUpgrade);
        ShowStep("ui_hero_attr_level", change.hisData.level, change.curData.level);
        m_Attr.ImbueHeroPropUpdate(change.curData, change.hisData);
    }

    public void ShowBreak(UI_StrongFeedback.HeroBreak change)
    {
        ShowHero(change.curData, BattleAttrType.HeroBreak);
        ShowStep("ui_hero_attr_breach", change.hisData.stage, change.curData.stage, "+");
        m_Attr.ImbuHeroBreak(change.curData, change.hisData);
        // The unlock is looked up with the hero after the break, so it is the one that belongs to
        // the stage just reached.
        ShowUnlock(change.curData);
    }

    /// <param name="shown">Converts a promotion level into the number that is shown.</param>
    public void ShowTroops(UI_StrongFeedback.Change<UI_StrongFeedback.Troops> change, string caption, Func<byte, byte> shown)
    {
        var (before, after) = (change.hisData, change.curData);
        ShowHero(after.hero, change is UI_StrongFeedback.TroopsBreak ? BattleAttrType.TroopsBreak : BattleAttrType.TroopsUpgrade);
        // With stages of 10 levels, a step from level 10 to 11 reads 10 to 1 through convertLevel,
        // and 1 to 2 through the stage converter of TroopsBreak.
        ShowStep(caption, shown(before.level), shown(after.level));
        m_Attr.ImbueByCustom(after.hero, before.hero);
        // The advantage is matched by profession and by the raw promotion level, not by the
        // converted number. Without an exact match no tip is written.
        byte profession = after.hero.heroStat.prof;
        if (GameMgr.inst.g_profession_promotion_advantage_k.Values.FirstOrDefault(a => a.prof == profession && a.level == after.level) is { } advantage)
            UnlockSkillTips.Write(StringUtil.ToLocal(advantage.desc));
    }

    public void ShowMastery(UI_StrongFeedback.EquipMastery change)
    {
        var reached = change.reached;
        var type = (E_g_hero_mastery_type)reached.type;
        var grid = m_Attr.Object.Get<GridLayout>()!;
        // Only the height changes; the width is kept. It is set before ShowHero initializes the
        // rows.
        grid.CellSize = grid.CellSize with { Y = MasteryRowHeight };
        ShowHero(change.curData, BattleAttrType.EquipMeatery);
        // The old number is derived from the level reached, not read from the old hero: reaching
        // level 3 shows 2 to 3.
        ShowStep("ui_hero_equip_mastery_toggle_name_" + type, (byte)(reached.level - 1), reached.level);
        m_Attr.ImbueByCustom(change.curData, change.hisData);
        UnlockSkillTips.Write($"{StringUtil.ToLocal(GetDescByType(type))} {reached.need_level}");
    }

    void ShowHero(HeroState hero, BattleAttrType rows)
    {
        m_Item.InitByHero(hero.hero_id);
        m_Name.WriteInRarity(hero.name, hero.rarity);
        m_Attr.Initialize(hero, rows, listen: false);
    }

    /// <summary>
    /// The last arm takes every type not named above it, so a new mastery type gets the weapon
    /// upgrade text until it has its own arm.
    /// </summary>
    static string GetDescByType(E_g_hero_mastery_type type) => type switch
    {
        E_g_hero_mastery_type.equip_levelup => "ui_strongFeedback_equipMastery_needEquipLv",
        E_g_hero_mastery_type.equip_inlay => "ui_strongFeedback_equipMastery_needInlayLv",
        E_g_hero_mastery_type.magic_weapon_levelup => "ui_strongFeedback_equipMastery_needWeaponLv",
        _ => "ui_strongFeedback_equipMastery_needWeaponUpgrade",
    };

    public void ShowInlay(UI_StrongFeedback.InlayUpgrade change)
    {
        var (before, after) = (change.hisData, change.curData);
        m_Item.InitByHeroEquip(after.id);
        m_Name.WriteInRarity(StringUtil.ToLocal(after.heroEquipStat.name), after.heroEquipStat.rarity);
        ShowStep("ui_heroequip_inlaydesc", before.inlayLevel, after.inlayLevel);
        // The keys of propertyInlay choose the rows, but the figures on both sides come from
        // propertyDict.
        ShowGains(after.propertyInlay.Keys, before.propertyDict, after.propertyDict, after.atkType);
    }

    /// <summary>
    /// The level delegate picks the number to compare, so that upgrades (level) and breaks (stage)
    /// share this method.
    /// </summary>
    public void ShowTreasure(UI_StrongFeedback.Change<HeroMagicWeaponState> change, string caption, Func<HeroMagicWeaponState, byte> level)
    {
        var (before, after) = (change.hisData, change.curData);
        m_Item.InitByHeroTreasure(after.id);
        m_Name.WriteInRarity(StringUtil.ToLocal(after.stat.name), after.stat.rarity);
        ShowStep(caption, level(before), level(after));
        ShowGains(after.propertyDict.Keys, before.propertyDict, after.propertyDict, E_g_hero_atk_type.atk);
    }

    void ShowStep(string caption, byte before, byte after, string prefix = "")
    {
        Caption.TranslateText = caption;
        Step.Show(before, after, prefix);
    }

    void ShowGains(IEnumerable<E_g_battle_prop> props, IReadOnlyDictionary<E_g_battle_prop, float> before, IReadOnlyDictionary<E_g_battle_prop, float> after,
        E_g_hero_atk_type atkType)
    {
        m_Attr.InitializeByCustom(props, after, atkType);
        m_Attr.ImbueByCustom(after, before);
    }

    /// <summary>A new skill slot takes priority over a new talent.</summary>
    void ShowUnlock(HeroState hero)
    {
        // The pattern tests and captures at once: 0 means that no slot opens at this stage, and
        // any other value is the slot put into the tip.
        if (hero.SlotOpeningAt(hero.stage) is not 0 and var slot)
            UnlockSkillTips.Write(StringUtil.ToLocal("ui_herobreach_nextunlockskill_tips_feedback", slot));
        else if (hero.HeroGenius.Find(g => g.HeroGenius.stage == hero.stage) is { } genius)
        {
            GeniusCell.Object.IsActive = true;
            GeniusCell.Initialize(hero, genius);
        }
    }
}

/// <summary>One piece that gained levels when all were intensified at once.</summary>
public sealed class UI_StrongFeedback_EquipQuickIntensify_Equip : UiComponent
{
    public UIItem m_item = null!;
    public UIText m_level = null!;
    public UI_BattleAttr m_grid = null!;

    public void Init(HeroEquipState current, HeroEquipState earlier)
    {
        var (after, before) = (current.propertyDict, earlier.propertyDict);
        m_item.InitByHeroEquip(current.id);
        // UI_StrongFeedback passes only pieces whose level rose, so the difference is at least 1:
        // from 9 to 12 gives 3.
        m_level.format("ui_heroequip_levels_gained", current.level - earlier.level);
        // Only changed properties get a row: 100 to 120 is shown, 50 to 50 is not. One that the
        // piece lacked before counts as 0.
        m_grid.InitializeByCustom(after.Keys.Where(prop => after[prop] != before.GetValueOrDefault(prop)), after, current.atkType);
        m_grid.ImbueByCustom(after, before);
    }
}

/// <summary>A skill slot before or after a skill was learned or levelled up.</summary>
public sealed class UI_StrongFeedback_Skill : UiComponent
{
    public UIHeroSkill Skill = null!;
    public UIText SkillName = null!, Level = null!, Description = null!;

    public void Show(cs_hero_passively_skill? slot)
    {
        // A null slot is looked up as id 0 at level 0. If no skill is found, the name and
        // description fall back to the texts for an empty slot.
        var skill = GameMgr.inst.g_hero_skill_k.GetValueOrDefault(slot?.skill_id ?? 0);
        byte level = slot?.skill_level ?? 0;
        Skill.Init(skill, false, level);
        SkillName.TranslateText = skill?.name ?? "ui_passively_skill_empty";
        Level.Write(skill is null ? null : UITools.SkillLevel(level));
        Description.PlainText = skill is null ? StringUtil.ToLocal("ui_srongFeedback_playerSkillExchange_desc_empty") : UIHeroSkill.Describe(skill, level);
    }
}
