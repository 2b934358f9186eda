namespace KVNSDK;

/// <summary>Tells the SDK's analytics what happens. Never fails towards its callers.</summary>
public sealed partial class ReportManager : Component
{
    static ReportManager? instance;

    /// <summary>None until the SDK is up.</summary>
    public static ReportManager? Instance => instance is { IsAlive: true } ? instance : null;

    protected override void OnCreated() => instance = this;

    public void InitReportManager() { }
    public void Reportclient_error(int code, string message) { }
    public void ReportSaveUserData(string info) { }
    public void ReportLoginUserIDChange(string before, string after) { }
    public void ReportGMLogOpen() { }
    public void StartMineGame() { }
    public void StartGameModel(string name) { }
}
