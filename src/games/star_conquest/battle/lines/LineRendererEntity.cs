namespace Proj_rivo;

/// <summary>What is seen of a line, and what a swipe can cut.</summary>
public sealed class LineRendererEntity : Component
{
    public void SetLine(StarEntity from, StarEntity to, Colour fromColour, Colour toColour, bool collide) { }
    public void SetLineParabola(List<Vector3> points, Colour colour) { }
}
