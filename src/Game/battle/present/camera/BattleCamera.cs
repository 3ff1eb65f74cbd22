namespace Banners;

/// <summary>
/// The battle camera, on a rig of three nodes: a focus that pans over the ground, an axis for the tilt, and an offset for the distance. Controlled by the
/// player, cutscenes and tutorials.
/// </summary>
public sealed partial class BattleCamera : Component
{
    static readonly BattlePreference level_ = new("~BattleCamera");

    readonly BattleCameraAsset asset_ = new();
    SceneObject focus_ = null!, axis_ = null!, offset_ = null!;
    Camera camera_ = null!;

    /// <summary>1 for the attacker's view, -1 for the defender's, who looks the other way.</summary>
    int side_ = 1;

    public Camera cam => camera_;
    public SceneObject focusT => focus_;
    public SceneObject axisT => axis_;
    public SceneObject offsetT => offset_;

    public float AxisPitchMax => asset_.RunTimeBattle_AxisPitchMax;
    public float AxisPitchMin => asset_.RunTimeBattle_AxisPitchMin;
    public float AxisYawMax => asset_.RunTimeBattle_AxisYawMax;
    public float AxisYawMin => asset_.RunTimeBattle_AxisYawMin;
    public float DistMax => asset_.RunTimeBattle_DistMax;
    public float DistMin => asset_.RunTimeBattle_DistMin;

    /// <summary>Shows both armies, wherever they are.</summary>
    public float overviewZoom => 1.5f * DistMax;

    /// <summary>The point of the ground that is looked at.</summary>
    public Vector2 pos
    {
        get => new(focus_.Position.X, focus_.Position.Z);
        set => focus_.Position = clamped(value).onGround();
    }

    public float dist => -offset_.LocalPosition.Z;

    public float fieldOfView
    {
        get => camera_.FieldOfView;
        set
        {
            camera_.FieldOfView = value;
            if (fade_ != null) fade_.FieldOfView = value;
        }
    }

    /// <summary>The distance from which the field would look as large through the usual lens.</summary>
    public float zoom
    {
        get => dist * lens;
        private set => offset_.LocalPosition = new(0, 0, -value / lens);
    }

    float lens => lensOf(fieldOfView);

    float lensOf(float view) => MathF.Tan(float.DegreesToRadians(view / 2)) / MathF.Tan(float.DegreesToRadians(asset_.RunTimeBattle_fieldOfView / 2));

    public Vector3 axis { get => axis_.LocalAngles; set => axis_.LocalAngles = value; }

    Vector2 clamped(Vector2 at) =>
        Vector2.Clamp(at, new(asset_.RunTimeBattle_xMin, asset_.RunTimeBattle_zMin), new(asset_.RunTimeBattle_xMax, asset_.RunTimeBattle_zMax));

    protected override void Created() => clickNumber = (byte)level_.get(Middle);

    protected override void Destroyed() => level_.set(clickNumber);

    /// <param name="isEmBattle">The formation screen comes first.</param>
    public void init(bool isEmBattle, bool isOff)
    {
        side_ = isOff ? 1 : -1;
        focus_ = Object;
        focus_.Position = (isEmBattle ? asset_.EmBattle_focus : asset_.RunTimeBattle_focus) * side_;
        focus_.LocalAngles = new(0, isOff ? 0 : 180, 0);
        axis_ = new("Axis", focus_) { LocalAngles = isEmBattle ? asset_.EmBattle_axis : asset_.RunTimeBattle_axis };
        // The camera is too far away to hear the legions.
        axis_.Add<SoundListener>();
        offset_ = new("Offset", axis_) { LocalPosition = isEmBattle ? asset_.EmBattle_offset : asset_.RunTimeBattle_offset };
        var eye = new SceneObject("Camera", offset_);
        camera_ = eye.Add<Camera>(c => (c.IsMain, c.Near, c.Far) = (true, 8, 1800));
        fieldOfView = isEmBattle ? asset_.EmBattle_fieldOfView : sceneFieldOfView;
    }

    /// <summary>Moves to the view saved from the last battle, then gives the player control.</summary>
    public void startRunTimeBattle()
    {
        var bf = BattleField.inst!;
        bf.starting!.startingObj.Object.IsActive = true;
        if ((E_g_battle_type)bf.info.battle_type is E_g_battle_type.first_battle)
        {
            InitMask();
            return;
        }
        const double Flight = 1.5;
        var view = currentView(bf);
        World.Tweens.Sequence(Object)
            .Insert(0, camera_.Object.MoveLocalTo(default, Flight)).Insert(0, axis_.RotateTo(new(view.Pitch, 0, 0), Flight))
            .Insert(0, camera_.Object.RotateTo(default, Flight))
            .Insert(0, widen(view.FieldOfView, Flight))
            .Insert(0, offset_.MoveLocalTo(asset_.RunTimeBattle_offset with { Z = -view.Distance }, Flight))
            .Insert(0, focus_.MoveLocalTo(view.Focus.onGround(), Flight))
            .OnDone(() =>
            {
                InitMask();
                addListener();
                control.Own = true;
            });
    }
}
