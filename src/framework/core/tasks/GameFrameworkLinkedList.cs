/*
 * Wraps a LinkedList and keeps the nodes of removed elements in a queue, from which the Add
 * methods take nodes before they allocate new ones. Nothing trims the queue, so the list and the
 * queue together hold as many nodes as the list had elements at its peak.
 */
using System.Collections;

namespace GameFramework;

/// <summary>A linked list that reuses the nodes of removed elements, to allocate less memory.</summary>
public sealed class GameFrameworkLinkedList<T> : IEnumerable<T>
{
    readonly LinkedList<T> list = new();
    readonly Queue<LinkedListNode<T>> spare = new();

    public int Count => list.Count;
    public LinkedListNode<T>? First => list.First;
    public LinkedListNode<T>? Last => list.Last;

    public LinkedListNode<T> AddFirst(T value)
    {
        var node = CreateNode(value);
        list.AddFirst(node);
        return node;
    }

    public LinkedListNode<T> AddLast(T value)
    {
        var node = CreateNode(value);
        list.AddLast(node);
        return node;
    }

    public LinkedListNode<T> AddAfter(LinkedListNode<T> after, T value)
    {
        var node = CreateNode(value);
        list.AddAfter(after, node);
        return node;
    }

    /// <summary>Removes a node and clears it. When removing nodes in a loop, read <c>node.Next</c> first.</summary>
    public void Remove(LinkedListNode<T> node)
    {
        // This comes first because it throws for a node of another list, which then never gets
        // into the queue.
        list.Remove(node);
        // Drops the reference, so that a spare node doesn't keep the removed element alive. A
        // later Add can reuse the node for another element, so callers must not hold on to it.
        node.Value = default!;
        spare.Enqueue(node);
    }

    [KnownOutside] public bool Remove(T value)
    {
        // Only the first equal element is removed.
        if (list.Find(value) is not { } node) return false;
        Remove(node);
        return true;
    }

    public void RemoveFirst() => Remove(list.First ?? throw new GameFrameworkException("First is invalid."));

    [KnownOutside] public void Clear()
    {
        while (list.First is { } node) Remove(node);
    }

    LinkedListNode<T> CreateNode(T value)
    {
        if (!spare.TryDequeue(out var node)) return new(value);
        node.Value = value;
        return node;
    }

    /// <summary>
    /// A foreach over the class itself uses this struct without boxing; enumerating through the
    /// interfaces allocates.
    /// </summary>
    [KnownOutside] public Enumerator GetEnumerator() => new(list);
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => list.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => list.GetEnumerator();

    [KnownOutside] public struct Enumerator(LinkedList<T> list) : IDisposable
    {
        LinkedList<T>.Enumerator values = (list ?? throw new GameFrameworkException("Linked list is invalid.")).GetEnumerator();
        public readonly T Current => values.Current;
        public bool MoveNext() => values.MoveNext();
        public readonly void Dispose() { }
    }
}
