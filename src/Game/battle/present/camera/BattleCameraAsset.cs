namespace Banners;

/// <summary>Battle camera settings. Angles are in degrees; positions are the attacker's and are mirrored for the defender.</summary>
public sealed class BattleCameraAsset
{
    public Vector3 EmBattle_focus = new(0, 0, -30), EmBattle_axis = new(32, 0, 0), EmBattle_offset = new(0, 0, -800);
    public float EmBattle_fieldOfView = 18;

    /// <summary>What the formation screen's controls leave free for the slots.</summary>
    public ScreenArea EmBattle_area = new(0.97f, -0.84f, 0.78f);

    public Vector3 RunTimeBattle_focus = new(0, 0, -35), RunTimeBattle_axis = new(34, 0, 0), RunTimeBattle_offset = new(0, 0, -400);
    public float RunTimeBattle_fieldOfView = 40;

    /// <summary>The screen area for the follow view: between the health bars and the skill bar, with room for the nameplates.</summary>
    public ScreenArea Follow_area = new(0.94f, -0.58f, 0.5f);

    /// <summary>
    /// The fields of view for up to 4 legions and for 14 and more. Long lenses, so that a distant fight isn't tiny beside a legion that waits in front.
    /// </summary>
    public float Follow_lensOfFew = 14, Follow_lensOfMany = 24;

    /// <summary>The closest that two small armies are shown; see <see cref="BattleCamera.zoom"/>.</summary>
    public float Follow_zoomMin = 114;

    /// <summary>
    /// How far from the area's middle the fight may be, as a share of the way to its edge. Legions that wait far behind would push it into a corner.
    /// </summary>
    public float Follow_fightShare = 0.2f;

    /// <summary>The same for the pitch: few legions look larger from a low camera, many would hide each other.</summary>
    public float Follow_pitchOfFew = 17, Follow_pitchOfMany = 30;

    /// <summary>The armies of both sides stand within these bounds.</summary>
    public float RunTimeBattle_xMin = -162, RunTimeBattle_xMax = 162, RunTimeBattle_zMin = -190, RunTimeBattle_zMax = 190;

    public float RunTimeBattle_DistMax = 300, RunTimeBattle_DistMin = 50;
    public float RunTimeBattle_AxisYawMax = 50, RunTimeBattle_AxisYawMin = 13;
    public float RunTimeBattle_AxisPitchMax, RunTimeBattle_AxisPitchMin;

    /// <summary>Drag speed at the far, middle and near zoom levels.</summary>
    public float Phone_VectorMmoveScale_Speed_1 = 0.4f, Phone_VectorMmoveScale_Speed_2 = 0.2f, Phone_VectorMmoveScale_Speed_3 = 0.1f;
}
