/*
 * Splits a number of seconds into three sprite names on each init call; it keeps no time itself,
 * so the caller must call again for every change.
 */
namespace Banners;

/// <summary>Countdown in sprite digits, with one digit for the minutes.</summary>
public sealed class Battle_EmBattle_Timer : UiComponent
{
    const int MaxSeconds = 9 * 60 + 59;

    public SpriteSet m_TextDB = null!;
    public Image m_Minute = null!, m_Second1 = null!, m_Second2 = null!;

    public void init(int timer)
    {
        // The clamp keeps the minutes to one digit: 125 shows 2, 0, 5, while 700 shows 9, 5, 9 and
        // negative values show zeros.
        int seconds = Math.Clamp(timer, 0, MaxSeconds);
        m_Minute.Show(m_TextDB, (seconds / 60).ToString());
        m_Second1.Show(m_TextDB, (seconds % 60 / 10).ToString());
        m_Second2.Show(m_TextDB, (seconds % 10).ToString());
    }
}
