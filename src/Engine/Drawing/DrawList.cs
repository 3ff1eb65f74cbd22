/*
 * Collects what one camera may draw and turns it into few instanced draw calls. Begin empties the
 * list and takes the view, Add culls instances and queues each surviving group under a 64-bit key,
 * and Sort orders the groups, copies their instances together and merges neighbours into runs.
 * They must be called in that order, with one Sort for each Begin, since only Begin resets the run
 * count.
 */
namespace Banners.Engine;

/// <summary>One instanced draw call: a range of the list's instances that share a mesh and material.</summary>
public readonly record struct DrawRun(Mesh Mesh, Material Material, int First, int Count);

/// <summary>
/// The render queue of one camera. Items are frustum-culled and sorted for batching, with transparent ones last, back to front. Allocates nothing once it has
/// grown.
/// </summary>
public sealed class DrawList
{
    readonly Frustum frustum_ = new();
    DrawRun[] items_ = new DrawRun[64], runs_ = new DrawRun[64];
    ulong[] keys_ = new ulong[64];
    int[] order_ = new int[64];
    Instance[] added_ = new Instance[64], sorted_ = new Instance[64];
    int itemCount_, runCount_, count_, pass_, materials_, meshes_;

    public ReadOnlySpan<DrawRun> Runs => runs_.AsSpan(0, runCount_);
    /// <summary>
    /// Valid only after Sort: Add already raises count_, but sorted_ is filled later.
    /// </summary>
    public ReadOnlySpan<Instance> Instances => sorted_.AsSpan(0, count_);

    /// <summary>Where the camera is.</summary>
    public Vector3 Eye { get; private set; }

    internal void Begin(View view)
    {
        frustum_.Set(view.ViewProjection);
        Eye = view.Eye;
        itemCount_ = runCount_ = count_ = materials_ = meshes_ = 0;
        // A new pass number makes the numbers kept in materials and meshes stale without visiting
        // them.
        pass_++;
    }

    public void Add(Mesh mesh, Material material, in Instance instance) => Add(mesh, material, new ReadOnlySpan<Instance>(in instance));

    public void Add(Mesh mesh, Material material, ReadOnlySpan<Instance> instances)
    {
        Reserve(ref added_, count_ + instances.Length);
        var (center, radius) = mesh.Bounds;
        int first = count_;
        float distance = 0;
        foreach (ref readonly var instance in instances)
        {
            var at = instance.Apply(center);
            // An infinite radius skips the test, which is how Mesh.DisableCulling takes effect.
            if (!float.IsPositiveInfinity(radius) && !frustum_.Intersects(at, radius * instance.Scale)) continue;
            // The first visible instance stands for the whole group in the back-to-front order.
            if (count_ == first) distance = Vector3.Distance(at, Eye);
            added_[count_++] = instance;
        }
        if (count_ == first) return;
        Reserve(ref items_, itemCount_ + 1);
        Reserve(ref keys_, itemCount_ + 1);
        Reserve(ref order_, itemCount_ + 1);
        items_[itemCount_] = new(mesh, material, first, count_ - first);
        keys_[itemCount_] = Key(mesh, material, distance);
        order_[itemCount_] = itemCount_++;
    }

    /// <summary>Sort key: transparency, order, then batch (opaque) or distance (transparent), then insertion order.</summary>
    ulong Key(Mesh mesh, Material material, float distance)
    {
        // Bit 63 is transparency and bits 55 to 62 the order, where -128 gives 0 and 127 gives
        // 255. Below are material (40 to 54) and mesh (20 to 39), or the distance (20 to 50). The
        // low 20 bits keep insertion order, as Array.Sort is not stable.
        ulong key = (ulong)(material.Order + 128 & 255) << 55 | (uint)itemCount_ & 0xFFFFF;
        // The bits of a positive float grow with its value, so subtracting them puts distance 10
        // before distance 5.
        if (material.Blend is not BlendMode.None && !material.WritesDepth)
            return key | 1UL << 63 | (ulong)(0x7FFFFFFF - BitConverter.SingleToInt32Bits(distance)) << 20;
        if (material.Pass != pass_)
        {
            material.Pass = pass_;
            material.Number = materials_++;
        }
        if (mesh.Pass != pass_)
        {
            mesh.Pass = pass_;
            mesh.Number = meshes_++;
        }
        return key | (ulong)(material.Number & 0x7FFF) << 40 | (ulong)(mesh.Number & 0xFFFFF) << 20;
    }

    internal void Sort()
    {
        Array.Sort(keys_, order_, 0, itemCount_);
        Reserve(ref sorted_, count_);
        Reserve(ref runs_, itemCount_);
        int at = 0;
        foreach (int i in order_.AsSpan(0, itemCount_))
        {
            ref readonly var item = ref items_[i];
            added_.AsSpan(item.First, item.Count).CopyTo(sorted_.AsSpan(at));
            // Instances of neighbouring items lie side by side in sorted_, so a larger count
            // covers both: 3 and 2 become 5.
            if (runCount_ > 0 && runs_[runCount_ - 1] is var last && last.Mesh == item.Mesh && last.Material == item.Material)
                runs_[runCount_ - 1] = last with { Count = last.Count + item.Count };
            else runs_[runCount_++] = item with { First = at };
            at += item.Count;
        }
    }

    static void Reserve<T>(ref T[] array, int length)
    {
        if (length > array.Length) Array.Resize(ref array, Math.Max(length, array.Length * 2));
    }
}
