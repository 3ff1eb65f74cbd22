using Progress = (byte Level, uint Exp);

namespace Banners;

/// <summary>The level and experience bar of a hero or treasure. It previews a gain, and runs through one that was granted.</summary>
public sealed class UI_HeroLevelAndExp : UiComponent
{
    const float SlideDuration = 0.5f, BounceBaseDuration = 0.2f, BounceLevelDuration = 0.05f, BounceMaxDuration = 1, ZoomDuration = 0.4f, ZoomMaxScale = 1.8f;

    public UI_LevelStep Level = null!;
    public UI_TrainingBar ExpSlider = null!;
    public Animator Flash = null!;

    /// <param name="need">The experience that each level requires; 0 for the last one.</param>
    public void Preview(Progress now, Progress after, Func<byte, uint> need)
    {
        Level.Show(now.Level, after.Level);
        float previewShare = after.Level > now.Level ? 1 : Fraction(after, need);
        if (need(now.Level) == 0) ExpSlider.ShowMax();
        else ExpSlider.Show(Fraction(now, need), previewShare, need(after.Level) == 0 ? UI_TrainingBar.Max : $"{after.Exp}/{need(after.Level)}");
    }

    static float Fraction(Progress progress, Func<byte, uint> need) => UI_TrainingBar.Fraction(progress.Exp, need(progress.Level));

    /// <summary>Slides to the end of the first level, races through those in between, and slides into the last.</summary>
    /// <param name="levelGained">Called once for each level, or once for several that pass in one frame.</param>
    public Coroutine Animate(Progress from, Progress to, Func<byte, uint> need, Action? levelGained = null)
    {
        byte shown = from.Level;
        return Run(Steps());

        IEnumerator<Wait> Steps()
        {
            float start = Fraction(from, need);
            if (to.Level > from.Level)
            {
                yield return Slide(from.Level, start, 1);
                float duration = Math.Min(BounceBaseDuration + BounceLevelDuration * (to.Level - from.Level), BounceMaxDuration);
                if (to.Level > from.Level + 1) yield return Play(from.Level + 1, to.Level, duration, v => Show((byte)v, 1));
                start = 0;
            }
            Show(to.Level, start);
            if (to.Exp > 0) yield return Slide(to.Level, start, Fraction(to, need));
        }

        Wait Slide(byte level, float start, float end) => Play(start, end, SlideDuration, share => Show(level, share));

        void Show(byte level, float share)
        {
            Level.Show(level, level);
            if (need(level) == 0) ExpSlider.ShowMax();
            else ExpSlider.Show(share, 0, $"{(uint)(need(level) * share)}/{need(level)}");
            if (level <= shown) return;
            shown = level;
            Bang();
            levelGained?.Invoke();
        }
    }

    /// <summary>The tween belongs to the bar, so it ends when the window closes.</summary>
    Wait Play(float from, float to, float duration, Action<float> show) =>
        Wait.For(World.Tweens.Make(this, _ => from, (_, v) => show(v), to, duration).Ease(Ease.Linear));

    void Bang()
    {
        Flash.Play("Effect_Progess");
        var number = Level.CurLevel.Object;
        number.StopTweens();
        number.LocalScale = new(ZoomMaxScale);
        number.ScaleTo(1, ZoomDuration);
    }
}
