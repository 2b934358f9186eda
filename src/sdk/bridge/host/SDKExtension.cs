namespace KVNSDK;

/// <summary>The games' way to the features that the SDK switches.</summary>
public static class SDKExtension
{
    /// <summary>Whether a feature is on; asked of the SDK once, unless refreshed.</summary>
    public static bool IsOpen(SDKOpenFunction function, bool refresh) => KVNSDKManager.Instance.GetSDKOpenFunctionState(function, refresh);

    [KnownOutside] public static void BindFunctionBtn(SDKOpenFunction function, Button[] buttons) => KVNSDKManager.Instance.BindFunctionBtn(function, buttons);

    public static void BindFunctionBtn(SDKOpenFunction function, Button button, params object?[] args) =>
        KVNSDKManager.Instance.BindFunctionBtn(function, [button], args);
}
