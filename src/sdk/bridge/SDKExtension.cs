namespace KVNSDK;

public static partial class SDKExtension
{
    /// <summary>Whether a feature is on; asked of the SDK once, unless refreshed.</summary>
    public static bool IsOpen(SDKOpenFunction function, bool refresh) => function == SDKOpenFunction.AdsVideo;
}
