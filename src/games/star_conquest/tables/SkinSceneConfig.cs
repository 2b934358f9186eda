namespace Proj_rivo;

/// <summary>A skin for the islands.</summary>
public sealed class SkinSceneConfig : BaseConfig
{
    public int id;
    public Lang name = new(), detail = new();
    public string atlasName = "", icon = "";
    [Names<Sprite>] string IconPath => $"{atlasName}/{icon}";
    /// <summary>How the player gets the skin. 0: free, 1: costs gold, 2: belongs to an activity.</summary>
    public int unlockType;
    public int skinPrice;
    public string menuSceneName = "";
    /// <summary>The template of the island on the home page.</summary>
    [Names<Template>("Prefabs/homecj/")] public string sceneName = "";

    public override object UniqueID => id;
}
