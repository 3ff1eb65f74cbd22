namespace Banners;

/// <summary>
/// A hash of the battle state after every logic frame, for determinism checks: the first hash that differs between two runs names the frame of the desync.
/// </summary>
public sealed class BattleTrace
{
    readonly List<ulong> frames_ = [];

    public IReadOnlyList<ulong> frames => frames_;

    /// <summary>The hash of the whole run so far.</summary>
    public ulong hash { get; private set; } = 14695981039346656037;

    public void add(BattleField bf)
    {
        add((long)bf.frameId);
        add(bf.timeLeft.raw);
        foreach (var legion in bf.legions)
        {
            add(legion.guid);
            add(legion.pos2D);
            add(legion.dir2D);
            add(legion.hp.raw);
            add(legion.currentFury.raw);
            add((long)legion.state);
            // The dead drop their targets after the cutscene of the skill that killed them, which a headless battle doesn't wait for.
            add(legion.isDead ? 0 : legion.attackTarget?.guid ?? legion.healTarget?.guid ?? 0);
        }
        frames_.Add(hash);
    }

    /// <summary>The first logic frame after which the two runs differ, or 0.</summary>
    public int firstDifference(BattleTrace other)
    {
        int count = Math.Min(frames_.Count, other.frames_.Count);
        for (int i = 0; i < count; i++)
            if (frames_[i] != other.frames_[i]) return i + 1;
        return frames_.Count == other.frames_.Count ? 0 : count + 1;
    }

    void add(FP.Vector2 v)
    {
        add(v.x.raw);
        add(v.y.raw);
    }

    void add(long value)
    {
        ulong mixed = (hash ^ (ulong)value) * 1099511628211;
        hash = mixed ^ mixed >> 32;
    }
}
