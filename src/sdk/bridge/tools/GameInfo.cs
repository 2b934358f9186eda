namespace GameFramework;

/// <summary>Describes how the assets of a game are delivered: with the program, or in a separate pack.</summary>
public sealed class GameInfo
{
    public int GameIndex;
    public string GameName = "";
    public GPAssetPackType GPAssetPackType;
    public string GPAssetPackName = "";
}
