namespace Engine;

/// <summary>Scenes that come as templates in asset packages.</summary>
static class SceneTemplates
{
    public static Action<Scene>? Find(string name) =>
        Assets.Find<Template>(name, "scene") is { } template ? _ => template.BuildScene() : null;
}
