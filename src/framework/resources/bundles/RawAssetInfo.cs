namespace GameFramework;

/// <summary>The location of a separate file, such as a sound. The local path is empty if there is no such file.</summary>
public sealed class RawAssetInfo
{
    public RawAssetInfo(string assetName, string localPath, string remoteURL = "", int version = 0, bool isInAPP = true)
    {
        AssetName = assetName;
        LocalPath = localPath;
        RemoteURL = remoteURL;
        Version = version;
        IsInAPP = isInAPP;
        CLog.AssetBundlesLog($"CreateRawAssetInfo:AssetName=[{AssetName}] LocalPath=[{LocalPath}] RemoteURL=[{RemoteURL}] Version=[{Version}]");
    }

    public string AssetName { get; }
    public string LocalPath { get; }
    public string RemoteURL { get; }
    public int Version { get; }
    public bool IsInAPP { get; }
}
