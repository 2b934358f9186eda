namespace GameFramework;

/// <summary>Measures the average download speed of the last seconds.</summary>
[KnownOutside("For games that download content while they run.")]
public sealed class DownloadCounter
{
    /// <summary>The received bytes of each interval, oldest first.</summary>
    readonly GameFrameworkLinkedList<DownloadCounterNode> nodes = new();
    float updateInterval, recordInterval, accumulatedSeconds, timeToNextUpdate;

    public DownloadCounter(float updateInterval, float recordInterval) => (UpdateInterval, RecordInterval) = (updateInterval, recordInterval);

    /// <summary>Time between two updates of the speed, in seconds.</summary>
    public float UpdateInterval
    {
        get => updateInterval;
        set
        {
            updateInterval = value > 0 ? value : throw new GameFrameworkException("Update interval is invalid.");
            Reset();
        }
    }

    /// <summary>Length of the period over which the speed is averaged, in seconds.</summary>
    public float RecordInterval
    {
        get => recordInterval;
        set
        {
            recordInterval = value > 0 ? value : throw new GameFrameworkException("Record interval is invalid.");
            Reset();
        }
    }

    /// <summary>Download speed in bytes per second.</summary>
    public float CurrentSpeed { get; private set; }

    public void RecordDownloadedLength(int deltaLength)
    {
        if (deltaLength <= 0) return;
        if (nodes.Last is { } newest && newest.Value.ElapseSeconds < updateInterval) newest.Value.AddDownloadedLength(deltaLength);
        else nodes.AddLast(DownloadCounterNode.Create(deltaLength));
    }

    public void Update(float elapse, float realElapse)
    {
        if (nodes.Count == 0) return;
        accumulatedSeconds = Math.Min(accumulatedSeconds + realElapse, recordInterval);
        timeToNextUpdate -= realElapse;
        foreach (var node in nodes) node.Update(elapse, realElapse);
        while (nodes.First is { } oldest && oldest.Value.ElapseSeconds >= recordInterval) nodes.RemoveFirst();
        if (nodes.Count == 0)
        {
            Reset();
            return;
        }
        if (timeToNextUpdate > 0) return;
        CurrentSpeed = accumulatedSeconds > 0 ? nodes.Sum(static node => (float)node.DownloadedLength) / accumulatedSeconds : 0;
        timeToNextUpdate += updateInterval;
    }

    public void Shutdown() => Reset();

    void Reset()
    {
        nodes.Clear();
        (CurrentSpeed, accumulatedSeconds, timeToNextUpdate) = (0, 0, 0);
    }
}

/// <summary>The number of bytes that were received within one interval.</summary>
[KnownOutside("For games that download content while they run.")]
public sealed class DownloadCounterNode
{
    public int DownloadedLength { get; private set; }
    /// <summary>Time since the start of the interval, in seconds.</summary>
    public float ElapseSeconds { get; private set; }

    public static DownloadCounterNode Create(int deltaLength) => new() { DownloadedLength = deltaLength };
    public void Clear() => (DownloadedLength, ElapseSeconds) = (0, 0);
    public void Update(float elapse, float realElapse) => ElapseSeconds += realElapse;
    public void AddDownloadedLength(int deltaLength) => DownloadedLength += deltaLength;
}
