namespace Banners;

/// <summary>A list of battle properties, one row each, in the order in which they were given.</summary>
public sealed partial class UI_BattleAttr : EventBehaviour
{
    public UI_BattleAttrCell AttrCell = null!;

    readonly Dictionary<E_g_battle_prop, UI_BattleAttrCell> _cells = [];

    public IEnumerable<UI_BattleAttrCell> Rows => _cells.Values;

    public UI_BattleAttrCell this[E_g_battle_prop prop] => _cells[prop];

    /// <summary>A property that <paramref name="values"/> lacks is 0.</summary>
    public void InitializeByCustom(IEnumerable<E_g_battle_prop> props, IReadOnlyDictionary<E_g_battle_prop, float> values, E_g_hero_atk_type atkType)
    {
        _cells.Clear();
        Object.ShowCells(AttrCell, props.Where(p => p != 0).Distinct(), (cell, prop) =>
        {
            cell.Initialize(prop, values.GetValueOrDefault(prop), atkType);
            _cells[prop] = cell;
        });
    }

    /// <summary>Shows beside each row what it has gained.</summary>
    public void ImbueByCustom(IReadOnlyDictionary<E_g_battle_prop, float> after, IReadOnlyDictionary<E_g_battle_prop, float> before, bool showUp = false)
    {
        foreach (var (prop, cell) in _cells)
            cell.Imbue(UI_BattleAttrCell.GainOf(prop, before.GetValueOrDefault(prop), after.GetValueOrDefault(prop)), !showUp, showUp: showUp);
    }

    /// <summary>Shows beside each row what the hero's total has gained: the preview of the mastery, inlay and troops modes.</summary>
    public void ImbueByCustom(HeroState curSta, HeroState hisSta) => ImbueByCustom(curSta.heroPropertyDict, hisSta.heroPropertyDict);
}
