namespace GameFramework;

/// <summary>Keeps the saves here and on the game servers in step.</summary>
public sealed partial class GameDataVersionMgr
{
    static GameDataVersionMgr? instance;

    static GameDataVersionMgr() => Game.Ended += () => instance = null;

    public static GameDataVersionMgr Instance => instance ??= new();

    public void AddGameVer(string dataKey) { }
    public void RequestGameData(string[] dataKeys) { }
}
