/*
 * Builds the piece's bonuses from table rows; propertyDict sums the base, level, inlay and
 * cultivation parts at each read.
 */
using Properties = System.Collections.Generic.OrderedDictionary<Banners.E_g_battle_prop, float>;

namespace Banners;

/// <summary>The piece's property bonuses.</summary>
public sealed partial class HeroEquipState
{
    public Properties propertyDict => PropertyDict.Sum(propertyBase, propertyLevelup, propertyInlay, propertyCultivate);

    /// <summary>
    /// Cached because it depends on the id alone, while update can change level and inlay.
    /// </summary>
    [Transient("cache")]
    public Properties propertyBase =>
        field ??= PropertyDict.Of((TypeProperty, heroEquipStat.type_prop_value), (EquipProperty, heroEquipStat.prop_value));

    public Properties propertyLevelup =>
        levelupStat is { } row ? PropertyDict.Of((heroEquipStat.intensify_prop0_type, row.prop_value)) : [];

    public Properties propertyInlay =>
        inlayStat is { } row ? PropertyDict.Of((heroEquipStat.inlay_prop0_type, row.prop0_value), (heroEquipStat.inlay_prop1_type, row.prop1_value)) : [];
}
