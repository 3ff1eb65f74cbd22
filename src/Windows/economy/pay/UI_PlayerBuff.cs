namespace Banners;

/// <summary>Shows which of the two cards the player holds. A marker pulses over one that he lacks.</summary>
public sealed class UI_PlayerBuff : UiComponent
{
    const double PulseTime = 0.7;

    static readonly Color color_gray = Color.Hex("#646464");

    public Image MonthCard_Open = null!, AllTImeCard_Open = null!;
    public OpacityGroup MonthCard_Colse = null!, AllTimeCard_Close = null!;

    protected override void Started()
    {
        var cards = GameMgr.inst.playerState.payCardState;
        Follow(cards, c => ref c.eventMonthCardUpdate, _ => Show(cards));
        Follow(cards, c => ref c.eventPerpetualCardUpdate, _ => Show(cards));
        Show(cards);
        foreach (var marker in (ReadOnlySpan<OpacityGroup>)[MonthCard_Colse, AllTimeCard_Close])
        {
            marker.FadeTo(0.3f, PulseTime).Loop(Loop.PingPong);
            marker.Object.ScaleTo(0.8f, PulseTime).Loop(Loop.PingPong);
        }
    }

    void Show(PayCardState cards)
    {
        Show(MonthCard_Open, MonthCard_Colse, cards.isMonthCard);
        Show(AllTImeCard_Open, AllTimeCard_Close, cards.isBuyPerpetualCard);
    }

    static void Show(Image icon, OpacityGroup marker, bool isHeld)
    {
        icon.Color = isHeld ? Color.White : color_gray;
        marker.Object.IsActive = !isHeld;
    }

    public void OnButtonBuyCard() => UIWindowMgr.open("UI_Pay");
}
