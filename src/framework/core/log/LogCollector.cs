using System.Globalization;

namespace GameFramework;

/// <summary>Collects log lines of all threads until they are sent as a batch. While it is full, further lines are discarded.</summary>
sealed class LogCollector(string version, string package, string kvnId)
{
    const int MaxBufferCount = 50;

    readonly Lock gate = new();
    readonly string source = App.ProductName + ":";
    List<MsgLogData> lines = [];
    int sequence;

    /// <summary>The device's ID, which is sent with each line. Empty until the SDK has returned it.</summary>
    public string DeviceId { get; set; } = "";

    public bool IsEmpty
    {
        get { lock (gate) return lines.Count == 0; }
    }

    public void Add(string message, string stack, LogKind kind)
    {
        if (!CLog.IsShowLog) return;
        var text = $"{source}{(kind == LogKind.Info ? "Log" : kind)}{message}\n{stack}\n";
        lock (gate)
        {
            if (lines.Count > MaxBufferCount) return;
            lines.Add(new()
            {
                time = Clock.Now.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture),
                appver = version,
                pkg = package,
                dev_id = DeviceId,
                message = text,
                kvn_id = kvnId,
                seq = ++sequence,
            });
        }
    }

    public override string ToString() => $"appVer={version} pkg={package} kvn_id={kvnId} 设备ID={DeviceId}";

    public List<MsgLogData> RemoveAndReturnAllLines()
    {
        lock (gate)
        {
            var taken = lines;
            lines = [];
            return taken;
        }
    }
}
