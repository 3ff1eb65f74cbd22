namespace Banners;

/// <summary>How the battle is looked at. Angles are in degrees; places are the attacker's and turned round for the defender.</summary>
public sealed class BattleCameraAsset
{
    public Vector3 EmBattle_focus = new(0, 0, -47), EmBattle_axis = new(41, 0, 0), EmBattle_offset = new(0, 0, -326);
    public float EmBattle_fieldOfView = 48;

    public Vector3 RunTimeBattle_focus = new(0, 0, -75), RunTimeBattle_axis = new(50, 0, 0), RunTimeBattle_offset = new(0, 0, -250);
    public float RunTimeBattle_fieldOfView = 54;

    /// <summary>The armies of both sides stand within these bounds.</summary>
    public float RunTimeBattle_xMin = -162, RunTimeBattle_xMax = 162, RunTimeBattle_zMin = -190, RunTimeBattle_zMax = 190;

    public float RunTimeBattle_DistMax = 250, RunTimeBattle_DistMin = 30;
    public float RunTimeBattle_AxisYawMax = 50, RunTimeBattle_AxisYawMin = 13;
    public float RunTimeBattle_AxisPitchMax, RunTimeBattle_AxisPitchMin;

    /// <summary>How fast a drag moves the view from far, from the middle and from near.</summary>
    public float Phone_VectorMmoveScale_Speed_1 = 0.4f, Phone_VectorMmoveScale_Speed_2 = 0.2f, Phone_VectorMmoveScale_Speed_3 = 0.1f;
}
