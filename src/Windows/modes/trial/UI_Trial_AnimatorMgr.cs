namespace Banners;

/// <summary>Moves the trial window between its overview and the layout of one type. Touches are blocked meanwhile.</summary>
public sealed class UI_Trial_AnimatorMgr : UiComponent
{
    const double Pause = 0.1, MoveTime = 0.4;

    /// <summary>Where the edges between the panels cross the middle of the screen, and the place and scale of each panel's emblem.</summary>
    sealed record Layout(float[] Dividers, Vector3[] Emblems);

    /// <summary>By the type that is shown. The panels stand in the order money, experience, hero.</summary>
    static readonly Dictionary<E_g_trial_type, Layout> layouts_ = new()
    {
        [0] = new([-317, 165, 600], [new(-440, -70, 1), new(-135, 110, 1), new(310, 130, 1)]),
        [E_g_trial_type.money] = new([290, 500, 672], [new(90, -90, 1.5f), new(395, 0, 0.6f), new(490, 170, 0.6f)]),
        [E_g_trial_type.exp] = new([-555, 460, 672], [new(-508, -268, 0.5f), new(-390, 110, 1.5f), new(470, 170, 0.6f)]),
        [E_g_trial_type.hero] = new([-555, -393, 1090], [new(-508, -268, 0.5f), new(-474, 0, 0.55f), new(-140, 20, 1.5f)]),
    };

    public List<SceneObject> Line = [];
    public UI_Trial_LevelGroup Grop = null!;

    /// <summary>The input blocker.</summary>
    public SceneObject dang = null!;

    List<UI_Trial_View> views_ = [];
    Layout shown_ = layouts_[0];
    Tween? moving_;

    /// <summary>0 for the overview.</summary>
    public E_g_trial_type type { get; private set; }

    public void init(List<UI_Trial_View> views, E_g_trial_type defaultType)
    {
        views_ = views;
        Arrange(shown_, shown_, 1);
        if (defaultType == 0) OnMoveEnd();
        else Play(defaultType);
    }

    public void Play(E_g_trial_type next)
    {
        var (from, to) = (shown_, layouts_[next]);
        type = next;
        shown_ = to;
        dang.IsActive = true;
        Grop.Hide();
        foreach (var view in views_) view.ShowDetails(false);
        moving_?.Stop();
        moving_ = World.Tweens.Sequence(this).Wait(Pause)
            .Append(World.Tweens.Value(0f, 1f, MoveTime, share => Arrange(from, to, share)).Ease(Ease.InQuad))
            .OnDone(OnMoveEnd);
    }

    void Arrange(Layout from, Layout to, float share)
    {
        float left = -SlantedImage.FarOut;
        for (int i = 0; i < views_.Count; i++)
        {
            float right = float.Lerp(from.Dividers[i], to.Dividers[i], share);
            Line[i].Rect!.AnchoredPosition = new(right, 0);
            views_[i].Place(left, right, Vector3.Lerp(from.Emblems[i], to.Emblems[i], share));
            left = right;
        }
    }

    void OnMoveEnd()
    {
        dang.IsActive = false;
        foreach (var view in views_) view.ShowDetails(type == 0);
        if (type != 0) Grop.Init(type);
    }
}
