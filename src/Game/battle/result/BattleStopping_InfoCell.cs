/*
 * Lays out one row according to its kind: Initialize switches on the widgets which that kind
 * needs, hides the others, and then fills them from the strings it was given.
 */
namespace Banners;

/// <summary>One label and value row of the battle summary.</summary>
public sealed class BattleStopping_InfoCell : UiComponent
{
    public enum type { text = 0, rankings = 1, exps = 2, power = 3, jinDu = 4 }

    public UIText descText = null!, rightText = null!, rank1 = null!, rank2 = null!;
    public SceneObject rightTips = null!;
    public UI_PowerShow power = null!;
    public UITextStyle expColor = null!, jinDuColor = null!;

    /// <summary>
    /// The strings go by position: param[0] is the caption and must be there, param[1] the value,
    /// blank if absent. Rankings need param[2] too.
    /// </summary>
    public void Initialize(type t, params string[] param)
    {
        string first = param.ElementAtOrDefault(1) ?? "";
        descText.PlainText = param[0];
        rightText.Object.IsActive = t is type.text or type.exps or type.jinDu;
        rank1.Object.IsActive = rank2.Object.IsActive = rightTips.IsActive = t is type.rankings;
        power.Object.IsActive = t is type.power;
        if (t is type.power) power.Initialize(first, UI_PowerShow.DescType.None);
        else if (t is type.rankings) (rank1.PlainText, rank2.PlainText) = (first, param[2]);
        else rightText.PlainText = first;
        if (t is type.exps) rightText.style = expColor;
        if (t is type.jinDu) rightText.style = jinDuColor;
    }
}
