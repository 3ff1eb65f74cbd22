/*
 * Turns a held touch into walking. Press stores the time and place, Update shows the stick once
 * the hold has lasted long enough, Drag then sets dir_, and Update steers the room's player by it
 * until Release hides the stick. initialize must come first, since Update writes to the input it
 * stores.
 */
namespace Banners;

/// <summary>Virtual joystick: appears on a long press and moves the player in the drag direction.</summary>
public sealed class JoyStick : UiComponent
{
    const float PressTriggerTime_ = 0.2f, Distance_ = 1;

    public SceneObject BG = null!;

    /// <summary>The eight directions from the top, clockwise.</summary>
    public List<SceneObject> parts = [];

    RoomSceneInput roomSceneInput_ = null!;
    bool isPressed_, isShowingJoystick_;
    double pressTime_;
    Vector2 pressPos_, dir_;

    public void initialize(RoomSceneInput input)
    {
        roomSceneInput_ = input;
        hide();
    }

    void hide()
    {
        Highlight(-1);
        BG.IsActive = false;
    }

    void show()
    {
        BG.IsActive = true;
        BG.Position = new(pressPos_, 0);
    }

    public void Press(Vector2 at)
    {
        isPressed_ = true;
        pressTime_ = World.Clock.Time;
        pressPos_ = at;
    }

    public void Release()
    {
        isPressed_ = false;
        if (!isShowingJoystick_) return;
        hide();
        isShowingJoystick_ = false;
        dir_ = default;
    }

    public void Drag(Vector2 to)
    {
        // Movement before the stick appears is dropped, so dir_ stays zero until the next Drag.
        if (!isShowingJoystick_) return;
        dir_ = to - pressPos_;
        lightBaGua();
    }

    protected override void Update()
    {
        if (!isShowingJoystick_)
        {
            if (!isPressed_ || World.Clock.Time - pressTime_ < PressTriggerTime_) return;
            show();
            isShowingJoystick_ = roomSceneInput_.isjoystickShowed = true;
        }
        if (Room.inst is not { player: { } me }) return;
        // A zero vector has no direction to normalize, so a centred stick stops the player;
        // otherwise the drag's length has no effect on the step.
        if (dir_ == default) me.stopMove();
        else me.moveAlong(Vector3.Normalize(new(dir_.X, 0, dir_.Y)) * Distance_);
    }

    void lightBaGua() => Highlight(dir_ == default ? -1 : Octant(dir_));

    /// <summary>The 45-degree sector of a direction.</summary>
    public static int Octant(Vector2 direction)
    {
        float eighths = MathF.Atan2(direction.Y, direction.X) / (MathF.PI / 4);
        // Turns counter-clockwise sectors from the right into clockwise ones from the top: up is 2
        // and gives 0, right is 0 and gives 2, left is 4 and gives -2, wrapped to 6.
        return ((2 - (int)MathF.Floor(eighths + 0.5f)) % 8 + 8) % 8;
    }

    void Highlight(int lit)
    {
        for (int i = 0; i < parts.Count; i++) parts[i].IsActive = i == lit;
    }
}
