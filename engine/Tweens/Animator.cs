namespace Engine;

/// <summary>
/// Plays clips of a template: tracks of keys for places, angles, scales, colours and switches of the branch,
/// with calls by name on the way. Rules choose the clip by integer parameters and triggers.
/// </summary>
public sealed partial class Animator : Component
{
    public float Speed { get; set; } = 1;
    public void Play(string clip) => throw new NotImplementedException();
    public bool IsPlaying(string clip) => throw new NotImplementedException();
    /// <summary>Stands still on the clip's first frame.</summary>
    public void Rest(string clip) => throw new NotImplementedException();
    public void Stop() => throw new NotImplementedException();
    public int GetNumber(string parameter) => throw new NotImplementedException();
    public void SetNumber(string parameter, int value) => throw new NotImplementedException();
    public void SetTrigger(string parameter) => throw new NotImplementedException();
    public IReadOnlyCollection<string> Parameters => throw new NotImplementedException();
    /// <summary>A clip reached a call on its way; the name and its text.</summary>
    public event Action<string, string>? Called { add { } remove { } }
    public event Action<string>? Finished { add { } remove { } }
}
