namespace Banners;

/// <summary>Builds battle models in human units (a man is 2 high) and scales them to size. Tinted paint shows the team colour.</summary>
sealed class FigureBuilder(string name, float size)
{
    readonly ModelBuilder model_ = new(name);
    MeshBuilder? last_;

    public float height { get; set; } = 2;

    public FigureBuilder joint(string joint, string? parent, Vector3 position, Vector3 turn = default)
    {
        model_.Joint(joint, parent, position * size, turn);
        return this;
    }

    /// <summary>Starts adding shapes to a joint, at an offset. The paint colour carries over between joints.</summary>
    public MeshBuilder on(string joint, float right = 0, float up = 0, float forward = 0, Vector3 turn = default)
    {
        var shapes = model_["body", joint];
        shapes.Transform = Matrix4x4.CreateFromQuaternion(Angles.ToRotation(turn)) * Matrix4x4.CreateTranslation(right,
            up, forward) * Matrix4x4.CreateScale(size);
        if (last_ is not null) shapes.Color = last_.Color;
        return last_ = shapes;
    }

    /// <summary>Animation offsets are in the model's units too.</summary>
    public FigureBuilder clip(string clip, float seconds, bool isLooped, string moves)
    {
        var parsed = Clip.Parse(clip, seconds, isLooped, moves);
        model_.Clip(new Clip
        {
            Name = clip, Length = seconds, IsLooped = isLooped,
            Tracks = [.. parsed.Tracks.Select(t => t.Channel < Clip.Channel.Right ? t : t with { Values = [.. t.Values.Select(v => v * size)] })],
        });
        return this;
    }

    /// <summary>Builds the model, omitting an animation that it never plays.</summary>
    public Model build(string without = "")
    {
        var model = model_.Build();
        return without == "" ? model : new Model(name)
        {
            Joints = model.Joints, Sections = model.Sections, Material = model.Material,
            Clips = model.Clips.Where(c => c.Key != without).ToDictionary(),
        };
    }
}
