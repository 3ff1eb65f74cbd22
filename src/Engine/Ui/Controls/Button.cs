namespace Banners.Engine;

public class Button : Control, IPointerClick
{
    public Signal Click { get; } = new();

    /// <summary>
    /// False where the first click of a double-click replaces what the second one would act on: it would answer the next question, expel the next member or pay
    /// for other goods before anybody has seen the new ones.
    /// </summary>
    public bool TakesDoubleClicks { get; set; } = true;

    /// <summary>
    /// It answers a question and may spend something. Who goes on clicking on one spot hasn't read a question that came up there: however long he does,
    /// only a click after a pause counts.
    /// </summary>
    public bool NeedsPause { get; set; }

    /// <summary>A quick series of clicks means this button too, though the last one has just brought it there: it closes a window or a message.</summary>
    public bool TakesSeries { get; set; }

    /// <summary>When it last came up, by <see cref="Pointers.Now"/>.</summary>
    internal double ShownAt { get; private set; }

    protected internal override void Enabled()
    {
        base.Enabled();
        ShownAt = World.Pointers.Now;
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (IsUsable) Click.Raise();
    }
}
