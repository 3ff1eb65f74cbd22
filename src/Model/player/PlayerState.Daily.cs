/*
 * Serves the day's usage counters from two server records, each kept beside a ServerTimer built
 * from that record's own timer. The properties read through Appointed or Calendar, which look at
 * the timer on each read, so expiry needs no event and no reset step. The two records expire
 * independently. Both update methods must have run before a counter is read, because the timers
 * are used without a null check.
 */
using System.Diagnostics.CodeAnalysis;

namespace Banners;

/// <summary>Daily usage counters. An expired record reads as unused until the server sends a new one.</summary>
public sealed partial class PlayerState
{
    /// <summary>
    /// Shared by all reads after expiry, so nothing may write to it: a changed field would show up
    /// as usage on later days.
    /// </summary>
    readonly cs_daily_appointed unusedAppointed_ = new();
    readonly cs_daily_calendar unusedCalendar_ = new();
    cs_daily_appointed dailyAppointed_;
    cs_daily_calendar dailyCalendar_;

    public ServerTimer DailyTimerAppointed { get; private set; }
    public ServerTimer DailyTimerCalendar { get; private set; }

    /// <summary>
    /// Chosen anew on each access. Don't hold on to the returned record, or its counters outlive
    /// the expiry.
    /// </summary>
    cs_daily_appointed Appointed => DailyTimerAppointed.isTimeout ? unusedAppointed_ : dailyAppointed_;
    cs_daily_calendar Calendar => DailyTimerCalendar.isTimeout ? unusedCalendar_ : dailyCalendar_;

    public byte recruitRefreshTimesDaily => Appointed.refresh_recruit_shop_times;
    public byte rankWorshipTimes => Appointed.rank_worship_times;
    public byte cardSetPermanentUsedFreeTimes => Appointed.card_set_permanent_used_free_times;
    public byte climbSweepTimes => Appointed.climb_sweep_times;
    public byte buyClimbSweepTimes => Appointed.buy_climb_sweep_times;
    public byte salaryTimes => Appointed.salary_times;
    public byte pveEnergyBuyTimes => Appointed.pve_energy_buy_times;
    public byte pvpEnergyBuyTimes => Appointed.pvp_energy_buy_times;
    public byte jueZhanBuyTimes => Appointed.jueZhan_buy_times;
    public byte refreshJueZhanShopTimes => Appointed.jueZhan_shop_refersh_times;
    public byte ridingLevelupTimes => Appointed.riding_levelup_times;
    public byte trialHeroTimes => Appointed.trial_hero_times;
    public byte trialMoneyTimes => Appointed.trial_money_times;
    public byte trialExpTimes => Appointed.trial_exp_times;
    public byte AllianceDailyDonateTimes => Appointed.alliance_donate_times;
    public byte AllianceDailyShopRefTiems => Appointed.alliance_shop_ref_times;
    public byte AllianceDailyWishingTimes => Appointed.alliance_wishing_times;
    public byte AllianceDailyWishDonateTimes => Appointed.alliance_wish_donate_times;
    public uint AllianceDailyRedPacketNum => Appointed.alliance_red_packet_num;
    public byte AllianceDailyBossTimes => Appointed.alliance_boss_times;
    public byte AllianceDailyTaskTimes => Appointed.alliance_task_times;

    public byte login_bonus_rwd => Calendar.login_bonus_rwd;
    public byte EnergyActiviteState => Calendar.energy_state;
    public byte AllianceDailySignTimes => Calendar.alliance_sign_times;
    public byte PVPRewardDaily => Calendar.pvp_reward;

    /// <summary>Whether today's reward of the card can still be taken.</summary>
    public bool month_card_refresh => Calendar.month_card_refresh == 0;
    /// <summary>
    /// The record counts claims, so the test is inverted: 0 gives true, 1 gives false.
    /// </summary>
    public bool perpetual_card_refresh => Calendar.perpetual_card_refresh == 0;

    /// <summary>
    /// The attribute promises the compiler that both members are set on return, so a constructor
    /// may call this instead of assigning them itself.
    /// </summary>
    [MemberNotNull(nameof(dailyAppointed_), nameof(DailyTimerAppointed))]
    public void UpdateDailyAppointed(cs_daily_appointed s)
    {
        // The record is replaced whole, not merged, and its timer must change with it: under the
        // old, expired timer the new counters would stay hidden.
        dailyAppointed_ = s;
        DailyTimerAppointed = new ServerTimer(this, s.timer);
    }

    [MemberNotNull(nameof(dailyCalendar_), nameof(DailyTimerCalendar))]
    public void UpdateDailyCalendar(cs_daily_calendar s)
    {
        dailyCalendar_ = s;
        DailyTimerCalendar = new ServerTimer(this, s.timer);
    }
}
