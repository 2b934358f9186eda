namespace GameFramework;

/// <summary>Told of a button's clicks, or of the ends of its videos; the flag says whether it counts.</summary>
public sealed class VideoBtnEvent
{
    Action<bool>? listeners;

    public void AddListener(Action<bool> listener) => listeners += listener;
    public void RemoveListener(Action<bool> listener) => listeners -= listener;
    public void RemoveAllListeners() => listeners = null;
    public void Invoke(bool flag) => listeners?.Invoke(flag);
}
