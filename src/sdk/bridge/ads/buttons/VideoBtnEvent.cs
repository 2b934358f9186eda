namespace GameFramework;

/// <summary>Raised when a video button is clicked (true if a video starts) or when its video ends (true if it was watched).</summary>
public sealed class VideoBtnEvent
{
    public Action<bool>? Listeners { get; private set; }

    public void AddListener(Action<bool> listener)
    {
        Listeners += listener;
        RecyclingList.RegisterCellCleanup((this, listener.Method), () => Listeners -= listener);
    }

    public void RemoveAllListeners() => Listeners = null;
    public void Invoke(bool flag) => Listeners?.Invoke(flag);
}
