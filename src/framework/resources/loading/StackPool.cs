/*
 * Keeps released objects on a stack for reuse, and creates one only when the stack is empty.
 * ListPool and HashSetPool hold one static pool per element type and clear each collection on
 * release, so Get returns it empty. After Release the caller must drop its reference, because a
 * later Get may hand the same object to other code.
 */
namespace GameFramework;

/// <summary>A pool of reusable objects. The object that was released last is reused first.</summary>
public sealed class StackPool<T>(Action<T>? onGet, Action<T>? onRelease) where T : class, new()
{
    readonly Stack<T> free = new();

    /// <summary>Number of objects that this pool has created.</summary>
    public int CountAll { get; private set; }

    public T Get()
    {
        if (!free.TryPop(out var element))
        {
            element = new();
            CountAll++;
        }
        onGet?.Invoke(element);
        return element;
    }

    public void Release(T element)
    {
        // An object pushed twice would be given to two users at once.
        if (free.Contains(element))
        {
            Log.Error("Internal error. Trying to destroy object that is already released to pool.");
            return;
        }
        onRelease?.Invoke(element);
        free.Push(element);
    }
}

public static class ListPool<T>
{
    static readonly StackPool<List<T>> pool = new(null, static list => list.Clear());
    public static List<T> Get() => pool.Get();
    public static void Release(List<T> list) => pool.Release(list);
}

[KnownOutside("For games that need many sets for a moment.")]
public static class HashSetPool<T>
{
    static readonly StackPool<HashSet<T>> pool = new(null, static set => set.Clear());
    public static HashSet<T> Get() => pool.Get();
    public static void Release(HashSet<T> set) => pool.Release(set);
}
