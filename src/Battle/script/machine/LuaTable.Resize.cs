using System.Numerics;

namespace Banners.FPLua;

sealed partial class LuaTable
{
    const int MaxBits = 30;

    public void Resize(int items, int others)
    {
        var oldArray = array_;
        var oldNodes = nodes_;
        if (items != oldArray.Length)
        {
            array_ = new Value[items];
            Array.Copy(oldArray, array_, Math.Min(items, oldArray.Length));
        }
        nodes_ = others == 0 ? NoNodes : new Node[BitOperations.RoundUpToPowerOf2((uint)others)];
        free_ = others == 0 ? 0 : nodes_.Length;
        for (int i = items; i < oldArray.Length; i++)
            if (!oldArray[i].IsNil) Set(i + 1, oldArray[i]);
        for (int i = oldNodes.Length - 1; i >= 0; i--)
            if (!oldNodes[i].Value.IsNil) Slot(in oldNodes[i].Key) = oldNodes[i].Value;
    }

    public void Grow(int items) => Resize(items, nodes_ == NoNodes ? 0 : nodes_.Length);

    /// <summary>
    /// Takes the key's main position; a node that sits there away from its own moves to a free one, otherwise the new key
    /// goes to the free one. So a chain never holds more than the keys that belong to it.
    /// </summary>
    ref Value Add(scoped ref readonly Value key)
    {
        int main = MainPosition(in key);
        if (nodes_ == NoNodes || !nodes_[main].Value.IsNil)
        {
            int free = TakeFree();
            if (free < 0)
            {
                Rehash(in key);
                return ref Slot(in key);
            }
            int other = MainPosition(in nodes_[main].Key);
            if (other != main)
            {
                while (nodes_[other].Next - 1 != main) other = nodes_[other].Next - 1;
                nodes_[other].Next = free + 1;
                nodes_[free] = nodes_[main];
                nodes_[main] = default;
            }
            else
            {
                nodes_[free].Next = nodes_[main].Next;
                nodes_[main].Next = free + 1;
                main = free;
            }
        }
        nodes_[main].Key = key;
        return ref nodes_[main].Value;
    }

    int TakeFree()
    {
        while (free_ > 0)
            if (nodes_[--free_].Key.IsNil) return free_;
        return -1;
    }

    /// <summary>Makes the array as large as it can be with more than half of it in use, and room for the new key.</summary>
    void Rehash(scoped ref readonly Value added)
    {
        Span<int> counts = stackalloc int[MaxBits + 1];
        counts.Clear();
        int all = 1, whole = Count(in added, counts);
        for (int i = 0; i < array_.Length; i++)
        {
            if (array_[i].IsNil) continue;
            counts[Bin(i + 1)]++;
            whole++;
            all++;
        }
        foreach (ref var node in nodes_.AsSpan())
        {
            if (node.Value.IsNil) continue;
            whole += Count(in node.Key, counts);
            all++;
        }
        int size = 0, inArray = 0, below = 0;
        for (int bit = 0; bit <= MaxBits && (1 << bit) / 2 < whole; bit++)
        {
            below += counts[bit];
            if (below > (1 << bit) / 2)
            {
                size = 1 << bit;
                inArray = below;
            }
        }
        Resize(size, all - inArray);
    }

    static int Count(scoped ref readonly Value key, Span<int> counts)
    {
        if (!key.IsNumber || IndexOf(key.N) >= 1UL << MaxBits) return 0;
        counts[Bin((int)IndexOf(key.N) + 1)]++;
        return 1;
    }

    /// <summary>Keys above 2^(b-1) and up to 2^b belong to b.</summary>
    static int Bin(int key) => 32 - BitOperations.LeadingZeroCount((uint)(key - 1));
}
