using System.Runtime.CompilerServices;

namespace Banners;

/// <summary>A pair of an ordered map. Only the value counts when pairs are compared.</summary>
public sealed class KVP<TK, TV>(TK key, TV value) : IEquatable<TV>
{
    public readonly TK Key = key;
    public readonly TV Value = value;

    public static implicit operator TK(KVP<TK, TV> pair) => pair.Key;
    public static implicit operator TV(KVP<TK, TV> pair) => pair.Value;

    public bool Equals(TV? other) => other is null ? Value is null : Value is not null && other.Equals(Value);

    public override bool Equals(object? obj) => obj is KVP<TK, TV> pair && Equals(pair.Value);

    public override int GetHashCode() => Value?.GetHashCode() ?? RuntimeHelpers.GetHashCode(this);
}
