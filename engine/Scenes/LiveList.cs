namespace Engine;

/// <summary>
/// All components of one type, in the order in which they were added. Destroyed components stay in the list until it grows, so
/// callers must skip them.
/// </summary>
sealed class LiveList<T> where T : Component
{
    const int Few = 8;

    readonly List<T> members = [];
    int tidyAt = Few;

    public int Count => members.Count;
    public T this[int index] => members[index];

    public void Add(T component)
    {
        if (members.Count >= tidyAt)
        {
            members.RemoveAll(static member => !member.IsAlive);
            tidyAt = Math.Max(Few, members.Count * 2);
        }
        members.Add(component);
    }
}
