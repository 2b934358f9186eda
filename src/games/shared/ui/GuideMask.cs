namespace GameCollection;

/// <summary>Lets the cover on the same object leave one widget open, which alone can be seen and touched.</summary>
public sealed class GuideMask : Component
{
    /// <summary>None covers everything.</summary>
    public void SetTarget(RectTransform? target) => Object.GetOrAdd<SpotlightOverlay>().Hole = target?.Object;
}
