namespace Banners;

/// <summary>The red dot of the activity centre, with one node for each activity that can have something to claim.</summary>
public sealed class ActivitiesHint : HintSystem, IAutoCheckHintSystem
{
    public readonly EnergyActivityHint energyActivity = new();
    public readonly LoginBonusActivityHint loginBonus = new();
    public readonly FundActivityHint fund = new();
    public readonly LuckyDrawActivityHint luckyDraw = new();
    public readonly LoginActivityHint login = new();
    public readonly ConsumeActivityHint consume = new();
    public readonly ConsumeDailyActivityHint consumeDaily = new();
    public readonly LevelupActivityHint levelUp = new();
    public readonly SalaryActivityHint salary = new();
    public readonly TotalPayActiviteHint TotalPay = new();
    public readonly CyclePayActiviteHint CyclePay = new();
    public readonly OncePayActivityHint OncePay = new();
    public readonly LuckRoundActivityHint LuckRound = new();
    public readonly openboxHint openbox = new();

    public ActivitiesHint()
    {
        SetFunction(E_g_function.activity_bonus, checkLock: true);
        AddChildSystems(energyActivity, loginBonus, fund, luckyDraw, login, consume, consumeDaily, levelUp, salary,
            TotalPay, CyclePay, OncePay, LuckRound, openbox);
    }

    /// <summary>Null for an activity that never has a dot.</summary>
    public HintSystem? Of(E_g_activity_type type) => type switch
    {
        E_g_activity_type.energy => energyActivity,
        E_g_activity_type.login_bonus => loginBonus,
        E_g_activity_type.fund => fund,
        E_g_activity_type.luckyDraw => luckyDraw,
        E_g_activity_type.continuous_login or E_g_activity_type.cumulative_login => login.loginDic[type],
        E_g_activity_type.consume => consume,
        E_g_activity_type.consumeDaily => consumeDaily,
        E_g_activity_type.levelup => levelUp,
        E_g_activity_type.salary => salary,
        E_g_activity_type.total_pay => TotalPay,
        E_g_activity_type.cycle_pay => CyclePay,
        E_g_activity_type.once_pay => OncePay,
        E_g_activity_type.lucky_round => LuckRound,
        E_g_activity_type.open_pay_box => openbox,
        _ => null,
    };
}

/// <summary>A dot that is lit while a condition on the player holds.</summary>
public class ActivityNodeHint(Func<PlayerState, bool> isLit) : HintSystem
{
    protected override bool Check() => isLit(GameMgr.inst.playerState);
}

public sealed class EnergyActivityHint() : ActivityNodeHint(ps => ps.EnergyActivite.Activites.Exists(meal => meal.CanGet));

public sealed class LoginBonusActivityHint() : ActivityNodeHint(ps => ps.login_bonus_rwd == 0 && ps.login_bonus_count < PlayerState.MaxLoginBonuses);

public sealed class FundActivityHint() : ActivityNodeHint(ps => ps.FuncIsOpen(E_g_function.fund) && ps.fundState.isHaveFundRwd);

public sealed class LuckyDrawActivityHint() : ActivityNodeHint(ps => ps.luckyDrawState.CanDarw is ActivityLuckyDrawState.LuckyDrawError.None);

public sealed class LoginActivityHint : HintSystem
{
    public readonly Dictionary<E_g_activity_type, LoginActivityOneHint> loginDic = [];

    public LoginActivityHint()
    {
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

public sealed class SalaryActivityHint() : ActivityNodeHint(ps => ps.FuncIsOpen(E_g_function.salary)
    && (ps.salaryTimes == 0 || ps.salaryBoxes.AnyValue(box => box.CanGotBoxRwd is SalaryBoxState.E_CanGotBoxRwd.OK)));

public sealed class TotalPayActiviteHint() : ActivityNodeHint(ps => ps.ActivityAccumulatePay is { IsOpen: true } pay && pay.Rewards.AnyValue(r => r.CanGet));

public sealed class CyclePayActiviteHint()
    : ActivityNodeHint(ps => ps.LoopAccumulatePayActivity is { IsOpen: true } pay && pay.Rewards.AnyValue(r => r.CanGet));

public sealed class OncePayActivityHint : ActivityNodeHint
{
    public readonly OncePayBoxHint BoxHint = new();

    public OncePayActivityHint() : base(ps => ps.OncePayActivity.CommonRewardList.Exists(r => r.CanGet)) => AddChildSystems(BoxHint);
}

public sealed class OncePayBoxHint() : ActivityNodeHint(ps => ps.OncePayActivity.AccumulateRewardList.Exists(r => r.CanGet));

public sealed class LuckRoundActivityHint() : ActivityNodeHint(ps => ps.LuckRoundActivity is { IsVaild: true, ResNumber: 0 });

public sealed class openboxHint() : ActivityNodeHint(ps => ps.open_pay_box_is_open && ps.isFreePayBox(1));
