/*
 * Turns messages from the native SDK into program actions. NativeMessages finds these methods by
 * name through reflection and runs them on the main thread, so renaming one, or dropping its
 * FromNative mark, cuts off its message. Payloads arrive as text, from which single values are
 * read by key.
 */
namespace KVNSDK;

// What the native SDK tells the application as a whole.
public sealed partial class KVNSDKManager
{
    Action<string>? startGame;

    /// <summary>The code of the SDK's own back button.</summary>
    public event Action<string>? BackPressed;

    /// <summary>Who starts a game when the platform asks for one. There is one at a time.</summary>
    public void AdddStartGameAction(Action<string> start) => startGame = start;

    [FromNative]
    void onBackPressedCallback(string data)
    {
        var code = Util.TextOf(Util.DataParse(data), "code");
        Log.Info("解析的PressedCallbackdic为:" + data);
        Log.Info("PressedCallback Code: " + code);
        if (code.Length == 0) Log.Info("callback data invalid");
        else BackPressed?.Invoke(code);
    }

    [FromNative]
    void onBackPressedCallbackIOS(string data) => onBackPressedCallback(data);

    [FromNative]
    void showEngineGame(string data)
    {
        Log.Info("收到平台层启动游戏需求:" + data);
        var name = Util.TextOf(Util.DataParse(data), "gameName");
        // A request that arrives before AdddStartGameAction was called is logged and dropped, not
        // kept for later.
        if (startGame == null)
        {
            Log.Info("没有启动游戏的回调");
            return;
        }
        Log.Info(name);
        startGame(name);
    }

    [FromNative]
    void notifyScreenSizeChanged(string data) => Log.Info("notifyScreenSizeChanged:" + data);

    [FromNative]
    void applicationWillResignActive() => MsgDispatcher.SendMessage(GlobalEventType.ApplicationWillResignActive);

    [FromNative]
    void isRequestLocationInEeaOrUnknownCallback(string data)
    {
        Log.Info("isRequestLocationInEeaOrUnknownCallback:" + data);
        // Only text that parses as true counts: "True" gives true, while "1" or "yes" gives false.
        var isInEea = bool.TryParse(Util.TextOf(Util.DataParse(data), "result"), out var result) && result;
        CLog.SDKLog("收到SDK发送的GDPR消息：" + isInEea);
        // The state is stored first, because refreshing the buttons reads the stored value.
        SetSDKFunctionState(SDKOpenFunction.GDPRUser, isInEea);
        ReshsdkFunctionBtnState(SDKOpenFunction.GDPRUser);
    }
}
