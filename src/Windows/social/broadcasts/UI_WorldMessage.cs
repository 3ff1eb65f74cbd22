namespace Banners;

/// <summary>
/// The marquee, in which broadcasts scroll by one after another. It also announces the camp war's double points and each opening
/// of the real-time duels.
/// </summary>
public sealed class UI_WorldMessage : UiComponent, IWorldMessages
{
    const int MaxWaiting = 20;
    const float CenterY = -128;

    static readonly TimeSpan DoublePointsNotice = TimeSpan.FromMinutes(3);

    public SceneObject obj_message = null!, mask = null!;
    public UIText message = null!;

    /// <summary>The seconds in which a text moves by the bar's width, and those between two messages.</summary>
    public float time_for_duration = 7, time_for_next = 1;

    readonly Queue<cs_world_msg> list = [];

    /// <summary>The server second in which the schedule was last looked at.</summary>
    uint checkedAt_;

    protected override void Created()
    {
        Client.Current.Set<IWorldMessages>(this);
        obj_message.IsActive = false;
    }

    protected override void Enabled() => Run(ShowLoop());

    public void addMessage(cs_world_msg msg, float waitTimeShow)
    {
        if (waitTimeShow > 0) World.Tweens.After(waitTimeShow, () => addMessage(msg, 0), this).RealTime();
        else if (list.Count < MaxWaiting) list.Enqueue(msg);
    }

    public void MoveToTop() => obj_message.Rect!.AnchoredPosition = Vector2.Zero;

    public void MoveToCenter() => obj_message.Rect!.AnchoredPosition = new(0, CenterY);

    protected override void Update()
    {
        if (GameMgr.inst?.playerState is not { } player || player.curServerTS == checkedAt_) return;
        checkedAt_ = player.curServerTS;
        var now = player.curDateTime.TimeOfDay;
        if (player.jueZhanMgrState.state is cs_jueZhan_state.open && PeriodStarts(E_g_global_var.juezhan_double_integral).Contains(now + DoublePointsNotice))
            Announce(E_g_function.jueZhan, E_g_global_var.jueZhan_double_worldMsg);
        if (PeriodStarts(E_g_global_var.pvp_open_time).Contains(now)) Announce(E_g_function.pvp, E_g_global_var.world_msg_rtspvp_open);
    }

    /// <summary>When the periods of a setting such as 12:00-13:00|20:00-21:00 begin.</summary>
    static IEnumerable<TimeSpan> PeriodStarts(E_g_global_var setting) =>
        TableUtil.GetGlobalVarString(setting).Split('|', StringSplitOptions.RemoveEmptyEntries).Select(period => PlayerState.TimeOfDay(period.Split('-')[0]));

    /// <summary>Only a player who has unlocked the feature is called to it.</summary>
    void Announce(E_g_function feature, E_g_global_var textKey)
    {
        if (!GameMgr.inst.playerState.FuncIsOpen(feature)) return;
        addMessage(new() { type = cs_worldMsg_type.system, content = StringUtil.ToLocal(TableUtil.GetGlobalVarString(textKey)) }, 0);
    }

    IEnumerator<Wait> ShowLoop()
    {
        while (true)
        {
            yield return Wait.Frame;
            if (!list.TryDequeue(out var next)) continue;
            yield return Wait.For(Scroll(next));
            if (list.Count == 0) obj_message.IsActive = false;
            else yield return Wait.Real(time_for_next);
        }
    }

    Tween Scroll(cs_world_msg msg)
    {
        obj_message.IsActive = true;
        message.PlainText = GameMgr.GenerateMsgContent(msg);
        float window = mask.Rect!.Width, width = message.NaturalSize.X;
        message.Rect.Width = width;
        message.Rect.AnchoredPosition = new(window, 0);
        return message.Object.SlideTo(new(-width, 0), time_for_duration * (1 + width / window)).Ease(Ease.Linear).RealTime();
    }
}
