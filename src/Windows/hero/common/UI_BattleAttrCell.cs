namespace Banners;

/// <summary>One battle property: its name, its value, and a gain beside it. A template may leave out any of them.</summary>
public sealed class UI_BattleAttrCell : UiComponent
{
    const double CountUpTime = 0.7;

    public UIText? AttrName, ValueText, ImbueValue;
    public SceneObject? ImbueUp;

    E_g_battle_prop _type;
    float _value, gain_;

    static bool IsPercent(E_g_battle_prop prop) => GameMgr.inst.g_battle_prop_k.GetValueOrDefault((byte)prop) is { is_percent: not 0 };

    /// <summary>Ratios are written in percent, all else rounded down.</summary>
    public static string Format(E_g_battle_prop prop, float value) => IsPercent(prop) ? $"{value * 100:0.##}%" : $"{(long)MathF.Floor(value)}";

    /// <summary>The gain between the two values as whole numbers, so that what a player sees adds up.</summary>
    public static float GainOf(E_g_battle_prop prop, float before, float after) => IsPercent(prop) ? after - before : Whole(after) - Whole(before);

    static float Whole(float value) => MathF.Round(value, MidpointRounding.AwayFromZero);

    /// <summary>Items that suit every hero have no attack type; their attack uses the generic name.</summary>
    public static string NameOf(E_g_battle_prop prop, E_g_hero_atk_type atkType) =>
        StringUtil.BattleAttrName(prop, Enum.IsDefined(atkType) ? atkType : E_g_hero_atk_type.atk);

    public void Initialize(E_g_battle_prop t, float v, E_g_hero_atk_type atkType)
    {
        _type = t;
        gain_ = 0;
        AttrName.Write(NameOf(t, atkType));
        ImbueValue.Write(null);
        ImbueUp.ShowIf(false);
        SetValue(v);
    }

    public void SetValue(float value)
    {
        _value = value;
        ValueText.Write(Format(_type, value));
    }

    /// <summary>A row that shows a bonus alone.</summary>
    public void ImbueInit(E_g_battle_prop t, float v, E_g_hero_atk_type atkType, bool plusText = true, bool checkZero = true)
    {
        Initialize(t, 0, atkType);
        Imbue(v, plusText, checkZero);
    }

    /// <param name="checkZero">Hide a gain of zero.</param>
    /// <param name="customType">The property whose format the gain has, where it is not the row's own.</param>
    public void Imbue(float v, bool plusText = true, bool checkZero = true, bool showUp = false, E_g_battle_prop? customType = null)
    {
        var type = customType ?? _type;
        gain_ = IsPercent(type) ? v : MathF.Round(v);
        bool isShown = !checkZero || gain_ > 0;
        ImbueValue.Write(isShown ? (plusText && gain_ > 0 ? "+" : "") + Format(type, gain_) : null);
        ImbueUp.ShowIf(isShown && showUp);
    }

    /// <summary>Green for a gain, red for a loss.</summary>
    public void ColorByGain() => SetStyle(gain_ > 0 ? "hero-good" : gain_ < 0 ? "hero-bad" : "hero-plain");

    public void SetStyle(string style)
    {
        if (AttrName is { } name) name.SetStyle(style);
        if (ImbueValue is { } gain) gain.SetStyle(style);
    }

    /// <summary>Counts the value up from what it was before the gain.</summary>
    public void CountUp()
    {
        float end = _value;
        SetValue(Math.Max(end - gain_, 0));
        World.Tweens.Make(this, static cell => cell._value, static (cell, v) => cell.SetValue(v), end, CountUpTime).RealTime().OnDone(() => SetValue(end));
    }
}
