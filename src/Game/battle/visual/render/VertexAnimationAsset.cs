/*
 * Plays each clip of a template on a temporary inactive figure and stores the skinned mesh at
 * fixed time steps. The first constructor bakes everything at once, then destroys the figure; the
 * second reuses those meshes and creates only a new material. VertexAnimationRenderer picks a mesh
 * by sequence index and frame.
 */
namespace Banners.MassiveRender;

/// <summary>A model's animations baked into one mesh per frame. Each also holds the next frame's positions, so that drawing only interpolates.</summary>
public sealed class VertexAnimationAsset
{
    public sealed record Sequence(int id, string name, float length, IReadOnlyList<Mesh> frames);

    public string name { get; }
    public int sampleFreq { get; }
    public IReadOnlyList<Sequence> sequences { get; }
    public Material mat { get; }

    public VertexAnimationAsset(Model template, int sampleFreq)
    {
        name = template.Name;
        this.sampleFreq = sampleFreq;
        mat = new("pose") { Texture = template.Material.Texture };
        var figure = template.Create(isActive: false);
        var player = figure.Get<ClipPlayer>()!;
        var skin = figure.GetAllInChildren<Skin>(hidden: true)[0];
        // Ordinal order makes a clip's id its index in sequences, independent of dictionary order
        // and culture.
        sequences = [.. template.Clips.Keys.Order(StringComparer.Ordinal).Select((clip, id) => bake(id, clip, player, skin))];
        figure.Destroy();
    }

    /// <summary>Shares the animations, with a different texture.</summary>
    public VertexAnimationAsset(VertexAnimationAsset other, Texture? texture)
    {
        name = other.name;
        sampleFreq = other.sampleFreq;
        sequences = other.sequences;
        mat = new("pose") { Texture = texture };
    }

    Sequence bake(int id, string clip, ClipPlayer player, Skin skin)
    {
        float length = player.LengthOf(clip);
        player.Play(clip);
        // At 30 samples per second, a clip of 0.5 seconds gives 16 frames, at 0/30 to 15/30.
        int count = (int)(sampleFreq * length + 1);
        var frames = new Mesh[count];
        var pose = poseAt(0);
        for (int i = 1; i <= count; i++)
        {
            // Beyond the end, time stays at length, so the last frame blends towards the clip's
            // final pose. A pose baked here serves first as the next one and then as a frame of
            // its own.
            var next = poseAt(Math.Min((float)i / sampleFreq, length));
            for (int v = 0; v < pose.Vertices.Length; v++) pose.Vertices[v].Next = next.Vertices[v].Position;
            (frames[i - 1], pose) = (pose, next);
        }
        return new(id, clip, length, frames);

        Mesh poseAt(float time)
        {
            player.Time = time;
            player.Sample();
            return skin.Bake($"{name}/{clip}");
        }
    }
}
