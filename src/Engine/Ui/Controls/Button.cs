namespace Banners.Engine;

public class Button : Control, IPointerClick
{
    public Signal Click { get; } = new();

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (e.Button is PointerButton.Left && IsUsable) Click.Raise();
    }
}
