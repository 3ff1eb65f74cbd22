namespace Banners.Engine;

/// <summary>The object's transform: left-handed, y up, z away from the camera, angles in degrees.</summary>
public sealed partial class SceneObject
{
    Vector3 localPosition_;
    Quaternion localRotation_ = Quaternion.Identity;
    Vector3 localScale_ = Vector3.One;
    Matrix4x4 toWorld_;
    bool isTransformDirty_ = true;
    int transformVersion_;

    /// <summary>From the parent's origin; that of a UI object follows from its <see cref="Rect"/>.</summary>
    public Vector3 LocalPosition
    {
        get => Rect is { } rect ? new(rect.LocalPosition, localPosition_.Z) : localPosition_;
        set
        {
            if (LocalPosition == value) return;
            localPosition_ = value;
            Rect?.LocalPosition = new(value.X, value.Y);
            MarkTransformDirty();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation_;
        set { if (localRotation_ != value) { localRotation_ = value; MarkTransformDirty(); } }
    }

    public Vector3 LocalScale
    {
        get => localScale_;
        set { if (localScale_ != value) { localScale_ = value; MarkTransformDirty(); } }
    }

    /// <summary>From local to world space, for row vectors.</summary>
    public Matrix4x4 ToWorld
    {
        get
        {
            if (!isTransformDirty_) return toWorld_;
            toWorld_ = Matrix4x4.CreateScale(localScale_) * Matrix4x4.CreateFromQuaternion(localRotation_) * Matrix4x4.CreateTranslation(LocalPosition);
            if (Parent is { } parent) toWorld_ *= parent.ToWorld;
            isTransformDirty_ = false;
            return toWorld_;
        }
    }

    public Vector3 Position
    {
        get => ToWorld.Translation;
        set => LocalPosition = Parent is { } parent ? parent.ToLocal(value) : value;
    }

    public Quaternion Rotation
    {
        get => Parent is { } parent ? Quaternion.Normalize(parent.Rotation * localRotation_) : localRotation_;
        set => LocalRotation = Parent is { } parent ? Quaternion.Normalize(Quaternion.Inverse(parent.Rotation) * value) : value;
    }

    /// <summary>The local rotation in degrees (<see cref="Engine.Angles"/>).</summary>
    public Vector3 LocalAngles
    {
        get => Engine.Angles.FromRotation(localRotation_);
        set => LocalRotation = Engine.Angles.ToRotation(value);
    }

    public Vector3 Angles
    {
        get => Engine.Angles.FromRotation(Rotation);
        set => Rotation = Engine.Angles.ToRotation(value);
    }

    public Vector3 Forward
    {
        get => Vector3.Transform(Vector3.UnitZ, Rotation);
        set => Rotation = Engine.Angles.Looking(value);
    }

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public void LookAt(Vector3 point) => Forward = point - Position;

    public Vector3 WorldScale => Parent is { } parent ? parent.WorldScale * localScale_ : localScale_;

    public Vector3 ToLocal(Vector3 world) =>
        Matrix4x4.Invert(ToWorld, out var back) ? Vector3.Transform(world, back) : Vector3.Zero;

    /// <summary>Incremented when the world transform changes, for cheap change detection.</summary>
    public int TransformVersion
    {
        get
        {
            _ = ToWorld;
            return transformVersion_;
        }
    }

    /// <summary>
    /// Marks the world transform dirty, here and below; a rectangle calls it when it changes. Descendants of a dirty object are dirty already.
    /// </summary>
    internal void MarkTransformDirty()
    {
        if (isTransformDirty_) return;
        Rect?.Redraw();
        PropagateDirty();
    }

    void PropagateDirty()
    {
        if (isTransformDirty_) return;
        isTransformDirty_ = true;
        transformVersion_++;
        foreach (var child in children_) child.PropagateDirty();
    }
}
