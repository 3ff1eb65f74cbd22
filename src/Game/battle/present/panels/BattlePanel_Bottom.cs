namespace Banners;

/// <summary>Bottom HUD panel: the menu and the skill bar.</summary>
public sealed class BattlePanel_Bottom : UiComponent
{
    const float Outside = -200;

    public BattlePanel_Menu menu = null!;
    public BattleInputPanel_LegionsSkill legionSkill = null!;

    BattleField bf_ = null!;

    /// <summary>Whether the panel is on the screen, and the seconds in which it slides there or away.</summary>
    public Borrowable<(bool isShown, float seconds)> place { get; }

    public BattlePanel_Bottom() => place = new((false, 0), slide);

    /// <summary>The panel has slid in.</summary>
    public bool isStringFinished { get; private set; }

    /// <summary>The panel is on the screen or on its way there.</summary>
    public bool isShown => place.Value.isShown;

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

    public void show(float duration) => place.Own = (true, duration);

    public void hide(float duration) => place.Own = (false, duration);

    void slide((bool isShown, float seconds) to)
    {
        Object.StopTweens();
        var sliding = Object.SlideTo(Only.Y(to.isShown ? 0 : Outside), to.seconds);
        if (to.isShown) sliding.OnDone(() => isStringFinished = true);
    }
}
