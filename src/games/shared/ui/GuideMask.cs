namespace GameCollection;

/// <summary>Leaves a hole in the dark cover on the same object, so that the player can see and touch only one widget.</summary>
public sealed class GuideMask : Component
{
    /// <summary>Sets the widget that stays visible. With null, the cover has no hole.</summary>
    public void SetTarget(RectTransform? target) => Object.GetOrAdd<SpotlightOverlay>().Hole = target?.Object;
}
