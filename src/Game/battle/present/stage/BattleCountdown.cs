/*
 * Shows the battle's remaining time in whole seconds and triggers the effects near its end. init
 * stores the battle and shows the first value; each updateFrame then reads the time, starts the
 * closing music and the warning once, and animates the last ten seconds. Two fields hold the time:
 * readTime overwrites timeLeft_, while timeLeft_current_ keeps the value of the previous frame
 * until the end of updateFrame.
 */
namespace Banners;

/// <summary>The battle timer, with a warning at 30 seconds left and large digits for the last ten.</summary>
public sealed class BattleCountdown : UiComponent
{
    const int threshold_1 = 30, threshold_2 = 10;

    public Battle_EmBattle_Timer m_Timer = null!;
    public SceneObject m_TimerT = null!, countdown10 = null!;
    public OpacityGroup countdown30 = null!;
    public UIText seconds10Text = null!, seconds10TextBG = null!;
    public UITextStyle TS_10 = null!, TS_8 = null!, TS_6 = null!, TS_4 = null!, TS_2 = null!;

    BattleField bf_ = null!;
    /// <summary>
    /// No time has been shown yet; -1 makes the first reading count as a change.
    /// </summary>
    int timeLeft_ = -1, timeLeft_current_ = -1;
    bool isPlayBGM_Lastminute_, countDown30Showed_;

    protected override void Created() => countdown30.Object.IsActive = countdown10.IsActive = false;

    public void init(BattleField bf)
    {
        bf_ = bf;
        readTime();
    }

    void readTime()
    {
        int t = (int)bf_.timeLeft;
        if (t == timeLeft_) return;
        timeLeft_ = t;
        m_Timer.init(t);
    }

    /// <summary>Called once per logic frame, so the timer stops while the battle is paused.</summary>
    public void updateFrame()
    {
        readTime();
        // The music changes in the last third: at 60 seconds for a battle of 180.
        if (!isPlayBGM_Lastminute_ && timeLeft_ <= bf_.info.duration / 3)
        {
            isPlayBGM_Lastminute_ = true;
            bf_.audMgr.Live()?.PlayBGM_Lastminute();
        }
        if (timeLeft_ <= threshold_1 && !countDown30Showed_) warn();
        if (timeLeft_ <= threshold_2) count(timeLeft_);
        timeLeft_current_ = timeLeft_;
    }

    void warn()
    {
        countDown30Showed_ = true;
        countdown30.Object.IsActive = true;
        // Stays visible for a second, fades during the next and is then switched off.
        countdown30.FadeTo(0, 1).Delay(1).OnDone(() => countdown30.Object.IsActive = false);
    }

    void count(int t)
    {
        countdown10.IsActive = t >= 1;
        // Several frames fall within one second; only the first of them restarts the animation.
        if (t < 1 || t == timeLeft_current_) return;
        // Each style lasts two seconds: TS_10 for 10 and 9, TS_8 for 8 and 7, down to TS_2 for 2
        // and 1.
        setSeconds10TextStyle(t switch { > 8 => TS_10, > 6 => TS_8, > 4 => TS_6, > 2 => TS_4, _ => TS_2 });
        foreach (var text in (ReadOnlySpan<UIText>)[seconds10Text, seconds10TextBG])
        {
            text.PlainText = t.ToString();
            text.Object.LocalScale = new(1, -0.2f, 1);
            text.Object.ScaleTo(1, 0.1);
        }
    }

    public void setSeconds10TextStyle(UITextStyle ts) => seconds10Text.style = ts;

    /// <summary>Makes room for the score.</summary>
    public void setBattleCollectionPos() => m_TimerT.LocalPosition = new(-510, -85, 0);
}
