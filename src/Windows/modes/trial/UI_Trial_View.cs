/*
 * Draws one trial panel together with its info text and its lock sign. The window hands in a tap
 * handler through Init; the animator then calls Place for each step of a move and ShowDetails when
 * a move starts and ends. The lock state is not stored but read from the player's state at each
 * use. Refresh turns it into the sign and the panel's colour, also when the player's level or
 * guide changes.
 */
namespace Banners;

/// <summary>The panel of one type of trial. On the overview it tells its days and attempts, or what unlocks it.</summary>
public sealed class UI_Trial_View : UiComponent
{
    const double TintTime = 0.08, FadeTime = 0.1;

    static readonly Color dimmed_ = Color.Hex("#8C8C8C");

    public E_g_trial_type type;
    public SlantedImage m_Bg = null!;
    public SceneObject m_Emblem = null!;
    public UI_Trial_NormalInfo m_NormalInfo = null!;
    public UI_trial_Lock m_Lock = null!;

    /// <summary>
    /// Starts as an empty delegate, so a click before Init does nothing.
    /// </summary>
    Action<UI_Trial_View> tapped_ = delegate { };
    /// <summary>
    /// Remembered so that a Refresh caused by an event does not bring the lock sign back while a
    /// panel is open or moving.
    /// </summary>
    bool isOverview_;

    static PlayerState Player => GameMgr.inst.playerState;

    public bool isLock => !Player.FuncIsOpen(TrialData.FunctionOf(type));

    public void Init(Action<UI_Trial_View> tapped)
    {
        tapped_ = tapped;
        m_Emblem.Name = UIForceGuide.getName_Trial_OpenBtn(type);
        m_NormalInfo.Init(type);
        m_Lock.Init(TrialData.FunctionOf(type));
        Follow(Player.playerInfo, p => ref p.eventUpdateLevel, Refresh);
        // The event's argument is dropped because Refresh reads the lock state itself.
        Follow(Player, p => ref p.eventUpdateGuide, (GuideState? _) => Refresh());
    }

    /// <param name="emblem">Its position, and its scale as the third number.</param>
    public void Place(float left, float right, Vector3 emblem)
    {
        m_Bg.SetEdges(left, right);
        m_Emblem.Rect!.AnchoredPosition = new(emblem.X, emblem.Y);
        m_Emblem.LocalScale = new(emblem.Z);
    }

    public void ShowDetails(bool isOverview)
    {
        isOverview_ = isOverview;
        var info = m_NormalInfo.Object.GetOrAdd<OpacityGroup>();
        // A fade still running from the last call would pull the opacity the other way.
        info.StopTweens();
        info.FadeTo(isOverview ? 1 : 0, FadeTime);
        Refresh();
    }

    void Refresh()
    {
        m_Lock.Object.IsActive = isLock && isOverview_;
        // A press tint still running would overwrite the colour set on the next line.
        m_Bg.StopTweens();
        m_Bg.Color = isLock ? dimmed_ : Color.White;
    }

    public void OnButtonDown() => Tint(dimmed_);

    public void OnButtonUp() => Tint(Color.White);

    public void OnButtonClick() => tapped_(this);

    void Tint(Color color)
    {
        // A locked panel must stay dimmed, and without this test releasing it would turn it white.
        // The panel that is already open gives no press feedback either.
        if (isLock || Object.GetInParents<UI_Trial>()!.AnimatorMgr.type == type) return;
        m_Bg.StopTweens();
        m_Bg.ColorTo(color, TintTime);
    }
}

/// <summary>What a trial is about, its weekdays and today's attempts.</summary>
public sealed class UI_Trial_NormalInfo : UiComponent
{
    public UIText m_Times = null!, m_OpenTime = null!, m_Desc = null!;

    TrialState? trial_;

    public void Init(E_g_trial_type type)
    {
        trial_ = GameMgr.inst.playerState.trial[type];
        m_Desc.TranslateText = "ui_trial_type_desc_" + type;
        m_OpenTime.PlainText = GetOpenTimeStr(trial_);
    }

    /// <summary>
    /// Fewer than seven days are named one by one and joined by the translated separator: days 1
    /// and 3 use "ui_trial_day_1" and "ui_trial_day_3". A full week, or no list at all, reads as
    /// every day.
    /// </summary>
    public static string GetOpenTimeStr(TrialState trial) => trial.GetOpenTimeList() is { Count: < 7 } days
        ? StringUtil.ToLocal("ui_trial_open_days",
            string.Join(StringUtil.ToLocal("ui_trial_day_separator"), days.Select(d => StringUtil.ToLocal("ui_trial_day_" + d))))
        : StringUtil.ToLocal("ui_trial_open_everyDay");

    /// <summary>
    /// A zero is wrapped in a red colour tag; the maximum stays plain.
    /// </summary>
    public static void ShowAttempts(UIText label, TrialState trial) =>
        label.format("ui_trial_pkcount", true, trial.remainTimes == 0 ? "<color=#cc3335>0</color>" : $"{trial.remainTimes}", trial.maxTimes);

    protected override void Update()
    {
        // Written anew on each update, so used attempts show without an event. Before Init there
        // is no trial to read.
        if (trial_ is not null) ShowAttempts(m_Times, trial_);
    }
}

/// <summary>Says what unlocks a trial. It shrinks into its place whenever it comes back.</summary>
public sealed class UI_trial_Lock : UiComponent
{
    const double ShowTime = 0.2;
    const float StartScale = 3;

    public UIText m_Desc = null!;

    /// <summary>
    /// Makes the first appearance plain: the first Enabled only clears this flag, and later ones
    /// play the animation.
    /// </summary>
    bool isFirstShow_ = true;

    /// <summary>
    /// The first condition that is not zero wins, in the order VIP, player level, guide stage. A
    /// function that needs both VIP 2 and level 30 tells only of the VIP. Without a condition the
    /// text is empty.
    /// </summary>
    public void Init(E_g_function function) => m_Desc.PlainText = FuncUtil.FindConditions((byte)function) switch
    {
        { unlock_vip: not 0 and var vip } => StringUtil.ToLocal("ui_trial_lock_tip_vip1", StringUtil.ToLocal("ui_vip_" + vip)),
        { unlock_player_level: not 0 and var level } => StringUtil.ToLocal("ui_trial_lock_tip_level", level),
        { unlock_guide_stage: not 0 } row => StringUtil.ToLocal("ui_trial_lock_tip_guide", StringUtil.ParseCN_Num(row.unlock_guide_stage),
            StringUtil.ToLocal(StringUtil.GetGuideName(GameMgr.inst.g_guide_k[GameMgr.combineIndex(row.unlock_guide_stage, row.unlock_guide_index)]))),
        _ => "",
    };

    protected override void Enabled()
    {
        if (!isFirstShow_)
        {
            var group = Object.GetOrAdd<OpacityGroup>();
            // Both start values are set again each time, so the sign goes from invisible and three
            // times its size to normal within ShowTime.
            group.Alpha = 0;
            group.FadeTo(1, ShowTime);
            Object.LocalScale = new(StartScale);
            Object.ScaleTo(1, ShowTime);
        }

        isFirstShow_ = false;
    }
}
