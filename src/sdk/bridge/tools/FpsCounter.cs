namespace KVNSDK;

/// <summary>Measures the frame rate over intervals of real time.</summary>
public sealed class FpsCounter
{
    float updateInterval, accumulated, timeLeft;
    int frames;

    public FpsCounter(float updateInterval) => UpdateInterval = updateInterval;

    public float UpdateInterval
    {
        get => updateInterval;
        set
        {
            if (value <= 0)
            {
                CLog.Error("FpsCounter:Update interval is invalid.");
                return;
            }
            updateInterval = value;
            (CurrentFps, frames, accumulated, timeLeft) = (0, 0, 0, 0);
        }
    }

    /// <summary>Frames per second in the last complete interval.</summary>
    public float CurrentFps { get; private set; }

    /// <summary>Counts a frame. Called once per frame. Only the real time matters, not `elapseSeconds`.</summary>
    public void Update(float elapseSeconds, float realElapseSeconds)
    {
        frames++;
        accumulated += realElapseSeconds;
        timeLeft -= realElapseSeconds;
        if (timeLeft > 0) return;
        CurrentFps = accumulated > 0 ? frames / accumulated : 0;
        (frames, accumulated) = (0, 0);
        timeLeft += updateInterval;
    }
}
