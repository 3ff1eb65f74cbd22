using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Banners.FPLua;

/// <summary>
/// An array for the keys 1 to n and a hash part for all others, whose nodes are chained inside one vector. A slot with
/// nil counts as absent; <see cref="Find(ref readonly Value)"/> gives a common nil slot for absent keys, so reading needs no test.
/// </summary>
sealed partial class LuaTable(long id) : LuaObject(id)
{
    struct Node
    {
        public Value Key, Value;

        /// <summary>1 + the index of the chain's next node, 0 at its end.</summary>
        public int Next;
    }

    static readonly Node[] NoNodes = new Node[1];
    static readonly Value[] Absent = new Value[1];

    Value[] array_ = [];
    Node[] nodes_ = NoNodes;

    /// <summary>Nodes from here on are taken.</summary>
    int free_;

    int length_;

    public LuaTable? Meta;

    /// <summary>One bit for each metamethod this table is known not to have.</summary>
    public uint NoMetamethods;

    public override LuaType Kind => LuaType.LUA_TTABLE;

    public Value[] Items
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get => array_;
    }

    /// <summary>The fast path: an array item, or a field that is first in its hash chain.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public ref Value Read(scoped ref readonly Value key)
    {
        if (key.IsNumber)
        {
            ulong index = IndexOf(key.N);
            var items = array_;
            if (index < (ulong)items.Length) return ref items[index];
        }
        else
        {
            var nodes = nodes_;
            ref var node = ref Unsafe.Add(ref MemoryMarshal.GetArrayDataReference(nodes), (int)key.N & nodes.Length - 1);
            if (node.Key.O == key.O && key.O is LuaString) return ref node.Value;
        }
        return ref Find(in key);
    }

    /// <summary>As <see cref="Read"/>, for a key known to be a text.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public ref Value ReadField(scoped ref readonly Value key)
    {
        var nodes = nodes_;
        ref var node = ref Unsafe.Add(ref MemoryMarshal.GetArrayDataReference(nodes), (int)key.N & nodes.Length - 1);
        return ref node.Key.O == key.O ? ref node.Value : ref Find(Unsafe.As<LuaString>(key.O!));
    }

    public ref Value Find(LuaString key)
    {
        int i = key.Hash & nodes_.Length - 1;
        while (true)
        {
            ref var node = ref nodes_[i];
            if (node.Key.O == key) return ref node.Value;
            if (node.Key.N == key.Hash && node.Key.O is LuaString s && s.Text == key.Text) return ref node.Value;
            i = node.Next - 1;
            if (i < 0) return ref Absent[0];
        }
    }

    public ref Value Find(scoped ref readonly Value key)
    {
        if (key.O is LuaString s) return ref Find(s);
        if (key.IsNumber)
        {
            ulong index = IndexOf(key.N);
            if (index < (ulong)array_.Length) return ref array_[index];
        }
        int i = FindNode(in key);
        return ref i < 0 ? ref Absent[0] : ref nodes_[i].Value;
    }

    public ref Value Find(int key)
    {
        if ((uint)(key - 1) < (uint)array_.Length) return ref array_[key - 1];
        var n = new Value(FP.Number.fromInt(key));
        return ref Find(in n);
    }

    /// <summary>The slot for a key, made when it is absent. The key must not be nil.</summary>
    public ref Value Slot(scoped ref readonly Value key)
    {
        ref var found = ref Find(in key);
        return ref Unsafe.AreSame(ref found, ref Absent[0]) ? ref Add(in key) : ref found;
    }

    public void Set(int key, Value value)
    {
        var n = new Value(FP.Number.fromInt(key));
        Slot(in n) = value;
    }

    /// <summary>The array index of a number: whole numbers from 1 map to 0 and up, all others to a huge value.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static ulong IndexOf(long raw) => BitOperations.RotateRight((ulong)(raw - FP.Number.FRACTION), FP.Number.FRACTIONAL_BITS);

    /// <summary>A border: some n with a value at n and none at n + 1. The previous result is tried first.</summary>
    public int Length
    {
        get
        {
            var items = array_;
            int n = length_;
            if ((uint)n < (uint)items.Length && items[n].IsNil && (n == 0 || !items[n - 1].IsNil)) return n;
            return length_ = FindLength();
        }
    }

    int FindLength()
    {
        int n = array_.Length, last = length_;
        if (n > 0 && array_[n - 1].IsNil)
        {
            // Most lists have grown by one item since.
            if (last + 1 < n && !array_[last].IsNil && array_[last + 1].IsNil) return last + 1;
            return LastIn(0, n);
        }
        return nodes_ == NoNodes ? n : LastBeyond(n);
    }

    int LastIn(int full, int empty)
    {
        while (empty - full > 1)
        {
            int middle = (full + empty) / 2;
            if (array_[middle - 1].IsNil) empty = middle;
            else full = middle;
        }
        return full;
    }

    int LastBeyond(int full)
    {
        long empty = full + 1L;
        while (empty <= int.MaxValue && !Find((int)empty).IsNil)
        {
            full = (int)empty;
            empty *= 2;
        }
        empty = Math.Min(empty, int.MaxValue);
        while (empty - full > 1)
        {
            int middle = (int)((full + empty) / 2);
            if (Find(middle).IsNil) empty = middle;
            else full = middle;
        }
        return full;
    }

    /// <summary>Replaces a key with the next one and gives its value; false after the last. Null when the key was never there.</summary>
    public bool? Next(ref Value key, out Value value)
    {
        int i = 0;
        value = default;
        if (!key.IsNil)
        {
            ulong index = key.IsNumber ? IndexOf(key.N) : ulong.MaxValue;
            int node = index < (ulong)array_.Length ? -1 : FindNode(in key);
            if (node < 0 && index >= (ulong)array_.Length) return null;
            i = node < 0 ? (int)index + 1 : array_.Length + node + 1;
        }
        for (; i < array_.Length; i++)
        {
            if (array_[i].IsNil) continue;
            key = new Value(FP.Number.fromInt(i + 1));
            value = array_[i];
            return true;
        }
        for (i -= array_.Length; i < nodes_.Length; i++)
        {
            if (nodes_[i].Value.IsNil) continue;
            key = nodes_[i].Key;
            value = nodes_[i].Value;
            return true;
        }
        return false;
    }

    int FindNode(scoped ref readonly Value key)
    {
        int i = MainPosition(in key);
        while (i >= 0 && !Value.RawEquals(ref nodes_[i].Key, in key)) i = nodes_[i].Next - 1;
        return i;
    }

    int MainPosition(scoped ref readonly Value key)
    {
        // Raw numbers end in twelve zero bits, so they are mixed first; a string's hash is good as it is.
        long hash = key.O is LuaString ? key.N : (long)((ulong)key.N * 0x9E3779B97F4A7C15 >> 32);
        return (int)hash & nodes_.Length - 1;
    }
}
