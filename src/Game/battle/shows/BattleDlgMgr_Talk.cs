/*
 * Shows a tutorial step's speaker and text in a bubble. Created hides the bubble and panels and
 * starts the arrow's movement; after that, setUIForceGuideInfo fills in one step from its TipsInfo
 * and shows or hides the bubble as the step asks.
 */
namespace Banners;

/// <summary>The tutorial speech bubble, with the panels that a step can show.</summary>
public sealed class BattleDlgMgr_Talk : UiComponent
{
    public SceneObject dialogBackground = null!, eventPanel = null!;
    public TextureLoader heroIcon = null!;
    public UIText heroName = null!, dialogText = null!;
    /// <summary>
    /// These three may be absent, so each use checks for null. The fields above and clickPanel must
    /// be assigned before Created runs.
    /// </summary>
    public SceneObject? arrow, uiGuideAnim, BackDrop;
    public Rect clickPanel = null!;

    /// <summary>How the arrow bobs.</summary>
    public Curve curve = Ease.InOutSine;

    protected override void Created()
    {
        // The target is relative to where the arrow was placed: from a height of 100 it moves to
        // 96 within a second, then starts again from 100. Real time keeps it moving while the game
        // clock is stopped.
        if (arrow != null) arrow.MoveLocalTo(Only.Y(arrow.LocalPosition.Y - 4), 1).Snap().Ease(curve).RealTime().Loop(Loop.Restart);
        if (uiGuideAnim != null) uiGuideAnim.IsActive = false;
        dialogBackground.IsActive = eventPanel.IsActive = clickPanel.Object.IsActive = false;
        setNormal();
    }

    public void setUIForceGuideInfo(UIForceGuide.TipsInfo info)
    {
        heroIcon.SetPath(info.iconPath);
        setHeroName(info.name);
        setDialogText(info.dialogText);
        setDialogPanelPos(info.pos);
        // Undoes any mirroring, so that each step starts the usual way round.
        setNormal();
        setDialogPanelActive(info.isShow);
        if (BackDrop != null) BackDrop.IsActive = info.ShowBG;
    }

    public void setHeroName(string text) => heroName.PlainText = text;
    public void setDialogText(string text) => dialogText.PlainText = text;
    public void setDialogPanelPos(Vector2 pos) => dialogBackground.LocalPosition = new(pos, 0);
    public void setDialogPanelActive(bool isActive) => dialogBackground.IsActive = isActive;
    // Nothing calls the next two.
    public void setEventPanelActive(bool isActive) => eventPanel.IsActive = isActive;
    public void setClickPanelActive(bool isActive) => clickPanel.Object.IsActive = isActive;

    /// <summary>Nothing calls it.</summary>
    public void setClickPanelInfo(Vector2 pos, Vector2 size)
    {
        clickPanel.LocalPosition = pos;
        clickPanel.Size = size;
    }

    public void setNormal() => turn(0);

    /// <summary>Mirrors the bubble for a speaker on the other side. Nothing calls it.</summary>
    public void setReversed() => turn(180);

    /// <summary>
    /// The angle is set, not added, so turning to 180 twice still leaves 180.
    /// </summary>
    void turn(float angle)
    {
        foreach (var part in (SceneObject[])[dialogBackground, heroName.Object, dialogText.Object]) part.LocalAngles = new(0, angle, 0);
    }
}
