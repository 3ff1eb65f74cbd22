namespace Banners;

/// <summary>What is left of the time in which the player must start his battle. It ends with the formation screen.</summary>
public sealed class FormationCountdown : UiComponent
{
    public UIText m_Text = null!;
    public Slider m_Bar = null!;

    public void Begin(ServerTimer timer, Func<int, string> format, Action timeUp)
    {
        Run(CountDown());

        IEnumerator<Wait> CountDown()
        {
            while (timer.remain is > 0 and var seconds)
            {
                m_Text.PlainText = format(seconds);
                m_Bar.Value = (float)seconds / timer.duration;
                yield return Wait.For(() => timer.remain != seconds);
            }
            timeUp();
        }
    }
}
