namespace Banners;

/// <summary>Fades in after the cutscene. A tap opens the curtain and continues the story.</summary>
public sealed class UI_BeforeFirstStory : UiComponent
{
    const double ClosingTime = 0.2;

    public OpacityGroup m_MaskBlack = null!;
    public SceneObject m_MaskTop = null!, m_MaskDown = null!, m_BtnClose = null!;

    /// <summary>Already tapped; further taps are ignored.</summary>
    bool frist;

    public Action event_showEnd = static () => { };

    public void Show()
    {
        m_BtnClose.IsActive = false;
        m_MaskBlack.Alpha = 1;
        World.Tweens.Sequence(this).Wait(0.18).Append(m_MaskBlack.FadeTo(0, 0.2)).Call(() => m_BtnClose.IsActive = true);
    }

    public void OnClick()
    {
        if (frist) return;
        frist = true;
        World.Tweens.Sequence(this).Append(m_MaskTop.SlideTo(Only.Y(0), ClosingTime)).Join(m_MaskDown.SlideTo(Only.Y(0), ClosingTime)).Call(() =>
        {
            event_showEnd();
            Object.IsActive = false;
        });
    }
}
