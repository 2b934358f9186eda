using System.Collections;

namespace Engine;

/// <summary>A scene that is being loaded. Routines can yield it to wait until it is loaded.</summary>
public sealed class SceneLoad(string name, bool additive, Action<Scene>? build, IEnumerator? assetLoader = null) : IOperation
{
    public string Name { get; } = name;
    public bool IsAdditive { get; } = additive;
    public bool IsDone { get; internal set; }
    /// <summary>Loading progress from 0 to 1. Stays below 1 while <see cref="MayActivate"/> is false.</summary>
    public float Progress { get; internal set; }
    public bool MayActivate { get; set; } = true;
    /// <summary>Whether loading failed because no scene with this name exists. The running scene then stays.</summary>
    public bool Failed { get; internal set; }

    internal Action<Scene>? Build { get; } = build;

    /// <summary>
    /// Loads the scene's assets in advance, for up to 0.03 s per frame. Returns true once all are loaded. Without a window it returns
    /// true immediately: time is then counted in frames, and each run must take the same number of them.
    /// </summary>
    internal bool LoadNextAssets()
    {
        const double longest = 0.03;
        if (!App.HasWindow) return true;
        var begun = Clock.RealTime;
        try
        {
            while (assetLoader?.MoveNext() == true)
                if (Clock.RealTime - begun > longest) return false;
        }
        catch (Exception)
        {
            // Ignore the exception here. It occurs again when the scene is built, and is logged then.
        }
        return true;
    }

    internal void Finish()
    {
        IsDone = true;
        Progress = 1;
    }
}
