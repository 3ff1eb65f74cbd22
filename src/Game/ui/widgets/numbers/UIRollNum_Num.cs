/*
 * InitSettings builds the strip once; SetNum then places it without animation, while Turn animates
 * a single change. The strip moves up by one symbol height per index, which brings that symbol
 * into the window.
 */
namespace Banners;

/// <summary>One digit wheel: a masked strip of symbols, with a second 0 at its end for wrapping around.</summary>
public sealed class UIRollNum_Num : UiComponent
{
    public Text symbol = null!;
    public Rect strip = null!;

    readonly List<Text> numbers_ = [];

    public void InitSettings(int numUint)
    {
        // One symbol more than the radix: 10 gives 0 to 9 and another 0, 6 gives seven symbols.
        for (int i = 0; i <= numUint; i++)
        {
            var text = symbol.Copy(strip.Object, isActive: true);
            text.Value = (i % numUint).ToString();
            text.Rect.Place(Align.Top, 0, -i * Rect.Height, Rect.Width, Rect.Height);
            numbers_.Add(text);
        }
        SetNum(0);
    }

    public void SetColor(Color color)
    {
        foreach (var text in numbers_) text.Color = color;
    }

    public void SetNum(int index)
    {
        // A slide still running would move the strip away from the position set below.
        strip.Object.StopTweens();
        strip.Object.LocalScale = Vector3.One;
        MoveTo(index);
    }

    /// <summary>
    /// Symbol i lies i heights below the top, so raising the strip by i heights shows it. An index
    /// beyond the strip stops at its last symbol.
    /// </summary>
    void MoveTo(int index) => strip.AnchoredPosition = strip.AnchoredPosition with { Y = Math.Min(index, numbers_.Count - 1) * Rect.Height };

    internal void Turn(int from, int to, bool isUp, E_RollNumType type, double seconds)
    {
        int last = numbers_.Count - 1;
        // Ends the previous turn first, so that two animations never pull at the same strip or
        // scale.
        strip.Object.FinishTweens();
        Object.FinishTweens();
        if (type is E_RollNumType.Roll)
        {
            // Wrapping up from the highest symbol, or down from 0, goes through the second 0.
            MoveTo(!isUp && from == 0 ? last : from);
            // On a wheel of 10, 9 to 0 upwards slides from position 9 to 10, and 0 to 9 downwards
            // from 10 to 9. Without the second 0 the strip would run back through every symbol.
            strip.Object.SlideTo(Only.Y((isUp && to == 0 ? last : to) * Rect.Height), seconds).Ease(Ease.Linear);
            return;
        }
        // The other types switch the symbol at once and animate just the scale of the whole wheel.
        MoveTo(to);
        if (type is E_RollNumType.Countdown) return;
        Object.LocalScale = type is E_RollNumType.BigToSmall ? new(2, 2, 1) : new(1, -0.2f, 1);
        Object.ScaleTo(1, seconds);
    }
}
