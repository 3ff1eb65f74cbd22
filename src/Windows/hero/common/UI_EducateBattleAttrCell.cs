namespace Banners;

/// <summary>A property now and after a training step.</summary>
public sealed class UI_EducateBattleAttrCell : UiComponent
{
    public UIText AttrName = null!, CurValue = null!, NextValue = null!, DiffValue = null!;

    /// <param name="next">Null at the maximum.</param>
    public void Initialize(E_g_battle_prop attrType, E_g_hero_atk_type atkType, float current, float? next)
    {
        AttrName.PlainText = UI_BattleAttrCell.NameOf(attrType, atkType);
        CurValue.PlainText = Format(current);
        NextValue.PlainText = next is { } after ? Format(after) : StringUtil.ToLocal("ui_attrvalue_fulltips");
        float gain = UI_BattleAttrCell.GainOf(attrType, current, next ?? current);
        DiffValue.Write(gain > 0 ? "+" + Format(gain) : null);

        string Format(float value) =>
            GameMgr.inst.g_battle_prop_k[(byte)attrType].is_percent == 1 ? StringUtil.ToPercent(value, 0) : StringUtil.RetainDecimal(value, 0);
    }
}

/// <summary>The now-and-after rows of a training tab.</summary>
public sealed class UI_EducateBattleAttrContainer : UiComponent
{
    public UI_EducateBattleAttrCell AttrCell = null!;

    /// <summary>Rows of property 0 are left out.</summary>
    public void Show(E_g_hero_atk_type atkType, params IEnumerable<(byte Prop, float Current, float? Next)> rows) =>
        Object.ShowCells(AttrCell, rows.Where(r => r.Prop != 0), (cell, row) => cell.Initialize((E_g_battle_prop)row.Prop, atkType, row.Current, row.Next));

    /// <summary>The four main properties; <paramref name="next"/> is null at the maximum.</summary>
    public void ShowMain(E_g_hero_atk_type atkType, IReadOnlyDictionary<E_g_battle_prop, float> current, IReadOnlyDictionary<E_g_battle_prop, float>? next) =>
        Show(atkType, HeroUi.MainProps.Select(p => ((byte)p, current.GetValueOrDefault(p), next?.GetValueOrDefault(p))));
}
