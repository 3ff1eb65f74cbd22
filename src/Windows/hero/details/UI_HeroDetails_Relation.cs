/*
 * Lists the bonds of one hero as a grid of rows, rebuilt at every update. GroupIntoRows sorts the
 * bonds into rows, ShowRow sizes a row's cells and fills them, and each
 * UI_HeroDetails_RelationCell then lists the needs and bonuses of its bond. The bond's type
 * decides the row layout, the wording and how a need's id is looked up.
 */
namespace Banners;

/// <summary>The hero's bonds with other heroes, equipment and treasures.</summary>
public sealed class UI_HeroDetails_Relation : UI_HeroDetails_Base
{
    const int ItemBondsPerRow = 2;

    public UI_HeroDetails_RelationCell RelationCell = null!;
    public GridLayout RelationRow = null!;
    public SceneObject Container = null!, EmptyTips = null!;

    protected override void OnUpdate() => EmptyTips.IsActive = Container.ShowCells(RelationRow, GroupIntoRows(), ShowRow).Count == 0;

    /// <summary>A bond with heroes takes a whole row; bonds with equipment and treasures share one.</summary>
    List<List<HeroState.RelationState>> GroupIntoRows()
    {
        List<List<HeroState.RelationState>> rows = [];
        // The item row stays open across hero rows. Hero A, equipment 1, hero B, treasure 2,
        // equipment 3 give the rows [A], [1, 2], [B], [3].
        List<HeroState.RelationState>? itemRow = null;
        foreach (var bond in heroState.GenerateRelationInfo())
        {
            if (bond.Type is E_g_hero_relation_type.hero) rows.Add([bond]);
            else if (itemRow is { Count: < ItemBondsPerRow }) itemRow.Add(bond);
            else rows.Add(itemRow = [bond]);
        }
        return rows;
    }

    void ShowRow(GridLayout row, List<HeroState.RelationState> bonds)
    {
        // The full width is read from the container's grid, which this method leaves unchanged,
        // and not from the row, whose cell size is overwritten below.
        var size = Container.Get<GridLayout>()!.CellSize;
        // Rows are never empty and never mix heroes with items, so the first bond speaks for all.
        // A lone item bond still gets half the width.
        int columns = bonds[0].Type is E_g_hero_relation_type.hero ? 1 : ItemBondsPerRow;
        // Cells and the gaps between them fill the full width: with width 600 and spacing 20, two
        // columns get (600 + 20) / 2 - 20 = 290 each, and 290 + 20 + 290 = 600. One column gets
        // 600.
        row.CellSize = size with { X = (size.X + row.Spacing.X) / columns - row.Spacing.X };
        row.Object.ShowCells(RelationCell, bonds, (cell, bond) => cell.Initialize(heroState, bond));
    }
}

/// <summary>One bond: what it needs, what of that is there, and what it gives.</summary>
public sealed class UI_HeroDetails_RelationCell : UiComponent
{
    public UI_BattleAttrCell AttrCell = null!;
    public UI_HeroDetails_Relation_NeedCell NeedCell = null!;
    public SceneObject AttrContainer = null!, NeedContainer = null!, ActiveText = null!, InactiveText = null!, GoGetText = null!;
    public UIText RelationName = null!, Description = null!;

    HeroState.RelationState _state = null!;

    public void Initialize(HeroState heroState, HeroState.RelationState state)
    {
        _state = state;
        // A bond of a hero the player doesn't own counts as inactive even if its state says
        // otherwise, while its needs may still show as present.
        bool isActive = heroState.haveOwned && state.Actve;
        RelationName.TranslateText = state.RelationName;
        ActiveText.IsActive = isActive;
        InactiveText.IsActive = !isActive;
        SetDescription();
        NeedContainer.ShowCells(NeedCell, state.NeedState, (cell, need) => cell.Initizlize(state.Type, need));
        AttrContainer.ShowCells(AttrCell, state.Buffs, (cell, buff) =>
        {
            // The bonus is written as the row's gain over a value of 0. A bonus that isn't above
            // zero after rounding leaves the gain text empty.
            cell.ImbueInit((E_g_battle_prop)buff.Type, buff.Value, heroState.atkType, plusText: false);
            cell.SetStyle(isActive ? "hero-good" : "hero-faint");
        });
    }

    void SetDescription()
    {
        bool isOfHeroes = _state.Type is E_g_hero_relation_type.hero;
        GoGetText.IsActive = !isOfHeroes;
        Description.format(isOfHeroes ? "ui_herodetails_relationcell_herodesc" : "ui_herodetails_relationcell_equipdesc",
            StringUtil.JoinNames(_state.NeedState.Select(need => GetNeedName(_state.Type, need.Param))));
    }

    /// <summary>
    /// Any type other than hero and hero_equip is looked up as a treasure, as in the need cell and
    /// OnButtonGoGet.
    /// </summary>
    static string GetNeedName(E_g_hero_relation_type type, ushort id) => type switch
    {
        E_g_hero_relation_type.hero => StringUtil.GetHeroFullName(id),
        E_g_hero_relation_type.hero_equip => StringUtil.ToLocal(GameMgr.inst.g_hero_equip_k[id].name),
        _ => StringUtil.ToLocal(GameMgr.inst.g_hero_magic_weapon_k[id].name),
    };

    /// <summary>
    /// Only the first need is traced, so the bond must have at least one.
    /// </summary>
    public void OnButtonGoGet() => HeroUi.OpenTrace(
        _state.Type is E_g_hero_relation_type.hero_equip ? E_g_trace_type.hero_equip_special : E_g_trace_type.hero_treasure, _state.NeedState[0].Param);
}

/// <summary>A hero or item that a bond needs; grey while it is missing.</summary>
public sealed class UI_HeroDetails_Relation_NeedCell : UiComponent
{
    public UIItem ItemCell = null!;
    public SceneObject Present = null!;

    public void Initizlize(E_g_hero_relation_type type, HeroState.RelationNeedState need)
    {
        ItemCell.Setting.HideCount = ItemCell.Setting.TipsShowTrace = true;
        if (type is E_g_hero_relation_type.hero) ItemCell.InitByHero(need.Param);
        else if (type is E_g_hero_relation_type.hero_equip) ItemCell.InitByHeroEquip(need.Param);
        else ItemCell.InitByHeroTreasure(need.Param);
        ItemCell.Display.SetIconGray(!need.Active);
        Present.IsActive = need.Active;
    }
}
