namespace Proj_serka;

/// <summary>A small stage far away, on which the player's best fighter is filmed.</summary>
public static class ModelShowControl
{
    public static RenderTexture? FighterTexture => null;

    public static void Init() { }
    public static void ShowModel() { }
    public static void Close() { }
    public static void Destroy() { }
}
