/*
 * Runs the town buttons that come and go with an offer or a reward. A row calls Initialize, which
 * may happen again for the same button. The timed buttons then drop old subscriptions, follow the
 * event of their own offer and call Refresh, which decides visibility; Update repeats that check
 * and writes the countdown. The first-pay button changes the feature it stands for instead of
 * hiding, and the month card button hides itself through DoUpdate.
 */
namespace Banners;

/// <summary>A button with a countdown, shown only while its offer lasts.</summary>
public abstract class UI_TopButton_Timed : UI_FuncButton
{
    public UIText m_countDown = null!;

    protected static PlayerState ps => GameMgr.inst.playerState;

    /// <summary>
    /// Null means that there is no offer: the button hides and the countdown text is left alone.
    /// </summary>
    protected abstract ServerTimer? Timer { get; }
    protected virtual bool IsOffered => Timer is { isTimeout: false };

    protected void Refresh() => Object.IsActive = IsOffered && ps.FuncState.GetFuncUnlocked(Func);

    /// <summary>Subscribes to the event that announces a new offer.</summary>
    protected abstract void FollowOffers();

    /// <summary>Subscribes here and not in Created: the row hides the button before that would run.</summary>
    public override void Initialize(byte func)
    {
        base.Initialize(func);
        // A second Initialize would otherwise subscribe twice. Both sources are cleared because
        // subclasses follow either the player state or its tempState.
        Unfollow(ps);
        Unfollow(ps.tempState);
        FollowOffers();
        // Comes last because the row activates the button just before Initialize; without an
        // offer, this hides it again.
        Refresh();
    }

    protected override void Update()
    {
        Refresh();
        if (Timer is { } timer) m_countDown.PlainText = TimeLeft(timer);
    }

    protected virtual string TimeLeft(ServerTimer timer) => timer.remainStr;
}

public sealed class UI_TopButton_MedicBox : UI_TopButton_Timed
{
    static LimitTimeBox? Box => ps.limitTimeBox.GetValueOrDefault(E_g_limit_time_box.medicbox);

    protected override ServerTimer? Timer => Box?.Timer;
    /// <summary>
    /// A missing box fails the pattern too, so null, bought and expired all hide the button.
    /// </summary>
    protected override bool IsOffered => Box is { Bought: false, Timer.isTimeout: false };

    void Check(E_g_limit_time_box box)
    {
        if (box is E_g_limit_time_box.medicbox) Refresh();
    }

    protected override void FollowOffers() => Follow(ps, p => ref p.EventNewLimitBox, Check);
}

public sealed class UI_TopButton_TempBackPack : UI_TopButton_Timed
{
    protected override ServerTimer? Timer => ps.tempState.timer;
    protected override bool IsOffered => base.IsOffered && ps.tempState.temps.Count > 0;

    protected override void FollowOffers() => Follow(ps.tempState, t => ref t.OnTempBackpackShow, Refresh);
}

public sealed class UI_TopButton_MysticStore : UI_TopButton_Timed
{
    protected override ServerTimer? Timer => ps.mysticShopState.timer;

    protected override void FollowOffers() => Follow(ps, p => ref p.eventNewMysticShopItems, Refresh);
}

/// <summary>Opens the first and second top-up rewards, and after those the top-up window.</summary>
public sealed class UI_TopButton_FirstPay : UI_FuncButton
{
    public SceneObject? m_Effect_FristPay;
    public Animator? m_Effect_Pay;
    public SceneObject m_RedDot_FirstPay = null!;

    PlayerState? ps;

    public override void Initialize(byte func)
    {
        // The null check makes the subscription happen once, however often the row initializes the
        // button.
        if (ps is null)
        {
            ps = GameMgr.inst.playerState;
            Follow(ps, p => ref p.EvtPayRwdStatusUpdate, Refresh);
        }
        Refresh();
    }

    void Refresh()
    {
        m_RedDot_FirstPay.IsActive = ps!.PayRwdCanGetFirst || ps.PayRwdCanGetSecond;
        m_Effect_Pay.Live()?.IsEnabled = ps.PayRwdGotFirst;
        m_Effect_FristPay.Live()?.IsActive = !ps.PayRwdGotFirst;
        // Picks the first stage not yet collected: nothing collected gives firstPay, only the
        // first gives secondpay, both give pay. It has to be the base method, since this class's
        // Initialize calls Refresh and would recurse without end.
        base.Initialize((byte)(!ps.PayRwdGotFirst ? E_g_function.firstPay : !ps.PayRwdGotSecond ? E_g_function.secondpay : E_g_function.pay));
    }
}

/// <summary>Shown while the month card's daily reward can be claimed.</summary>
public sealed class UI_TopButton_GetMonthCard : UI_FuncButton
{
    static bool CanTake => GameMgr.inst.playerState.payCardState?.canGetMonthCardRew is true;

    public override void Initialize(byte func)
    {
        base.Initialize((byte)E_g_function.get_month_card);
        DoUpdate();
    }

    public void DoUpdate() => Object.IsActive = CanTake;

    public void Click() => FuncUtil.OpenWindowByFunctionType(E_g_function.get_month_card);
}
