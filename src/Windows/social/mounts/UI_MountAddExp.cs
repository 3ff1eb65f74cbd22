namespace Banners;

/// <summary>The riding level and its experience bar. After a training it counts through the levels gained, with a flash for each.</summary>
public sealed class UI_MountAddExp : UiComponent
{
    const float BarWidth = 318;
    const double StepTime = 0.3, BarTime = 0.5;

    public UIText Exp = null!, level = null!;
    public Image expDistance = null!;

    /// <summary>The template of the label for a critical training. This component's own object holds nothing but its copy.</summary>
    public SceneObject baoji = null!;

    /// <summary>Shown while the bar moves.</summary>
    public SceneObject Effect = null!;

    /// <summary>Eases the pop of the level's caption; it must end at 0.</summary>
    public Curve Curve = Ease.Linear;

    public SceneObject BangPne = null!;
    public Animator ExpAnimBase = null!, LevelupAnimBase = null!;

    Animator? progressBurst_, levelUpBurst_;
    bool Crit;

    float Width
    {
        get => expDistance.Rect.Width;
        set => expDistance.Rect.Width = value;
    }

    public void show(bool crit) => Crit = crit;

    public void init(bool isAnimated, byte curLevel, byte hisLevel, RidingState riding)
    {
        // The effects of the last training may still be running, on the same caption and bar.
        StopAllCoroutines();
        this.StopTweens();
        ShowBursts(false);
        Effect.IsActive = false;

        uint needed = riding.NextStat is null ? 0 : riding.levelupStat.need_exp;
        float share = needed == 0 ? 1 : (float)riding.exp / needed, width = share > 0.999f ? BarWidth : share * BarWidth;
        Exp.PlainText = riding.NextStat is null ? UI_TrainingBar.Max : riding.exp + StringUtil.Slash(14) + needed;
        level.format("ui_horsegrade", isAnimated ? hisLevel : curLevel);
        if (isAnimated) Run(Animate(hisLevel, curLevel, width));
        else Width = width;
    }

    IEnumerator<Wait> Animate(int from, int to, float width)
    {
        Effect.IsActive = true;
        for (int reached = from + 1; reached <= to; reached++)
        {
            Width = BarWidth;
            ShowLevelUp(reached);
            yield return Wait.Real(StepTime);
            ShowBursts(false);
            Width = 0;
        }
        if (Crit)
        {
            Object.DestroyChildren();
            baoji.Copy(Object, isActive: true).LocalPosition = new(60.3f, 18.9f, 0);
        }
        World.Tweens.Make(this, static bar => bar.Width, static (bar, v) => bar.Width = v, width, BarTime).RealTime().OnDone(() => Effect.IsActive = false);
    }

    void ShowLevelUp(int reached)
    {
        level.format("ui_horsegrade", reached);
        level.Object.StopTweens();
        level.Object.LocalScale = Vector3.One;
        level.Object.ScaleTo(2, BarTime).Ease(Curve).RealTime();
        if (progressBurst_ == null) progressBurst_ = ExpAnimBase.Copy(BangPne);
        if (levelUpBurst_ == null) levelUpBurst_ = LevelupAnimBase.Copy(BangPne);
        ShowBursts(true);
        progressBurst_.Play("Effect_Progess");
        levelUpBurst_.Play("ui_shengji");
    }

    void ShowBursts(bool areShown)
    {
        progressBurst_.Live()?.Object.IsActive = areShown;
        levelUpBurst_.Live()?.Object.IsActive = areShown;
    }
}

/// <summary>Destroys its object when the animation on it has ended.</summary>
public sealed class UI_MountEvent : Component
{
    [AtAnimationEnd]
    public void MountEvent1() => Object.Destroy();
}
