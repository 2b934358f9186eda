using System.Collections;

namespace Engine;

/// <summary>A scene on its way. Routines may wait for it.</summary>
public sealed class SceneLoad(string name, bool additive, Action<Scene>? build, IEnumerator? reading = null) : IOperation
{
    public string Name { get; } = name;
    public bool IsAdditive { get; } = additive;
    public bool IsDone { get; internal set; }
    /// <summary>0 to 1; stays below 1 while <see cref="MayActivate"/> holds the scene back.</summary>
    public float Progress { get; internal set; }
    public bool MayActivate { get; set; } = true;
    /// <summary>Set when no scene of that name was found; the running scene then stays.</summary>
    public bool Failed { get; internal set; }

    internal Action<Scene>? Build { get; } = build;

    /// <summary>
    /// Reads some of what the scene shows, as much as a frame has room for; true when all is there. Where the frames
    /// are the clock, every run must take the same number of them.
    /// </summary>
    internal bool Read()
    {
        const double longest = 0.03;
        if (!App.HasWindow) return true;
        var begun = Clock.RealTime;
        try
        {
            while (reading?.MoveNext() == true)
                if (Clock.RealTime - begun > longest) return false;
        }
        catch (Exception)
        {
            // It fails again when the scene is built, which tells of it.
        }
        return true;
    }

    internal void Finish()
    {
        IsDone = true;
        Progress = 1;
    }
}
