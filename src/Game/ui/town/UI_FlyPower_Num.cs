namespace Banners;

/// <summary>One wheel of a rolling number: a strip with a blank, the digits from 0 to 9, and another 0 at its end.</summary>
public sealed class UI_FlyPower_Num : UiComponent
{
    const int Cells = 12;

    /// <summary>A place that the number does not use.</summary>
    public const int Blank = -1;

    public Rect strip = null!;

    bool isRising_ = true;

    public int hisPower { get; private set; } = Blank;
    public int curPower { get; private set; } = Blank;

    /// <summary>Which part of the strip is seen: 1 is its top.</summary>
    float Position
    {
        get;
        set
        {
            field = value;
            strip.AnchoredPosition = new(0, (1 - value) * (strip.Height - Rect.Height));
        }
    } = 1;

    static float GetPos(int digit) => 1 - (digit + 1f) / (Cells - 1);

    /// <summary>Counting up rolls past 9 to the lower 0; counting down ends at the upper 0.</summary>
    float GetNumPos(int digit) => digit == Blank ? 1 : digit == 0 && isRising_ ? 0 : GetPos(digit);

    public void InitHis(int digit)
    {
        hisPower = digit;
        Position = GetNumPos(digit);
    }

    public void InitCur(int digit, bool isRising)
    {
        isRising_ = isRising;
        if (hisPower == Blank) Position = 1;
        curPower = digit;
    }

    public void Change(float seconds)
    {
        if (curPower == hisPower) return;
        bool wraps = hisPower != Blank && (isRising_ ? curPower < hisPower : curPower > hisPower);
        if (!wraps)
        {
            Roll(GetNumPos(curPower), seconds);
            return;
        }
        float second = curPower == 0 ? 0 : seconds * curPower / (isRising_ ? curPower - hisPower + 10 : curPower + hisPower);
        Roll(isRising_ ? 0 : GetPos(0), seconds - second).OnDone(() =>
        {
            if (curPower == 0) return;
            Position = isRising_ ? GetPos(0) : 0;
            Roll(GetNumPos(curPower), second);
        });
    }

    Tween Roll(float to, float seconds) =>
        World.Tweens.Make(this, static w => w.Position, static (w, p) => w.Position = p, to, seconds).Ease(Ease.Linear).RealTime();
}
