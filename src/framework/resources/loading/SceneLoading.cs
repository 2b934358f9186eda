using System.Collections;
using System.Globalization;
using AssetBundles;

namespace GameFramework;

/// <summary>Opens the bundle of a scene and loads the scene. Shared by <see cref="ResourcesModule"/> and <see cref="AssetbundleModule"/>.</summary>
static class SceneLoading
{
    public static string GetBundleName(string path) => $"scene/{path}.unity".ToLowerInvariant() + AppSetting.ExtName;

    public static IEnumerator LoadScene(string bundle, string name, bool additive, Action<float> progress)
    {
        var start = Clock.RealTime;
        var operation = AssetBundleManager.LoadLevelAsync(bundle, name, additive);
        while (!operation.IsDone)
        {
            yield return Wait.EndOfFrame();
            ReportProgress(operation.Progress);
        }
        ReportProgress(1);
        Utils.ResetShader(null);
        if (operation.HasScene)
            Log.Info($"Finished loading scene {name} in {((float)(Clock.RealTime - start)).ToString(CultureInfo.InvariantCulture)} seconds");
        else Log.Error($"场景[{name}]加载失败：{bundle}");
        Log.Info("当前场景 " + Scenes.Active.Name);

        // An exception in the progress callback must not stop the scene from loading.
        void ReportProgress(float part)
        {
            try { progress(part); }
            catch (Exception failure) { Log.Error(failure); }
        }
    }
}
