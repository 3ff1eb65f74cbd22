/*
 * Shows one kind of mastery at a time: the hero's present level, the next one, and how far each
 * worn piece has come towards it. OnOpen wires the toggles, then sets the kind and the hero; a
 * toggle switched on later changes the kind and redraws. OnUpdate reads everything anew from the
 * hero, and also runs when his properties are worked out again. It finds the next level first,
 * because the piece cells need its need_level as their target.
 */
namespace Banners;

/// <summary>The bonuses for training all four pieces, or both treasures, together, and how far each is from the next one.</summary>
public sealed class UI_HeroEquipMastery : UI_HeroDetails_Base
{
    public sealed class Data(HeroState hero, E_g_hero_mastery_type type) : OpenData
    {
        public readonly HeroState HeroState = hero;
        public readonly E_g_hero_mastery_type Type = type;
    }

    public UIText Title = null!, CurMasteryLevel = null!, NextMasteryLevel = null!, ToTips = null!;
    public UI_BattleAttr CurBuff = null!, NextBuff = null!;
    public UI_HeroEquipMasteryEquipCell EquipCell = null!;
    public SceneObject EquipContainer = null!, NextLevelPanel = null!, LevelFullTips = null!;

    /// <summary>In the order of the kinds.</summary>
    public List<UIToggle> Toggles = [];

    E_g_hero_mastery_type type;

    /// <summary>
    /// Pairs by position, so a toggle out of order would select another kind.
    /// </summary>
    IEnumerable<(E_g_hero_mastery_type, UIToggle)> Kinds => Enum.GetValues<E_g_hero_mastery_type>().Zip(Toggles);

    static bool IsOfEquipment(E_g_hero_mastery_type kind) => kind is E_g_hero_mastery_type.equip_levelup or E_g_hero_mastery_type.equip_inlay;

    /// <summary>The first kind in which the hero has a level.</summary>
    public static E_g_hero_mastery_type? AnyoneMasteryActive(HeroState h) =>
        Enum.GetValues<E_g_hero_mastery_type>().Cast<E_g_hero_mastery_type?>().FirstOrDefault(kind => h.GetCurMasteryStat(kind!.Value) is not null);

    public static string GetOperateDesc(E_g_hero_mastery_type kind) => StringUtil.ToLocal(kind switch
    {
        E_g_hero_mastery_type.equip_levelup => "ui_hero_equip_intensify",
        E_g_hero_mastery_type.equip_inlay => "ui_hero_equip_inlay",
        E_g_hero_mastery_type.magic_weapon_levelup => "ui_hero_treasure_promote",
        _ => "ui_hero_treasure_break",
    });

    void OnOpen(Data data)
    {
        foreach (var (kind, toggle) in Kinds)
        {
            // Done before OnToggle is attached, so that on first opening it can't trigger a redraw
            // while the kind and the hero are still unset.
            if (kind == data.Type) toggle.SetOn(true);
            toggle.CombineEvent(OnToggle, kind);
            toggle.PointerClickHandle = () => UIDlgMgr.showMessage("ui_failTips_hero_mastery_inactive_" + (IsOfEquipment(kind) ? "equip" : "treasure"));
        }
        type = data.Type;
        Initialize(data.HeroState);
    }

    void OnToggle(bool isOn, E_g_hero_mastery_type kind)
    {
        // A toggle being switched off reports here as well; only the one switched on decides the
        // kind.
        if (!isOn) return;
        type = kind;
        OnUpdate();
    }

    /// <summary>Every change of a worn piece makes the hero work out his properties again.</summary>
    protected override void Appear()
    {
        base.Appear();
        Follow(heroState, h => ref h.eventUpdatePropertyPower, OnUpdate);
    }

    protected override void OnUpdate()
    {
        // A kind can be chosen only once the hero wears the whole group it counts, equipment or
        // treasures.
        foreach (var (kind, toggle) in Kinds) toggle.ComToggle.IsInteractable = IsOfEquipment(kind) ? heroState.HasAllEquip : heroState.HasAllTreasure;

        // A hero without this mastery gets a blank entry that carries only the kind, so the lookup
        // below asks for level 1 and the texts need no null check.
        var current = heroState.GetCurMasteryStat(type) ?? new() { type = (byte)type };
        // The key joins kind and level. No entry means that the present level is the highest.
        var next = GameMgr.inst.g_hero_mastery_k.GetValueOrDefault(GameMgr.combineIndex((uint)type, current.level + 1u));
        // The cells are drawn even at the highest level, with 0 as the target. The count goes into
        // the tip below.
        int pieces = InitEquipCell(next?.need_level ?? 0);
        Title.format("ui_hero_equip_promote_mastery_title", GetOperateDesc(type));
        ShowLevel(CurMasteryLevel, CurBuff, current);
        NextLevelPanel.IsActive = ToTips.Object.IsActive = next is not null;
        LevelFullTips.IsActive = next is null;
        // What follows reads next, and its panel and tip are hidden by now.
        if (next is null) return;
        ShowLevel(NextMasteryLevel, NextBuff, next);
        NextBuff.ImbueByCustom(HeroState.MasteryBonuses(next), HeroState.MasteryBonuses(current), showUp: true);
        string group = StringUtil.ToLocal(IsOfEquipment(type) ? "ui_com_heroequip" : "ui_com_herotreasure");
        ToTips.format("ui_hero_equip_promote_mastery_toTips", pieces, group, GetOperateDesc(type), next.need_level, next.level);
    }

    void ShowLevel(UIText title, UI_BattleAttr rows, g_hero_mastery level)
    {
        title.format("ui_hero_equip_promote_mastery_level", GetOperateDesc(type), level.level);
        var bonuses = HeroState.MasteryBonuses(level);
        rows.InitializeByCustom(bonuses.Keys, bonuses, heroState.atkType);
    }

    /// <summary>
    /// Returns the number of cells shown, which is the number of pieces worn in the group.
    /// </summary>
    int InitEquipCell(uint maxLevel) => IsOfEquipment(type)
        ? EquipContainer.ShowCells(EquipCell, heroState.equipStateL, (cell, piece) => cell.InitByHeroEquip(piece, maxLevel, type)).Count
        : EquipContainer.ShowCells(EquipCell, heroState.magicWeaponStateL, (cell, treasure) => cell.InitByHeroTreasure(treasure, maxLevel, type)).Count;
}

/// <summary>How far one worn piece is from the next mastery level.</summary>
public sealed class UI_HeroEquipMasteryEquipCell : UiComponent
{
    public UIItem EquipCell = null!;
    public UIText EquipName = null!;
    public UI_TrainingBar Progress = null!;

    public void InitByHeroEquip(HeroEquipState state, uint maxLevel, E_g_hero_mastery_type mt)
    {
        EquipCell.InitByHeroEquip(state);
        // The kind decides which level counts: a piece at level 12 with inlay level 3 shows 3 for
        // equip_inlay and 12 otherwise.
        Show(state.heroEquipStat.name, mt is E_g_hero_mastery_type.equip_inlay ? state.inlayLevel : state.level, maxLevel);
    }

    public void InitByHeroTreasure(HeroMagicWeaponState state, uint maxLevel, E_g_hero_mastery_type mt)
    {
        EquipCell.InitByHeroTreasure(state);
        // For treasures the choice is between stage, for magic_weapon_upgrade, and level.
        Show(state.stat.name, mt is E_g_hero_mastery_type.magic_weapon_upgrade ? state.stage : state.level, maxLevel);
    }

    /// <param name="maxLevel">0 at the highest mastery.</param>
    void Show(string name, uint level, uint maxLevel)
    {
        EquipName.TranslateText = name;
        // With no further target the level serves as its own maximum, which fills the bar: level
        // 40 shows 40 of 40, but 40 of 50 when the next mastery needs 50.
        Progress.Show(level, maxLevel == 0 ? level : maxLevel);
    }
}
