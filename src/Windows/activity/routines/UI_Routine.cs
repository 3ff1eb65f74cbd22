/*
 * Lists the offered daily tasks and shows the day's points on a bar with chests. OnOpen copies one
 * UI_RoutineBox per chest and fills the TierList with UI_RoutineItem rows; after that the window,
 * chests and rows each compare their state every frame and redraw on a change. All of them read
 * the shared RoutineListState, so a claim in one place shows in the others without a call between
 * them.
 */
namespace Banners;

/// <summary>The daily tasks, and above them the chests that their points open.</summary>
public sealed class UI_Routine : UI_FullScreenWindow
{
    public UI_PlayerState m_Resources = null!;
    public UI_RoutineBox RoutineBoxModel = null!;
    public SceneObject RoutineBox = null!;
    public UIText CurIntegral = null!;
    public Slider GoldLine = null!;
    public TierList Group = null!;

    uint? shownIntegral_;

    static RoutineListState Routines => GameMgr.inst.playerState.routineListState;

    void OnOpen()
    {
        ActivityResources.Show(m_Resources, Object);
        foreach (var box in Routines.routineBoxes.Values) RoutineBoxModel.Copy(RoutineBox, isActive: true).Init(box);
        // False sorts before true, so unlocked tasks come first, each group in table order. The
        // list's own sort by state is stable and keeps this order among equal states.
        var offered = Routines.routines.Values.Where(r => r.IsOffered).OrderBy(r => !r.IsUnlocked).ThenBy(r => r.gRoutine!.order);
        Group.Show(offered, (UI_RoutineItem row, RoutineState routine) => row.Init(routine));
        Update();
    }

    /// <summary>The points lapse at midnight without an event.</summary>
    protected override void Update()
    {
        uint points = Routines.curIntegral;
        // The field starts as null, so the first call draws even with 0 points.
        if (points == shownIntegral_) return;
        shownIntegral_ = points;
        CurIntegral.Number = points;
        // 60 points of 120 fill half the bar. The lower bound of 1 avoids a division by zero when
        // no maximum is set.
        GoldLine.Value = (float)points / Math.Max(RoutineListState.boxMaxIntegral, 1);
    }
}

public sealed class UI_RoutineBox : ProgressChest
{
    RoutineState state_ = null!;

    g_routine_box Row => state_.gRoutineBox!;

    /// <summary>
    /// The claimed state is tested first, so it wins whatever canGetRoutineBoxRwd says.
    /// </summary>
    protected override RewardBoxState State =>
        state_.isGet ? RewardBoxState.AlreadyRwd : state_.canGetRoutineBoxRwd ? RewardBoxState.Open : RewardBoxState.Close;
    protected override uint RewardId => Row.reward_id;
    protected override (string Closed, string Ready, string Opened) Sprites => (Row.close_box, Row.can_get_box, Row.already_get_box);

    public void Init(RoutineState state)
    {
        // Place updates the chest at once and reads State and Sprites, so the state must be set
        // before it.
        state_ = state;
        Place(Row.need_integral, RoutineListState.boxMaxIntegral);
    }

    protected override void Claim(Action<bool, cs_rewards?> answer) => state_.getRoutineBoxRwd(answer);
}

/// <summary>A daily task. While its feature is locked, the unlock condition replaces the button.</summary>
public sealed class UI_RoutineItem : TierRow
{
    public UI_ComRes Points = null!, Exp = null!;
    public UIText NeedPlayerLvl = null!;

    RoutineState state_ = null!;

    public E_g_routine_type Type => state_.type;

    public override TierState State => StateOf(state_.canGetRoutineRwd, state_.isGet);
    /// <summary>
    /// Capped at the goal, so 7 runs of a task that needs 5 show as 5/5. A locked task gives null
    /// and shows no progress.
    /// </summary>
    protected override uint? Current => state_.IsUnlocked ? Math.Min(state_.count, state_.gRoutine!.count) : null;
    /// <summary>
    /// TaskLinks has no case for fenxiang, so such a row gets no "go" button.
    /// </summary>
    protected override bool CanGo => state_.IsUnlocked && Type is not E_g_routine_type.fenxiang;
    protected override string GetKey => "ui_routine_get";
    protected override string GotKey => "ui_routine_already_get";
    protected override string? GoKey => CanGo ? "ui_routine_goto" : null;

    public void Init(RoutineState state)
    {
        state_ = state;
        var row = state.gRoutine!;
        var rewards = RwdUtil.RwdId2CSRwds(row.reward_id);
        Points.InitByDaily(row.reward_integral);
        Points.Object.IsActive = row.reward_integral != 0;
        Exp.InitByExp(rewards.player_exp);
        Exp.Object.IsActive = rewards.player_exp != 0;
        Show(StringUtil.ToLocal(GameMgr.inst.g_routine_type_k[row.type].desc, row.count), rewards, row.count);
    }

    /// <summary>
    /// Unlocking a feature changes Current from null to a number, which triggers a redraw, so the
    /// condition disappears without reopening the window.
    /// </summary>
    protected override void Redraw()
    {
        base.Redraw();
        NeedPlayerLvl.PlainText = state_.IsUnlocked ? "" : FuncUtil.GetFunctionUnlockTips(state_.GetFunctionType);
    }

    /// <summary>
    /// The reply is a cs_routine_reward and not a cs_rewards, so the inherited Claim does not fit
    /// and Loots converts it.
    /// </summary>
    public override void GetReward() => this.Request<cs_routine_reward>(state_.getRoutineRwd, reward =>
    {
        var loots = new Loots();
        loots.InitBy_RoutineCoin(reward);
        UIWindowMgr.openWithoutFade("UI_Loot", loots);
    });

    public override void Go() => TaskLinks.Go(Type);
}
