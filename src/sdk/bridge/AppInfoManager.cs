namespace KVNSDK;

/// <summary>What the SDK knows about program, device and channel.</summary>
public sealed partial class AppInfoManager : Component
{
    static AppInfoManager? instance;

    /// <summary>None until the SDK is up.</summary>
    public static AppInfoManager? Instance => instance is { IsAlive: true } ? instance : null;

    protected override void OnCreated() => instance = this;

    public void SetGameId(int gameId) { }
    public string? GetVersionName() => "1.0";
    public string? GetPackageName() => "ToyBattles";
    public string? GetKvnId() => "";
    public string? GetDeviceId() => "desktop";

    /// <summary>0 English, 1 simplified Chinese.</summary>
    public int GetLocaleLanguageCode() => App.SystemLanguage.TwoLetterISOLanguageName == "zh" ? 1 : 0;
    /// <summary>1 on a system in simplified Chinese.</summary>
    public int GetSystemLanguage() => GetLocaleLanguageCode();
}
