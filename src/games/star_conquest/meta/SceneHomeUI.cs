namespace Proj_rivo;

/// <summary>The picture behind the home page.</summary>
public sealed class SceneHomeUI : Component
{
    /// <summary>The pictures hang below it.</summary>
    public Area? trfSkins;

    public void ShowSkin(int skin) { }
    public void SetDisplayPosY(int y) { }
}
