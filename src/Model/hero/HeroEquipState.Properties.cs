namespace Banners;

/// <summary>What the piece gives to the hero who wears it.</summary>
public sealed partial class HeroEquipState
{
    public OrderedDictionary<E_g_battle_prop, float> propertyDict => PropertyDict.Sum(propertyBase, propertyLevelup, propertyInlay, propertyCultivate);

    public OrderedDictionary<E_g_battle_prop, float> propertyBase =>
        field ??= PropertyDict.Of((TypeProperty, heroEquipStat.type_prop_value), (EquipProperty, heroEquipStat.prop_value));

    public OrderedDictionary<E_g_battle_prop, float> propertyLevelup =>
        levelupStat is { } row ? PropertyDict.Of((heroEquipStat.intensify_prop0_type, row.prop_value)) : [];

    public OrderedDictionary<E_g_battle_prop, float> propertyInlay =>
        inlayStat is { } row ? PropertyDict.Of((heroEquipStat.inlay_prop0_type, row.prop0_value), (heroEquipStat.inlay_prop1_type, row.prop1_value)) : [];
}
