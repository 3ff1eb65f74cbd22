/*
 * Queues incoming broadcasts and slides them through lanes cut from the container's height.
 * OnReceiveBarrage only enqueues; LaunchLoop takes out one message per GapTime while fewer than
 * MaxBarrageCount are flying. Launch picks a lane and a view, and Recycle puts the view back into
 * the pool when its slide ends. The two share CurrentBarrageCount and the lanes' last messages, so
 * a change to one must be matched in the other.
 */
namespace Banners;

/// <summary>The barrage: scrolls players' broadcasts across the screen from right to left, in lanes.</summary>
public sealed class UI_BarrageReceiver : UiComponent, IBarrage
{
    /// <summary>In a flood the oldest waiting ones are dropped; the system channel still lists them.</summary>
    const int MaxWaiting = 50;

    sealed class Line(SceneObject lane)
    {
        public readonly SceneObject Lane = lane;
        /// <summary>
        /// Null while the lane is free; Edge is then float.MinValue, so a free lane wins over an
        /// occupied one.
        /// </summary>
        public Rect? LastMsgInThisLine;

        /// <summary>How far the lane's last message still reaches beyond the right edge.</summary>
        public float Edge => LastMsgInThisLine is { } last ? last.AnchoredPosition.X + last.Width : float.MinValue;
    }

    public SceneObject BarrageContainer = null!, LineTemplate = null!;
    public UI_BarrageMessage BarrageMessage = null!;
    public float GapTime = 0.5f, lineYOffset, lineGapOffset;

    /// <summary>The speed, in units a second.</summary>
    public float EachTimeDis = 10;
    public int MaxBarrageCount = 1;

    readonly Queue<cs_world_msg> _msgCache = [];
    readonly Queue<UI_BarrageMessage> _msgObjCache = [];
    readonly List<Line> lines = [];
    int CurrentBarrageCount;

    protected override void Created()
    {
        Client.Current.Set<IBarrage>(this);
        float height = LineTemplate.Rect!.Height;
        // Only whole lanes are made: a container 100 high with a template 30 high gets 3, at
        // lineYOffset, then 30 and 60 below it.
        for (int i = 0; i < (int)(BarrageContainer.Rect!.Height / height); i++)
        {
            var lane = LineTemplate.Copy(BarrageContainer, isActive: true);
            lane.Rect!.AnchoredPosition = lane.Rect.AnchoredPosition with { Y = lineYOffset - i * height };
            lines.Add(new(lane));
        }
    }

    protected override void Enabled() => Run(LaunchLoop());

    public void OnReceiveBarrage(cs_world_msg msg)
    {
        if (_msgCache.Count >= MaxWaiting) _msgCache.Dequeue();
        _msgCache.Enqueue(msg);
    }

    IEnumerator<Wait> LaunchLoop()
    {
        while (true)
        {
            yield return Wait.Real(GapTime);
            // The queue is asked last, so a message leaves it only when it can fly at once.
            // Without lanes Launch would find no line.
            if (lines.Count > 0 && CurrentBarrageCount < MaxBarrageCount && _msgCache.TryDequeue(out var msg)) Launch(msg);
        }
    }

    void Launch(cs_world_msg msg)
    {
        var line = lines.MinBy(l => l.Edge)!;
        // The start is measured from the right edge. With a gap of 20, a last message reaching 60
        // beyond the edge gives 80, one already inside gives 20, and a free lane gives 0.
        float start = line.LastMsgInThisLine is null ? 0 : Math.Max(0, line.Edge) + lineGapOffset;
        var view = _msgObjCache.TryDequeue(out var idle) ? idle : BarrageMessage.Copy(line.Lane);
        // A pooled view may still hang in the lane of its last flight.
        view.Object.SetParent(line.Lane, keepWorld: false);
        view.Object.IsActive = true;
        // Must come before the width is read below, since it measures the new text.
        view.Initialize(msg);
        view.Rect.AnchoredPosition = new(start, 0);
        line.LastMsgInThisLine = view.Rect;

        // The view has left the screen after its own width plus the container's. Dividing the
        // whole way by the speed gives long and short messages the same pace, so none catches up
        // with the one ahead: start 80, width 200 and container 1000 make 1280 units, or 128
        // seconds at speed 10.
        float end = view.Rect.Width + BarrageContainer.Rect!.Width;
        CurrentBarrageCount++;
        view.Object.SlideTo(new(-end, 0), (start + end) / EachTimeDis).Ease(Ease.Linear).RealTime().OnDone(() => Recycle(view, line));
    }

    void Recycle(UI_BarrageMessage view, Line line)
    {
        // The view may fly in another lane next, where it must not count for this one.
        if (line.LastMsgInThisLine == view.Rect) line.LastMsgInThisLine = null;
        view.Object.IsActive = false;
        _msgObjCache.Enqueue(view);
        CurrentBarrageCount--;
    }
}

public sealed class UI_BarrageMessage : UiComponent
{
    const float Padding = 36;

    public UIText BarrageContent = null!;

    public void Initialize(cs_world_msg msg)
    {
        BarrageContent.PlainText = HyperTextUtil.Sanitize(msg.content);
        // The text has to be set first, as the size is taken from it. Launch and Edge both rely on
        // this width.
        Rect.Width = BarrageContent.NaturalSize.X + Padding;
    }
}
