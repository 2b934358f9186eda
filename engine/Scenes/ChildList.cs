namespace Engine;

/// <summary>
/// The children of an object, first drawn first. Walking it survives that the visited child leaves or is
/// destroyed: the walk goes on with whoever took its place.
/// </summary>
public readonly struct ChildList(List<SceneObject> list)
{
    public int Count => list.Count;
    public SceneObject this[int index] => list[index];
    public Walk GetEnumerator() => new(list);
    public SceneObject[] ToArray() => list.ToArray();

    public struct Walk(List<SceneObject> list)
    {
        int next;
        public SceneObject Current { get; private set; } = null!;

        public bool MoveNext()
        {
            if (next > 0 && (next > list.Count || list[next - 1] != Current)) next--;
            if (next >= list.Count) return false;
            Current = list[next++];
            return true;
        }
    }
}
