namespace Banners;

/// <summary>A list of battle properties, one row each, in the order in which they were given.</summary>
public sealed class UI_BattleAttr : EventBehaviour
{
    static readonly (E_g_battle_prop Prop, E_g_battle_prop Bonus)[] statRows_ =
    [
        (E_g_battle_prop.hp_max, E_g_battle_prop.hp_max_percent), (E_g_battle_prop.atk, E_g_battle_prop.atk_percent),
        (E_g_battle_prop.s_dfn, E_g_battle_prop.s_dfn_percent), (E_g_battle_prop.dfn, E_g_battle_prop.dfn_percent),
    ];

    public UI_BattleAttrCell AttrCell = null!;

    readonly Dictionary<E_g_battle_prop, UI_BattleAttrCell> _cells = [];
    HeroState? _h;

    public IEnumerable<UI_BattleAttrCell> Rows => _cells.Values;

    public UI_BattleAttrCell this[E_g_battle_prop prop] => _cells[prop];

    /// <summary>The hero's four main properties with their percent bonuses. They follow the hero.</summary>
    public void InitByHeroStat(HeroState hero)
    {
        TryClear();
        _h = hero;
        MarkBeReady();
        TryListen();
    }

    protected override void Appear()
    {
        base.Appear();
        Follow(_h, h => ref h.eventUpdatePropertyPower, OnHeroPropertyUpdate);
        OnHeroPropertyUpdate();
    }

    void OnHeroPropertyUpdate()
    {
        var values = _h!.heroPropertyDict;
        InitializeByCustom(statRows_.Select(r => r.Prop), values, _h.atkType);
        foreach (var (prop, bonus) in statRows_) _cells[prop].Imbue(values.GetValueOrDefault(bonus), customType: bonus);
    }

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
        foreach (var (prop, cell) in _cells) cell.Imbue(after.GetValueOrDefault(prop) - before.GetValueOrDefault(prop), !showUp, showUp: showUp);
    }
}
