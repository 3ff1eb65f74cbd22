namespace Banners;

/// <summary>In the order in which a list shows them.</summary>
public enum TierState { Claimable, Open, Claimed }

/// <summary>
/// One row of a <see cref="TierList"/>: a goal, the progress towards it, its rewards and one button. It reads its state every frame,
/// because much of it changes by the clock alone, with no event: at midnight, or when a period ends.
/// </summary>
public abstract class TierRow : UiComponent
{
    const string ShortOfGoal = "#ED4E3E";

    public UIText Title = null!, Detail = null!, Progress = null!, GetText = null!, GoText = null!, GotText = null!;
    public RewardGrid Rewards = null!;
    public UIComButton GetButton = null!, GoButton = null!;

    (TierState State, uint? Current, bool CanGo)? shown_;
    uint need_;

    public abstract TierState State { get; }

    /// <summary>Null if a row shows no numbers.</summary>
    protected virtual uint? Current => null;

    /// <summary>
    /// Whether the button of an open row leads somewhere; else it looks disabled. Its caption is <see cref="GoKey"/>. A tap calls <see cref="Go"/> either way,
    /// which then explains why not.
    /// </summary>
    protected virtual bool CanGo => false;

    protected virtual string GetKey => "login_activite_get_btn";
    protected virtual string GotKey => "login_activite_already_get_btn";

    /// <summary>The caption while the row is open; without one it has no button then.</summary>
    protected virtual string? GoKey => GetKey;

    protected static PlayerState ps => GameMgr.inst.playerState;

    protected static TierState StateOf(bool canGet, bool isGot) => isGot ? TierState.Claimed : canGet ? TierState.Claimable : TierState.Open;

    protected void Show(string title, cs_rewards rewards, uint need = 0, string detail = "")
    {
        need_ = need;
        Title.PlainText = title;
        Detail.PlainText = detail;
        Rewards.Show(rewards);
        Redraw();
    }

    public abstract void GetReward();

    public virtual void Go() => UIDlgMgr.showMessage("NotReach");

    protected virtual bool Meets(uint current, uint need) => current >= need;

    protected virtual string ProgressText(uint current, uint need) =>
        (Meets(current, need) ? $"{current}" : StringUtil.ToColor($"{current}", ShortOfGoal)) + $"/{need}";

    /// <summary>The usual claim: the reply is the reward.</summary>
    protected void Claim(Action<Action<cs_error, cs_rewards?>> ask) => this.Request<cs_rewards>(ask, rewards => UI_Loot.Show(rewards));

    protected void Claim(Action<Action<bool, cs_rewards?>> ask) => this.Request<cs_rewards>(ask, rewards => UI_Loot.Show(rewards));

    /// <summary>A claim whose reply only says yes.</summary>
    protected void Claim(Action<Action<bool>> ask, cs_rewards rewards) => this.Request(ask, () => UI_Loot.Show(rewards));

    protected override void Update()
    {
        if (shown_ != (State, Current, CanGo)) Redraw();
    }

    protected virtual void Redraw()
    {
        var state = State;
        if (state != shown_?.State) Object.GetInParents<TierList>()?.MarkUnsorted();
        shown_ = (state, Current, CanGo);
        Progress.PlainText = state is not TierState.Claimed && Current is { } current ? ProgressText(current, need_) : "";
        GetText.TranslateText = GetKey;
        GotText.TranslateText = GotKey;
        GoText.TranslateText = GoKey ?? "";
        GetButton.Object.IsActive = state is TierState.Claimable;
        GoButton.Object.IsActive = state is TierState.Open && GoKey is not null;
        GoButton.ChangeState(CanGo);
        GotText.Object.IsActive = state is TierState.Claimed;
    }
}
