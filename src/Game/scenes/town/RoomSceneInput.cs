namespace Banners;

/// <summary>Town input: a short press is a tap, a long press shows the joystick.</summary>
public sealed class RoomSceneInput : UiComponent, IPointerDown, IPointerUp, IPointerClick, IDrag
{
    public JoyStick joystick = null!;

    /// <summary>The current press has shown the joystick, so it is not a tap.</summary>
    public bool isjoystickShowed { get; set; }

    protected override void Created() => joystick.initialize(this);

    void IPointerDown.OnPointerDown(PointerEvent e)
    {
        joystick.Press(e.Position);
        isjoystickShowed = false;
    }

    void IPointerUp.OnPointerUp(PointerEvent e) => joystick.Release();

    void IDrag.OnDrag(PointerEvent e) => joystick.Drag(e.Position);

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        if (!isjoystickShowed) Room.inst.Live()?.OnSceneClick(e);
    }
}
