namespace Banners.Engine;

/// <summary>A joint's rest pose: its position and rotation relative to its parent joint (or the model).</summary>
public sealed record Joint(string Name, string? Parent, Vector3 Position, Quaternion Rotation);

/// <summary>A mesh attached to a joint, in the joint's space, with a simpler far LOD.</summary>
public readonly record struct Limb(string Joint, Mesh Mesh, Mesh Far);

/// <summary>
/// A skeletal model: rigid limbs on named joints, grouped into sections that can be shown and hidden by name (hair, armour), plus animation clips. See
/// <see cref="ModelBuilder"/>.
/// </summary>
public sealed class Model(string name) : IAsset
{
    public string Name => name;

    /// <summary>Parents come before their children.</summary>
    public IReadOnlyList<Joint> Joints { get; init; } = [];

    public IReadOnlyDictionary<string, Limb[]> Sections { get; init; } = new Dictionary<string, Limb[]>();

    public IReadOnlyDictionary<string, Clip> Clips { get; init; } = new Dictionary<string, Clip>();

    public Material Material { get; init; } = new("model") { CastsShadow = true };

    readonly Dictionary<Clip, int[]> targets_ = [];

    /// <summary>The joint index for each track of a clip; -1 if the model has no such joint.</summary>
    internal int[] TargetsOf(Clip clip)
    {
        if (targets_.TryGetValue(clip, out int[]? targets)) return targets;
        var names = Joints.Select(j => j.Name).ToList();
        return targets_[clip] = [.. clip.Tracks.Select(t => names.IndexOf(t.Joint))];
    }

    /// <summary>
    /// Instantiates the model: an object with a <see cref="ClipPlayer"/>, with the named joints below it and the sections as direct children.
    /// </summary>
    public SceneObject Create(SceneObject? parent = null, bool isActive = true)
    {
        var root = new SceneObject(Name, parent, false);
        var joints = new Dictionary<string, SceneObject>();
        foreach (var joint in Joints)
        {
            var o = joints[joint.Name] = new SceneObject(joint.Name, joint.Parent is null ? root : joints[joint.Parent]);
            o.LocalPosition = joint.Position;
            o.LocalRotation = joint.Rotation;
        }
        foreach (string section in Sections.Keys)
        {
            var skin = new SceneObject(section, root).Add<Skin>();
            skin.Model = this;
            skin.Section = section;
            skin.Material = Material;
        }
        root.Add<ClipPlayer>().Model = this;
        root.IsActive = isActive;
        return root;
    }
}
