namespace GameFramework;

/// <summary>How often the record of a key has changed; -1 before its first save.</summary>
public class GameDataVersionRecord
{
    public string dataKey = "";
    public int versionNumber = -1;
}

/// <summary>A record that came from the game servers.</summary>
public class GameDataRecord
{
    public string dataKey = "", JsonData = "";
    public int versionNumber;
}

/// <summary>Keeps the saves here and on the game servers in step.</summary>
public sealed class GameDataVersionMgr
{
    static GameDataVersionMgr? instance;

    static GameDataVersionMgr() => Game.Ended += () => instance = null;

    public static GameDataVersionMgr Instance => instance ??= new();

    /// <summary>Compares the saves here with those of the user's account and moves the newer ones.</summary>
    public void UserLogin(long uid, bool isFocusUpdate, bool isNewPlayer) { }
    public void CloseSynData() { }
    public void AddGameVer(string dataKey) { }
    public void RequestGameData(string[] dataKeys) => HttpManager.Instance.RequestPlayerData(dataKeys);
    public void OnServerVersionsReceived(Dictionary<string, int> versions) { }
    public void OnGameDataReceived(List<GameDataRecord> records) { }
    public void OnDataUploaded(Dictionary<string, int> versions) { }
}
