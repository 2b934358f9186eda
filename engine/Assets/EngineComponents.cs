namespace Engine;

/// <summary>The engine's own components, one list a room. They are known before anybody asks.</summary>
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
