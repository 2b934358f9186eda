namespace GameFramework;

/// <summary>How the assets of a game reach the device: with the program, or in a pack of their own.</summary>
public sealed class GameInfo
{
    public int GameIndex;
    public string GameName = "";
    public GPAssetPackType GPAssetPackType;
    public string GPAssetPackName = "";
}
