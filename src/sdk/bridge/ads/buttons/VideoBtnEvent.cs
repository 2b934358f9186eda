namespace GameFramework;

/// <summary>Told of a button's clicks, or of the ends of its videos; the flag says whether it counts.</summary>
public sealed class VideoBtnEvent
{
    public Action<bool>? Listeners { get; private set; }

    public void AddListener(Action<bool> listener)
    {
        Listeners += listener;
        RecyclingList.RegisterCleanup((this, listener.Method), () => Listeners -= listener);
    }

    public void RemoveAllListeners() => Listeners = null;
    public void Invoke(bool flag) => Listeners?.Invoke(flag);
}
