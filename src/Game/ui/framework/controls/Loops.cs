namespace Banners;

/// <summary>An arrow that bobs up and down while it is shown. Nothing uses it.</summary>
public sealed class UIPromptArraw : UiComponent
{
    static readonly Vector2 way_ = new(0, 17);

    Tween? _tweener;

    protected override void Enabled() =>
        _tweener = _tweener?.Play() ?? Object.SlideTo(Rect.AnchoredPosition + way_, 1).Loop(Loop.PingPong);

    protected override void Disabled() => _tweener?.Pause();
}

/// <summary>An image whose opacity pulses endlessly.</summary>
public sealed class UI_Breathe : UiComponent
{
    public float MinAlpha, MaxAlpha = 1, Duration = 1.4f;

    /// <summary>Start when shown; and whether to restart or resume.</summary>
    public bool AutoBreathe = true, EnableReStart = true;

    /// <summary>Keeps animating while hidden.</summary>
    public bool DisableNoPause;

    /// <summary>Repeats the curve from its start instead of ping-ponging.</summary>
    public bool UseCurve;
    public Curve Curve = Ease.Linear;

    Tween? _tweener;
    float _baseAlpha;

    public Image Img => Object.GetOrAdd<Image>();

    protected override void Created() => _baseAlpha = Img.Color.A;

    protected override void Enabled()
    {
        if (AutoBreathe) StartBreathe(EnableReStart);
    }

    protected override void Disabled()
    {
        if (!DisableNoPause) PauseBreathe();
    }

    public void StartBreathe(bool restart)
    {
        if (_tweener is { IsPlaying: true }) return;
        if (_tweener is { IsDone: false } known)
        {
            if (restart) known.Restart();
            else known.Play();
            return;
        }
        Img.Color = Img.Color.WithAlpha(MinAlpha);
        _tweener = Img.FadeTo(MaxAlpha, Duration);
        if (UseCurve) _tweener.Ease(Curve).Loop(Loop.Restart);
        else _tweener.Loop(Loop.PingPong);
    }

    public void PauseBreathe() => _tweener?.Pause();

    public void ResetAlpha() => Img.Color = Img.Color.WithAlpha(_baseAlpha); // Nothing calls it.
}
