namespace GameFramework;

// What the game's tables say, and the short sounds that the SDK plays from loose files.
public sealed partial class AudioManager
{
    const string Table = "AudioConfig";

    readonly Dictionary<int, AudioData> rows = [];
    readonly Dictionary<string, float> onceLengths = [];
    readonly Dictionary<int, string> sdkPaths = [];
    bool isReady, isUseOnceAudio;

    /// <summary>Once for each game, when its tables are there.</summary>
    public void InitAudioManager()
    {
        if (isReady) return;
        if (!ConfigRead.HasTables)
        {
            CLog.Error("Audio:配置文件AB资源为null");
            return;
        }
        CLog.AudioLog("Audio:设置音频数据");
        InitAudioManager(ConfigRead.ReadConfigList<AudioData>(Table) ?? []);
    }

    public void InitAudioManager(List<AudioData> sounds)
    {
        rows.Clear();
        sdkPaths.Clear();
        onceLengths.Clear();
        ConfigRead.AddRows(rows, sounds, static row => row.id, "音效表");
        isUseOnceAudio = sounds.Exists(static row => row.IsOnceAudio);
        if (isUseOnceAudio)
        {
            CLog.Log("检测到音频表中使用了OnceAudio音频开启OnceAudio配置加载");
            ConfigRead.readOnceAudioConfig(onceLengths);
        }
        isReady = true;
        PreloadForSDK();
    }

    void PreloadForSDK()
    {
        Log.Info("开始预加载音频");
        foreach (var row in rows.Values)
            if (row.IsOnceAudio) sdkPaths[row.id] = SdkPathOf(row.ResPath);
        SDKToolManager.Instance?.PreloadEffect(string.Concat(sdkPaths.Values.Select(static path => path + ",")));
        NeedRoot();
        MoveAudioListen(AudioMode.A2D);
    }

    /// <summary>Where the file lies among those of the application, or where it was downloaded to.</summary>
    static string SdkPathOf(string resPath)
    {
        var name = resPath.LastIndexOf('/') + 1;
        var file = resPath[..name].ToLowerInvariant() + resPath[name..];
        var raw = GameFrameEntry.GetModule<ResourcesModule>().bundleServices?.GetRawAssetInfo(file);
        var path = raw is { IsInAPP: false } ? raw.LocalPath : $"{AppSetting.PlatformName}/{KeywordEncryption.GetValue(AppSetting.MineGameName)}/{file}";
        CLog.AudioLog("SDK加载音频路径：" + path);
        return path;
    }

    public AudioData? GetAudioData(int id) => rows.GetValueOrDefault(id);
    /// <summary>Empty for whatever the SDK doesn't play.</summary>
    public string GetAndroidAudioID(int id) => sdkPaths.GetValueOrDefault(id, "");

    /// <summary>Seconds that a loose file plays; nobody tells when it ends.</summary>
    public float GetOnceAudioDuration(string name)
    {
        if (!isUseOnceAudio) CLog.Error("isUseOnceAudio is false，should not be here OnceAudioName=" + name);
        else if (!onceLengths.ContainsKey(name)) CLog.Warning("OnceAudioName not exist name==" + name);
        return onceLengths.GetValueOrDefault(name);
    }
}
