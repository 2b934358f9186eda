using System.Collections;

namespace Engine;

/// <summary>
/// A list that can be changed while it is enumerated. The enumeration returns the items that were in the list when it began. Items
/// are copied only if the list changes during an enumeration.
/// </summary>
public sealed class SnapshotList<T> : IReadOnlyList<T> where T : class
{
    T[] items = [];
    int enumerations;

    public int Count { get; private set; }
    public T this[int index] => index < Count ? items[index] : throw new ArgumentOutOfRangeException(nameof(index));
    public int IndexOf(T item) => Array.IndexOf(items, item, 0, Count);

    internal void Add(T item)
    {
        // Enumerations end at the count with which they began, so appending an item doesn't affect them and needs no copy.
        if (Count == items.Length) ReplaceItemArray(new T[Math.Max(4, Count * 2)]);
        items[Count++] = item;
    }

    internal void Insert(int index, T item)
    {
        Add(item);
        if (index >= Count - 1) return;
        CopyIfEnumerated();
        Array.Copy(items, index, items, index + 1, Count - 1 - index);
        items[index] = item;
    }

    internal bool Remove(T item)
    {
        var at = IndexOf(item);
        if (at < 0) return false;
        CopyIfEnumerated();
        Count--;
        Array.Copy(items, at + 1, items, at, Count - at);
        items[Count] = null!;
        return true;
    }

    void CopyIfEnumerated()
    {
        if (enumerations > 0) ReplaceItemArray(new T[items.Length]);
    }

    void ReplaceItemArray(T[] copy)
    {
        Array.Copy(items, copy, Count);
        items = copy;
        enumerations = 0;
    }

    public Enumerator GetEnumerator() => new(this);
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Enumerator : IEnumerator<T>
    {
        readonly SnapshotList<T> list;
        readonly T[] items;
        readonly int end;
        int next;

        internal Enumerator(SnapshotList<T> list)
        {
            (this.list, items, end) = (list, list.items, list.Count);
            list.enumerations++;
        }

        public readonly T Current => items[next - 1];
        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            if (next == end) return false;
            next++;
            return true;
        }

        public void Reset() => next = 0;

        public readonly void Dispose()
        {
            if (list.items == items) list.enumerations--;
        }
    }
}
