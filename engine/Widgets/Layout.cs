using System.Numerics;

namespace Engine;

/// <summary>Places the active children; runs before the picture is drawn, when something changed.</summary>
public abstract partial class LayoutGroup : Component
{
    public float Spacing { get; set; }
    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 Padding { get; set; }
    /// <summary>Where the row of children stands in its rectangle, 0 0 lower left to 1 1 upper right.</summary>
    public Vector2 Align { get; set; } = new(0, 1);
    /// <summary>Lays out at once, for those who need the result in this frame.</summary>
    public void Apply() => Arrange();
    protected abstract void Arrange();
    /// <summary>What the children need.</summary>
    public abstract Vector2 ContentSize { get; }
}

public sealed partial class RowLayout : LayoutGroup
{
    protected override void Arrange() => throw new NotImplementedException();
    public override Vector2 ContentSize => throw new NotImplementedException();
}


public sealed partial class ColumnLayout : LayoutGroup
{
    protected override void Arrange() => throw new NotImplementedException();
    public override Vector2 ContentSize => throw new NotImplementedException();
}


public sealed partial class GridLayout : LayoutGroup
{
    protected override void Arrange() => throw new NotImplementedException();
    public override Vector2 ContentSize => throw new NotImplementedException();
    public Vector2 CellSize { get; set; } = new(100);
    public Vector2 CellSpacing { get; set; }
    public int Columns { get; set; }
}

/// <summary>Gives its object the size that its layout group or label needs.</summary>
public sealed partial class SizeFitter : Component
{
    public bool FitsWidth { get; set; } = true;
    public bool FitsHeight { get; set; } = true;
}
