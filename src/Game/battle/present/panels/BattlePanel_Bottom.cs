namespace Banners;

/// <summary>Bottom HUD panel: the menu and the skill bar.</summary>
public sealed class BattlePanel_Bottom : UiComponent
{
    const float Outside = -200;

    public BattlePanel_Menu menu = null!;
    public BattleInputPanel_LegionsSkill legionSkill = null!;

    BattleField bf_ = null!;

    /// <summary>The panel has slid in.</summary>
    public bool isStringFinished { get; private set; }

    /// <summary>The panel is on the screen or on its way there.</summary>
    public bool isShown { get; private set; }

    protected override void Created() => Rect.AnchoredPosition = new(0, Outside);

    public void init(BattleField bf)
    {
        bf_ = bf;
        menu.init(bf);
        legionSkill.init(bf);
    }

    public void updateFrame()
    {
        if (bf_.offensive.legions.Count > 0 && bf_.defensive.legions.Count > 0) legionSkill.updateFrame();
    }

    public void show(float duration)
    {
        isShown = true;
        Object.StopTweens();
        Object.SlideTo(Only.Y(0), duration).OnDone(() => isStringFinished = true);
    }

    public void hide(float duration)
    {
        isShown = false;
        Object.StopTweens();
        Object.SlideTo(Only.Y(Outside), duration);
    }
}
