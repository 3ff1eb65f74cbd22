/*
 * Tracks whether the two pay cards are active and whether today's reward can be claimed. The month
 * card counts as active while its timer runs, and the perpetual card while its flag is set. The
 * refresh flags that say a reward is waiting belong to PlayerState, so the claim check needs both
 * objects.
 */
namespace Banners;

/// <summary>The month card and the perpetual card, each with a reward a day.</summary>
public sealed class PayCardState(cs_timer monthTimer, bool isBuyPerpetualCard, PlayerState ps)
{
    public const byte MonthCard = 1, PerpetualCard = 2;

    readonly ServerTimer _timer = new(ps, monthTimer);

    public Action<uint> eventMonthCardUpdate = delegate { };
    public Action<bool> eventPerpetualCardUpdate = delegate { };

    public bool isBuyPerpetualCard { get; private set; } = isBuyPerpetualCard;
    public bool isMonthCard => !_timer.isTimeout;

    /// <summary>Days left; a day that has begun counts.</summary>
    public uint CurrentDays => ((uint)_timer.remain + PlayerState.dayS - 1) / PlayerState.dayS;

    public bool canGetMonthCardRew => ps.month_card_refresh && isMonthCard;

    public bool canGetDailyRwd(byte id) => id switch
    {
        MonthCard => canGetMonthCardRew,
        PerpetualCard => ps.perpetual_card_refresh && isBuyPerpetualCard,
        _ => false,
    };

    public void payCardDailyRwd(Action<bool> cb, byte id) =>
        GameMgr.inst.netRequestIf(canGetDailyRwd(id), cs_request_type.pay_card_daily_rwd, new cs_uint8 { value = id }, cb);

    /// <summary>
    /// Updates the timer in place and then passes on the duration from the message, not the days
    /// left.
    /// </summary>
    public void month_card_update(cs_timer s)
    {
        _timer.update(s);
        eventMonthCardUpdate(s.dur);
    }

    /// <summary>
    /// The assignment happens before the call, so handlers already see the new flag.
    /// </summary>
    public void perpetual_card_update(cs_bool s) => eventPerpetualCardUpdate(isBuyPerpetualCard = s.b);
}
