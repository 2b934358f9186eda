/*
 * Takes one bundle from request to record and back, guided by the load state. Start queues a
 * loader that is idle and answers at once if the result is known; LoadBundle runs the routine that
 * reads the bundle and ends in Complete. Complete passes the bundle to a record that counts its
 * users, and the unloading of that record makes the loader idle again.
 */
using System.Collections;
using AssetBundles;

namespace GameFramework;

/// <summary>Loads a bundle and keeps its record until the record is released.</summary>
public sealed class AssetResLoader : ResLoader
{
    AssetPackage? _bundle;
    bool isReading;

    public override void Start(bool immediate)
    {
        base.Start(immediate);
        switch (state)
        {
            case LoadState.State_Complete: Complete(); break;
            case LoadState.State_Error: Error(); break;
            case LoadState.State_None:
                state = LoadState.State_Loading;
                // An immediate load stays out of the queue, so LoadBundle has to be called for it
                // separately.
                if (!immediate) owner.AddToWaitQueue(this);
                break;
        }
    }

    public override void LoadBundle() => owner.hostBehaviour!.StartRoutine(LoadFromBundle());

    IEnumerator LoadFromBundle()
    {
        if (state == LoadState.State_Error) yield break;
        // Marks the time in which the manager holds a request without a record, so that
        // ResetAfterCancel knows it has to give the bundle back.
        isReading = true;
        var operation = AssetBundleManager.LoadAssetBundleAsync(bundleName);
        yield return operation;
        isReading = false;
        _bundle = operation.GetAssetBundle()?.m_AssetBundle;
        // A failed read is logged and still completed, with a record that has no bundle.
        if (_bundle == null) Log.Error("加载资源发生错误" + bundleName);
        Complete();
    }

    public override void Complete()
    {
        if (info == null)
        {
            state = LoadState.State_Complete;
            info = owner.AddRecord(_bundle, bundleName.ToLowerInvariant());
            info.onUnloaded = OnRecordUnloaded;
            _bundle = null;
        }
        info.Args = loadArgs;
        // Each callback in the delegate counts as one user: two callbacks add 2, and no callback
        // adds 0.
        info.Users += onComplete?.GetInvocationList().Length ?? 0;
        base.Complete();
    }

    /// <summary>Resets the loader after its load was cancelled, so that the next start reads the bundle again.</summary>
    internal void ResetAfterCancel()
    {
        if (isReading) AssetBundleManager.UnloadAssetBundle(bundleName);
        isReading = false;
        if (state == LoadState.State_Loading) state = LoadState.State_None;
    }

    void OnRecordUnloaded(ResourcesInfo record)
    {
        info = null;
        state = LoadState.State_None;
        AssetBundleManager.UnloadAssetBundle(bundleName);
    }
}
