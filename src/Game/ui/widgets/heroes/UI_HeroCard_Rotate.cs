/*
 * Switches a card between its small pose, recorded in Created, and an enlarged, rotated one. Each
 * click flips _small and starts tweens towards the new pose.
 */
namespace Banners;

/// <summary>A card that a tap enlarges and rotates; another tap restores it. Nothing uses it.</summary>
public sealed class UI_HeroCard_Rotate : UiComponent, IPointerClick
{
    const double DURATION = 0.3;

    public SceneObject Shadow = null!;
    public Image? Arrow;
    public Vector3 RotateBig = new(0, 0, 90), LocalPositionBig = new(-7, 2, 0);
    public float ScaleBig = 1.6f;

    Vector3 _localPositionSmall;
    float _scaleSmall;
    bool _small = true;

    protected override void Created()
    {
        // Only X is kept, so the small card is expected to be scaled evenly.
        _scaleSmall = Object.LocalScale.X;
        _localPositionSmall = Object.LocalPosition;
    }

    void IPointerClick.OnPointerClick(PointerEvent e) => BigCardOrSmall();

    public void BigCardOrSmall()
    {
        // This still reads the old state: a small card is about to grow and gets its shadow.
        Shadow.IsActive = _small;
        Object.StopTweens();
        // A fade still running would bring back the arrow that is hidden below.
        if (Arrow is { } arrow) arrow.StopTweens();
        _small = !_small;
        if (!_small && Arrow is { } hidden) hidden.Color = hidden.Color.WithAlpha(0);
        Object.RotateTo(_small ? default : RotateBig, DURATION);
        Object.ScaleTo(_small ? _scaleSmall : ScaleBig, DURATION);
        var move = Object.MoveLocalTo(_small ? _localPositionSmall : LocalPositionBig, DURATION);
        // The arrow returns only once the card has moved back into place.
        if (_small && Arrow is { } shown) move.OnDone(() => shown.FadeTo(1, DURATION));
    }
}
