/*
 * Turns the playing clip's time into local positions and rotations of the model instance's joints.
 * BeginFade takes a snapshot of the present pose, StepFade runs the fade down, and Sample adds the
 * clip's moves to the rest pose and blends in what is left of the snapshot. The joint arrays all
 * follow the order of Model.Joints, and Bind sizes them before either method uses them.
 */
namespace Banners.Engine;

public sealed partial class ClipPlayer
{
    struct Pose
    {
        public Vector3 Position;
        public Quaternion Rotation;
    }

    SceneObject?[] joints_ = [];
    Pose[] fadingFrom_ = [];
    (Vector3 Angles, Vector3 Offset)[] moves_ = [];
    int[] targets_ = [];
    Clip? targetsOf_;
    float fadeLeft_, fadeLength_;

    void BeginFade(float seconds)
    {
        // The snapshot below needs the joints and an array of their length, even before the first
        // Sample.
        Bind();
        fadeLeft_ = seconds;
        fadeLength_ = seconds;
        if (seconds <= 0) return;
        for (int i = 0; i < joints_.Length; i++)
            if (joints_[i] is { } joint) fadingFrom_[i] = new() { Position = joint.LocalPosition, Rotation = joint.LocalRotation };
    }

    void StepFade(float seconds) => fadeLeft_ = Math.Max(0, fadeLeft_ - seconds);

    void Bind()
    {
        if (Model is null || joints_.Length == Model.Joints.Count) return;
        joints_ = [.. Model.Joints.Select(j => Object.FindDescendant(j.Name))];
        fadingFrom_ = new Pose[joints_.Length];
        moves_ = new (Vector3, Vector3)[joints_.Length];
    }

    /// <summary>Applies the pose for the current time immediately.</summary>
    public void Sample()
    {
        if (clip_ is null || Model is null) return;
        Bind();
        if (targetsOf_ != clip_)
        {
            targetsOf_ = clip_;
            targets_ = Model.TargetsOf(clip_);
        }
        // Tracks add to their joint's move, so sums left from the last sample would pile up.
        Array.Clear(moves_);
        for (int i = 0; i < targets_.Length; i++)
        {
            if (targets_[i] < 0) continue;
            var track = clip_.Tracks[i];
            float value = clip_.At(track, time_);
            ref var move = ref moves_[targets_[i]];
            // X, Y and Z are channels 0 to 2 and index the angles directly; Up is 4 and Right 3,
            // so Up changes offset component 1.
            if (track.Channel < Clip.Channel.Right) move.Angles[(int)track.Channel] += value;
            else move.Offset[track.Channel - Clip.Channel.Right] += value;
        }
        // The snapshot's share falls from 1 to 0: with 0.1 of 0.4 seconds left, it is 0.25.
        float left = fadeLength_ > 0 ? fadeLeft_ / fadeLength_ : 0;
        for (int i = 0; i < joints_.Length; i++)
        {
            if (joints_[i] is not { } joint) continue;
            var rest = Model.Joints[i];
            var move = moves_[i];
            var position = rest.Position + move.Offset;
            var rotation = move.Angles == Vector3.Zero ? rest.Rotation : rest.Rotation * Angles.ToRotation(move.Angles);
            if (left > 0)
            {
                position = Vector3.Lerp(position, fadingFrom_[i].Position, left);
                rotation = Quaternion.Slerp(rotation, fadingFrom_[i].Rotation, left);
            }
            joint.LocalPosition = position;
            joint.LocalRotation = rotation;
        }
    }
}
