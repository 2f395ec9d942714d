/*
 * Holds two mutable values whose equality operators and object comparison all lead to the one
 * virtual typed Equals, so an override there changes them together.
 */
namespace KRT.Common;

/// <summary>A tuple that compares item by item. A null tuple equals nothing, not even another null.</summary>
public class KRTTuple<T1, T2>
{
    public T1 item1;
    public T2 item2;

    public KRTTuple()
    {
        item1 = default!;
        item2 = default!;
    }

    public KRTTuple(T1 item1, T2 item2)
    {
        this.item1 = item1;
        this.item2 = item2;
    }

    public static bool operator ==(KRTTuple<T1, T2>? left, KRTTuple<T1, T2>? right) => left is not null && left.Equals(right);

    public static bool operator !=(KRTTuple<T1, T2>? left, KRTTuple<T1, T2>? right) => !(left == right);

    public virtual bool Equals(KRTTuple<T1, T2>? other) =>
        other is not null
        && EqualityComparer<T1>.Default.Equals(item1, other.item1)
        && EqualityComparer<T2>.Default.Equals(item2, other.item2);

    public override bool Equals(object? obj) => Equals(obj as KRTTuple<T1, T2>);

    /// <summary>
    /// A null item counts as 0, and swapped items share a hash: (1, 2) and (2, 1) both give 3.
    /// Changing an item while the tuple is a dictionary key can make lookups miss it.
    /// </summary>
    public override int GetHashCode() => (item1?.GetHashCode() ?? 0) ^ (item2?.GetHashCode() ?? 0);

    public override string ToString() => $"[<{item1}, {item2}>";
}
