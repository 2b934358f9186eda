namespace Engine;

/// <summary>
/// Registers the engine's own components, with one list for each of its folders. <see cref="ComponentTypes"/> calls this before its
/// first use.
/// </summary>
sealed class EngineComponents : IComponentList
{
    public void AddComponentTypes()
    {
        new SceneComponents().AddComponentTypes();
        new DrawingComponents().AddComponentTypes();
        new WidgetComponents().AddComponentTypes();
        new PhysicsComponents().AddComponentTypes();
        new SoundComponents().AddComponentTypes();
        new TextComponents().AddComponentTypes();
        new TweenComponents().AddComponentTypes();
    }
}
