namespace Banners;

/// <summary>"+10" floating over a counter.</summary>
public sealed class UI_ComRes_Change : UiComponent
{
    public const double RunTime = 0.68;

    public OpacityGroup m_ChangeObj = null!;
    public UIText m_ChangeSymbol = null!, m_ChangeCount = null!, m_ChangeUint = null!;

    bool isInitedChange;

    public bool isShowing { get; private set; }

    public double ShowChangeValue(long change, UITextStyle? numberStyle, UITextStyle? unitStyle)
    {
        isShowing = true;
        var shown = m_ChangeObj.Object;
        shown.MakeRect().AnchoredPosition = new(0, -0.8f * m_ChangeObj.Rect.Height);
        m_ChangeObj.Alpha = 0;
        if (!isInitedChange)
        {
            if (numberStyle is { }) m_ChangeSymbol.style = m_ChangeCount.style = numberStyle;
            if (unitStyle is { }) m_ChangeUint.style = unitStyle;
            isInitedChange = true;
        }
        string color = change > 0 ? "#00FD33" : "#FF0000";
        m_ChangeSymbol.PlainText = StringUtil.ToColor(change > 0 ? "+" : "-", color);
        UITools.convertResourceCnt(m_ChangeCount, m_ChangeUint, (uint)Math.Abs(change), color);
        shown.IsActive = true;
        World.Tweens.Sequence(this)
            .Append(shown.ScaleTo(1.7f, 0.1)).Join(m_ChangeObj.FadeTo(1, 0.1))
            .Append(shown.ScaleTo(1, 0.08))
            .Wait(0.3)
            .Append(shown.MoveLocalTo(Only.Y(0), 0.2))
            .OnDone(Hide);
        return RunTime;
    }

    public void Hide()
    {
        m_ChangeObj.Object.IsActive = false;
        isShowing = false;
    }
}
