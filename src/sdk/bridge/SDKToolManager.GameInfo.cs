using System.Collections;

namespace KVNSDK;

// What the store delivers apart from the application.
public sealed partial class SDKToolManager
{
    public static IEnumerator AwaitLoadGameInfo()
    {
        yield break;
    }

    public GPAssetPackType GetGameAssetType(string gameName) => GPAssetPackType.Disable;
    public string GetGoogleAssetPath(string moduleName) => "";
}
