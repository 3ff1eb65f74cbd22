namespace Banners;

/// <summary>A power value with its caption: fixed, or bound to a hero.</summary>
public sealed class UI_PowerShow : EventBehaviour
{
    public enum DescType { None = 0, PowerBrief = 1, Power = 2, FullPower = 3 }

    public UIText HeroPower = null!;

    HeroState? hero_;
    DescType type_;

    public void Initialize(long power, DescType type) => Initialize(power.ToString(), type);

    public void Initialize(string power, DescType type)
    {
        TryClear();
        beReady = false;
        type_ = type;
        SetHeroPower(power);
    }

    public void Initialize(HeroState hero, DescType type)
    {
        TryClear();
        hero_ = hero;
        type_ = type;
        MarkBeReady();
        TryListen();
    }

    public void SetHeroPower(string power) => HeroPower.PlainText = type_ is DescType.None ? power : StringUtil.ToLocal("ui_power_" + type_, power);

    void Redraw() => SetHeroPower(hero_!.power.ToString());

    protected override void Appear()
    {
        base.Appear();
        Redraw();
        Follow(hero_, h => ref h.eventUpdatePropertyPower, Redraw);
    }
}
