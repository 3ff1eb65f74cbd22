/*
 * Fill builds the chests, and Redraw shows the prices, the number of collections left and the
 * day's list. Update watches the day's count, the level and the VIP level, and redraws when one of
 * them changes. GetDailySalary checks whether a collection is possible and either reports the
 * obstacle, offers to make up the missing resource, or calls Collect. After the reply Collect
 * redraws and starts FloatSums, which reads the new sums from the player state's salaryList.
 */
using static Banners.PlayerState;

namespace Banners;

/// <summary>The salary: coins a few times a day, at a rising price and sometimes doubled, and chests for the day's count.</summary>
public sealed class UI_SalaryActivity : ActivityPanel
{
    /// <summary>
    /// The size of the collection in one go: it sets the price in FiveRes and the number that must
    /// be left for GetMany.
    /// </summary>
    const byte Many = 5;
    const float TextInterval = 0.2f;

    public Slider GoldLine = null!;
    public BoxItem Box = null!;
    public UIText SalaryTimes = null!, RewardNum = null!, DetailInfo = null!, Res_Text = null!;
    public UI_ComRes SalaryMoney = null!, needRes = null!, FiveRes = null!;
    public UIComButton GetSalary = null!, GetMany = null!;
    public SceneObject BoxList = null!, GetFiveSalary = null!, Pay = null!, Free = null!, detail = null!, NoDetail = null!;
    public SceneObject Effects = null!, baoji = null!, ParticleSystem = null!;

    (byte Times, byte Level, byte Vip) shown_;
    Coroutine? floating_;

    /// <summary>
    /// The largest count that a chest asks for, or 0 without chests.
    /// </summary>
    static uint MaxForBoxes => ps.salaryBoxes.Values.Select(box => box.box.need_times).DefaultIfEmpty().Max();

    /// <summary>Beyond the table its last row applies.</summary>
    static g_salary_level Row(int number) =>
        GameMgr.inst.g_salary_level_k.GetValueOrDefault(GameMgr.combineIndex(ps.playerInfo.level, (uint)number)) ?? (number > 1 ? Row(number - 1) : new());

    /// <summary>
    /// The price of the next collections together. After 3 collections, 5 more cost rows 4 to 8; if
    /// the table ends at row 6, that is rows 4, 5, 6, 6 and 6.
    /// </summary>
    static uint Price(byte times) => (uint)Enumerable.Range(ps.salaryTimes + 1, times).Sum(number => Row(number).need_res_value);

    protected override void Fill()
    {
        Effects.DestroyChildren();
        BoxList.DestroyChildren();
        // The chests are placed against the same maximum by which Redraw divides the bar, so the
        // two have to agree.
        foreach (var box in ps.salaryBoxes.Values) Box.Copy(BoxList, isActive: true).Init(box, MaxForBoxes);
        Redraw();
    }

    /// <summary>The day's count falls back at midnight without any event.</summary>
    protected override void Update()
    {
        // The level is part of the comparison because it selects the price rows, and the VIP level
        // because it unlocks the collection of several at once.
        if (shown_ != (ps.salaryTimes, ps.playerInfo.level, ps.playerInfo.vip)) Redraw();
    }

    void Redraw()
    {
        shown_ = (ps.salaryTimes, ps.playerInfo.level, ps.playerInfo.vip);
        var next = Row(ps.salaryTimes + 1);
        // Not below 0, even if the count exceeds the maximum.
        int left = Math.Max(ps.maxsalaryTimes - ps.salaryTimes, 0);
        // The divisor is at least 1, so a day without chests does not divide by zero. With 3
        // collections and a largest chest of 12 the bar stands at 0.25.
        GoldLine.Value = (float)ps.salaryTimes / Math.Max(MaxForBoxes, 1);
        SalaryTimes.format("ui_salaryactivity_left", true, $"[<color={(left > 0 ? "#226601" : "#cc3335")}>{left}</color>/{ps.maxsalaryTimes}]");
        SalaryMoney.InitByRes(E_g_res_type.money, next.reward_money);
        needRes.InitByRes((E_g_res_type)next.need_res_type, next.need_res_value);
        // The sum is shown under the next row's resource type, so the rows it covers are taken to
        // share that type.
        FiveRes.InitByRes((E_g_res_type)next.need_res_type, Price(Many));
        Pay.IsActive = next.need_res_value > 0;
        Free.IsActive = next.need_res_value == 0;
        GetSalary.ChangeState(left > 0);
        GetMany.ChangeState(left >= Many);
        GetFiveSalary.IsActive = ps.playerInfo.vip >= TableUtil.GetGlobalVarInt(E_g_global_var.salary_many_times_need);
        InitDetail();
    }

    void InitDetail()
    {
        RewardNum.format("ui_salaryactivity_total", true, ps.totalSalaryMoney);
        NoDetail.IsActive = ps.salaryTimes == 0;
        detail.DestroyChildren();
        // Entries numbered above the day's count are left out, so the list empties when the count
        // falls back to 0. The newest collection comes first.
        foreach (var salary in ps.salaryList.Values.Where(s => s.times <= ps.salaryTimes).OrderByDescending(s => s.times))
            DetailInfo.Copy(detail, isActive: true).format(salary.isDouble ? "ui_salaryactivity_detail_atime_lucky" : "ui_salaryactivity_detail_atime",
                true, salary.times, Row(salary.times).need_res_value, salary.rewardMoney);
    }

    public void GetDailySalary(byte time)
    {
        switch (ps.check_GetSalaryRwd(time, false))
        {
            case salary_is_ok.ok:
                Collect(time);
                break;
            case salary_is_ok.no_enough_resource:
                // Collect is passed as a callback and is not called here; the price covers the
                // whole number asked for.
                UITools.TryCostByDiamondReal(() => Collect(time), DlgTypeWithIgnore.fenglu_diamondReal,
                    (E_g_res_type)Row(ps.salaryTimes + 1).need_res_type, Price(time));
                break;
            case salary_is_ok.no_enough_vip:
                UIDlgMgr.showMessage("ui_salaryactivity_fiveopen");
                break;
            case salary_is_ok.no_enough_time:
                UIDlgMgr.showMessage("ui_BattleCell_SweepMax_Error");
                break;
            case salary_is_ok.no:
                Log.Message($"不存在：————————{salary_is_ok.no}");
                break;
            case salary_is_ok.FunctionNotOpen:
                FuncUtil.FunctionIsCloseTip(E_g_function.salary, true);
                break;
        }
    }

    /// <summary>
    /// The rewards in the reply are not used, because the single sums and their doubling are read
    /// from salaryList.
    /// </summary>
    void Collect(byte time) => this.Request<cs_rewards>(answer => ps.GetSalaryRwd(answer, time), _ =>
    {
        // The panel may have been closed while the request was under way.
        if (!IsActiveAndEnabled) return;
        UISoundMgr.Play(UISoundPlayType.UniqueSound, "ui_salary_money");
        Redraw();
        // The old series is stopped before its effects are cleared, or it would go on adding texts
        // among the new ones.
        Stop(floating_);
        Effects.DestroyChildren();
        ParticleSystem.Copy(Effects, isActive: true);
        // The count already includes this collection: at 8 after collecting 5, entries 4 to 8 are
        // taken. They are copied into a list of their own, so later changes to salaryList do not
        // disturb the running series.
        floating_ = Run(FloatSums([.. ps.salaryList.Values.Where(s => s.times > ps.salaryTimes - time && s.times <= ps.salaryTimes)]));
    });

    /// <summary>The effect of a doubled collection ends the series; the list beside it shows them all.</summary>
    IEnumerator<Wait> FloatSums(List<SalaryState> collected)
    {
        foreach (var salary in collected)
        {
            // A single sum appears at once; in a series there is a pause before the first one too.
            if (collected.Count > 1) yield return Wait.Real(TextInterval);
            Res_Text.Copy(Effects, isActive: true).format("ui_salaryactivity_moenycount", true, salary.rewardMoney);
            if (!salary.isDouble) continue;
            baoji.Copy(Effects, isActive: true);
            yield break;
        }
    }
}

/// <summary>A chest for a number of salary collections.</summary>
public sealed class BoxItem : ProgressChest
{
    SalaryBoxState bs = null!;

    protected override uint RewardId => bs.box.reward_id;

    protected override RewardBoxState State => bs.CanGotBoxRwd switch
    {
        SalaryBoxState.E_CanGotBoxRwd.OK => RewardBoxState.Open,
        SalaryBoxState.E_CanGotBoxRwd.Got => RewardBoxState.AlreadyRwd,
        _ => RewardBoxState.Close,
    };

    public void Init(SalaryBoxState box, uint max)
    {
        // State, RewardId and Sprites read this field, so it is set before Place.
        bs = box;
        Place(box.box.need_times, max);
    }

    protected override (string Closed, string Ready, string Opened) Sprites => (bs.box.close_box, bs.box.can_get_box, bs.box.already_get_box);

    protected override void Claim(Action<bool, cs_rewards?> answer) => bs.GetBoxRwd(answer);
}
