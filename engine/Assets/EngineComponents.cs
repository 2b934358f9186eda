namespace Engine;

/// <summary>
/// Registers the engine's own components, with one list for each of its folders. <see cref="ComponentTypes"/> calls this before its
/// first use.
/// </summary>
sealed class EngineComponents : IComponentList
{
    public void AddAll()
    {
        new SceneComponents().AddAll();
        new DrawingComponents().AddAll();
        new WidgetComponents().AddAll();
        new PhysicsComponents().AddAll();
        new SoundComponents().AddAll();
        new TextComponents().AddAll();
        new TweenComponents().AddAll();
    }
}
