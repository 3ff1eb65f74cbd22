namespace Banners.Engine;

/// <summary>Builds a model: joints first, then their shapes, then clips. Parts shared by several models are methods that add to a given builder.</summary>
public sealed class ModelBuilder(string name)
{
    readonly List<Joint> joints_ = [];
    readonly Dictionary<string, Dictionary<string, MeshBuilder>> sections_ = [];
    readonly Dictionary<string, Clip> clips_ = [];

    public Material Material { get; set; } = new("model") { CastsShadow = true };

    /// <inheritdoc cref="MeshBuilder.Bevel"/>
    public float Bevel { get; init; }

    /// <summary>Adds a joint at a position in its parent, rotated by degrees.</summary>
    public ModelBuilder Joint(string joint, string? parent, Vector3 position, Vector3 turn = default)
    {
        joints_.Add(new(joint, parent, position, Angles.ToRotation(turn)));
        return this;
    }

    /// <summary>The shapes of a section on a joint, in the joint's space.</summary>
    public MeshBuilder this[string section, string joint]
    {
        get
        {
            if (!joints_.Exists(j => j.Name == joint)) throw new ArgumentException($"Model '{name}' has no joint '{joint}'.");
            if (!sections_.TryGetValue(section, out var limbs)) sections_[section] = limbs = [];
            return limbs.TryGetValue(joint, out var limb) ? limb : limbs[joint] = new() { Bevel = Bevel };
        }
    }

    /// <inheritdoc cref="Engine.Clip.Parse"/>
    public ModelBuilder Clip(string clip, float seconds, bool isLooped, string moves)
    {
        clips_[clip] = Engine.Clip.Parse(clip, seconds, isLooped, moves);
        return this;
    }

    public ModelBuilder Clip(Clip clip)
    {
        clips_[clip.Name] = clip;
        return this;
    }

    public Model Build() => new(name)
    {
        Joints = joints_, Clips = clips_, Material = Material,
        Sections = sections_.ToDictionary(s => s.Key, s => s.Value.Select(l => Limb(l.Key, l.Value, $"{name}/{s.Key}/{l.Key}")).ToArray()),
    };

    static Limb Limb(string joint, MeshBuilder shapes, string name)
    {
        var near = shapes.Build(name);
        return new(joint, near, shapes.BuildFar(name + "/far", near));
    }
}
