using System.Text.Json;

namespace KVNSDK;

// What the SDK answers later: each kind of request remembers who asked last.
public sealed partial class SDKToolManager
{
    Action<string>? QRcodeCallback, fileSelectorCallBack;
    Action<CheckSensitiveReult>? CheckThirdSensitiveInfoCallBack;
    Action<int, int>? ShowPhotoCameraAuthorizationCallback;

    /// <summary>The callback gets the picture's path.</summary>
    public void createQRcodeAsyncStatic_Override(string content, int widthPix, int heightPix, int padding, Action<string>? callback)
    {
        QRcodeCallback = callback;
        CreateQRcodeAsyncStatic(content, widthPix, heightPix, padding);
    }

    public void CreateQRcodeAsyncStatic(string? content, int widthPix, int heightPix, int padding) =>
        Sdk.CreateQRcodeAsyncStatic(content, widthPix, heightPix, padding);
    public string? CreateQRcodeSyncStatic(string? content, int widthPix, int heightPix, int padding) =>
        Sdk.CreateQRcodeSyncStatic(content, widthPix, heightPix, padding);

    [FromNative]
    void createQRcodeCallback(string path) => QRcodeCallback?.Invoke(path);

    // Texts that others will read.

    public sealed class CheckSensitiveReult
    {
        public bool IsOk;
    }

    /// <summary>How the outside service answers.</summary>
    public sealed class SensitiveInfo
    {
        public string code = "", msg = "";
        public Data? data = new();

        public sealed class Data
        {
            public string riskDescription = "", requestId = "";
            public bool levelFlag;
        }
    }

    public string? CheckSensitiveWord(string? content) => Sdk.CheckSensitiveWord(content);
    public void CheckSensitiveWordByUrlStatic(string? value) => Sdk.CheckSensitiveWordByUrlStatic(value);

    public void CheckThirdSensitiveInfo_M(string checkInfo, Action<CheckSensitiveReult>? callBack, int etype, string scenestr)
    {
        CheckThirdSensitiveInfoCallBack = callBack;
        CheckThirdSensitiveInfoStatic(etype, checkInfo, scenestr);
    }

    public void CheckThirdSensitiveInfoStatic(int etype, string? checkInfo, string? scenestr) => Sdk.CheckThirdSensitiveInfoStatic(etype, checkInfo, scenestr);

    [FromNative]
    void checkThirdSensitiveInfoCallback(string data)
    {
        CLog.SDKLog("checkThirdSensitiveInfoCallback回调：" + data);
        var result = new CheckSensitiveReult();
        try { result.IsOk = IsHarmless(data); }
        catch (JsonException failure) { Log.Warning("解析checkThirdSensitiveInfoCallback回调数据异常：" + failure.Message); }
        CheckThirdSensitiveInfoCallBack?.Invoke(result);
    }

    static bool IsHarmless(string answer)
    {
        var inner = PlainJson.Read<Dictionary<string, string>>(answer)?.GetValueOrDefault("result") ?? throw new JsonException("There is no result.");
        if (PlainJson.Read<SensitiveInfo>(inner) is not { data: { } risk } info) throw new JsonException("The result has no data.");
        return info.code == "200" && risk.levelFlag;
    }

    // Camera and photo album.

    /// <summary>The callback gets the type and the answer.</summary>
    public void ShowPhotoCameraAuthorizationStatic_Override(int type, Action<int, int>? Result)
    {
        ShowPhotoCameraAuthorizationCallback = Result;
        ShowPhotoCameraAuthorizationStatic(type);
    }

    public void ShowPhotoCameraAuthorizationStatic(int ptype) => Sdk.ShowPhotoCameraAuthorizationStatic(ptype);
    public int GetPhotoCameraAuthorizationStateStatic(int ptype) => Sdk.GetPhotoCameraAuthorizationStateStatic(ptype);

    [FromNative]
    void showPhotoCameraAuthorizationCallback(string data)
    {
        var values = Util.DataParse(data);
        var (type, result) = (Util.TextOf(values, "type"), Util.TextOf(values, "result"));
        Log.Info($"解析相机/相册权限申请回调：videoFlag[{type}] result[{result}] ");
        ShowPhotoCameraAuthorizationCallback?.Invoke(Util.IntOf(type), Util.IntOf(result));
    }

    /// <summary>Lets the player choose a file. The callback gets its path, empty for none.</summary>
    public void FileSelector(string fileFormat, Action<string>? callBack)
    {
        fileSelectorCallBack = callBack;
        FileSelectorStatic(fileFormat);
    }

    public void FileSelectorStatic(string? fileFormat) => Sdk.FileSelectorStatic(fileFormat);

    [FromNative]
    void serverFileSelectorCallBack(string data)
    {
        CLog.SDKLog("serverFileSelectorCallBack：" + data);
        fileSelectorCallBack?.Invoke(Util.TextOf(Util.DataParse(data), "path"));
    }
}
