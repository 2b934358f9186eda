/*
 * Sends sounds to one parallel node, which is created on demand and reused until StopAll drops it.
 * Requests for other composite types are ignored.
 */
namespace GameFramework;

/// <summary>Plays sounds on objects of the scene, so that they are heard from the positions of these objects.</summary>
[KnownOutside("For games whose sounds come from objects of the scene.")]
public sealed class SceneAudioManager
{
    static SceneAudioManager? instance;

    AudioCompositeBase? parallel;

    /// <summary>
    /// After an exit, the next access creates a new manager that holds no node.
    /// </summary>
    static SceneAudioManager() => App.Exited += () => instance = null;

    public static SceneAudioManager Instance => instance ??= new();

    public void Play(AudioCompositeType type, SceneObject? holder, int[]? ids)
    {
        if (type != AudioCompositeType.Parallel) return;
        // Runs only while no node is held, so also on the first call after StopAll.
        if (parallel == null) AudioManager.Instance.MoveAudioListen(AudioMode.A3D);
        parallel ??= AudioManager.Instance.CreateNode(type, null);
        parallel?.Play(holder, ids);
    }

    public void StopAll()
    {
        // 0 matches every voice type.
        parallel?.Stop(0);
        parallel = null;
    }

    public void PauseAll(bool paused) => parallel?.Pause(paused);
    public void PauseParallerNode(bool paused) => parallel?.Pause(paused);

    public void Destroy()
    {
        if (parallel != null) AudioManager.Instance.DestroyNode(parallel.GetNodeId());
    }
}
