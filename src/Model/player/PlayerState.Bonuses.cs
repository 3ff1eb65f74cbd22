/*
 * Covers several kinds of gift that share one pattern: a check on the client decides whether a
 * request goes out, and the stored state changes when the matching update method receives the
 * server's data, which then raises an event. A successful reply to a purchase or claim therefore
 * does not change the state by itself. The exception is requestLimitTimeBoxState, which fills the
 * boxes from its reply. Gift codes are sent unchecked and leave no state here.
 */
namespace Banners;

/// <summary>Gifts: limited-time chests, VIP chests, the monthly sign-in, the first days' bonus and gift codes.</summary>
public sealed partial class PlayerState
{
    /// <summary>Maximum number of rewarded sign-ins per month.</summary>
    public const byte MaxLoginBonuses = 28;

    public enum E_CanBuyVipBox { OK, AlreadyBuyBox, NotEnoughDiamond, NotEnoughLevel }

    /// <summary>
    /// May be null, unlike the events below, so it must be raised with a null check.
    /// </summary>
    public Action<E_g_limit_time_box>? EventNewLimitBox;
    public Action<E_g_limit_time_box> eventLimitBoxUpdate = delegate { };
    public Action<List<byte>> eventUpdateVipBoxes = delegate { };
    public Action<byte, byte> eventLoginBonusUpdate = delegate { };
    public Action eventCreateRoleBonusUpdate = delegate { };

    public OrderedDictionary<E_g_limit_time_box, LimitTimeBox> limitTimeBox { get; private set; } = [];

    /// <summary>Nothing calls it.</summary>
    public void requestLimitTimeBoxState(Action<cs_error> cb) =>
        mgr_.netRequest<cs_limit_time_box_list>(cs_request_type.get_limit_time_box_state, null, (error, list) =>
        {
            if (list is not null) limitTimeBox = list.box_list.Select(b => new LimitTimeBox(b, this)).ByKey(b => b.Id);
            cb(error);
        });

    public void newLimitBox(cs_limit_time_box s)
    {
        var id = (E_g_limit_time_box)s.box_id;
        // Replaces any box with the same id by a new object, whereas updateLimitBox changes the
        // existing one in place.
        limitTimeBox[id] = new LimitTimeBox(s, this);
        EventNewLimitBox?.Invoke(id);
    }

    public void updateLimitBox(cs_limit_time_box s)
    {
        var id = (E_g_limit_time_box)s.box_id;
        // An update for an unknown box is ignored and does not create it.
        if (!limitTimeBox.TryGetValue(id, out var box)) return;
        box.update(s);
        eventLimitBoxUpdate(id);
    }

    /// <summary>The VIP levels whose chest has been bought.</summary>
    public List<byte> vip_boxes { get; }

    public g_vip? getVipStat(byte level) => mgr_.g_vip_k.GetValueOrDefault(level);

    public cs_rewards vipBoxCSRewards(byte vipLevel) => RwdUtil.RwdId2CSRwds(mgr_.g_vip_k[vipLevel].box_rewards_id);

    /// <summary>
    /// The discount is the factor still to be paid, and fractions are dropped: 99 diamonds at 0.5
    /// make 49.5, so the price is 49.
    /// </summary>
    public uint vipBoxPrice(byte level) => (uint)MathF.Floor(mgr_.g_vip_k[level].need_diamond * mgr_.g_vip_k[level].discount);

    /// <summary>
    /// The order decides the reason given: a chest already bought reports AlreadyBuyBox even if
    /// diamonds are short too. Only diamondReal is compared with the price here.
    /// </summary>
    public E_CanBuyVipBox canBuyVipBox(byte level) =>
        playerInfo.vip < level ? E_CanBuyVipBox.NotEnoughLevel
        : vip_boxes.Contains(level) ? E_CanBuyVipBox.AlreadyBuyBox
        : diamondReal < vipBoxPrice(level) ? E_CanBuyVipBox.NotEnoughDiamond
        : E_CanBuyVipBox.OK;

    /// <summary>Paid with paid diamonds, or with diamonds if those are short. The VIP window refuses before that.</summary>
    public void buyVipBox(Action<cs_error, cs_rewards?> cb, byte level)
    {
        // NotEnoughDiamond is not final here, as isEnoughResource gets a second say on the same
        // price. The level and already-bought refusals do stand.
        bool isAllowed = canBuyVipBox(level) is E_CanBuyVipBox.OK
            || canBuyVipBox(level) is E_CanBuyVipBox.NotEnoughDiamond && isEnoughResource(E_g_res_type.diamond, vipBoxPrice(level), true);
        mgr_.netRequestIf(isAllowed, cs_request_type.buy_vip_box, new cs_uint8 { value = level }, cb);
    }

    public void updateVipBox(cs_uint8 s)
    {
        // A repeated message changes nothing, so the list holds no level twice through this method
        // and the event marks a real purchase.
        if (vip_boxes.Contains(s.value)) return;
        vip_boxes.Add(s.value);
        // Listeners receive the live list itself, not a copy, so they must not modify it.
        eventUpdateVipBoxes(vip_boxes);
    }

    public byte login_bonus_count { get; private set; }
    public byte login_bonus_month { get; private set; }
    public ServerTimer monthEndTimer { get; }

    /// <summary>Some days count double from a VIP level on.</summary>
    public uint LoginBonusAmount(g_login_bonus day) =>
        day.double_vip_level != 0 && playerInfo.vip >= day.double_vip_level ? day.reward_num * 2 : day.reward_num;

    /// <summary>
    /// Needs login_bonus_rwd to be 0 and a count below the maximum: 27 sign-ins still allow a
    /// request, 28 do not.
    /// </summary>
    public void getLoginBonus(Action<bool> cb) =>
        mgr_.netRequestIf(login_bonus_rwd == 0 && login_bonus_count < MaxLoginBonuses, cs_request_type.login_bonus_req, null, cb);

    public void loginBonusCntUpdate(cs_uint16_double s)
    {
        // The pair holds the count first and the month second; both are narrowed to a byte.
        login_bonus_count = (byte)s.value1;
        login_bonus_month = (byte)s.value2;
        eventLoginBonusUpdate(login_bonus_count, login_bonus_month);
    }

    public byte create_role_bonus_id { get; private set; }

    /// <summary>Countdown to the next new-player bonus.</summary>
    public ServerTimer create_role_bonus_timer { get; private set; }

    public void getCreateRoleBnousRwd(Action<bool, cs_rewards?> cb)
    {
        // The countdown must have run out and the bonus id must have a row, so an id outside the
        // table leaves nothing to claim.
        bool isAllowed = create_role_bonus_timer.isTimeout && mgr_.g_createRoleBonus_k.ContainsKey(create_role_bonus_id);
        mgr_.netRequestIf<cs_rewards>(isAllowed, cs_request_type.get_create_role_bonus, null, (error, rewards) => cb(error is cs_error.ok, rewards));
    }

    public void createRoleBonusUpdate(cs_create_role_bonus s)
    {
        create_role_bonus_id = s.bonus_id;
        // The timer is a new object each time, so a countdown display must read the property again
        // when the event arrives.
        create_role_bonus_timer = new ServerTimer(this, s.timer);
        eventCreateRoleBonusUpdate();
    }

    public void exchangeCDK(string cdk, Action<cs_error, cs_exchange_resp?> cb) =>
        mgr_.netRequest(cs_request_type.exchange, new cs_string { s = cdk }, cb);
}
