namespace Engine;

/// <summary>A scene on its way. Routines may wait for it.</summary>
public sealed class SceneLoad(string name, bool additive, Action<Scene>? build) : IOperation
{
    public string Name { get; } = name;
    public bool IsAdditive { get; } = additive;
    public bool IsDone { get; internal set; }
    /// <summary>0 to 1; stays below 1 while <see cref="MayActivate"/> holds the scene back.</summary>
    public float Progress { get; internal set; }
    public bool MayActivate { get; set; } = true;
    /// <summary>Set when no scene of that name was found; the running scene then stays.</summary>
    public bool Failed { get; internal set; }
    public event Action<SceneLoad>? Done;

    internal Action<Scene>? Build { get; } = build;
    internal void Finish()
    {
        IsDone = true;
        Progress = 1;
        Guard.Run(() => Done?.Invoke(this));
    }
}
