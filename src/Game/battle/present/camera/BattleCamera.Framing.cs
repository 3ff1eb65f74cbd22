namespace Banners;

/// <summary>
/// Keeps the armies in view. No fixed view suits both two legions on one lane and thirty on five, so the camera follows the living legions until the player
/// drags or zooms; at the near zoom level it goes from fight to fight.
/// </summary>
public sealed partial class BattleCamera
{
    const float FollowRate = 1.1f, LeadRate = 4;

    /// <summary>The near view goes this much farther for a fight than for another legion, which will mostly find its next enemy in a moment.</summary>
    const float FightReach = 60;

    const float FogDepth = 610, NearestFog = 150;

    /// <summary>Models have their true size up to this camera distance, and grow by at most this factor beyond it.</summary>
    const float TrueSizeDistance = 125, MaxFigureScale = 1.65f;

    /// <summary>The proportions that cutscenes are made for, and the most by which a narrower window widens the lens.</summary>
    const float SceneAspect = 1136 / 640f, MaxWidening = 1.6f;

    /// <summary>The ground that a legion's soldiers cover, and how far its middle lies behind the hero.</summary>
    static readonly Vector2 armyHalfSize_ = new(24, 16);

    const float BehindHero = 9;

    /// <summary>False once the player has moved the view, until he changes its zoom level.</summary>
    public bool isFollowing { get; set; } = true;

    /// <summary>Leads the camera, so that it sets off gently when a legion falls, or in the near view for a fight that may be screens away.</summary>
    View aim_;

    /// <summary>From afar, models are scaled up so that they can still be told apart.</summary>
    public float figureSize => Math.Clamp(MathF.Sqrt(isShown ? Math.Max(zoom, 0) / TrueSizeDistance : 0), 1, MaxFigureScale);

    /// <summary>False while another camera, the intro's, shows the field.</summary>
    bool isShown => camera_.IsEnabled;

    public float aspect => (float)World.Device.Width / Math.Max(World.Device.Height, 1);

    /// <summary>The usual lens, widened in a narrow window: cutscenes would lose the armies at the sides.</summary>
    float sceneFieldOfView
    {
        get
        {
            float widening = Math.Clamp(SceneAspect / aspect, 1, MaxWidening);
            return float.RadiansToDegrees(2 * MathF.Atan(widening * MathF.Tan(float.DegreesToRadians(asset_.RunTimeBattle_fieldOfView / 2))));
        }
    }

    /// <summary>Shows these slots of the formation screen as large as its controls allow.</summary>
    public void frameBoxes(IEnumerable<Vector2> centers, Vector2 boxSize)
    {
        var framing = new CameraFraming(asset_.EmBattle_axis.X, asset_.EmBattle_fieldOfView, aspect, asset_.EmBattle_area, side_);
        foreach (var center in centers) framing.Add(center, boxSize / 2);
        var (focus, distance) = framing.Solve();
        focus_.Position = focus.onGround();
        offset_.LocalPosition = new(0, 0, -distance);
    }

    readonly record struct View(Vector2 Focus, float Distance, float Pitch, float FieldOfView)
    {
        public View Towards(View to, float share) => new(Vector2.Lerp(Focus, to.Focus, share), float.Lerp(Distance, to.Distance, share),
            float.Lerp(Pitch, to.Pitch, share), float.Lerp(FieldOfView, to.FieldOfView, share));
    }

    /// <summary>What the present zoom level shows.</summary>
    View currentView(BattleField bf)
    {
        if (level is Near) return new(nearestFight(bf), DistMin, AxisYawMin, asset_.RunTimeBattle_fieldOfView);
        if (level is Far) return viewOfArmies(bf, AxisYawMax, asset_.Follow_lensOfMany, fightShare: 1);
        float isMany = Math.Clamp((bf.legions.Count - 4) / 10f, 0, 1);
        return viewOfArmies(bf, float.Lerp(asset_.Follow_pitchOfFew, asset_.Follow_pitchOfMany, isMany),
            float.Lerp(asset_.Follow_lensOfFew, asset_.Follow_lensOfMany, isMany), asset_.Follow_fightShare);
    }

    /// <summary>The point to look at, at this pitch, to have the living legions in the middle of the free part of the screen.</summary>
    public Vector2 middleOfArmies(float pitch) => viewOfArmies(BattleField.inst!, pitch, asset_.RunTimeBattle_fieldOfView, fightShare: 1).Focus;

    View viewOfArmies(BattleField bf, float pitch, float view, float fightShare)
    {
        var framing = new CameraFraming(pitch, view, aspect, asset_.Follow_area, side_);
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        for (int i = 0; i < bf.legions.Count; i++)
        {
            if (bf.legions[i] is not { isDead: false } legion) continue;
            framing.Add(middleOf(legion), armyHalfSize_);
            if (!legion.isMelee()) continue;
            min = Vector2.Min(min, legion.lerpPos.onPlane());
            max = Vector2.Max(max, legion.lerpPos.onPlane());
        }
        if (framing.IsEmpty) return new(pos, dist, axis.X, fieldOfView);
        bool hasMelee = min.X <= max.X;
        var (focus, distance) = hasMelee ? framing.SolveAround((min + max) / 2, fightShare) : framing.Solve();
        return new(focus, Math.Max(distance, asset_.Follow_zoomMin / lensOf(view)), pitch, view);
    }

    static Vector2 middleOf(BattleLegion legion) => legion.lerpPos.onPlane() - (Vector2)legion.dir2D * BehindHero;

    /// <summary>Behind the hero on the march, but often in front of him in a fight.</summary>
    static Vector2 middleOfSoldiers(BattleLegion legion)
    {
        if (legion.showLayer is not BattleLegionShow { all: { Count: > 0 } groups }) return middleOf(legion);
        var sum = Vector2.Zero;
        for (int i = 0; i < groups.Count; i++) sum += groups[i].pos2D;
        return sum / groups.Count;
    }

    /// <summary>What the near zoom level shows: the nearest legion, preferably one that fights.</summary>
    Vector2 nearestFight(BattleField bf)
    {
        var nearest = (Distance: float.MaxValue, Middle: pos);
        for (int i = 0; i < bf.legions.Count; i++)
        {
            if (bf.legions[i] is not { isDead: false } legion) continue;
            var middle = middleOfSoldiers(legion);
            float distance = Vector2.Distance(middle, pos);
            if (bf.hudMgr is { IsDestroyed: false } hud && !hud.isLegionInJoin(legion)) distance += FightReach;
            if (distance < nearest.Distance) nearest = (distance, middle);
        }
        return nearest.Middle;
    }

    void followArmies()
    {
        var view = new View(pos, dist, axis.X, fieldOfView);
        if (!isFollowing || !isPlayerControlled || isZoomming || BattleField.inst is not { isPause: false, isDecided: false } bf)
        {
            aim_ = view;
            return;
        }
        float share = shareOf(FollowRate);
        aim_ = aim_.Towards(currentView(bf), level is Near ? share : shareOf(LeadRate));
        view = view.Towards(aim_, share);
        pos = view.Focus;
        offset_.LocalPosition = new(0, 0, -view.Distance);
        axis = axis with { X = view.Pitch };
        fieldOfView = view.FieldOfView;

        float shareOf(float rate) => 1 - MathF.Exp(-rate * World.Clock.Delta);
    }

    /// <summary>The fog starts behind the camera's focus, at any distance.</summary>
    protected override void LateUpdate()
    {
        var light = World.Stage.Light;
        light.FogStart = Math.Max(isShown ? dist : 0, NearestFog);
        light.FogEnd = light.FogStart + FogDepth;
    }
}
