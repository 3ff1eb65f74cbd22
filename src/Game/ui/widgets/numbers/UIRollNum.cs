/*
 * SetNum either writes the digits at once through Show or queues a change through TweenNum.
 * TurnNext takes one change at a time and builds a sequence with a Step for each unit; each Step
 * turns just the digits that differ. When the sequence ends, Settle puts the wheels in their
 * resting place and TurnNext takes the next change. fullNum is the last requested number and can
 * be ahead of what is displayed. InitSettings must come before SetNum, which creates the wheels on
 * first use.
 */
namespace Banners;

/// <summary>
/// Countdown is no animation of its own: Style replaces it by one of the two countdown types,
/// depending on the limit.
/// </summary>
public enum E_RollNumType { Roll = 0, BigToSmall = 1, Flip = 2, Countdown = 3 }

/// <summary>An odometer-style rolling number. The first value is shown without animation; after that it rolls through every step.</summary>
public sealed class UIRollNum : UiComponent
{
    const double BigToSmallTime = 0.3;

    public UIRollNum_Num num = null!;
    public SceneObject m_Grid = null!;

    /// <summary>The radix of each digit, lowest first: 10 for a decimal digit, 6 for tens of seconds.</summary>
    public List<int> m_NumUints = [];

    /// <summary>Shows leading zeros.</summary>
    public bool m_IsShowAllNums;

    /// <summary>Unused leading digits take no space.</summary>
    public bool m_IsUpdateRect;

    /// <summary>Wraps around to 0 after the maximum.</summary>
    public bool m_IsCircle;
    /// <summary>
    /// The number of values in the cycle: 60 for 0 to 59.
    /// </summary>
    public int m_CircleUint;

    /// <summary>
    /// m_DelayTime is waited once before each queued change, the other two after each step of their
    /// type.
    /// </summary>
    public float m_DelayTime, m_RollTime = 0.1f, m_FilpTime = 10;

    /// <summary>In a countdown: at this limit the number turns red and uses its alternative animation.</summary>
    public int m_CountdownLimit = 60;
    public Color m_FontColor = Color.Black, m_CountdownFontColor = new(1, 0, 0);
    public E_RollNumType rollType, countdownBiggerLimitRollType = E_RollNumType.Roll, countdownSmallerLimitRollType = E_RollNumType.BigToSmall;

    /// <summary>
    /// Lowest digit first, so that the index is the decimal place.
    /// </summary>
    readonly List<UIRollNum_Num> m_Numbers = [];
    readonly Queue<(int From, int Target)> waiting_ = [];
    Sequence? sequence;

    /// <summary>The number last set; -1 before the first.</summary>
    public int fullNum { get; private set; } = -1;

    public IReadOnlyList<UIRollNum_Num> numbers => m_Numbers;

    public int limitBiggestFullNum => m_NumUints.Select((n, i) => n * (int)Math.Pow(10, i)).Sum() - 1; // Nothing reads it.

    public void InitSettings(int numLength, List<int> numUints, bool isShowAllTime, bool isHideNotShowNum, bool isCircle, int circleUint)
    {
        m_NumUints = [.. numUints.Take(numLength)];
        m_IsShowAllNums = isShowAllTime;
        m_IsUpdateRect = isHideNotShowNum;
        m_IsCircle = isCircle;
        m_CircleUint = circleUint;
        // The wheels depend on the radixes, so they are dropped here and built anew by the next
        // SetNum.
        foreach (var digit in m_Numbers) digit.Object.Destroy();
        m_Numbers.Clear();
    }

    public void SetNum(int target, bool isTween = false)
    {
        // A radix of 0 would make the wheel divide by zero when it writes its symbols.
        if (m_NumUints.Count == 0 || m_NumUints.Exists(n => n < 1))
        {
            Log.Error("未初始化RollNumSettings");
            return;
        }
        if (m_Numbers.Count == 0) Prepare();
        // Negative numbers become 0, which keeps -1 free to mean that nothing has been set.
        target = Math.Max(0, target);
        if (target == fullNum) return;
        if (isTween && fullNum >= 0 && Object.IsActiveInHierarchy) TweenNum(target);
        else Show(target);
    }

    void Prepare()
    {
        // The lowest digit stands at the right.
        for (int i = m_NumUints.Count - 1; i >= 0; i--)
        {
            var digit = num.Copy(m_Grid, isActive: true);
            digit.Object.Name = "index_" + i;
            digit.InitSettings(m_NumUints[i]);
            // Copies are made from the highest digit down, while inserting at the front turns the
            // list round: index_2, index_1, index_0 in the grid, but index_0 first in m_Numbers.
            m_Numbers.Insert(0, digit);
        }
    }

    void Show(int target)
    {
        // A running sequence would go on writing its old steps over the number shown here, and
        // queued changes would start from outdated values.
        sequence?.Stop();
        sequence = null;
        waiting_.Clear();
        fullNum = target;
        SetColor(rollType is E_RollNumType.Countdown && target <= m_CountdownLimit);
        for (int i = 0; i < m_Numbers.Count; i++) m_Numbers[i].SetNum(Digit(target, i));
        HideUnused(target);
    }

    void SetColor(bool isLate)
    {
        foreach (var digit in m_Numbers) digit.SetColor(isLate ? m_CountdownFontColor : m_FontColor);
    }

    /// <summary>
    /// For 1234 and place 2: 1234 / 100 = 12, and 12 % 10 = 2. Places are decimal whatever the
    /// radix of the wheel.
    /// </summary>
    static int Digit(int number, int place) => number / (int)Math.Pow(10, place) % 10;

    void HideUnused(int number)
    {
        // Starts at 1 because the lowest digit always stays visible, so 0 is shown as one 0. For
        // 42 on three wheels, place 1 is shown (42 >= 10) and place 2 is not (42 < 100).
        for (int i = 1; i < m_Numbers.Count; i++)
        {
            bool isShown = m_IsShowAllNums || number >= (int)Math.Pow(10, i);
            m_Numbers[i].Object.IsActive = isShown || !m_IsUpdateRect;
            m_Numbers[i].Object.GetOrAdd<OpacityGroup>().Alpha = isShown ? 1 : 0;
        }
    }

    /// <summary>A change during the animation is queued.</summary>
    void TweenNum(int target)
    {
        // fullNum is still the previous target here, so queued changes join up without gaps.
        waiting_.Enqueue((fullNum, target));
        fullNum = target;
        if (sequence is null) TurnNext();
    }

    /// <summary>One step for each unit.</summary>
    void TurnNext()
    {
        // Cleared first, so that with an empty queue the next TweenNum sees null and starts again.
        sequence = null;
        if (!waiting_.TryDequeue(out var change)) return;
        var (from, target) = change;
        int by = Math.Sign(target - from), steps = Math.Abs(target - from);
        // Takes the short way between the two ends of the cycle. With 60 values, 59 to 0 would be
        // 59 steps down and becomes one step up; 0 to 59 becomes one step down.
        if (m_IsCircle && steps == m_CircleUint - 1 && (from == 0 || target == 0))
        {
            by = -by;
            steps = 1;
        }
        sequence = World.Tweens.Sequence(this).Wait(m_DelayTime);
        for (int i = 1; i <= steps; i++)
        {
            // 3 to 6 gives the steps 3-4, 4-5 and 5-6. The last step uses target itself because
            // after a wrap before + by would be 60 or -1.
            int before = from + by * (i - 1), after = i == steps ? target : before + by;
            sequence.Call(() => Step(before, after, by > 0)).Wait(StepTime(after));
        }
        sequence.OnDone(() =>
        {
            Settle(target);
            TurnNext();
        });
    }

    void Settle(int target)
    {
        // A wheel that wrapped upwards rests on the second 0 at the end of its strip; this moves
        // it to the first.
        for (int i = 0; i < m_Numbers.Count; i++) m_Numbers[i].SetNum(Digit(target, i));
    }

    /// <summary>
    /// With a limit of 60, 60 still uses the type for larger numbers and 59 the one for smaller.
    /// </summary>
    E_RollNumType Style(int number) =>
        rollType is not E_RollNumType.Countdown ? rollType : number < m_CountdownLimit ? countdownSmallerLimitRollType : countdownBiggerLimitRollType;

    double StepTime(int number) =>
        Style(number) switch { E_RollNumType.Roll => m_RollTime, E_RollNumType.Flip => m_FilpTime, E_RollNumType.BigToSmall => BigToSmallTime, _ => 0 };

    void Step(int before, int after, bool isUp)
    {
        if (rollType is E_RollNumType.Countdown && !isUp) SetColor(after < m_CountdownLimit);
        // From 19 to 20 both wheels turn, from 20 to 21 just the lowest.
        for (int i = 0; i < m_Numbers.Count; i++)
            if (Digit(before, i) != Digit(after, i)) m_Numbers[i].Turn(Digit(before, i), Digit(after, i), isUp, Style(after), StepTime(after));
        HideUnused(after);
    }

    protected override void Disabled()
    {
        // Jumps to the last requested number and drops the queue, so no half-finished roll is left
        // for the next time it is shown.
        if (sequence is { }) Show(fullNum);
    }
}
