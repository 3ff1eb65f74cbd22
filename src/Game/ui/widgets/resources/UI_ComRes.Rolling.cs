/*
 * roll_update is the way in for a changed amount: it writes the value at once or floats the
 * difference and builds a sequence that rolls through each band between old and new. hisValue
 * holds the target from the start of a roll, so callers can compare against it while the label is
 * still moving. Write sets labels without touching a running roll; SetImmediately stops it first.
 */
namespace Banners;

/// <summary>Rolls the number in its displayed unit: ones, ten thousands or ten millions.</summary>
public sealed partial class UI_ComRes
{
    const double RollTime = 1.5;

    readonly record struct Band(long Low, long High, long Scale, string Unit);

    /// <summary>
    /// The bands join without gaps in ascending order; roll_update relies on both. Low and High are
    /// plain amounts, and Scale turns them into the displayed number.
    /// </summary>
    static readonly Band[] bands_ =
    [
        new(0, 99_999, 1, ""), new(100_000, 99_999_999, 10_000, "UI_ResourceRetract_W"), new(100_000_000, long.MaxValue, 10_000_000, "UI_ResourceRetract_KW"),
    ];

    readonly List<UI_ComRes_Change> list_changeText = [];
    UITextStyle? numTextStyle_, descTextStyle_;
    Sequence? sequence;

    /// <summary>The displayed value, or the target while rolling; -1 before the first amount.</summary>
    long hisValue = -1;

    void StopRolling()
    {
        sequence?.Stop();
        sequence = null;
    }

    void Write(uint value, string color)
    {
        hisValue = value;
        // Turned on again because InitByResTypeOnly hides both labels.
        m_count.Object.IsActive = m_uint.Object.IsActive = true;
        UITools.convertResourceCnt(m_count, m_uint, value, color);
    }

    void SetImmediately(uint value, string color)
    {
        StopRolling();
        Write(value, color);
    }

    void roll_update(uint value, string color, bool isRolling)
    {
        // Without an earlier amount there is nothing to roll from, and a hidden widget would
        // animate unseen.
        if (!isRolling || hisValue == -1 || !Object.IsActiveInHierarchy)
        {
            SetImmediately(value, color);
            return;
        }
        long old = hisValue;
        roll_floatChange(value - old);
        // old is already the target of the previous roll, so that roll is completed before the new
        // one starts from there.
        sequence?.Finish();
        sequence = World.Tweens.Sequence(this).Wait(UI_ComRes_Change.RunTime);
        // From 99,990 to 250,000 the ones roll from 99,990 to 99,999, then the ten thousands from
        // 9 to 25. Back down, the bands run in reverse: 25 to 10, then 99,999 to 99,990. Each band
        // crossed takes another RollTime.
        if (old < value)
        {
            foreach (var band in bands_)
                if (value >= band.Low && old <= band.High) roll_band(band, Math.Max(old, band.Low - 1), Math.Min(value, band.High), color);
        }
        else
            for (int i = bands_.Length - 1; i >= 0; i--)
                if (bands_[i] is var band && old >= band.Low && value <= band.High) roll_band(band, Math.Min(old, band.High), Math.Max(value, band.Low), color);
        hisValue = value;
    }

    /// <summary>
    /// Needs the sequence made by roll_update. The unit changes just before its band starts, and
    /// whole-number division drops the rest: 259,999 is shown as 25.
    /// </summary>
    void roll_band(Band band, long start, long target, string color) => sequence!
        .Call(() => m_uint.PlainText = band.Unit == "" ? "" : Colored(StringUtil.ToLocal(band.Unit), color))
        .Append(World.Tweens.Value(start / band.Scale, target / band.Scale, RollTime, v => m_count.PlainText = Colored(v.ToString(), color)));

    static string Colored(string text, string color) => color == "" ? text : StringUtil.ToColor(text, color);

    void roll_floatChange(long change)
    {
        if (m_template_Change is not { } template) return;
        // Labels are reused once they have finished; a new copy is made only while all the others
        // are still showing, so quick changes can overlap.
        if (list_changeText.Find(c => !c.isShowing) is not { } idle) list_changeText.Add(idle = template.Copy(m_uint.Object, isActive: true));
        idle.ShowChangeValue(change, numTextStyle_, descTextStyle_);
    }

    protected override void Disabled()
    {
        foreach (var change in list_changeText) change.Hide();
    }
}
