/*
 * Creates its component on first access, on a host object that outlives scene changes, and
 * replaces it once the old one is no longer alive.
 */
namespace GameFramework;

/// <summary>Speaks with the game servers.</summary>
public sealed partial class HttpManager : Component
{
    static HttpManager? instance;

    public static HttpManager Instance
    {
        get
        {
            if (instance is { IsAlive: true }) return instance;
            var host = new SceneObject(nameof(HttpManager));
            host.KeepAcrossScenes();
            return instance = host.Add<HttpManager>();
        }
    }

    public void QueuePlayerDataUpload(string dataKey, string json) { }
}
