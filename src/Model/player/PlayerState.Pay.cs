/*
 * Handles a purchase in two requests and the claiming of the payment rewards. payRequest obtains
 * an order id, the caller completes the platform's purchase with it, and payCheck sends the
 * outcome back and receives the rewards. The remaining updates store what the server reports about
 * pay entries, cards, vip experience and reward statuses; those statuses decide whether PayRwdGet
 * may send its claim.
 */
namespace Banners;

/// <summary>Real-money purchases and their rewards.</summary>
public sealed partial class PlayerState
{
    public enum E_PayRwdGetCan { OK, Not, NeedFirst }

    public Action EvtPayRwdStatusUpdate = delegate { };
    public Action<uint> eventVipExpUpdate = delegate { };
    public Action eventSevenDayPayUpdate = delegate { };

    public OrderedDictionary<byte, PayState> payStates { get; } = [];
    public PayCardState payCardState { get; }

    /// <summary>All diamonds ever paid for.</summary>
    public uint PayDiamondRealNum { get; private set; }
    public uint vip_exp { get; private set; }

    /// <summary>Creates an order; the response is the order id that starts the platform's purchase.</summary>
    public void payRequest(Action<cs_error, cs_ulong?> cb, byte id, cs_pay_type type) =>
        mgr_.netRequest(cs_request_type.pay_request, new cs_pay_request { type = type, id = id }, cb);

    /// <summary>Hands the platform's result to the server.</summary>
    public void payCheck(Action<cs_error, cs_rewards?> cb, ulong order_id, string resultDesc) =>
        mgr_.netRequest<cs_rewards>(cs_request_type.pay_check, new cs_pay_check { guid = order_id, result = resultDesc }, (error, rewards) =>
        {
            // Listeners hear of a successful check before the caller does; a failed check reaches
            // only the callback, with its error.
            if (error is cs_error.ok) eventSevenDayPayUpdate();
            cb(error, rewards);
        });

    public void payUpdate(cs_pay s) => payStates.GetValueOrDefault(s.pay_id)?.update(s);

    /// <summary>
    /// The value is an increment, not a total: 100 followed by 50 raises the sum by 150, so
    /// applying one message twice would count it twice.
    /// </summary>
    public void PayDiamondrealNumAdd(uint value) => PayDiamondRealNum += value;

    public void monthCardUpdate(cs_timer s) => payCardState.month_card_update(s);

    public void perpetualCardUpdate(cs_bool s) => payCardState.perpetual_card_update(s);

    /// <summary>
    /// The assignment is itself the argument, so vip_exp already holds the new total when the
    /// listeners run.
    /// </summary>
    public void vipUpdate(cs_vip s) => eventVipExpUpdate(vip_exp = s.exp);

    /// <summary>The rewards for the first and the second payment; the second waits for the first.</summary>
    public cs_pay_rwd_status PayRwdStatusFirst { get; private set; }
    public cs_pay_rwd_status PayRwdStatusSecond { get; private set; }
    public bool PayRwdCanGetFirst => PayRwdStatusFirst is cs_pay_rwd_status.can_get;
    public bool PayRwdGotFirst => PayRwdStatusFirst is cs_pay_rwd_status.got;
    /// <summary>
    /// Both statuses count: if the second is can_get while the first is can_get too, this stays
    /// false until the first has become got.
    /// </summary>
    public bool PayRwdCanGetSecond => PayRwdStatusSecond is cs_pay_rwd_status.can_get && PayRwdGotFirst;
    public bool PayRwdGotSecond => PayRwdStatusSecond is cs_pay_rwd_status.got;

    /// <summary>
    /// Types other than first and second pass as OK, so for them the request is not held back here.
    /// </summary>
    public E_PayRwdGetCan PayRwdGetCan(cs_pay_rwd_type type) => type switch
    {
        cs_pay_rwd_type.first => PayRwdCanGetFirst ? E_PayRwdGetCan.OK : E_PayRwdGetCan.Not,
        cs_pay_rwd_type.second => PayRwdCanGetSecond ? E_PayRwdGetCan.OK : E_PayRwdGetCan.Not,
        _ => E_PayRwdGetCan.OK,
    };

    public void PayRwdGet(cs_pay_rwd_type type, Action<bool> cb) =>
        mgr_.netRequestIf(PayRwdGetCan(type) is E_PayRwdGetCan.OK, cs_request_type.pay_first_rwd, new cs_pay_rwd_request { type = type }, cb);

    public void PayRwdStatusUpdate(cs_pay_rwd_update s)
    {
        if (s.type is cs_pay_rwd_type.first) PayRwdStatusFirst = s.status;
        if (s.type is cs_pay_rwd_type.second) PayRwdStatusSecond = s.status;
        // Raised after the status is stored, so listeners can read the PayRwdCanGet properties at
        // once.
        EvtPayRwdStatusUpdate();
    }
}
