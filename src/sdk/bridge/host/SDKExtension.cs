namespace KVNSDK;

/// <summary>Lets games check features that the SDK can disable, and bind buttons to them.</summary>
public static class SDKExtension
{
    /// <summary>Returns whether a feature is enabled. The SDK is only queried the first time, unless `refresh` is set.</summary>
    public static bool IsOpen(SDKOpenFunction function, bool refresh) => KVNSDKManager.Instance.GetSDKOpenFunctionState(function, refresh);

    [KnownOutside] public static void BindFunctionBtn(SDKOpenFunction function, Button[] buttons) => KVNSDKManager.Instance.BindFunctionBtn(function, buttons);

    public static void BindFunctionBtn(SDKOpenFunction function, Button button, params object?[] args) =>
        KVNSDKManager.Instance.BindFunctionBtn(function, [button], args);
}
