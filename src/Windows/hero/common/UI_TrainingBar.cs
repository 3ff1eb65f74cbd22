namespace Banners;

/// <summary>A progress bar with its numbers, and a lighter bar that previews a gain.</summary>
public sealed class UI_TrainingBar : UiComponent
{
    public Image FillImage = null!, PreviewImage = null!;
    public UIText Numbers = null!;

    public static string Max => StringUtil.ToLocal("ui_attrvalue_fulltips");

    /// <summary>Where nothing is needed the bar is empty.</summary>
    public static float Fraction(double value, double need) => need > 0 ? (float)Math.Clamp(value / need, 0, 1) : 0;

    public void Show(double value, double need) => Show(Fraction(value, need), 0, $"{value:0.##}/{need:0.##}");

    /// <summary>For the last level, which needs nothing more.</summary>
    public void ShowMax() => Show(1, 0, Max);

    public void Show(float share, float previewShare, string text)
    {
        FillImage.Fill = share;
        PreviewImage.Fill = previewShare;
        Numbers.PlainText = text;
    }
}

/// <summary>A level or stage, and the one that a training step leads to.</summary>
public sealed class UI_LevelStep : UiComponent
{
    public UIText CurLevel = null!, NextLevel = null!;
    public SceneObject Arrow = null!;

    /// <summary>The next one is shown only when it is higher.</summary>
    public void Show(int current, int next, string prefix = "")
    {
        CurLevel.PlainText = prefix + current;
        NextLevel.Write(next > current ? prefix + next : null);
        Arrow.IsActive = next > current;
    }
}
