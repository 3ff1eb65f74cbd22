/*
 * Decides whether the player may make another paid draw and sends the request for it. The count of
 * draws comes from the server's record and is read as 0 once its timestamp lies outside the
 * current period. That count drives both the next price and the draws left. A draw changes nothing
 * here by itself: update swaps in a new record and then raises eventUpdate.
 */
namespace Banners;

/// <summary>The piggy banks: a few draws in each period, each more expensive than the last.</summary>
public sealed class ActivityLuckyDrawState(PlayerState ps, cs_activity_luckyDraw_state s)
{
    public enum LuckyDrawError { None, NotStart, IsEnd, ActivityInvalid, NotEnoughTimes, NotEnoughResource, Error }

    readonly ActivityState activityState = ps.ActivitySlot(E_g_activity_type.luckyDraw);

    public Action eventUpdate = delegate { };

    /// <summary>Draws made in this period.</summary>
    public byte times => activityState.InActivity(s.ts) ? s.times : (byte)0;
    public List<cs_activity_luckyDraw_rwd> rwds => s.rwds;
    public ServerTimer? startTimer => activityState.StartTimer;
    public ServerTimer? endTimer => activityState.EndTimer;
    public bool IsStart => activityState.IsStart;
    /// <summary>
    /// Also true before the opening and while nothing is scheduled.
    /// </summary>
    public bool IsEnd => !IsStart;

    /// <summary>After the last draw of the table its price is shown again.</summary>
    public g_luckyDraw_consume nextLuckyDrawCons =>
        GameMgr.inst.g_luckyDraw_consume_k.GetValueOrDefault((byte)(times + 1)) ?? GameMgr.inst.g_luckyDraw_consume_k.RowOrEmpty(times);

    /// <summary>
    /// The VIP level sets the allowance: 3 allowed and 1 made leaves 2. A count above the allowance
    /// gives 0, not a negative number.
    /// </summary>
    public int remainTimes => Math.Max(GameMgr.inst.g_vip_k[ps.playerInfo.vip].lucky_draw_times - times, 0);

    /// <summary>
    /// The draws left are tested before the price, because after the table's last row the old price
    /// is still shown and would give a misleading reason.
    /// </summary>
    public LuckyDrawError CanDarw =>
        IsEnd ? LuckyDrawError.IsEnd
        : remainTimes < 1 ? LuckyDrawError.NotEnoughTimes
        : !ps.isEnoughResource((E_g_res_type)nextLuckyDrawCons.need_res_type, nextLuckyDrawCons.need_res_cnt) ? LuckyDrawError.NotEnoughResource
        : LuckyDrawError.None;

    public void update(cs_activity_luckyDraw_state record)
    {
        s = record;
        eventUpdate();
    }

    public void luckyDraw(Action<cs_error, cs_activity_luckyDraw_rwd?> cb) =>
        GameMgr.inst.netRequestIf(CanDarw is LuckyDrawError.None, cs_request_type.luckyDraw_rwd, null, cb);
}
