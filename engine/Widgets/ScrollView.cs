using System.Numerics;

namespace Engine;

/// <summary>Moves its content behind its own rectangle. A drag that begins on a child takes the child's click.</summary>
public partial class ScrollView : Component, IDragBegin, IDrag, IDragEnd, IScroll
{
    public void OnDragBegin(PointerEvent pointer) => throw new NotImplementedException();
    public void OnDrag(PointerEvent pointer) => throw new NotImplementedException();
    public void OnDragEnd(PointerEvent pointer) => throw new NotImplementedException();
    public void OnScroll(PointerEvent pointer) => throw new NotImplementedException();
    public SceneObject? Content { get; set; }
    public bool IsHorizontal { get; set; }
    public bool IsVertical { get; set; } = true;
    /// <summary>0 0 is the lower left end, 1 1 the upper right.</summary>
    public Vector2 Position { get; set; }
    public event Action<Vector2>? Scrolled;
}

/// <summary>A scroll view for thousands of rows that owns only as many cells as are visible.</summary>
public sealed partial class RecyclingList : ScrollView
{
    /// <summary>The pattern of a cell, inactive below the content.</summary>
    public SceneObject? Cell { get; set; }
    public float Spacing { get; set; }
    /// <summary>Cells side by side.</summary>
    public int Columns { get; set; } = 1;
    /// <summary>Fills a cell; positions count from 1.</summary>
    public Action<SceneObject, int>? Fill { get; set; }
    public int Count { get; set; }
    public void Refresh() => throw new NotImplementedException();
    public void ScrollTo(int position, bool animated = false) => throw new NotImplementedException();
}

/// <summary>A dark cover with one open rectangle through which everything below can be seen and touched.</summary>
public sealed partial class HoleCover : Graphic
{
    protected internal override void Build(MeshBuilder mesh) => throw new NotImplementedException();
    /// <summary>The open part; none covers everything.</summary>
    public SceneObject? Hole { get; set; }
    public float Radius { get; set; } = 16;
}
