namespace Banners;

/// <summary>Writes the time left into its label. It asks for the timer each frame, because a new period brings a new one.</summary>
[Requires(typeof(UIText))]
public sealed class Countdown : UiComponent
{
    /// <summary>The key of a text with a placeholder for the time; without one only the time is shown.</summary>
    public string Format = "";

    /// <summary>Counts in hours, minutes and seconds instead of the two largest units.</summary>
    public bool ShowsSeconds;

    Func<ServerTimer?> timer_ = () => null;
    int shown_ = -1;

    public void Show(Func<ServerTimer?> timer)
    {
        timer_ = timer;
        shown_ = -1;
        Update();
    }

    protected override void Update()
    {
        int left = timer_()?.remain ?? 0;
        if (left == shown_) return;
        shown_ = left;
        string time = ShowsSeconds ? StringUtil.TimeDurHourStr((uint)left) : StringUtil.TimeDurDayStr((uint)left);
        Object.Get<UIText>()!.PlainText = left == 0 ? "" : Format == "" ? time : StringUtil.ToLocal(Format, time);
    }
}
