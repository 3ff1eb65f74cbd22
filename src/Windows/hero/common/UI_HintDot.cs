namespace Banners;

/// <summary>A red dot that follows one hint node at a time.</summary>
public sealed class UI_HintDot : UiComponent
{
    public SceneObject Dot = null!;

    public HintSystem? Hint { get; private set; }

    /// <summary>Null leaves it dark.</summary>
    public void ListenHint(HintSystem? hint)
    {
        UnfollowAll();
        Hint = hint;
        Follow(hint, h => ref h.OnHintStateChange, Redraw);
        Redraw();
    }

    void Redraw() => Dot.IsActive = Hint is { IsHint: true };
}
