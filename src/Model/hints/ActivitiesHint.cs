/*
 * Builds the tree of dots below the activity centre and finds the dot that belongs to a given
 * activity. The constructor of ActivitiesHint walks its own public fields by reflection, attaches
 * each as a child and indexes those marked with DotOf. Most dots are an ActivityNodeHint with a
 * condition on the player state, evaluated afresh at each check. The two login activities share
 * one parent node with its own dictionary, which Of searches when the index has no entry.
 */
using System.Reflection;

namespace Banners;

/// <summary>Marks the red dot of an activity.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class DotOfAttribute(E_g_activity_type activity) : Attribute
{
    public E_g_activity_type Activity => activity;
}

/// <summary>The red dot of the activity centre. Each field is a dot below it, for an activity that can have something to claim.</summary>
public sealed class ActivitiesHint : HintSystem, IAutoCheckHintSystem
{
    [DotOf(E_g_activity_type.energy)] public readonly EnergyActivityHint energyActivity = new();
    [DotOf(E_g_activity_type.login_bonus)] public readonly LoginBonusActivityHint loginBonus = new();
    [DotOf(E_g_activity_type.fund)] public readonly FundActivityHint fund = new();
    [DotOf(E_g_activity_type.luckyDraw)] public readonly LuckyDrawActivityHint luckyDraw = new();
    /// <summary>
    /// Unmarked because it covers two activities; Of reaches their dots through loginDic.
    /// </summary>
    public readonly LoginActivityHint login = new();
    [DotOf(E_g_activity_type.consume)] public readonly ConsumeActivityHint consume = new();
    [DotOf(E_g_activity_type.consumeDaily)] public readonly ConsumeDailyActivityHint consumeDaily = new();
    [DotOf(E_g_activity_type.levelup)] public readonly LevelupActivityHint levelUp = new();
    [DotOf(E_g_activity_type.salary)] public readonly SalaryActivityHint salary = new();
    [DotOf(E_g_activity_type.total_pay)] public readonly TotalPayActiviteHint TotalPay = new();
    [DotOf(E_g_activity_type.cycle_pay)] public readonly CyclePayActiviteHint CyclePay = new();
    [DotOf(E_g_activity_type.once_pay)] public readonly OncePayActivityHint OncePay = new();
    [DotOf(E_g_activity_type.lucky_round)] public readonly LuckRoundActivityHint LuckRound = new();
    [DotOf(E_g_activity_type.open_pay_box)] public readonly openboxHint openbox = new();

    /// <summary>
    /// Filled by the constructor and only read afterwards.
    /// </summary>
    readonly Dictionary<E_g_activity_type, HintSystem> byActivity_ = [];

    public ActivitiesHint()
    {
        SetFunction(E_g_function.activity_bonus, checkLock: true);
        // A new public field joins the tree without further code, but it must hold a HintSystem or
        // the cast below throws. The private index and inherited fields are not picked up. Field
        // initialisers run before this body, so each dot already exists.
        foreach (var field in typeof(ActivitiesHint).GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly))
        {
            var dot = (HintSystem)field.GetValue(this)!;
            AddChildSystems(dot);
            // An unmarked field still becomes a child and is just left out of the index. Two
            // fields marked with the same activity would leave only the later one there.
            if (field.GetCustomAttribute<DotOfAttribute>() is { } mark) byActivity_[mark.Activity] = dot;
        }
    }

    /// <summary>Null for an activity that never has a dot.</summary>
    public HintSystem? Of(E_g_activity_type type) => byActivity_.GetValueOrDefault(type) ?? login.loginDic.GetValueOrDefault(type);
}

/// <summary>A dot that is lit while a condition on the player holds.</summary>
public class ActivityNodeHint(Func<PlayerState, bool> isLit) : HintSystem
{
    /// <summary>
    /// Reads the player state at each check instead of keeping it, so the condition follows a
    /// replaced state.
    /// </summary>
    protected override bool Check() => isLit(GameMgr.inst.playerState);
}

public sealed class EnergyActivityHint() : ActivityNodeHint(ps => ps.EnergyActivite.Activites.Exists(meal => meal.CanGet));

/// <summary>
/// Needs both: login_bonus_rwd still at 0 and a count below the maximum.
/// </summary>
public sealed class LoginBonusActivityHint() : ActivityNodeHint(ps => ps.login_bonus_rwd == 0 && ps.login_bonus_count < PlayerState.MaxLoginBonuses);

/// <summary>
/// The function is tested first, so fundState is not read while the fund is closed.
/// </summary>
public sealed class FundActivityHint() : ActivityNodeHint(ps => ps.FuncIsOpen(E_g_function.fund) && ps.fundState.isHaveFundRwd);

public sealed class LuckyDrawActivityHint() : ActivityNodeHint(ps => ps.luckyDrawState.CanDarw is ActivityLuckyDrawState.LuckyDrawError.None);

public sealed class LoginActivityHint : HintSystem
{
    /// <summary>
    /// Keyed by activity type so that a single login activity's dot can be looked up from outside.
    /// </summary>
    public readonly Dictionary<E_g_activity_type, LoginActivityOneHint> loginDic = [];

    public LoginActivityHint()
    {
        // The assignment yields the new dot, so one statement both stores it and attaches it as a
        // child.
        foreach (var type in (ReadOnlySpan<E_g_activity_type>)[E_g_activity_type.continuous_login, E_g_activity_type.cumulative_login])
            AddChildSystems(loginDic[type] = new(type));
    }
}

/// <summary>Looks its model up each time, because that may come with a push after the login.</summary>
public sealed class LoginActivityOneHint(E_g_activity_type type)
    : ActivityNodeHint(ps => ps.LoginActivites.GetValueOrDefault((byte)type) is { IsStart: true } login && login.Rewards.AnyValue(r => r.CanGet));

public sealed class ConsumeActivityHint() : ActivityNodeHint(ps => ps.ConsumeActivity.Rewards.AnyValue(r => r.CanGet));

public sealed class ConsumeDailyActivityHint() : ActivityNodeHint(ps => ps.activityConsumeDailyState.rewards.Exists(r => r.CanGet));

public sealed class LevelupActivityHint() : ActivityNodeHint(ps => ps.activityLevelupState.rewards.Exists(r => r.CanGet));

/// <summary>
/// While the function is open, either reason is enough: salaryTimes at 0, or a box that can be
/// claimed.
/// </summary>
public sealed class SalaryActivityHint() : ActivityNodeHint(ps => ps.FuncIsOpen(E_g_function.salary)
    && (ps.salaryTimes == 0 || ps.salaryBoxes.AnyValue(box => box.CanGotBoxRwd is SalaryBoxState.E_CanGotBoxRwd.OK)));

/// <summary>
/// The pattern fails for a null activity as well as for a closed one, so the rewards are read only
/// when it is open.
/// </summary>
public sealed class TotalPayActiviteHint() : ActivityNodeHint(ps => ps.ActivityAccumulatePay is { IsOpen: true } pay && pay.Rewards.AnyValue(r => r.CanGet));

public sealed class CyclePayActiviteHint()
    : ActivityNodeHint(ps => ps.LoopAccumulatePayActivity is { IsOpen: true } pay && pay.Rewards.AnyValue(r => r.CanGet));

/// <summary>
/// Covers two reward lists: its own condition looks at the common rewards, and the child looks at
/// the accumulated ones.
/// </summary>
public sealed class OncePayActivityHint : ActivityNodeHint
{
    public readonly OncePayBoxHint BoxHint = new();

    /// <summary>
    /// Attached by hand, because the reflection in ActivitiesHint sees only that class's own
    /// fields.
    /// </summary>
    public OncePayActivityHint() : base(ps => ps.OncePayActivity.CommonRewardList.Exists(r => r.CanGet)) => AddChildSystems(BoxHint);
}

public sealed class OncePayBoxHint() : ActivityNodeHint(ps => ps.OncePayActivity.AccumulateRewardList.Exists(r => r.CanGet));

/// <summary>
/// A missing or invalid activity stays dark, and so does a valid one as soon as ResNumber is
/// anything but 0.
/// </summary>
public sealed class LuckRoundActivityHint() : ActivityNodeHint(ps => ps.LuckRoundActivity is { IsVaild: true, ResNumber: 0 });

/// <summary>
/// Looks at box 1 only; a free box with another number does not light it.
/// </summary>
public sealed class openboxHint() : ActivityNodeHint(ps => ps.open_pay_box_is_open && ps.isFreePayBox(1));
