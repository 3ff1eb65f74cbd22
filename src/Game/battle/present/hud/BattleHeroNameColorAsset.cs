namespace Banners;

/// <summary>Text styles for hero and skill names, by rarity.</summary>
public sealed class BattleHeroNameColorAsset : UiComponent
{
    public UITextStyle whiteStyle = null!, greenStyle = null!, blueStyle = null!, purpleStyle = null!, orangeStyle = null!;

    public UITextStyle getUITextStyle(byte rarity) => rarity switch { 2 => greenStyle, 3 => blueStyle, 4 => purpleStyle, 5 => orangeStyle, _ => whiteStyle };
}
