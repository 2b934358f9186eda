using System.Numerics;

namespace Engine;

public partial class Image : Graphic
{
    protected internal override void Build(MeshBuilder mesh) => throw new NotImplementedException();
    public Sprite? Sprite { get; set; }
    public ImageKind Kind { get; set; }
    /// <summary>How much of a filled image shows, 0 to 1.</summary>
    public float Fill { get; set; }
    public FillKind FillKind { get; set; }
    /// <summary>Presses count only where the picture's alpha is at least this; 0 takes all.</summary>
    public float TouchAlpha { get; set; }
    public void SetNaturalSize() => throw new NotImplementedException();
}

public enum ImageKind { Simple, Sliced, Tiled, Filled }
public enum FillKind { Left, Right, Bottom, Top, Clockwise }

/// <summary>Shows a whole texture, such as a camera's picture.</summary>
public sealed partial class RawImage : Graphic
{
    protected internal override void Build(MeshBuilder mesh) => throw new NotImplementedException();
    public Texture? Picture { get; set; }
}

public sealed partial class Toggle : Selectable, IPointerClick, ISubmit
{
    public void OnPointerClick(PointerEvent pointer) => throw new NotImplementedException();
    public void OnSubmit() => throw new NotImplementedException();
    public bool IsOn { get; set; }
    public ToggleGroup? Group { get; set; }
    /// <summary>Shown while on.</summary>
    public SceneObject? Mark { get; set; }
    public event Action<bool>? ValueChanged;
    public void SetQuietly(bool on) => throw new NotImplementedException();
}

/// <summary>At most one of its toggles is on; exactly one, unless all may be off.</summary>
public sealed partial class ToggleGroup : Component
{
    public bool AllowsNone { get; set; }
}

public sealed partial class Slider : Selectable, IDrag
{
    public void OnDrag(PointerEvent pointer) => throw new NotImplementedException();
    public float Value { get; set; }
    public float Minimum { get; set; }
    public float Maximum { get; set; } = 1;
    public bool WholeNumbers { get; set; }
    public SceneObject? FillPart { get; set; }
    public SceneObject? Handle { get; set; }
    public event Action<float>? ValueChanged;
}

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

/// <summary>Cuts what is below it to its rectangle.</summary>
public sealed class Mask : Component
{
    public float Radius { get; set; }
}

/// <summary>A dark cover with one open rectangle through which everything below can be seen and touched.</summary>
public sealed partial class HoleCover : Graphic
{
    protected internal override void Build(MeshBuilder mesh) => throw new NotImplementedException();
    /// <summary>The open part; none covers everything.</summary>
    public SceneObject? Hole { get; set; }
    public float Radius { get; set; } = 16;
}
