/*
 * Sorts soldiers into one list per sequence and frame, so that flush can draw all that share a
 * mesh in one call. render only queues, while flush draws and empties the lists, so it has to run
 * after the render calls of each picture.
 */
using System.Runtime.InteropServices;

namespace Banners.MassiveRender;

/// <summary>Draws nearby soldiers as meshes, batched by animation and frame.</summary>
public sealed class VertexAnimationRenderer(VertexAnimationAsset asset, SpriteModelAsset settings)
{
    readonly List<Instance>[][] batches_ = [.. asset.sequences.Select(s => s.frames.Select(_ => new List<Instance>()).ToArray())];

    public void render(MeshInstance inst, float size)
    {
        var frames = batches_[inst.animId];
        // At 30 samples per second, 0.51 seconds gives 15.3: frame 15, blended 0.3 of the way to
        // the next.
        float at = inst.animTime * asset.sampleFreq;
        int frame = Math.Clamp((int)at, 0, frames.Length - 1);
        var color = settings.colors[inst.colorId].color;
        frames[frame].Add(new Instance(placeOf(inst, size), new(color.R, color.G, color.B, 1), new(Math.Clamp(at - frame, 0, 1), 0, 0, 0)));
    }

    static Matrix4x4 placeOf(MeshInstance inst, float size)
    {
        // Normalizing first keeps the length of dir out of the scale. The model's Z axis ends up
        // along dir; a zero dir faces +Y on the plane, which is world Z.
        var forward = (inst.dir.isZero() ? Vector2.UnitY : Vector2.Normalize(inst.dir)) * size;
        var (x, y, z) = (inst.position.X, inst.position.Y, inst.position.Z);
        return new(forward.Y, 0, -forward.X, 0, 0, size, 0, 0, forward.X, 0, forward.Y, 0, x, y, z, 1);
    }

    public void flush(int layer)
    {
        for (int sequence = 0; sequence < batches_.Length; sequence++)
            for (int frame = 0; frame < batches_[sequence].Length; frame++)
            {
                var batch = batches_[sequence][frame];
                if (batch.Count == 0) continue;
                World.Current.Stage.Draw(asset.sequences[sequence].frames[frame], asset.mat, CollectionsMarshal.AsSpan(batch), layer);
                batch.Clear();
            }
    }
}
