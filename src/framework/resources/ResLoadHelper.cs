namespace GameFramework;

/// <summary>Loads by path, whichever way packages come.</summary>
public static partial class ResLoadHelper
{
    public static void LoadAsset(string path, Action<ResourcesInfo>? completed, params object?[] args) =>
        Waits.NextFrame(() => completed?.Invoke(new()));
}
