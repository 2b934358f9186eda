/*
 * Queues a scene load on each Start, even an immediate one, and runs it as a routine once the
 * module calls LoadBundle; callbacks receive a null record, since info is never set here.
 */
using System.Collections;

namespace GameFramework;

/// <summary>Opens the bundle of a scene and loads the scene. Does so again for every request.</summary>
public sealed class SceneLoader : ResLoader
{
    internal string sceneName = "";
    internal bool additive;

    public override void Start(bool immediate)
    {
        base.Start(immediate);
        // Reopens a finished loader; otherwise the module's Update would skip it as complete.
        state = LoadState.State_Loading;
        owner.AddToWaitQueue(this);
    }

    public override void LoadBundle() => owner.bundleManager!.StartRoutine(LoadFromBundle());

    IEnumerator LoadFromBundle()
    {
        if (state == LoadState.State_Error) yield break;
        yield return SceneLoading.LoadScene(bundleName, sceneName, additive, progress => onProgress?.Invoke(progress));
        Complete();
    }

    public override void Complete()
    {
        state = LoadState.State_Complete;
        base.Complete();
    }
}
