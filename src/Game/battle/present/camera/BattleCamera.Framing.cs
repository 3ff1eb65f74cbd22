namespace Banners;

/// <summary>
/// Keeps the armies in view. No fixed view suits both two legions on one lane and thirty on five, so at the middle zoom level the camera follows the living
/// legions until the player drags or zooms.
/// </summary>
public sealed partial class BattleCamera
{
    const float FollowRate = 1.1f, FogDepth = 610, NearestFog = 150;

    /// <summary>Models have their true size up to this camera distance, and grow by at most this factor beyond it.</summary>
    const float TrueSizeDistance = 125, MaxFigureScale = 1.65f;

    /// <summary>The ground that a legion's soldiers cover, and how far its middle lies behind the hero.</summary>
    static readonly Vector2 armyHalfSize_ = new(24, 16);

    const float BehindHero = 9;

    bool isFollowing_ = true;

    /// <summary>From afar, models are scaled up so that they can still be told apart.</summary>
    public float figureSize => Math.Clamp(MathF.Sqrt(viewDistance / TrueSizeDistance), 1, MaxFigureScale);

    /// <summary>0 while another camera, the intro's, shows the field.</summary>
    float viewDistance => camera_.IsEnabled ? Math.Max(dist, 0) : 0;

    float aspect => (float)World.Device.Width / Math.Max(World.Device.Height, 1);

    /// <summary>Shows these slots of the formation screen as large as its controls allow.</summary>
    public void frameBoxes(IEnumerable<Vector2> centers, Vector2 boxSize)
    {
        var framing = new CameraFraming(asset_.EmBattle_axis.X, asset_.EmBattle_fieldOfView, aspect, asset_.EmBattle_area, side_);
        foreach (var center in centers) framing.Add(center, boxSize / 2);
        var (focus, distance) = framing.Solve();
        focus_.Position = focus.onGround();
        offset_.LocalPosition = new(0, 0, -distance);
    }

    (Vector2 Focus, float Distance) viewOfArmies(BattleField bf)
    {
        var framing = new CameraFraming(asset_.Follow_pitch, asset_.RunTimeBattle_fieldOfView, aspect, asset_.Follow_area, side_);
        for (int i = 0; i < bf.legions.Count; i++)
            if (bf.legions[i] is { isDead: false } legion) framing.Add(legion.lerpPos.onPlane() - (Vector2)legion.dir2D * BehindHero, armyHalfSize_);
        if (framing.IsEmpty) return (pos, dist);
        var (focus, distance) = framing.Solve();
        return (focus, Math.Max(distance, asset_.Follow_DistMin));
    }

    void followArmies()
    {
        if (!isFollowing_ || level != Middle || !isPlayerControlled || isZoomming || BattleField.inst is not { isPause: false, isDecided: false } bf) return;
        var (focus, distance) = viewOfArmies(bf);
        float share = 1 - MathF.Exp(-FollowRate * World.Clock.Delta);
        pos = Vector2.Lerp(pos, focus, share);
        offset_.LocalPosition = new(0, 0, -float.Lerp(dist, distance, share));
        axis = axis with { X = float.Lerp(axis.X, asset_.Follow_pitch, share) };
    }

    /// <summary>The fog starts behind the camera's focus, at any distance.</summary>
    protected override void LateUpdate()
    {
        var light = World.Stage.Light;
        light.FogStart = Math.Max(viewDistance, NearestFog);
        light.FogEnd = light.FogStart + FogDepth;
    }
}
