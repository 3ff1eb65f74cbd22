using Banners.FP;

namespace Banners;

/// <summary>
/// The battle's only random source: the server's random bytes, used in order and cyclically. Every draw counts, even a discarded one, because a replay must
/// draw the same.
/// </summary>
public sealed class RandomNumPool(IEnumerable<byte> rns)
{
    readonly Number[] rns_ = [.. rns.Select(b => Number.fromInt(b))];
    int id_;

    /// <summary>Runs code that may draw random numbers, then restores the pool's position.</summary>
    public T peek<T>(Func<T> trial)
    {
        int before = id_;
        var result = trial();
        id_ = before;
        return result;
    }

    /// <summary>The next value, meant as a percentage; 0 when the pool is empty.</summary>
    public Number rand
    {
        get
        {
            if (rns_.Length == 0) return Number.N0;
            var value = rns_[id_++];
            if (id_ == rns_.Length) id_ = 0;
            return value;
        }
    }

    public Number range(Number min, Number max) => min + (max - min) * rand / Number.N100;

    /// <summary>A whole number from min to max, both included. Spans of more than 100 values are halved by a draw each.</summary>
    public int range(int min, int max)
    {
        if (unchecked(max - min + 1) > 100)
        {
            int middle = unchecked(min + max) / 2;
            return rand < Number.N50 ? range(min, middle) : range(middle + 1, max);
        }
        _ = rand;
        Number from = Number.fromInt(min), end = Number.fromInt(max) + Number.N1;
        var value = from + (end - from) * rand / Number.N100;
        return (int)(value == end ? end - Number.N1 : value);
    }

    /// <summary>The numbers below listCount in a random order. Nothing calls it.</summary>
    public List<int> randomListIndex(int listCount)
    {
        var order = new List<int>(listCount);
        for (int i = 0; i < listCount; i++)
        {
            int index = System.Math.Min(range(0, listCount - 1), listCount - 1);
            while (order.Contains(index)) index = (index + 1) % listCount;
            order.Add(index);
        }
        return order;
    }
}
