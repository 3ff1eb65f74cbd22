namespace Banners;

/// <summary>An equipment set: its pieces and bonuses. On a worn piece it shows which of them the wearer has.</summary>
public sealed class UI_HeroEquipSuitDesc : UiComponent
{
    public UIText SuitName = null!;
    /// <summary>The cell that also shows what a bond needs.</summary>
    public UI_HeroDetails_Relation_NeedCell SuitEquipCell = null!;
    public UI_HeroEquipSuitBuffCell SuitBuffCell = null!;
    public SceneObject EquipContainer = null!, SuitCollectContainer = null!;

    public void Initialize(HeroEquipState state)
    {
        var suit = state.SuitInfos!;
        var wearer = HeroUi.Player.heroStates.GetValueOrDefault(state.heroGuid);
        SuitName.WriteInRarity(StringUtil.ToLocal("ui_heroequip_suit", StringUtil.ToLocal(suit.SuitName)), state.heroEquipStat.rarity);
        EquipContainer.ShowCells(SuitEquipCell, suit.Equips.Where(id => id != 0), (cell, id) =>
        {
            cell.Initizlize(E_g_hero_relation_type.hero_equip, new(id, wearer?.equipIdL.Contains(id) != false));
            if (wearer is null) cell.Present.IsActive = false;
        });
        SuitCollectContainer.ShowCells(SuitBuffCell, suit.Buffs,
            (cell, buff) => cell.Initialize(buff, wearer?.atkType ?? state.atkType, wearer is null || wearer.GetSuitActiveNum(suit) >= buff.Count));
    }
}

/// <summary>The set bonus for a number of pieces.</summary>
public sealed class UI_HeroEquipSuitBuffCell : UiComponent
{
    public UIText Desc = null!, AttrValue = null!;

    public void Initialize(HeroEquipState.BuffInfo buffInfo, E_g_hero_atk_type atkType, bool active)
    {
        Desc.format("ui_hero_equip_suitbuff_desc", buffInfo.Count);
        AttrValue.SetStyle(active ? "hero-good" : "hero-faint");
        AttrValue.PlainText = string.Join("  ", buffInfo.Props.Select(p =>
            $"{UI_BattleAttrCell.NameOf((E_g_battle_prop)p.Type, atkType)} +{UI_BattleAttrCell.Format((E_g_battle_prop)p.Type, p.Value)}"));
    }
}
