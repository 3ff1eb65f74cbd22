/*
 * Decides whether chests may be opened, sends the purchase and keeps the count of chests opened.
 * That count comes back with the purchase result and holds only for its own period, so the checks
 * read it through open_pay_box_time and not from box_times. Messages about wins are passed on to
 * their event without being stored.
 */
namespace Banners;

/// <summary>An activity in which chests are opened for a resource, the first ones of each period free of charge.</summary>
public sealed partial class PlayerState
{
    public enum can_open_pay_box_ { NotEnoughResource, NotActivityOpen, ok }

    public Action<cs_open_pay_box_msg> update_open_pay_box_msg_event = delegate { };

    /// <summary>The chests opened, and the period in which that counts.</summary>
    [Transient("fetched on demand")]
    public cs_open_pay_box_times box_times { get; private set; }

    ActivityState? PayBoxActivity => ActivityStates.GetValueOrDefault(E_g_activity_type.open_pay_box);

    public bool open_pay_box_is_open => PayBoxActivity is { IsStart: true };
    public ServerTimer? Open_pay_box_is_openStartTimer => PayBoxActivity?.StartTimer; // Nothing reads it.
    public ServerTimer? Open_pay_box_is_openEndTimer => PayBoxActivity?.EndTimer;

    public ushort open_pay_box_time
    {
        get
        {
            var period = box_times.ts_timer;
            // The period must have begun within the activity and must not be over. With ts 1000
            // and dur 500 the count holds up to server time 1500 and reads as 0 from 1501 on.
            bool counts = PayBoxActivity is { } activity && activity.InActivity(period.ts) && period.ts + period.dur >= curServerTS;
            return counts ? box_times.times : (ushort)0;
        }
    }

    public ushort oen_pay_box_times => open_pay_box_time; // Nothing reads it.

    /// <summary>
    /// Only a single opening can be free: with a limit of 2, it is free at counts 0 and 1 and paid
    /// at 2. A larger batch is charged in full even while free openings remain.
    /// </summary>
    public bool isFreePayBox(byte times) => times == 1 && open_pay_box_time < TableUtil.GetGlobalVarInt(E_g_global_var.open_pay_box_free_time);

    public can_open_pay_box_ can_open_pay_box(byte times)
    {
        if (!open_pay_box_is_open) return can_open_pay_box_.NotActivityOpen;
        if (isFreePayBox(times)) return can_open_pay_box_.ok;
        // A batch size without a row in the price table ends as NotEnoughResource, because there
        // is no price to compare.
        return mgr_.g_open_pay_box_k.TryGetValue(times, out var price) && isEnoughResource((E_g_res_type)price.resources_type, price.sum)
            ? can_open_pay_box_.ok
            : can_open_pay_box_.NotEnoughResource;
    }

    public void Buy_Pay_Box(Action<cs_rewards?> cb, byte times) =>
        mgr_.netRequestIf<cs_open_pay_box_result_value>(can_open_pay_box(times) is can_open_pay_box_.ok,
            cs_request_type.buy_open_pay_box, new cs_uint8 { value = times }, result =>
            {
                // Stored before the callback, so the caller sees the new count; a null result
                // keeps the old one and hands null on.
                box_times = result?.times ?? box_times;
                cb(result?.reward);
            });

    /// <summary>Asks for the latest wins of all players.</summary>
    public void Request_Open_Pay_Box_Msg(Action<cs_open_pay_box_msg_list?> cb) =>
        mgr_.netRequest(cs_request_type.request_open_pay_msg, null, cb);

    public void update_open_pay_box_msg(cs_open_pay_box_msg msg) => update_open_pay_box_msg_event(msg);
}
