using System.Text.Json;

namespace KVNSDK;

// Requests to which the SDK replies later. Each type keeps only the callback of its latest request.
public sealed partial class SDKToolManager
{
    Action<string>? QRcodeCallback, fileSelectorCallBack;
    Action<CheckSensitiveReult>? CheckThirdSensitiveInfoCallBack;
    Action<int, int>? ShowPhotoCameraAuthorizationCallback;

    /// <summary>Draws a QR code. The callback receives the path of the image.</summary>
    public void createQRcodeAsyncStatic_Override(string content, int widthPix, int heightPix, int padding, Action<string>? callback)
    {
        QRcodeCallback = callback;
        CreateQRcodeAsyncStatic(content, widthPix, heightPix, padding);
    }

    public void CreateQRcodeAsyncStatic(string? content, int widthPix, int heightPix, int padding) =>
        Sdk.CreateQRcodeAsyncStatic(content, widthPix, heightPix, padding);
    [KnownOutside] public string? CreateQRcodeSyncStatic(string? content, int widthPix, int heightPix, int padding) =>
        Sdk.CreateQRcodeSyncStatic(content, widthPix, heightPix, padding);

    [FromNative]
    void createQRcodeCallback(string path) => QRcodeCallback?.Invoke(path);

    // Checks of texts that other players will read.

    public sealed class CheckSensitiveReult
    {
        public bool IsOk;
    }

    /// <summary>The reply of the external service that checks texts.</summary>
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

    [KnownOutside] public string? CheckSensitiveWord(string? content) => Sdk.CheckSensitiveWord(content);
    [KnownOutside] public void CheckSensitiveWordByUrlStatic(string? value) => Sdk.CheckSensitiveWordByUrlStatic(value);

    [KnownOutside] public void CheckThirdSensitiveInfo_M(string checkInfo, Action<CheckSensitiveReult>? callBack, int etype, string scenestr)
    {
        CheckThirdSensitiveInfoCallBack = callBack;
        CheckThirdSensitiveInfoStatic(etype, checkInfo, scenestr);
    }

    [KnownOutside]
    public void CheckThirdSensitiveInfoStatic(int etype, string? checkInfo, string? scenestr) => Sdk.CheckThirdSensitiveInfoStatic(etype, checkInfo, scenestr);

    [FromNative]
    void checkThirdSensitiveInfoCallback(string data)
    {
        CLog.SDKLog("checkThirdSensitiveInfoCallback回调：" + data);
        var result = new CheckSensitiveReult();
        try { result.IsOk = IsHarmlessVerdict(data); }
        catch (JsonException failure) { Log.Warning("解析checkThirdSensitiveInfoCallback回调数据异常：" + failure.Message); }
        CheckThirdSensitiveInfoCallBack?.Invoke(result);
    }

    static bool IsHarmlessVerdict(string answer)
    {
        var inner = PlainJson.Read<Dictionary<string, string>>(answer)?.GetValueOrDefault("result") ?? throw new JsonException("There is no result.");
        if (PlainJson.Read<SensitiveInfo>(inner) is not { data: { } risk } info) throw new JsonException("The result has no data.");
        return info.code == "200" && risk.levelFlag;
    }

    // Permissions for the camera and the photo album.

    /// <summary>Asks the player for a permission. The callback receives the permission's type and the result.</summary>
    [KnownOutside] public void ShowPhotoCameraAuthorizationStatic_Override(int type, Action<int, int>? Result)
    {
        ShowPhotoCameraAuthorizationCallback = Result;
        ShowPhotoCameraAuthorizationStatic(type);
    }

    [KnownOutside] public void ShowPhotoCameraAuthorizationStatic(int ptype) => Sdk.ShowPhotoCameraAuthorizationStatic(ptype);
    [KnownOutside] public int GetPhotoCameraAuthorizationStateStatic(int ptype) => Sdk.GetPhotoCameraAuthorizationStateStatic(ptype);

    [FromNative]
    void showPhotoCameraAuthorizationCallback(string data)
    {
        var values = Util.DataParse(data);
        var (type, result) = (Util.GetValueAsText(values, "type"), Util.GetValueAsText(values, "result"));
        Log.Info($"解析相机/相册权限申请回调：videoFlag[{type}] result[{result}] ");
        ShowPhotoCameraAuthorizationCallback?.Invoke(Util.GetInt(type), Util.GetInt(result));
    }

    /// <summary>Lets the player choose a file. The callback receives its path, or an empty string if none was chosen.</summary>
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
        fileSelectorCallBack?.Invoke(Util.GetValueAsText(Util.DataParse(data), "path"));
    }
}
