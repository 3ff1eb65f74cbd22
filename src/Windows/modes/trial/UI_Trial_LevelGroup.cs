/*
 * Fills the group for one trial and drops in m_Levels on an open day or m_UnOpenObj on a closed
 * one. Init hides both panels, writes the texts, refills the rows and starts the drop, while Hide
 * stops it. Update refreshes the attempts and calls Init again when the day's state no longer fits
 * the panel on show.
 */
namespace Banners;

/// <summary>The difficulties of a trial, or on a closed day its weekdays. Either drops onto the opened panel.</summary>
public sealed class UI_Trial_LevelGroup : UiComponent
{
    const float DropHeight = 1500;

    public SceneObject m_Levels = null!, m_UnOpenObj = null!, m_ChallengeTimeObj = null!;
    public UIText title = null!, tishi = null!, Number = null!, m_UnOpenText = null!;
    public Image icon = null!;
    public SpriteSet SD = null!;
    public UI_Trial_Level level = null!;

    /// <summary>
    /// Kept between trials. Copies are made only when a trial has more difficulties than there are
    /// rows, and surplus rows are switched off.
    /// </summary>
    readonly List<UI_Trial_Level> list = [];
    TrialState? trialSta;
    Tween? drop_;

    public void Hide()
    {
        // Init passes through here too, so a new drop does not compete with an old one for the
        // panel.
        drop_?.Stop();
        m_Levels.IsActive = m_UnOpenObj.IsActive = false;
    }

    public void Init(E_g_trial_type type)
    {
        Hide();
        trialSta = GameMgr.inst.playerState.trial[type];
        title.TranslateText = "ui_trial_" + type;
        tishi.TranslateText = "ui_trial_goal_" + type;
        icon.Show(SD, type.ToString());
        m_UnOpenText.PlainText = UI_Trial_NormalInfo.GetOpenTimeStr(trialSta);

        while (list.Count < trialSta.trials.Count) list.Add(level.Copy(m_ChallengeTimeObj));
        foreach (var (i, row) in list.Index())
        {
            row.Object.IsActive = i < trialSta.trials.Count;
            if (row.Object.IsActive) row.Init(trialSta.trials[i]);
        }

        Vector2 landing = type switch { E_g_trial_type.money => new(-304.8f, -35), E_g_trial_type.hero => new(312.3f, -35.7f), _ => new(0, -28) };
        Drop(trialSta.isOpenDay ? m_Levels : m_UnOpenObj, landing);
    }

    /// <summary>The guide finds the first level's button by its name, which it gets only when it has come to rest.</summary>
    void Drop(SceneObject panel, Vector2 landing)
    {
        panel.IsActive = true;
        panel.Rect!.AnchoredPosition = landing with { Y = DropHeight };
        SetName("Start");
        // The panel falls from 1500 to its landing height while scaling to 0.85, is squashed to
        // 1.35 by 0.35, then settles at 1, which takes 0.42 in all.
        drop_ = World.Tweens.Sequence(this)
            .Append(panel.SlideTo(landing, 0.12)).Join(panel.ScaleTo(0.85f, 0.12))
            .Append(panel.ScaleTo(new Vector3(1.35f, 0.35f, 1), 0.1))
            .Append(panel.ScaleTo(1, 0.2))
            .Ease(Ease.InQuint)
            .OnDone(() => SetName(UIForceGuide.getName_Trial_BattleStartBtn(1)));
    }

    void SetName(string name)
    {
        if (list is [var first, ..]) first.buttn.Object.Name = name;
    }

    protected override void Update()
    {
        // Null only until the first Init. Hide keeps the trial, so the attempts go on being
        // updated while both panels are off.
        if (trialSta is null) return;
        UI_Trial_NormalInfo.ShowAttempts(Number, trialSta);

        // Midnight opens or closes the trial.
        var shouldShow = trialSta.isOpenDay ? m_Levels : m_UnOpenObj;
        // The first test keeps a hidden group hidden; without it the levels would drop while the
        // panels are still moving.
        if ((m_Levels.IsActive || m_UnOpenObj.IsActive) && !shouldShow.IsActive) Init((E_g_trial_type)trialSta.trialTypeInfo.id);
    }
}
